import { format } from 'date-fns'
import type { Idea } from '../../../../shared/manager/idea.ts'
import { isPlanClosed } from '../../../../shared/manager/weekPlan.ts'
import { listUnusedIdeas } from '../ideas.ts'
import type { Task } from './task.ts'

/** Leaves out ideas that a post already uses, or that are planned for today or later. The oldest idea comes first. */
export function listOpenIdeas(task: Task): Idea[] {
  const usedIds = [...task.drafts, ...listPlannedItems(task)].map(({ ideaId }) => ideaId)
  const ideas = listUnusedIdeas(task.services.records, task.path).filter(({ id }) => !usedIds.includes(id))
  task.logTool('list_ideas', `(${ideas.length})`)
  return ideas
}

function listPlannedItems({ services, path, now }: Task) {
  const today = format(now, 'yyyy-MM-dd')
  return services.records
    .newestIn(path, 'plans')
    .filter((plan) => !isPlanClosed(plan))
    .flatMap(({ items }) => items)
    .filter(({ date, decision }) => date >= today && decision !== 'skipped')
}
