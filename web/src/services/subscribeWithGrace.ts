import {
  type DocumentReference,
  type DocumentSnapshot,
  onSnapshot,
  type Query,
  type QuerySnapshot,
} from 'firebase/firestore'
import { isLostConnection } from '../i18n/errorText.ts'
import type { MessageKey } from '../i18n/messages.ts'
import { readStorage } from '../utils/browserStorage.ts'
import { WIPE_PENDING } from './pendingWipe.ts'
import { reportAnswered, reportEnded, setDisconnected, setTimedOut } from './reachability.ts'
import { endRefusal, isForbidden, setRefused } from './refusals.ts'
import { cacheAnswer, takeCachedAnswer, uncacheAnswer } from './reloadCache.ts'

export interface SnapshotFlags {
  /** The server has not answered in time. The data come from the local cache alone. */
  readonly timedOut: boolean
  /** The server has answered since this listener started. */
  readonly isCurrent: boolean
  /** The answer is complete. It may still come from the local cache. */
  readonly isKnown: boolean
  /** The answer was stored before a page reload. The database has not answered yet. */
  readonly isFromBeforeReload?: boolean
}

type Target = DocumentReference | Query
type Answer<Of extends Target> =
  Of extends DocumentReference<infer Data>
    ? DocumentSnapshot<Data>
    : Of extends Query<infer Data>
      ? QuerySnapshot<Data>
      : never

type Subscribe = (
  target: never,
  options: { includeMetadataChanges: true },
  onNext: (answer: never) => void,
  onError: (error: Error) => void,
) => () => void

/**
 * How long an error about missing access is held back. If the person has lost access to the whole workspace, its screen
 * closes meanwhile and needs no error.
 */
const REFUSAL_DELAY_MS = 1000

const FIRST_PAUSE_MS = 500
const MAX_PAUSE_MS = 60_000

interface GraceOptions<Of extends Target> {
  /** If set, the answer is cached under this name, to be shown at once after a page reload. */
  name?: string
  /** Milliseconds to wait for the server before an empty answer of the cache is delivered. */
  graceMs?: number
  /** Whether an answer from the cache is held back. By default, if it contains no documents. */
  isEmpty?: (answer: Answer<Of>) => boolean
  /** Also retries after the server has refused access, for records that may become accessible in a moment. */
  retriesRefusals?: boolean
  /** Replaces `onSnapshot` in tests. */
  subscribe?: Subscribe
}

/**
 * A live listener that holds back an empty answer of the offline cache until the server has answered, or `graceMs` have
 * passed.
 */
export function subscribeWithGrace<Of extends Target>(
  target: Of,
  onNext: (answer: Answer<Of>, flags: SnapshotFlags) => void,
  onError?: (error: Error) => void,
  {
    name,
    graceMs = 4000,
    isEmpty = foundNothing,
    retriesRefusals = false,
    subscribe = onSnapshot as unknown as Subscribe,
  }: GraceOptions<Of> = {},
): () => void {
  const cachedAnswer = name ? (takeCachedAnswer(name) as Answer<Of> | undefined) : undefined
  let phase: 'waiting' | 'settled' | 'closed' = 'waiting'
  let heldBack = cachedAnswer
  let flags: SnapshotFlags = { timedOut: false, isCurrent: false, isKnown: cachedAnswer !== undefined }
  const listener = {}

  if (cachedAnswer) onNext(cachedAnswer, { ...flags, isFromBeforeReload: true })

  const timer = setTimeout(() => {
    phase = 'settled'
    flags = { ...flags, timedOut: true }
    setTimedOut(listener, graceMs)
    onNext(heldBack ?? emptyAnswer(target), flags)
  }, graceMs)

  let isRefused = false
  let reportTimer: ReturnType<typeof setTimeout> | undefined
  let retryTimer: ReturnType<typeof setTimeout> | undefined
  let pauseMs = FIRST_PAUSE_MS
  let stop = () => {}

  function settle() {
    clearTimeout(timer)
    heldBack = undefined
    phase = 'settled'
  }

  function start() {
    stop()
    stop = subscribe(target as never, { includeMetadataChanges: true }, handleSnapshot, fail)
  }

  function retryLater() {
    retryTimer = setTimeout(start, pauseMs)
    pauseMs = Math.min(2 * pauseMs, MAX_PAUSE_MS)
  }

  function handleSnapshot(answer: Answer<Of>) {
    const { fromCache, hasPendingWrites } = answer.metadata
    // After the server has refused access, an answer from the cache doesn't mean that access is back.
    if (phase === 'closed' || (isRefused && fromCache)) return
    if (!fromCache) {
      isRefused = false
      endRefusal(listener)
      clearTimeout(reportTimer)
      pauseMs = FIRST_PAUSE_MS
    }
    const isComplete = isCompleteAnswer(answer)
    // A complete answer from before a reload is better than an incomplete one from the cache. But changes that have not
    // been sent yet must be shown.
    if (cachedAnswer && heldBack === cachedAnswer && !isComplete && !hasPendingWrites) return
    flags = fromCache
      ? { ...flags, isKnown: flags.isKnown || isComplete }
      : { timedOut: false, isCurrent: true, isKnown: true }
    if (phase === 'waiting') heldBack = answer
    if (phase === 'waiting' && fromCache && isEmpty(answer)) return
    // An incomplete answer does not stop the timer, which reports later that the server has not answered.
    if (flags.isKnown) settle()
    if (!fromCache) reportAnswered(listener)
    else if (flags.isCurrent) setDisconnected(listener)
    if (name && flags.isKnown) cacheAnswer(name, answer)
    onNext(answer, flags)
  }

  function fail(error: Error) {
    // After a sign-out, the cached records are being wiped, and their listeners fail.
    if (phase === 'closed' || readStorage(WIPE_PENDING)) return
    const isConnectionLost = isLostConnection(error)
    if (isConnectionLost || retriesRefusals) retryLater()
    if (isConnectionLost || (isRefused && retriesRefusals)) return
    isRefused = true
    settle()
    reportAnswered(listener)
    reportTimer = setTimeout(reportRefusal, isForbidden(error) ? REFUSAL_DELAY_MS : 0, error)
  }

  function reportRefusal(error: Error) {
    if (!retriesRefusals) setRefused(listener, start)
    onError?.(Object.assign(error, { i18n: 'error.notLoaded' satisfies MessageKey }))
  }

  start()

  return () => {
    phase = 'closed'
    for (const one of [timer, reportTimer, retryTimer]) clearTimeout(one)
    reportEnded(listener)
    endRefusal(listener)
    if (name) uncacheAnswer(name)
    stop()
  }
}

function foundNothing(answer: DocumentSnapshot | QuerySnapshot): boolean {
  return 'docs' in answer ? answer.empty : !answer.exists()
}

/**
 * An answer from the cache may lack documents, because the cache may have only those that other listeners have loaded.
 * `hasCachedResults`, a private field of the library, is true if the server has answered this query before.
 */
function isCompleteAnswer(answer: DocumentSnapshot | QuerySnapshot): boolean {
  if (!answer.metadata.fromCache) return true
  if (!('docs' in answer)) return answer.exists()
  const { _snapshot: internal } = answer as { _snapshot?: { hasCachedResults?: boolean } }
  return internal?.hasCachedResults === true
}

function emptyAnswer<Of extends Target>(target: Of): Answer<Of> {
  const metadata = { fromCache: true, hasPendingWrites: false }
  const answer =
    target.type === 'document'
      ? { id: target.id ?? '', exists: () => false, data: () => undefined, metadata }
      : { empty: true, size: 0, docs: [], docChanges: () => [], metadata }
  return answer as unknown as Answer<Of>
}
