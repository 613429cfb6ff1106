import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { managerChat, type NewMessage } from '../../../data/manager/threads.ts'
import { undisturbed } from '../../../services/pageWork.ts'
import { dropUnsaved, keepUnsaved, readUnsaved } from '../../../services/unsaved.ts'

/** What a member has said to the agent. It lies on their device until the answer is there. */
export interface Said {
  message: NewMessage
  /** In their own words, which come back to them if they don't get through. */
  isTyped: boolean
  /** Its thread has shown it. */
  hasArrived?: boolean
}

/** The thread that holds it. A new one has the id of its first message. */
export const threadOf = ({ message }: Said): string => message.threadId ?? message.attemptId

const saidName = (wsId: string) => `manager.said.${wsId}`

export const readSaid = (uid: string, wsId: string) => readUnsaved<Said>(uid, saidName(wsId))

export const keepSaid = (uid: string, said: Said) => keepUnsaved(uid, saidName(said.message.wsId), said)

const calls = new Map<string, Promise<unknown>>()

/** Lets go of it, unless it is being tried again, or another tab has said something else since. */
export function dropSaid(uid: string, { message: { wsId, attemptId } }: Said): void {
  const isKept = readSaid(uid, wsId)?.message.attemptId === attemptId
  if (isKept && !calls.has(attemptId)) dropUnsaved(uid, saidName(wsId))
}

/** Asks the agent. Whoever comes back while it thinks waits for the same answer. */
export function ask(message: NewMessage): Promise<unknown> {
  const { attemptId } = message
  const call =
    calls.get(attemptId) ?? undisturbed(() => managerChat(message)).finally(() => calls.delete(attemptId))
  calls.set(attemptId, call)
  return call
}

/** What a member is writing. */
export interface Draft {
  text: string
  /** What was said before and did not get through: said again as it is, it stays the same message. */
  tried?: { id: string; text: string }
}

export const NO_DRAFT: Draft = { text: '' }

export const draftName = (wsId: string): string => `manager.draft.${wsId}`

/** Puts what did not get through before what has been written since. */
export function withReturned(draft: Draft, { message, isTyped }: Said): Draft {
  const { attemptId: id, text } = message
  if (draft.text && (!isTyped || draft.tried?.id === id)) return draft
  return { text: draft.text ? `${text}\n${draft.text}` : text, tried: { id, text } }
}

/** Takes out what has got through after all: only the answer to its call was lost. */
export function withoutArrived(draft: Draft, messages: readonly ManagerMessage[]): Draft {
  const { text, tried } = draft
  if (!tried || !messages.some(({ id }) => id === tried.id)) return draft
  const left = text.startsWith(tried.text) ? text.slice(tried.text.length).trimStart() : text
  return { text: left, tried: undefined }
}
