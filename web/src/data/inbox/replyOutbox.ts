import type { FunctionsError } from 'firebase/functions'
import { isLostConnection } from '../../i18n/errorText.ts'
import { undisturbed } from '../../services/pageWork.ts'
import { createStore } from '../../utils/createStore.ts'
import { inOneTab, knowsOtherTabs } from '../../utils/inOneTab.ts'
import { type ConversationRef, sendInboxMessage } from './conversationActions.ts'
import { dropReply, followReplies, keepReply, readReply, type UnsentReply } from './keptReplies.ts'

/**
 * For how long after the press on Send an answer may go out by itself. That spans a lift, a ride home or a restart
 * of the phone. Later "come now" may no longer be true, or a colleague may have answered: then its member decides.
 */
export const RETRY_MINUTES = 15

/** A browser does not notice every gap in its connection. */
const RETRY_MS = 20_000

type StopListener = (reply: UnsentReply) => void

const stopListeners = new Set<StopListener>()

/**
 * The outbox: a queue of the answers that a member has sent to one person. They go out one after the other, wherever
 * the member is by then, and lie on the device until the server has them. All tabs share them, and one at a time sends.
 */
class ReplyOutbox {
  readonly #uid: string
  readonly #ref: ConversationRef
  readonly replies = createStore<readonly UnsentReply[]>([])
  #isRunning = false
  #threads = 0
  #nextTry?: ReturnType<typeof setTimeout>

  constructor(uid: string, { wsId, conversationId }: ConversationRef) {
    this.#uid = uid
    this.#ref = { wsId, conversationId }
  }

  /** For as long as the thread is on the screen. Gives the function that ends this. */
  readonly showThread = (): (() => void) => {
    this.#threads += 1
    return () => {
      this.#threads -= 1
    }
  }

  /** Sends a new answer, or tries one again. What only lacked a connection goes with it. */
  send(reply: Pick<UnsentReply, 'id' | 'text' | 'name'>): void {
    const now = Date.now()
    this.#put({ at: now, ...reply, ...this.#ref, askedAt: now, state: 'sending', refusal: undefined })
    this.retry()
  }

  /** Tries once more what only lacked a connection. */
  readonly retry = (): void => {
    this.#readAgain('waiting')
    for (const reply of this.replies.get()) {
      if (reply.state === 'waiting') this.#put({ ...reply, state: 'sending' })
    }
    this.#run()
  }

  /** Lets go of answers that the thread shows, or that are written anew. */
  drop(ids: readonly string[]): void {
    for (const { id } of this.replies.get()) {
      if (!ids.includes(id)) continue
      dropReply(this.#uid, this.#ref, id)
      this.#forget(id)
    }
  }

  /** Takes an answer as an earlier page or another tab has left it. */
  follow(id: string): void {
    this.#readKept(id)
    const reply = this.#find(id)
    // The tab that has tried may be closed before it tries again.
    if (reply?.state === 'waiting') this.#retryLater()
    if (reply?.state !== 'sending') return
    if (knowsOtherTabs()) this.#run()
    else this.#show({ ...reply, state: 'stopped' })
  }

  #run(): void {
    if (this.#isRunning || !this.#next()) return
    this.#isRunning = true
    const { wsId, conversationId } = this.#ref
    void undisturbed(() => inOneTab(`answers ${this.#uid} ${wsId} ${conversationId}`, () => this.#sendAll()))
  }

  async #sendAll(): Promise<void> {
    this.#readAgain('sending')
    for (let next = this.#next(); next; next = this.#next()) {
      if (Date.now() - next.askedAt > RETRY_MINUTES * 60_000) this.#stop(next)
      else await this.#try(next)
    }
    this.#isRunning = false
  }

  async #try(reply: UnsentReply): Promise<void> {
    const { id, text } = reply
    try {
      await sendInboxMessage({ ...this.#ref, text, attemptId: id })
      if (this.#find(id)) this.#put({ ...reply, state: 'sent' })
    } catch (error) {
      // Where it is gone the thread shows it: only the answer to the call was lost.
      if (this.#find(id)) this.#holdAll(error as FunctionsError)
    }
  }

  /** What was to follow waits with the one that failed, so that the person reads all in order. */
  #holdAll(failure: FunctionsError): void {
    const { code, message } = failure
    const isLost = isLostConnection(failure)
    for (const reply of this.replies.get().filter(({ state }) => state === 'sending')) {
      if (isLost) this.#put({ ...reply, state: 'waiting' })
      else this.#stop({ ...reply, refusal: { code, message } })
    }
    if (isLost) this.#retryLater()
  }

  #retryLater(): void {
    clearTimeout(this.#nextTry)
    this.#nextTry = setTimeout(this.retry, RETRY_MS)
  }

  #stop(reply: UnsentReply): void {
    this.#put({ ...reply, state: 'stopped' })
    // Where the thread does not show it, its member has to be told.
    if (this.#threads === 0) for (const listener of stopListeners) listener(reply)
  }

  readonly #find = (id: string) => this.replies.get().find((reply) => reply.id === id)
  readonly #next = () => this.replies.get().find(({ state }) => state === 'sending')

  #put(reply: UnsentReply): void {
    const isDone = reply.state === 'sent'
    if (isDone) dropReply(this.#uid, this.#ref, reply.id)
    this.#show({ ...reply, isKept: !isDone && keepReply(this.#uid, reply) })
  }

  /** Another tab may have had its turn meanwhile. */
  #readAgain(state: UnsentReply['state']): void {
    for (const reply of this.replies.get()) if (reply.state === state) this.#readKept(reply.id)
  }

  #readKept(id: string): void {
    const kept = readReply(this.#uid, this.#ref, id)
    if (kept) this.#show({ ...kept, isKept: true })
    else if (this.#find(id)?.isKept) this.#forget(id)
  }

  #show(reply: UnsentReply): void {
    const others = this.replies.get().filter(({ id }) => id !== reply.id)
    this.replies.set([...others, reply].sort((one, other) => one.at - other.at))
  }

  #forget(id: string): void {
    if (this.#find(id)) this.replies.set(this.replies.get().filter((reply) => reply.id !== id))
  }
}

/** Whether an answer has not gone out, and is not about to. */
export const hasStopped = (replies: readonly UnsentReply[]): boolean =>
  replies.some(({ state }) => state === 'waiting' || state === 'stopped')

const outboxes = new Map<string, ReplyOutbox>()

/** A member has one for each person. Whoever opens the thread again finds what is still on its way. */
export function replyOutbox(uid: string, ref: ConversationRef): ReplyOutbox {
  const key = `${uid} ${ref.wsId} ${ref.conversationId}`
  const outbox = outboxes.get(key) ?? new ReplyOutbox(uid, ref)
  outboxes.set(key, outbox)
  return outbox
}

/**
 * Goes on with what earlier pages have left, as soon as there is a connection, and shares it with the other tabs.
 * `onStop` hears of answers that stop while their thread is not on the screen. Gives the function that ends this.
 */
export function keepAnswering(uid: string, onStop: StopListener): () => void {
  const retry = () => {
    for (const outbox of outboxes.values()) outbox.retry()
  }
  stopListeners.add(onStop)
  window.addEventListener('online', retry)
  const unfollow = followReplies(uid, (ref, id) => replyOutbox(uid, ref).follow(id))
  retry()
  return () => {
    stopListeners.delete(onStop)
    window.removeEventListener('online', retry)
    unfollow()
  }
}
