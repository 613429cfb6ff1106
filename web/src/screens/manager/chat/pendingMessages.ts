import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import type { CardRef, NewMessage } from '../../../../../shared/manager/operations.ts'
import { managerChat } from '../../../data/manager/threads.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import {
  dropUnsaved,
  readUnsaved,
  replaceUnsaved,
  storeUnsaved,
  unsavedNames,
} from '../../../services/unsaved.ts'

/** Stored locally while the message is being sent, so that it can be sent again after a reload. */
export interface PendingMessage {
  message: NewMessage
  /** False for a suggested prompt. If sending it fails, its text returns to the draft only if the draft is empty. */
  isTyped: boolean
  /** True once the live list of messages contains this one. */
  hasArrived?: boolean
}

/** A new chat has the id of its first message. */
export const threadIdOf = ({ message }: PendingMessage): string => message.threadId ?? message.attemptId

/** Each message has its own key, because several tabs may be waiting for answers. */
const pendingMessageKey = (wsId: string, attemptId: string) => `manager.said.${wsId}.${attemptId}`

export const readPendingMessages = (uid: string, wsId: string): PendingMessage[] =>
  unsavedNames(uid, pendingMessageKey(wsId, '')).flatMap(
    (id) => readUnsaved<PendingMessage>(uid, pendingMessageKey(wsId, id)) ?? [],
  )

export const storePendingMessage = (uid: string, pending: PendingMessage) =>
  storeUnsaved(uid, pendingMessageKey(pending.message.wsId, pending.message.attemptId), pending)

const runningCalls = new Map<string, Promise<unknown>>()

export const dropPendingMessage = (uid: string, { message: { wsId, attemptId } }: PendingMessage): void =>
  dropUnsaved(uid, pendingMessageKey(wsId, attemptId))

/** Does nothing if the message is being sent again. */
export function dropFailedMessage(uid: string, pending: PendingMessage): void {
  if (!runningCalls.has(pending.message.attemptId)) dropPendingMessage(uid, pending)
}

/** An answer to a later message counts too. */
export function hasAnswer(messages: readonly ManagerMessage[], { message }: PendingMessage): boolean {
  const index = messages.findIndex(({ id }) => id === message.attemptId)
  return index >= 0 && messages.slice(index).some(({ role }) => role === 'assistant')
}

/** If the same message is already being sent, returns that call. */
export function sendMessage(message: NewMessage): Promise<unknown> {
  const { attemptId } = message
  const call =
    runningCalls.get(attemptId) ??
    runUninterrupted(() => managerChat(message)).finally(() => runningCalls.delete(attemptId))
  runningCalls.set(attemptId, call)
  return call
}

export interface Draft {
  text: string
  /** A failed message whose text returned to the draft. If it is sent again unchanged, it keeps its id. */
  tried?: { id: string; text: string }
}

export const EMPTY_DRAFT: Draft = { text: '' }

export const chatDraftKey = (wsId: string, about: CardRef | null = null): string =>
  about ? `managerCard.${about.messageId}.${about.cardId}` : `manager.draft.${wsId}`

export const returnToDraft = (uid: string, pending: PendingMessage): void =>
  changeDraft(uid, pending, (draft) => addFailedMessage(draft, pending))

export const removeFromDraft = (uid: string, pending: PendingMessage): void =>
  changeDraft(uid, pending, (draft) => removeArrivedText(draft, [{ id: pending.message.attemptId }]))

function changeDraft(
  uid: string,
  { message: { wsId, about } }: PendingMessage,
  change: (draft: Draft) => Draft,
): void {
  const name = chatDraftKey(wsId, about)
  const draft = readUnsaved<Draft>(uid, name) ?? EMPTY_DRAFT
  const next = change(draft)
  if (next !== draft) replaceUnsaved(uid, name, next.text ? next : null)
}

function addFailedMessage(draft: Draft, { message, isTyped }: PendingMessage): Draft {
  const { attemptId: id, text } = message
  if (draft.text && (!isTyped || draft.tried?.id === id)) return draft
  return { text: draft.text ? `${text}\n${draft.text}` : text, tried: { id, text } }
}

export function removeArrivedText(draft: Draft, messages: readonly Pick<ManagerMessage, 'id'>[]): Draft {
  const { text, tried } = draft
  if (!tried || !messages.some(({ id }) => id === tried.id)) return draft
  return { text: removeSentText(tried.text, text), tried: undefined }
}

export const removeSentText = (sent: string, typed: string): string =>
  typed.trimStart().startsWith(sent) ? typed.trimStart().slice(sent.length).trimStart() : typed
