import { dropUnsaved, followUnsaved, keepUnsaved, readUnsaved, unsavedNames } from '../../services/unsaved.ts'
import type { ConversationRef } from './conversationActions.ts'

/** An answer on its way into the thread. */
export interface UnsentReply extends ConversationRef {
  /** The same at every try, so that nobody gets an answer twice. */
  id: string
  text: string
  /** Whom it is for. */
  name: string
  /** When it was written, in milliseconds. They go out in this order. */
  at: number
  /** When its member last pressed Send. */
  askedAt: number
  /** One that is `waiting` goes out when there is a connection, one that has `stopped` when its member says so. */
  state: 'sending' | 'waiting' | 'stopped' | 'sent'
  /** What the server said when it refused it. */
  refusal?: { code: string; message: string }
  /** Whether it lies on the device, where the other tabs see it. */
  isKept?: boolean
}

export const refusalOf = ({ refusal }: UnsentReply): Error | undefined =>
  refusal && Object.assign(new Error(), refusal)

const KIND = 'answer'

/** Each lies there by itself, so that no tab writes over another's. No id holds a slash. */
const nameOf = ({ wsId, conversationId }: ConversationRef, id: string) =>
  [KIND, wsId, conversationId, id].join('/')

export const keepReply = (uid: string, reply: UnsentReply): boolean =>
  keepUnsaved(uid, nameOf(reply, reply.id), reply)

export const readReply = (uid: string, ref: ConversationRef, id: string): UnsentReply | null =>
  readUnsaved(uid, nameOf(ref, id))

export const dropReply = (uid: string, ref: ConversationRef, id: string): void =>
  dropUnsaved(uid, nameOf(ref, id))

/** Tells of each that lies on the device, and from then on of each that another tab changes. */
export function followReplies(uid: string, tell: (ref: ConversationRef, id: string) => void): () => void {
  const follow = (name: string) => {
    const [kind, wsId = '', conversationId = '', id = ''] = name.split('/')
    if (kind === KIND) tell({ wsId, conversationId }, id)
  }
  for (const name of unsavedNames(uid)) follow(name)
  return followUnsaved(uid, follow)
}
