import { cutText } from '../../../shared/cutText.ts'
import { type ActionCard, type ManagerMessage, REVISABLE_CARD_KINDS } from '../../../shared/manager/agent.ts'
import type { CardRef } from '../../../shared/manager/operations.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord, newId, setRecord } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { aiUseWrites } from '../apps/aiUsage.ts'
import { talksWithoutOwnAi } from '../apps/ownAi.ts'
import { refuseWith } from '../call.ts'
import { answer } from './agent/answer.ts'
import type { Answer, Turn } from './agent/task.ts'
import { evenlySpaced } from './evenlySpaced.ts'
import { REFUSALS } from './refusals.ts'

interface Talk extends Pick<Turn, 'workspace' | 'uid' | 'mayEdit' | 'text' | 'source'> {
  threadId?: string | null
  /** Id of the message, and of a new chat. If another message already has this id, both get a new one. */
  messageId?: string
  title?: string
  about?: CardRef | null
}

const TITLE_MAX = 60
const RECENTLY = 5

/**
 * Sends a message to the agent. The message, the answer and the agent's work are stored in one commit. Idempotent: a
 * retry with the same `messageId` returns the first answer. If the chat was deleted meanwhile, it begins again.
 */
export function talk(services: Services, talked: Talk): { threadId: string; answer: Answer } {
  const { records, clock } = services
  const { workspace, uid, mayEdit, text, source } = talked
  const placeOf = (messageId: string) => {
    const threadId = talked.threadId ?? messageId
    return { messageId, threadId, thread: pathIn(workspace, 'managerThreads', threadId) }
  }
  const asked = placeOf(talked.messageId ?? newId())
  const before = records.get(pathIn(asked.thread, 'managerThreads/messages', asked.messageId))
  if (before?.createdBy === uid && before.text === text) {
    return {
      threadId: asked.threadId,
      answer: messageAt(services, asked.thread, answerIdOf(asked.messageId)),
    }
  }

  const { messageId, threadId, thread } = before ? placeOf(newId()) : asked
  const messages = messagesOf(services, thread)
  const about = talked.about ? cardAt(services, thread, talked.about, uid) : undefined
  const turn: Turn = {
    workspace,
    thread,
    uid,
    mayEdit,
    source,
    text: evenlySpaced(text),
    about,
    recent: recentWork(messages),
    saidBefore: messages
      .flatMap((one) => (one.role === 'user' ? one.text : []))
      .slice(0, RECENTLY)
      .join(' '),
    isFirst: messages.length === 0,
  }
  const { writes, ...given } = answer(services, turn)
  // If two members write at once, the messages still need different times to stay in order.
  const now = Math.max(clock.now(), timestampMs(messages[0]?.createdAt) + 1)
  const [saidAt, answeredAt] = [new Date(now), new Date(now + 1)]
  const isBuiltIn = talksWithoutOwnAi(services, workspace)
  const title = talked.title || cutText(text.replace(/\s+/g, ' ').trim(), TITLE_MAX)
  const begun = !records.get(thread) && {
    title,
    createdBy: uid,
    createdAt: saidAt,
    ...(source && { source }),
  }
  records.commit([
    ...writes,
    ...aiUseWrites(services, workspace, 'managerChat', isBuiltIn),
    mergeRecord(thread, { lastMessageAt: answeredAt, ...begun }),
    setRecord(pathIn(thread, 'managerThreads/messages', messageId), {
      role: 'user',
      text,
      createdBy: uid,
      createdAt: saidAt,
    }),
    setRecord(pathIn(thread, 'managerThreads/messages', answerIdOf(messageId)), {
      role: 'assistant',
      ...given,
      ...(isBuiltIn && { aiFallback: true }),
      createdAt: answeredAt,
    }),
  ])
  return { threadId, answer: given }
}

const answerIdOf = (messageId: string): string => `${messageId}-answer`

export const messageAt = ({ records }: Services, thread: string, messageId: string): ManagerMessage =>
  records.readOrEmpty('managerThreads/messages', pathIn(thread, 'managerThreads/messages', messageId))

/** Finds a card, or refuses if it no longer exists. */
export function cardAt(
  services: Services,
  thread: string,
  { messageId, cardId }: CardRef,
  uid: string,
): ActionCard {
  const card = messageAt(services, thread, messageId).cards.find(({ id }) => id === cardId)
  return card ?? refuseWith({ records: services.records, caller: { uid } }, REFUSALS, 'cardGone')
}

const messagesOf = ({ records }: Services, thread: string): ManagerMessage[] =>
  records
    .newestIn(thread, 'managerThreads/messages')
    .sort((a, b) => timestampMs(b.createdAt) - timestampMs(a.createdAt))

/**
 * The card that "make it shorter" refers to without a press on "Change it": the last one, unless its message has
 * several.
 */
function recentWork(messages: ManagerMessage[]): ActionCard | undefined {
  const isWork = ({ kind }: ActionCard) => REVISABLE_CARD_KINDS.includes(kind)
  const [work, ...others] = messages.find(({ cards }) => cards.some(isWork))?.cards.filter(isWork) ?? []
  return others.length === 0 ? work : undefined
}
