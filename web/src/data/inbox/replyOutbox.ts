import { dropUnsaved, keepUnsaved, readUnsaved } from '../../services/unsaved.ts'
import { type ConversationRef, sendInboxMessage } from './conversationActions.ts'

interface Reply {
  /** The same at every try, so that nobody gets an answer twice. */
  id: string
  text: string
  /** When the member sent it, in milliseconds. */
  at: number
}

/** An answer on its way into the thread. */
export interface UnsentReply extends Reply {
  state: 'sending' | 'sent' | 'stopped'
  /** Why the last try did not go through. */
  error?: unknown
}

/**
 * The answers that a member has sent to one person. They go out one after the other, wherever the member is by
 * then, and lie on the device until the server has them.
 */
class ReplyOutbox {
  readonly #uid: string
  readonly #ref: ConversationRef
  readonly #name: string
  readonly #listeners = new Set<() => void>()
  #replies: readonly UnsentReply[]
  #running: Promise<void> | undefined

  constructor(uid: string, ref: ConversationRef) {
    this.#uid = uid
    this.#ref = ref
    this.#name = `replies.${ref.wsId}.${ref.conversationId}`
    const kept = readUnsaved<Reply[]>(uid, this.#name) ?? []
    this.#replies = kept.map((reply) => ({ ...reply, state: 'stopped' }))
  }

  readonly read = (): readonly UnsentReply[] => this.#replies

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener)
    return () => this.#listeners.delete(listener)
  }

  /** Sends a new answer, or tries one again. Fails when one of those on their way does not go through. */
  send(reply: Reply): Promise<void> {
    if (this.#has(reply.id)) this.#change(reply.id, { state: 'sending', error: undefined })
    else this.#show([...this.#replies, { ...reply, state: 'sending' }])
    this.#running ??= this.#sendAll().finally(() => {
      this.#running = undefined
    })
    return this.#running
  }

  /** Lets go of answers that the thread shows, or that are written anew. */
  drop(ids: readonly string[]): void {
    if (ids.some((id) => this.#has(id))) this.#show(this.#replies.filter(({ id }) => !ids.includes(id)))
  }

  async #sendAll(): Promise<void> {
    for (let next = this.#next(); next; next = this.#next()) {
      const { id, text } = next
      try {
        await sendInboxMessage({ ...this.#ref, text, attemptId: id })
        this.#change(id, { state: 'sent' })
      } catch (error) {
        // The thread shows it: only the answer to the call was lost.
        if (!this.#has(id)) continue
        // What was to follow waits with it, so that the person reads all in order.
        for (const waiting of this.#replies) {
          if (waiting.state === 'sending') this.#change(waiting.id, { state: 'stopped', error })
        }
        throw error
      }
    }
  }

  readonly #next = () => this.#replies.find(({ state }) => state === 'sending')
  readonly #has = (id: string) => this.#replies.some((reply) => reply.id === id)

  #change(id: string, news: Partial<UnsentReply>): void {
    this.#show(this.#replies.map((reply) => (reply.id === id ? { ...reply, ...news } : reply)))
  }

  #show(replies: readonly UnsentReply[]): void {
    this.#replies = replies
    const kept = replies.filter(({ state }) => state !== 'sent').map(({ id, text, at }) => ({ id, text, at }))
    if (kept.length > 0) keepUnsaved(this.#uid, this.#name, kept)
    else dropUnsaved(this.#uid, this.#name)
    for (const listener of this.#listeners) listener()
  }
}

const outboxes = new Map<string, ReplyOutbox>()

/** A member has one for each person. Whoever opens the thread again finds what is still on its way. */
export function replyOutbox(uid: string, ref: ConversationRef): ReplyOutbox {
  const key = `${uid} ${ref.wsId} ${ref.conversationId}`
  const outbox = outboxes.get(key) ?? new ReplyOutbox(uid, ref)
  outboxes.set(key, outbox)
  return outbox
}
