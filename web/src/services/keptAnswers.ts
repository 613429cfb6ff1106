import { type DocumentSnapshot, type QuerySnapshot, Timestamp } from 'firebase/firestore'
import { readStorage, removeStorage, writeStorage } from '../utils/browserStorage.ts'
import { KEPT_PAGE, readCacheOwner } from './cacheOwner.ts'

/**
 * A cache for page reloads. When the page is left, the latest answers of its listeners are stored. After a reload, such
 * as for an update, the screen shows them while the database starts.
 */

type Answer = DocumentSnapshot | QuerySnapshot
type Data = Record<string, unknown> | undefined

interface KeptPage {
  /** The id of the person whose records these are. */
  owner: string | null
  at: number
  /** By the name of the listener. */
  answers: Record<string, KeptAnswer>
}

/** The data of a document, or of a list of documents. */
interface KeptAnswer {
  document?: Data
  list?: [id: string, data: Data][]
}

/** Older answers are not shown. */
const FRESH_MS = 5 * 60_000
const LONGEST_LIST = 500

const current = new Map<string, Answer>()
const kept = readPage()

export function keepAnswersOverReload(): void {
  window.addEventListener('pagehide', () => {
    const owner = readCacheOwner()
    if (!owner) return
    const answers = Object.fromEntries(Array.from(current, ([name, answer]) => [name, written(answer)]))
    writeStorage(KEPT_PAGE, JSON.stringify({ owner, at: Date.now(), answers } satisfies KeptPage), 'session')
  })
}

export function keepAnswer(name: string, answer: Answer): void {
  if ('docs' in answer && answer.size > LONGEST_LIST) current.delete(name)
  else current.set(name, answer)
}

export const dropAnswer = (name: string): boolean => current.delete(name)

/** Returns a stored answer in the form of a database snapshot. Only once, because later listeners need current data. */
export function takeAnswer(name: string): Answer | undefined {
  const known = Date.now() - kept.at < FRESH_MS && kept.owner === readCacheOwner() && kept.answers.get(name)
  kept.answers.delete(name)
  if (!known) return undefined
  const { document, list } = known
  const metadata = { fromCache: true, hasPendingWrites: false }
  const docs = list?.map(([id, data]) => ({ id, data: () => data }))
  const answer = docs
    ? { docs, size: docs.length, empty: docs.length === 0, docChanges: () => [], metadata }
    : { exists: () => document !== undefined, data: () => document, metadata }
  // Cached again, in case the page is reloaded before the database has answered.
  keepAnswer(name, answer as unknown as Answer)
  return answer as unknown as Answer
}

const written = (answer: Answer): KeptAnswer =>
  'docs' in answer
    ? { list: answer.docs.map((one) => [one.id, one.data({ serverTimestamps: 'estimate' })]) }
    : { document: answer.data({ serverTimestamps: 'estimate' }) }

function readPage() {
  const text = readStorage(KEPT_PAGE, 'session')
  removeStorage(KEPT_PAGE, 'session')
  try {
    const { answers, ...page } = JSON.parse(text ?? '', withTimes) as KeptPage
    return { ...page, answers: new Map(Object.entries(answers)) }
  } catch {
    return { owner: null, at: 0, answers: new Map<string, KeptAnswer>() }
  }
}

function withTimes(_key: string, value: unknown): unknown {
  const isTime = (value as { type?: unknown } | null)?.type === 'firestore/timestamp/1.0'
  return isTime ? Timestamp.fromJSON(value as object) : value
}
