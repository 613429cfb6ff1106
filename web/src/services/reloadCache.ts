/*
 * Collects the latest answer of each named listener in memory and writes them all to the session
 * storage on `pagehide`, provided that `saveCacheOnUnload` has been called. The next page load
 * reads them back once, and `takeCachedAnswer` hands them out by name. Snapshots are reduced to
 * ids and data for this, and come back as plain objects with only a few of the snapshot members.
 */
import { type DocumentSnapshot, type QuerySnapshot, Timestamp } from 'firebase/firestore'
import { readStorage, removeStorage, writeStorage } from '../utils/browserStorage.ts'
import { RELOAD_CACHE, readCacheOwner } from './cacheOwner.ts'

/**
 * Keeps the latest answers of live listeners during a page reload, so that the screen shows them while the database
 * starts.
 */

type Answer = DocumentSnapshot | QuerySnapshot
type Data = Record<string, unknown> | undefined

interface CachedPage {
  owner: string | null
  at: number
  /** By the name of the listener. */
  answers: Record<string, CachedAnswer>
}

/**
 * A list has `list`. A document that does not exist leaves both fields out, because JSON drops
 * undefined values, and is restored as not existing.
 */
interface CachedAnswer {
  document?: Data
  list?: [id: string, data: Data][]
}

const MAX_AGE_MS = 5 * 60_000
const MAX_LIST_LENGTH = 500

const latestAnswers = new Map<string, Answer>()
/**
 * Read on import. The stored text is removed at the same time, so it serves one page load only.
 */
const restoredPage = readPage()

export function saveCacheOnUnload(): void {
  window.addEventListener('pagehide', () => {
    const owner = readCacheOwner()
    if (!owner) return
    const answers = Object.fromEntries(
      Array.from(latestAnswers, ([name, answer]) => [name, serializeAnswer(answer)]),
    )
    writeStorage(
      RELOAD_CACHE,
      JSON.stringify({ owner, at: Date.now(), answers } satisfies CachedPage),
      'session',
    )
  })
}

/**
 * A list that has grown beyond the limit also loses its earlier, shorter answer, which would be
 * outdated after the reload.
 */
export function cacheAnswer(name: string, answer: Answer): void {
  if ('docs' in answer && answer.size > MAX_LIST_LENGTH) latestAnswers.delete(name)
  else latestAnswers.set(name, answer)
}

export const uncacheAnswer = (name: string): boolean => latestAnswers.delete(name)

/** Returns each answer only once, because later listeners need current data. */
export function takeCachedAnswer(name: string): Answer | undefined {
  const cached =
    Date.now() - restoredPage.at < MAX_AGE_MS &&
    restoredPage.owner === readCacheOwner() &&
    restoredPage.answers.get(name)
  restoredPage.answers.delete(name)
  if (!cached) return undefined
  const { document, list } = cached
  const metadata = { fromCache: true, hasPendingWrites: false }
  const docs = list?.map(([id, data]) => ({ id, data: () => data }))
  const answer = docs
    ? { docs, size: docs.length, empty: docs.length === 0, docChanges: () => [], metadata }
    : { exists: () => document !== undefined, data: () => document, metadata }
  // Cached again, in case the page is reloaded before the database has answered.
  cacheAnswer(name, answer as unknown as Answer)
  return answer as unknown as Answer
}

/**
 * A server timestamp that is still pending would be null without the estimate.
 */
const serializeAnswer = (answer: Answer): CachedAnswer =>
  'docs' in answer
    ? { list: answer.docs.map((one) => [one.id, one.data({ serverTimestamps: 'estimate' })]) }
    : { document: answer.data({ serverTimestamps: 'estimate' }) }

function readPage() {
  const text = readStorage(RELOAD_CACHE, 'session')
  removeStorage(RELOAD_CACHE, 'session')
  try {
    const { answers, ...page } = JSON.parse(text ?? '', reviveTimestamp) as CachedPage
    return { ...page, answers: new Map(Object.entries(answers)) }
  } catch {
    // With `at: 0`, the page is too old for any answer, even if nobody is signed in and both
    // owners are null.
    return { owner: null, at: 0, answers: new Map<string, CachedAnswer>() }
  }
}

/**
 * JSON.parse passes nested values first, so timestamps are restored at any depth.
 */
function reviveTimestamp(_key: string, value: unknown): unknown {
  const isTime = (value as { type?: unknown } | null)?.type === 'firestore/timestamp/1.0'
  return isTime ? Timestamp.fromJSON(value as object) : value
}
