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

/** A message sent to the agent. It is stored locally until the answer arrives. */
export interface Said {
  message: NewMessage
  /** True for text that the member typed, not for a suggested prompt. If sending fails, it returns to the draft. */
  isTyped: boolean
  /** True once the chat shows the message. */
  hasArrived?: boolean
}

/** The id of the message's chat. A new chat has the id of its first message. */
export const threadOf = ({ message }: Said): string => message.threadId ?? message.attemptId

/** Each message has a key of its own, because other tabs may also be waiting for answers. */
const saidName = (wsId: string, attemptId: string) => `manager.said.${wsId}.${attemptId}`

/** The messages that still wait for an answer. */
export const readSaid = (uid: string, wsId: string): Said[] =>
  unsavedNames(uid, saidName(wsId, '')).flatMap((id) => readUnsaved<Said>(uid, saidName(wsId, id)) ?? [])

export const keepSaid = (uid: string, said: Said) =>
  keepUnsaved(uid, saidName(said.message.wsId, said.message.attemptId), said)

const calls = new Map<string, Promise<unknown>>()

export const dropSaid = (uid: string, { message: { wsId, attemptId } }: Said): void =>
  dropUnsaved(uid, saidName(wsId, attemptId))

/** Deletes a failed message, unless it is being sent again. */
export function dropLost(uid: string, said: Said): void {
  if (!calls.has(said.message.attemptId)) dropSaid(uid, said)
}

export function isAnsweredIn(messages: readonly ManagerMessage[], { message }: Said): boolean {
  const asked = messages.findIndex(({ id }) => id === message.attemptId)
  return asked >= 0 && messages.slice(asked).some(({ role }) => role === 'assistant')
}

/** Sends a message to the agent. If the same message is already being sent, returns that call. */
export function ask(message: NewMessage): Promise<unknown> {
  const { attemptId } = message
  const call =
    calls.get(attemptId) ?? undisturbed(() => managerChat(message)).finally(() => calls.delete(attemptId))
  calls.set(attemptId, call)
  return call
}

/** The unsent text of a message to the agent. */
export interface Draft {
  text: string
  /** The failed message in this draft. If it is sent again unchanged, it keeps its id. */
  tried?: { id: string; text: string }
}

export const NO_DRAFT: Draft = { text: '' }

/** The storage key of a draft: one for each card, and one for the chat's composer. */
export const chatDraftName = (wsId: string, about: CardRef | null = null): string =>
  about ? `managerCard.${about.messageId}.${about.cardId}` : `manager.draft.${wsId}`

/** Puts a failed message back into its draft, even if the member has left the chat. */
export const giveBack = (uid: string, said: Said): void =>
  changeDraft(uid, said, (draft) => withReturned(draft, said))

/** Removes a message from its draft, because it is being sent again. */
export const takeOut = (uid: string, said: Said): void =>
  changeDraft(uid, said, (draft) => withoutArrived(draft, [{ id: said.message.attemptId }]))

function changeDraft(uid: string, { message: { wsId, about } }: Said, change: (draft: Draft) => Draft): void {
  const name = chatDraftName(wsId, about)
  const draft = readUnsaved<Draft>(uid, name) ?? NO_DRAFT
  const next = change(draft)
  if (next !== draft) replaceUnsaved(uid, name, next.text ? next : null)
}

/** Puts a failed message before the text that was typed since. */
function withReturned(draft: Draft, { message, isTyped }: Said): Draft {
  const { attemptId: id, text } = message
  if (draft.text && (!isTyped || draft.tried?.id === id)) return draft
  return { text: draft.text ? `${text}\n${draft.text}` : text, tried: { id, text } }
}

/** Removes a failed message from the draft if it is in the chat after all. Only the answer to its call was lost. */
export function withoutArrived(draft: Draft, messages: readonly Pick<ManagerMessage, 'id'>[]): Draft {
  const { text, tried } = draft
  if (!tried || !messages.some(({ id }) => id === tried.id)) return draft
  return { text: textAfter(tried.text, text), tried: undefined }
}

/** The text that was typed after `said`. */
export const textAfter = (said: string, typed: string): string =>
  typed.trimStart().startsWith(said) ? typed.trimStart().slice(said.length).trimStart() : typed
