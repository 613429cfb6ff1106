import type { FunctionsError } from 'firebase/functions'
import { isLostConnection } from '../../i18n/errorText.ts'
import { runUninterrupted } from '../../services/runningWork.ts'
import { createStore } from '../../utils/createStore.ts'
import { canLockTabs, runWithTabLock } from '../../utils/runWithTabLock.ts'
import { type ConversationRef, sendInboxMessage } from './conversationActions.ts'
import {
  deleteStoredReply,
  readStoredReply,
  storeReply,
  subscribeToStoredReplies,
  type UnsentReply,
} from './storedReplies.ts'

/** How long after pressing Send a reply is retried automatically. Later it may be outdated, so the member decides. */
export const RETRY_MINUTES = 15

/** Replies are also retried on a timer, since browsers don't report every reconnection. */
const RETRY_MS = 20_000

type StopListener = (reply: UnsentReply) => void

const stopListeners = new Set<StopListener>()

/** A queue of a member's replies in one conversation. They are sent even if the thread is closed. */
class ReplyOutbox {
  readonly #uid: string
  readonly #ref: ConversationRef
  readonly replies = createStore<readonly UnsentReply[]>([])
  #isRunning = false
  #openThreads = 0
  #retryTimer?: ReturnType<typeof setTimeout>

  constructor(uid: string, { wsId, conversationId }: ConversationRef) {
    this.#uid = uid
    this.#ref = { wsId, conversationId }
  }

  /** Call this when the thread appears on screen, and the returned function when it closes. */
  readonly registerThread = (): (() => void) => {
    this.#openThreads += 1
    return () => {
      this.#openThreads -= 1
    }
  }

  /** Sends a new reply or retries a failed one. */
  send(reply: Pick<UnsentReply, 'id' | 'text' | 'name'>): void {
    const now = Date.now()
    this.#save({ at: now, ...reply, ...this.#ref, askedAt: now, state: 'sending', refusal: undefined })
    this.retry()
  }

  /** Retries the replies that lacked a connection. */
  readonly retry = (): void => {
    this.#reloadAll('waiting')
    for (const reply of this.replies.get()) {
      if (reply.state === 'waiting') this.#save({ ...reply, state: 'sending' })
    }
    this.#run()
  }

  drop(ids: readonly string[]): void {
    for (const { id } of this.replies.get()) {
      if (!ids.includes(id)) continue
      deleteStoredReply(this.#uid, this.#ref, id)
      this.#removeFromList(id)
    }
  }

  /** Loads a reply from local storage, where another tab may have changed it. */
  load(id: string): void {
    this.#reload(id)
    const reply = this.#find(id)
    // This tab retries too, because the tab that sent the reply may be closed by then.
    if (reply?.state === 'waiting') this.#retryLater()
    if (reply?.state !== 'sending') return
    // Without locks, another tab may be sending the reply too. So the member decides whether to send it again.
    if (canLockTabs()) this.#run()
    else this.#updateList({ ...reply, state: 'stopped' })
  }

  #run(): void {
    if (this.#isRunning || !this.#findNextToSend()) return
    this.#isRunning = true
    const { wsId, conversationId } = this.#ref
    void runUninterrupted(() =>
      runWithTabLock(`answers ${this.#uid} ${wsId} ${conversationId}`, () => this.#sendAll()),
    )
  }

  async #sendAll(): Promise<void> {
    this.#reloadAll('sending')
    for (let next = this.#findNextToSend(); next; next = this.#findNextToSend()) {
      if (Date.now() - next.askedAt > RETRY_MINUTES * 60_000) this.#stop(next)
      else await this.#sendOne(next)
    }
    this.#isRunning = false
  }

  async #sendOne(reply: UnsentReply): Promise<void> {
    const { id, text } = reply
    try {
      await sendInboxMessage({ ...this.#ref, text, attemptId: id })
      if (this.#find(id)) this.#save({ ...reply, state: 'sent' })
    } catch (error) {
      if (this.#find(id)) this.#handleFailure(error as FunctionsError)
    }
  }

  /** Also holds back the later replies, so that the recipient gets them in order. */
  #handleFailure(failure: FunctionsError): void {
    const { code, message } = failure
    const isLost = isLostConnection(failure)
    for (const reply of this.replies.get().filter(({ state }) => state === 'sending')) {
      if (isLost) this.#save({ ...reply, state: 'waiting' })
      else this.#stop({ ...reply, refusal: { code, message } })
    }
    if (isLost) this.#retryLater()
  }

  #retryLater(): void {
    clearTimeout(this.#retryTimer)
    this.#retryTimer = setTimeout(this.retry, RETRY_MS)
  }

  #stop(reply: UnsentReply): void {
    this.#save({ ...reply, state: 'stopped' })
    // If the thread is not on screen to show the failure, the member gets a notification.
    if (this.#openThreads === 0) for (const listener of stopListeners) listener(reply)
  }

  readonly #find = (id: string) => this.replies.get().find((reply) => reply.id === id)
  readonly #findNextToSend = () => this.replies.get().find(({ state }) => state === 'sending')

  #save(reply: UnsentReply): void {
    const isDone = reply.state === 'sent'
    if (isDone) deleteStoredReply(this.#uid, this.#ref, reply.id)
    this.#updateList({ ...reply, isKept: !isDone && storeReply(this.#uid, reply) })
  }

  /** Another tab may have sent or changed the replies meanwhile. */
  #reloadAll(state: UnsentReply['state']): void {
    for (const reply of this.replies.get()) if (reply.state === state) this.#reload(reply.id)
  }

  #reload(id: string): void {
    const storedReply = readStoredReply(this.#uid, this.#ref, id)
    if (storedReply) this.#updateList({ ...storedReply, isKept: true })
    else if (this.#find(id)?.isKept) this.#removeFromList(id)
  }

  #updateList(reply: UnsentReply): void {
    const otherReplies = this.replies.get().filter(({ id }) => id !== reply.id)
    this.replies.set([...otherReplies, reply].sort((one, other) => one.at - other.at))
  }

  #removeFromList(id: string): void {
    if (this.#find(id)) this.replies.set(this.replies.get().filter((reply) => reply.id !== id))
  }
}

export const hasFailedReplies = (replies: readonly UnsentReply[]): boolean =>
  replies.some(({ state }) => state === 'waiting' || state === 'stopped')

const outboxes = new Map<string, ReplyOutbox>()

export function replyOutbox(uid: string, ref: ConversationRef): ReplyOutbox {
  const key = `${uid} ${ref.wsId} ${ref.conversationId}`
  const outbox = outboxes.get(key) ?? new ReplyOutbox(uid, ref)
  outboxes.set(key, outbox)
  return outbox
}

/**
 * Resumes the replies that are still in local storage. `onStop` is called if a reply is refused or too old to be
 * retried, unless its thread is on screen.
 */
export function resumeOutboxes(uid: string, onStop: StopListener): () => void {
  const retry = () => {
    for (const outbox of outboxes.values()) outbox.retry()
  }
  stopListeners.add(onStop)
  window.addEventListener('online', retry)
  const unsubscribe = subscribeToStoredReplies(uid, (ref, id) => replyOutbox(uid, ref).load(id))
  retry()
  return () => {
    stopListeners.delete(onStop)
    window.removeEventListener('online', retry)
    unsubscribe()
  }
}
