import { editsIn, isPlanClosed, type PlanEdits, type WeekPlan } from '../../../../shared/manager/weekPlan.ts'
import { isSame, keepMine, takeArrived } from '../../../../shared/merging.ts'
import { changePlan, readPlan, watchPlan } from '../../data/manager/plans.ts'
import { combineDeep } from '../editing/mergeLists.ts'
import type { SharedRecords } from '../editing/sharedRecords.ts'

export interface PlanWriting {
  posts: PlanEdits
}

export const SHARED_PLANS: SharedRecords<WeekPlan, PlanWriting> = {
  rules: {
    empty: { posts: {} },
    hasContent: ({ posts }) => Object.keys(posts).length > 0,
    merge: (before, mine, theirs) => combineDeep(before, mine, theirs, keepMine),
    commonGround: (before, sent, stored) => combineDeep(before, sent, stored, takeArrived),
    isContested: (before, mine, theirs) =>
      !isSame(combineDeep(before, mine, theirs, keepMine), combineDeep(before, theirs, mine, keepMine)),
  },
  reader: () => (plan) => ({ posts: editsIn(plan) }),
  maySave: (plan) => !isPlanClosed(plan),
  isOurs: ({ posts }) => posts !== undefined,
  pathOf: (wsId, id) => `/w/${wsId}/plans/${id}`,
  notFound: 'plan.notFound',
  waiting: 'plan.waiting',
  watch: watchPlan,
  read: readPlan,
  change: (wsId, id, change) => changePlan(wsId, id, (stored) => change(stored).posts),
}
