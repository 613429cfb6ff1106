import {
  type DocumentReference,
  type DocumentSnapshot,
  onSnapshot,
  type Query,
  type QuerySnapshot,
} from 'firebase/firestore'
import { reportAnswered, reportEnded, setDisconnected, setTimedOut } from './reachability.ts'

export interface SnapshotFlags {
  /** The server has not answered in time. The data come from the local cache alone. */
  readonly timedOut: boolean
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

interface GraceOptions<Of extends Target> {
  /** Milliseconds to wait for the server before an empty answer of the cache is delivered. */
  graceMs?: number
  /** Whether an answer from the cache is held back. By default, if it contains no documents. */
  isEmpty?: (answer: Answer<Of>) => boolean
  /** Replaces `onSnapshot` in tests. */
  subscribe?: Subscribe
}

const IN_TIME: SnapshotFlags = { timedOut: false }
const TIMED_OUT: SnapshotFlags = { timedOut: true }

/**
 * A live listener that holds back an empty answer of the offline cache until the server has answered, or `graceMs` have
 * passed.
 */
export function subscribeWithGrace<Of extends Target>(
  target: Of,
  onNext: (answer: Answer<Of>, flags: SnapshotFlags) => void,
  onError?: (error: Error) => void,
  {
    graceMs = 4000,
    isEmpty = foundNothing,
    subscribe = onSnapshot as unknown as Subscribe,
  }: GraceOptions<Of> = {},
): () => void {
  let phase: 'waiting' | 'settled' | 'closed' = 'waiting'
  let heldBack: Answer<Of> | undefined
  let flags = IN_TIME
  let hasServerAnswered = false
  const listener = {}

  const timer = setTimeout(() => {
    phase = 'settled'
    flags = TIMED_OUT
    setTimedOut(listener, graceMs)
    onNext(heldBack ?? emptyAnswer(target), flags)
  }, graceMs)

  function settle() {
    clearTimeout(timer)
    phase = 'settled'
  }

  function handleSnapshot(answer: Answer<Of>) {
    const { fromCache } = answer.metadata
    if (phase === 'closed') return
    if (phase === 'waiting' && fromCache && isEmpty(answer)) {
      heldBack = answer
      return
    }
    settle()
    if (!fromCache) {
      flags = IN_TIME
      hasServerAnswered = true
      reportAnswered(listener)
    } else if (hasServerAnswered) setDisconnected(listener)
    onNext(answer, flags)
  }

  function fail(error: Error) {
    if (phase === 'closed') return
    settle()
    reportAnswered(listener)
    onError?.(error)
  }

  const stop = subscribe(target as never, { includeMetadataChanges: true }, handleSnapshot, fail)

  return () => {
    clearTimeout(timer)
    phase = 'closed'
    reportEnded(listener)
    stop()
  }
}

function foundNothing(answer: DocumentSnapshot | QuerySnapshot): boolean {
  return 'docs' in answer ? answer.empty : !answer.exists()
}

function emptyAnswer<Of extends Target>(target: Of): Answer<Of> {
  const metadata = { fromCache: true, hasPendingWrites: false }
  const answer =
    target.type === 'document'
      ? { id: target.id ?? '', exists: () => false, data: () => undefined, metadata }
      : { empty: true, size: 0, docs: [], docChanges: () => [], metadata }
  return answer as unknown as Answer<Of>
}
