import { type ManagerMessage, normalizeManagerMessage } from '../../../shared/manager/agent.ts'
import { mergeRecord, newId, setRecord } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { type Answer, answer, type Turn } from './agent/answer.ts'

interface Talk extends Omit<Turn, 'isFirst' | 'about'> {
  /** Missing begins a new thread. */
  threadId?: string
  /** The message's id, and a new thread's. */
  messageId?: string
  /** `routine` when nobody asked. */
  source?: string
  title?: string
  about?: { messageId: string; cardId: string }
}

const TITLE_MAX = 60

/** Says something to the agent. Both messages are there when it returns, and stay the only ones at a second try. */
export function talk(services: Services, talked: Talk): { threadId: string; answer: Answer } {
  const { records, clock } = services
  const { workspace, uid, text, messageId = newId(), source, about } = talked
  const threadId = talked.threadId ?? messageId
  const thread = `${workspace}/managerThreads/${threadId}`
  const told = records.get(`${thread}/messages/${messageId}`)
  const answerId = `${messageId}-answer`
  if (told) return { threadId, answer: messageAt(services, thread, answerId) }

  const isFirst = records.get(thread) === undefined
  const card =
    about && messageAt(services, thread, about.messageId).cards.find(({ id }) => id === about.cardId)
  const given = answer(services, { ...talked, about: card, isFirst })
  const now = clock.now()
  const answeredAt = new Date(now + 1)
  const title = talked.title || text.split('\n')[0]?.slice(0, TITLE_MAX)
  records.commit([
    mergeRecord(thread, {
      lastMessageAt: answeredAt,
      ...(isFirst && { title, createdBy: uid, createdAt: new Date(now), ...(source && { source }) }),
    }),
    setRecord(`${thread}/messages/${messageId}`, {
      role: 'user',
      text,
      createdBy: uid,
      createdAt: new Date(now),
    }),
    setRecord(`${thread}/messages/${answerId}`, { role: 'assistant', ...given, createdAt: answeredAt }),
  ])
  return { threadId, answer: given }
}

export const messageAt = ({ records }: Services, thread: string, messageId: string): ManagerMessage =>
  normalizeManagerMessage(records.get(`${thread}/messages/${messageId}`), messageId)
