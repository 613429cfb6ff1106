/*
 * Lists the waiting ideas that none of the task's drafts refers to, and reports their number
 * through `task.use`, even when it is zero.
 */
import type { Idea } from '../../../../shared/manager/idea.ts'
import { waitingIdeas } from '../ideas.ts'
import type { Task } from './task.ts'

/** Those that have waited longest come first. */
export function openIdeas(task: Task): Idea[] {
  const ideas = waitingIdeas(task.services.records, task.path).filter(
    ({ id }) => !task.drafts.some(({ ideaId }) => ideaId === id),
  )
  task.use('list_ideas', `(${ideas.length})`)
  return ideas
}
