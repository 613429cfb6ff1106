import { waitingIdeas } from '../ideas.ts'
import { ideaTopics } from '../week/savedTopics.ts'
import type { Topic } from '../week/topic.ts'
import type { Task } from './task.ts'

/** What the open ideas would be as posts. Those that have waited longest come first. */
export function openIdeas(task: Task): Topic[] {
  const ideas = waitingIdeas(task.services.records, task.path).filter(
    ({ id }) => !task.drafts.some(({ ideaId }) => ideaId === id),
  )
  task.use('list_ideas', `(${ideas.length})`)
  return ideaTopics(ideas, task.postLang)
}
