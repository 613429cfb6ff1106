import {
  type DocumentReference,
  type DocumentSnapshot,
  onSnapshot,
  type Query,
  type QuerySnapshot,
} from 'firebase/firestore'
import { readStorage } from '../utils/browserStorage.ts'
import { dropAnswer, keepAnswer, takeAnswer } from './keptAnswers.ts'
import { WIPE_PENDING } from './pendingWipe.ts'
import { setAnswered, setEnded, setSilent, setUnanswered } from './unanswered.ts'

export interface SnapshotFlags {
  /** The server has not answered in time; what is delivered comes from the device alone. */
  readonly timedOut: boolean
  /** It is what stood there before a reload. The database has yet to say anything. */
  readonly isKept?: boolean
}

const IN_TIME: SnapshotFlags = Object.freeze({ timedOut: false })
const TIMED_OUT: SnapshotFlags = Object.freeze({ timedOut: true })
const KEPT: SnapshotFlags = Object.freeze({ timedOut: false, isKept: true })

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

interface GraceOptions<Of extends Target> {
  /** Names what is asked for: its answer then outlives a reload. */
  name?: string
  graceMs?: number
  /** Which answers say too little to be believed of the cache alone; those that found nothing when not given. */
  isEmpty?: (answer: Answer<Of>) => boolean
  subscribe?: Subscribe
}

/**
 * A live listener that does not show an empty answer of the offline cache before the server had a chance to
 * answer. When the grace runs out, the empty answer comes with the time-out mark, which stays until the server
 * has answered once.
 */
export function subscribeWithGrace<Of extends Target>(
  target: Of,
  onNext: (answer: Answer<Of>, flags: SnapshotFlags) => void,
  onError?: (error: Error) => void,
  {
    name,
    graceMs = 4000,
    isEmpty = foundNothing,
    subscribe = onSnapshot as unknown as Subscribe,
  }: GraceOptions<Of> = {},
): () => void {
  let phase: 'waiting' | 'settled' | 'closed' = 'waiting'
  let held: Answer<Of> | undefined
  let flags = IN_TIME
  let wasAnswered = false
  const listener = {}

  if (name) {
    held = takeAnswer(name) as Answer<Of> | undefined
    if (held) onNext(held, KEPT)
  }

  const timer = setTimeout(() => {
    phase = 'settled'
    flags = TIMED_OUT
    setUnanswered(listener)
    onNext(held ?? emptyAnswer(target), flags)
  }, graceMs)

  function settle() {
    clearTimeout(timer)
    held = undefined
    phase = 'settled'
  }

  function tell(error: Error) {
    if (phase !== 'closed') onError?.(error)
  }

  const stop = subscribe(
    target as never,
    { includeMetadataChanges: true },
    (answer: Answer<Of>) => {
      if (phase === 'closed') return
      if (phase === 'waiting' && answer.metadata.fromCache && isEmpty(answer)) {
        held = answer
        return
      }
      settle()
      if (!answer.metadata.fromCache) {
        flags = IN_TIME
        wasAnswered = true
        setAnswered(listener)
      } else if (wasAnswered) setSilent(listener)
      if (name && !flags.timedOut) keepAnswer(name, answer)
      onNext(answer, flags)
    },
    (error) => {
      // Somebody has signed out in another tab: the records are being wiped, and this tab is about to hear of it.
      if (phase === 'closed' || readStorage(WIPE_PENDING)) return
      settle()
      setAnswered(listener)
      // Whoever has lost a workspace hears of that by their own record, and then no longer listens here.
      if ((error as { code?: string }).code === 'permission-denied') setTimeout(tell, REFUSAL_MS, error)
      else tell(error)
    },
  )

  return () => {
    phase = 'closed'
    clearTimeout(timer)
    setEnded(listener)
    if (name) dropAnswer(name)
    stop()
  }
}

function foundNothing(answer: DocumentSnapshot | QuerySnapshot): boolean {
  return 'docs' in answer ? answer.empty : !answer.exists()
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
