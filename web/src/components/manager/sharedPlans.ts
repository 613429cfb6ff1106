import {
  isPlanClosed,
  listEditableFields,
  type PlanEdits,
  type WeekPlan,
} from '../../../../shared/manager/weekPlan.ts'
import { isSame, pickLocal, pickSaved } from '../../../../shared/merging.ts'
import { changePlan, readPlan, watchPlan } from '../../data/manager/plans.ts'
import { mergeDeep } from '../editing/mergeLists.ts'
import type { SharedRecords } from '../editing/sharedRecords.ts'

/**
 * The parts of a week's plan that members can edit. `posts` has the text, time, pictures and decision of each proposed
 * post, by the id of its plan item.
 */
export interface EditablePlan {
  posts: PlanEdits
}

export const SHARED_PLANS: SharedRecords<WeekPlan, EditablePlan> = {
  rules: {
    empty: { posts: {} },
    hasContent: ({ posts }) => Object.keys(posts).length > 0,
    merge: (base, local, remote) => mergeDeep(base, local, remote, pickLocal),
    findBase: (base, sent, stored) => mergeDeep(base, sent, stored, pickSaved),
    // There is a conflict if the merged plan depends on which side counts as the local one.
    hasConflict: (base, local, remote) =>
      !isSame(mergeDeep(base, local, remote, pickLocal), mergeDeep(base, remote, local, pickLocal)),
  },
  createReader: () => (plan) => ({ posts: listEditableFields(plan) }),
  canSave: (plan) => !isPlanClosed(plan),
  isOfThisKind: ({ posts }) => posts !== undefined,
  pathOf: (wsId, id) => `/w/${wsId}/plans/${id}`,
  notFoundText: 'plan.notFound',
  notCachedText: 'plan.waiting',
  watch: watchPlan,
  read: readPlan,
  save: (wsId, id, change) => changePlan(wsId, id, (stored) => change(stored).posts),
}
