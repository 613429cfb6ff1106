import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import type { CardRef, NewMessage } from '../../../../../shared/manager/operations.ts'
import { managerChat } from '../../../data/manager/threads.ts'
import { undisturbed } from '../../../services/pageWork.ts'
import {
  dropUnsaved,
  keepUnsaved,
  readUnsaved,
  replaceUnsaved,
  unsavedNames,
} from '../../../services/unsaved.ts'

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

/** Each has a place of its own, since other tabs speak to the agent too. */
const saidName = (wsId: string, attemptId: string) => `manager.said.${wsId}.${attemptId}`

/** All that waits for its answer. */
export const readSaid = (uid: string, wsId: string): Said[] =>
  unsavedNames(uid, saidName(wsId, '')).flatMap((id) => readUnsaved<Said>(uid, saidName(wsId, id)) ?? [])

export const keepSaid = (uid: string, said: Said) =>
  keepUnsaved(uid, saidName(said.message.wsId, said.message.attemptId), said)

const calls = new Map<string, Promise<unknown>>()

export const dropSaid = (uid: string, { message: { wsId, attemptId } }: Said): void =>
  dropUnsaved(uid, saidName(wsId, attemptId))

/** Lets go of what did not get through, unless it is being tried again. */
export function dropLost(uid: string, said: Said): void {
  if (!calls.has(said.message.attemptId)) dropSaid(uid, said)
}

/** Whether the agent has spoken since. */
export function isAnsweredIn(messages: readonly ManagerMessage[], { message }: Said): boolean {
  const asked = messages.findIndex(({ id }) => id === message.attemptId)
  return asked >= 0 && messages.slice(asked).some(({ role }) => role === 'assistant')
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

/** The form that it is kept under: that of the card that it is about, or the chat's own. */
export const chatDraftName = (wsId: string, about: CardRef | null = null): string =>
  about ? `managerCard.${about.messageId}.${about.cardId}` : `manager.draft.${wsId}`

/** Gives what did not get through back to the form that it was written in, wherever its member is by now. */
export const giveBack = (uid: string, said: Said): void =>
  changeDraft(uid, said, (draft) => withReturned(draft, said))

/** Takes it out again, since it is being said once more. */
export const takeOut = (uid: string, said: Said): void =>
  changeDraft(uid, said, (draft) => withoutArrived(draft, [{ id: said.message.attemptId }]))

function changeDraft(uid: string, { message: { wsId, about } }: Said, change: (draft: Draft) => Draft): void {
  const name = chatDraftName(wsId, about)
  const draft = readUnsaved<Draft>(uid, name) ?? NO_DRAFT
  const next = change(draft)
  if (next !== draft) replaceUnsaved(uid, name, next.text ? next : null)
}

/** Puts what did not get through before what has been written since. */
function withReturned(draft: Draft, { message, isTyped }: Said): Draft {
  const { attemptId: id, text } = message
  if (draft.text && (!isTyped || draft.tried?.id === id)) return draft
  return { text: draft.text ? `${text}\n${draft.text}` : text, tried: { id, text } }
}

/** Takes out what has got through after all: only the answer to its call was lost. */
export function withoutArrived(draft: Draft, messages: readonly Pick<ManagerMessage, 'id'>[]): Draft {
  const { text, tried } = draft
  if (!tried || !messages.some(({ id }) => id === tried.id)) return draft
  return { text: textAfter(tried.text, text), tried: undefined }
}

/** What was typed after the `said`. */
export const textAfter = (said: string, typed: string): string =>
  typed.trimStart().startsWith(said) ? typed.trimStart().slice(said.length).trimStart() : typed
