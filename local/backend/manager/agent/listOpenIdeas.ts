import type { Idea } from '../../../../shared/manager/idea.ts'
import { listUnusedIdeas } from '../ideas.ts'
import type { Task } from './task.ts'

/** Leaves out ideas that a post already uses. The oldest idea comes first. */
export function listOpenIdeas(task: Task): Idea[] {
  const usedIds = task.drafts.map(({ ideaId }) => ideaId)
  const ideas = listUnusedIdeas(task.services.records, task.path).filter(({ id }) => !usedIds.includes(id))
  task.logTool('list_ideas', `(${ideas.length})`)
  return ideas
}
