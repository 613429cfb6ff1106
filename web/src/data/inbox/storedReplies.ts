import {
  dropUnsaved,
  readUnsaved,
  storeUnsaved,
  subscribeToUnsaved,
  unsavedNames,
} from '../../services/unsaved.ts'
import type { ConversationRef } from './conversationActions.ts'

export interface UnsentReply extends ConversationRef {
  /** The same at every retry, so that the backend sends the reply only once. */
  id: string
  text: string
  /** The recipient's name. */
  name: string
  /** When the member first pressed Send, in milliseconds. */
  at: number
  /** When the member last pressed Send, in milliseconds. */
  askedAt: number
  /** `waiting` replies are retried automatically, `stopped` ones only when the member presses Send again. */
  state: 'sending' | 'waiting' | 'stopped' | 'sent'
  refusal?: { code: string; message: string }
  /** Whether the reply is in local storage, where other tabs see it. */
  isKept?: boolean
}

export const createRefusalError = ({ refusal }: UnsentReply): Error | undefined =>
  refusal && Object.assign(new Error(), refusal)

const KEY_PREFIX = 'answer'

/** Each reply has its own storage key, so that tabs don't overwrite each other's. Ids contain no slash. */
const storageKey = ({ wsId, conversationId }: ConversationRef, id: string) =>
  [KEY_PREFIX, wsId, conversationId, id].join('/')

export const storeReply = (uid: string, reply: UnsentReply): boolean =>
  storeUnsaved(uid, storageKey(reply, reply.id), reply)

export const readStoredReply = (uid: string, ref: ConversationRef, id: string): UnsentReply | null =>
  readUnsaved(uid, storageKey(ref, id))

export const deleteStoredReply = (uid: string, ref: ConversationRef, id: string): void =>
  dropUnsaved(uid, storageKey(ref, id))

/** Also calls `onChange` at once for each reply that is already stored. */
export function subscribeToStoredReplies(
  uid: string,
  onChange: (ref: ConversationRef, id: string) => void,
): () => void {
  const reportReply = (name: string) => {
    const [kind, wsId = '', conversationId = '', id = ''] = name.split('/')
    if (kind === KEY_PREFIX) onChange({ wsId, conversationId }, id)
  }
  for (const name of unsavedNames(uid)) reportReply(name)
  return subscribeToUnsaved(uid, reportReply)
}
