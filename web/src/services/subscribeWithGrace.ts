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
import { dropAnswer, keepAnswer, takeAnswer } from './keptAnswers.ts'
import { WIPE_PENDING } from './pendingWipe.ts'
import { setAnswered, setEnded, setSilent, setTimedOut } from './reachability.ts'
import { endRefusal, isForbidden, setRefused } from './refusals.ts'

export interface SnapshotFlags {
  /** The server has not answered in time; what is delivered comes from the device alone. */
  readonly timedOut: boolean
  /** The server has answered since this listener began. */
  readonly isCurrent: boolean
  /** It is the whole answer, as the server gives it now or gave it to this device before. */
  readonly isKnown: boolean
  /** It is what stood there before a reload. The database has yet to say anything. */
  readonly isKept?: boolean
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

/** So long a refusal waits for whatever explains it. */
const REFUSAL_MS = 1000

/** Exponential backoff, before a listener that has ended asks again by itself: each pause is twice the last one. */
const FIRST_PAUSE_MS = 500
const LONGEST_PAUSE_MS = 60_000

interface GraceOptions<Of extends Target> {
  /** Names what is asked for: its answer then outlives a reload. */
  name?: string
  graceMs?: number
  /** Which answers say too little to be believed of the cache alone; those that found nothing when not given. */
  isEmpty?: (answer: Answer<Of>) => boolean
  /** Asks again by itself also after a refusal, where that can be over in a moment. */
  keepsAsking?: boolean
  subscribe?: Subscribe
}

/**
 * A live listener that does not show an empty answer of the offline cache before the server had a chance to
 * answer. When the grace runs out, the empty answer comes with the time-out mark, which stays until the server
 * has answered once. The database ends a listener with an error: one that is only too busy is asked again, and after
 * a refusal, which `onError` hears of, whoever presses "Try again" does that.
 */
export function subscribeWithGrace<Of extends Target>(
  target: Of,
  onNext: (answer: Answer<Of>, flags: SnapshotFlags) => void,
  onError?: (error: Error) => void,
  {
    name,
    graceMs = 4000,
    isEmpty = foundNothing,
    keepsAsking = false,
    subscribe = onSnapshot as unknown as Subscribe,
  }: GraceOptions<Of> = {},
): () => void {
  const kept = name ? (takeAnswer(name) as Answer<Of> | undefined) : undefined
  let phase: 'waiting' | 'settled' | 'closed' = 'waiting'
  let held = kept
  let flags: SnapshotFlags = { timedOut: false, isCurrent: false, isKnown: kept !== undefined }
  const listener = {}

  if (kept) onNext(kept, { ...flags, isKept: true })

  const timer = setTimeout(() => {
    phase = 'settled'
    flags = { ...flags, timedOut: true }
    setTimedOut(listener, graceMs)
    onNext(held ?? emptyAnswer(target), flags)
  }, graceMs)

  let isRefused = false
  let telling: ReturnType<typeof setTimeout> | undefined
  let asking: ReturnType<typeof setTimeout> | undefined
  let pauseMs = FIRST_PAUSE_MS
  let stop = () => {}

  function settle() {
    clearTimeout(timer)
    held = undefined
    phase = 'settled'
  }

  function ask() {
    stop()
    stop = subscribe(target as never, { includeMetadataChanges: true }, hear, fail)
  }

  function askLater() {
    asking = setTimeout(ask, pauseMs)
    pauseMs = Math.min(2 * pauseMs, LONGEST_PAUSE_MS)
  }

  function hear(answer: Answer<Of>) {
    const { fromCache, hasPendingWrites } = answer.metadata
    // What the device has makes no refusal undone.
    if (phase === 'closed' || (isRefused && fromCache)) return
    if (!fromCache) {
      isRefused = false
      endRefusal(listener)
      clearTimeout(telling)
      pauseMs = FIRST_PAUSE_MS
    }
    const isWhole = isWholeAnswer(answer)
    // What stood there before a reload is worth more than a part of it.
    if (kept && held === kept && !isWhole && !hasPendingWrites) return
    flags = fromCache
      ? { ...flags, isKnown: flags.isKnown || isWhole }
      : { timedOut: false, isCurrent: true, isKnown: true }
    if (phase === 'waiting') held = answer
    if (phase === 'waiting' && fromCache && isEmpty(answer)) return
    // Whoever sees a part of it is told too when the rest does not come.
    if (flags.isKnown) settle()
    if (!fromCache) setAnswered(listener)
    else if (flags.isCurrent) setSilent(listener)
    if (name && flags.isKnown) keepAnswer(name, answer)
    onNext(answer, flags)
  }

  function fail(error: Error) {
    // Somebody has signed out in another tab: the records are being wiped, and this tab is about to hear of it.
    if (phase === 'closed' || readStorage(WIPE_PENDING)) return
    const isBusy = isLostConnection(error)
    if (isBusy || keepsAsking) askLater()
    if (isBusy || (isRefused && keepsAsking)) return
    isRefused = true
    settle()
    setAnswered(listener)
    // Whoever has lost a workspace hears of that by their own record, and then no longer listens here.
    telling = setTimeout(tell, isForbidden(error) ? REFUSAL_MS : 0, error)
  }

  function tell(error: Error) {
    if (!keepsAsking) setRefused(listener, ask)
    onError?.(Object.assign(error, { i18n: 'error.notLoaded' satisfies MessageKey }))
  }

  ask()

  return () => {
    phase = 'closed'
    for (const one of [timer, telling, asking]) clearTimeout(one)
    setEnded(listener)
    endRefusal(listener)
    if (name) dropAnswer(name)
    stop()
  }
}

function foundNothing(answer: DocumentSnapshot | QuerySnapshot): boolean {
  return 'docs' in answer ? answer.empty : !answer.exists()
}

/**
 * Whether the server has said that this is all. What the cache finds may only be what other listeners have brought; of
 * its first answer to a query, the library knows whether the server has ever answered that.
 */
function isWholeAnswer(answer: DocumentSnapshot | QuerySnapshot): boolean {
  if (!answer.metadata.fromCache) return true
  if (!('docs' in answer)) return answer.exists()
  const { _snapshot: inside } = answer as { _snapshot?: { hasCachedResults?: boolean } }
  return inside?.hasCachedResults === true
}

/** Reads like an answer of the database that found nothing. */
function emptyAnswer<Of extends Target>(target: Of): Answer<Of> {
  const metadata = { fromCache: true, hasPendingWrites: false }
  const answer =
    target.type === 'document'
      ? { id: target.id ?? '', exists: () => false, data: () => undefined, metadata }
      : { empty: true, size: 0, docs: [], docChanges: () => [], metadata }
  return answer as unknown as Answer<Of>
}
