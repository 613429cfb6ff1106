/*
 * Passes a member's text to the agent and stores the question, the answer and the agent's own
 * writes in one commit. `sendToAgent` first reads the chat, newest message first, and builds a
 * `Turn` from it: the text, the card it is about, cards that may be revised and what the user said
 * before. `answer` returns its writes instead of storing them, so nothing is stored here until the
 * whole turn has succeeded. Cards live inside messages, which is why `requireCard` needs the id of
 * both.
 */
import { type ActionCard, type ManagerMessage, REVISABLE_CARD_KINDS } from '../../../shared/manager/agent.ts'
import type { CardRef } from '../../../shared/manager/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { truncateAtWord } from '../../../shared/truncate.ts'
import { mergeRecord, newId, setRecord } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { buildAiUsageWrites } from '../apps/buildAiUsageWrites.ts'
import { hasChosenAiWithoutChat } from '../apps/ownAi.ts'
import { refuseWith } from '../call.ts'
import { answer } from './agent/answer.ts'
import { findCard } from './agent/changes/findCard.ts'
import type { Answer, Turn } from './agent/task.ts'
import { collapseWhitespace } from './collapseWhitespace.ts'
import { REFUSALS } from './refusals.ts'

interface SentMessage extends Pick<Turn, 'workspace' | 'uid' | 'mayEdit' | 'text' | 'source'> {
  /** Missing for a new chat. */
  threadId?: string | null
  title?: string
  about?: CardRef | null
}

const MAX_TITLE_LENGTH = 60
const EARLIER_MESSAGES = 5

export function sendToAgent(services: Services, options: SentMessage): { threadId: string; answer: Answer } {
  const { records, clock } = services
  const { workspace, uid, mayEdit, text, source } = options
  // A given id is used even if no such thread is stored; `newThread` below then creates the thread
  // under that id.
  const threadId = options.threadId ?? newId()
  const thread = recordPath(workspace, 'managerThreads', threadId)
  const messages = listMessages(services, thread)
  // Runs before `answer`, so a card that is gone refuses the message before the agent does any
  // work.
  const about = options.about ? requireCard(services, thread, options.about, uid) : undefined
  // The agent gets the text with collapsed whitespace, while the stored message keeps it as it was
  // written. `earlierText` joins the five newest user messages, newest first, and leaves out the
  // current one, which isn't stored yet.
  const turn: Turn = {
    workspace,
    thread,
    uid,
    mayEdit,
    source,
    text: collapseWhitespace(text),
    about,
    lastCard: findCard(listRevisableCards(messages), text),
    earlierText: messages
      .flatMap((one) => (one.role === 'user' ? one.text : []))
      .slice(0, EARLIER_MESSAGES)
      .join(' '),
    isFirst: messages.length === 0,
  }
  // `writes` must be split off here: the remaining fields are stored in the assistant's message
  // and returned to the caller.
  const { writes, ...answerFields } = answer(services, turn)
  // Messages are sorted by time. Two members may write in the same millisecond, so each message gets a later time than
  // the last.
  const now = Math.max(clock.now(), timestampMs(messages[0]?.createdAt) + 1)
  // The answer is one millisecond after the question. If the newest message has time 1000 and the
  // clock also says 1000, the question gets 1001 and the answer 1002.
  const [saidAt, answeredAt] = [new Date(now), new Date(now + 1)]
  const isBuiltIn = hasChosenAiWithoutChat(services, workspace)
  const title = options.title || truncateAtWord(text.replace(/\s+/g, ' ').trim(), MAX_TITLE_LENGTH)
  // False for an existing thread, and spreading false adds nothing, so the merge below changes
  // `lastMessageAt` but keeps the title, creator and creation time.
  const newThread = !records.get(thread) && {
    title,
    createdBy: uid,
    createdAt: saidAt,
    ...(source && { source }),
  }
  records.commit([
    ...writes,
    ...buildAiUsageWrites(services, workspace, 'managerChat', isBuiltIn),
    mergeRecord(thread, { lastMessageAt: answeredAt, ...newThread }),
    setRecord(recordPath(thread, 'managerThreads/messages', newId()), {
      role: 'user',
      text,
      createdBy: uid,
      createdAt: saidAt,
    }),
    setRecord(recordPath(thread, 'managerThreads/messages', newId()), {
      role: 'assistant',
      ...answerFields,
      ...(isBuiltIn && { aiFallback: true }),
      createdAt: answeredAt,
    }),
  ])
  return { threadId, answer: answerFields }
}

export const readMessage = ({ records }: Services, thread: string, messageId: string): ManagerMessage =>
  records.readOrEmpty('managerThreads/messages', recordPath(thread, 'managerThreads/messages', messageId))

export function requireCard(
  services: Services,
  thread: string,
  { messageId, cardId }: CardRef,
  uid: string,
): ActionCard {
  // Relies on a message that doesn't exist being read as one with an empty list of cards; the
  // refusal then covers both a missing message and a missing card.
  const card = readMessage(services, thread, messageId).cards.find(({ id }) => id === cardId)
  return card ?? refuseWith({ records: services.records, caller: { uid } }, REFUSALS, 'cardGone')
}

/**
 * Newest first. `sendToAgent` depends on this order for the time of the next message and for
 * picking the latest user messages.
 */
const listMessages = ({ records }: Services, thread: string): ManagerMessage[] =>
  records
    .newestIn(thread, 'managerThreads/messages')
    .sort((a, b) => timestampMs(b.createdAt) - timestampMs(a.createdAt))

/**
 * One inner list per message, in the order of the messages. Messages without a revisable card are
 * dropped, so no inner list is empty.
 */
const listRevisableCards = (messages: ManagerMessage[]): ActionCard[][] =>
  messages
    .map(({ cards }) => cards.filter(({ kind }) => REVISABLE_CARD_KINDS.includes(kind)))
    .filter((cards) => cards.length > 0)
