import type { Query, QueryDocumentSnapshot, QuerySnapshot } from 'firebase/firestore'
import { isForbidden } from './refusals.ts'
import type { Listen } from './shareListener.ts'
import { subscribeWithGrace } from './subscribeWithGrace.ts'
import { useLive } from './useLive.ts'

export interface LiveList<Item> {
  items: Item[]
  /** There are no items, and it is unknown whether any exist, because the list is still loading or has failed. */
  loading: boolean
  /** The server has confirmed the complete list, now or earlier on this device. */
  isKnown: boolean
  /** The server has confirmed the list since it was opened. */
  isCurrent: boolean
  /** The server has refused the list. Items that were loaded before stay, unless the person has lost access. */
  error: Error | null
  /** The server has not answered in time. The items come from the local cache. */
  timedOut?: boolean
}

type Answer<Item> = Omit<LiveList<Item>, 'loading'>

export interface LiveListOptions<Item> {
  /** Logged before an error. Components with the same text and key share one listener. */
  failure: string
  /** Converts a stored document. */
  toItem: (stored: unknown, id: string) => Item
  /** Whether a later snapshot updates the list. By default, all do. */
  isRelevant?: (snapshot: QuerySnapshot) => boolean
  /**
   * How many cached records are needed to show them before the server answers. 2 if another listener always caches one
   * record of the list, such as the person's own membership.
   */
  minCached?: number
  /** Milliseconds to wait for the server before the cached list is used. */
  graceMs?: number
}

const NONE: never[] = []

const UNREAD: Answer<never> = { items: [], error: null, isKnown: false, isCurrent: false }

/** The latest answers, so that a list is shown at once when its screen is opened again. */
const remembered = new Map<string, Answer<unknown>>()
const MAX_REMEMBERED = 40

function remember(name: string, answer: Answer<unknown>): void {
  remembered.delete(name)
  // An empty list is not remembered, because only a new answer may show that there are no items.
  if (answer.items.length === 0) return
  remembered.set(name, { ...answer, isCurrent: false, timedOut: false })
  const [oldest] = remembered.keys()
  if (remembered.size > MAX_REMEMBERED && oldest !== undefined) remembered.delete(oldest)
}

/** A live list of the documents of a query. `key` must contain everything that the query depends on. */
export function useLiveList<Item>(
  key: string,
  query: () => Query,
  { failure, toItem, isRelevant = () => true, minCached = 1, graceMs }: LiveListOptions<Item>,
): LiveList<Item> {
  const name = `${failure} ${key}`
  const listen: Listen<Answer<Item>> = (deliver, end) => {
    let isFirst = true
    let wasCurrent = false
    let last = (remembered.get(name) ?? UNREAD) as Answer<Item>
    // Unchanged records keep the same item object, so that memoized components don't render again.
    const known = new Map<string, Item>()
    const itemOf = (document: QueryDocumentSnapshot) => {
      // A server timestamp that was just written here would be null without an estimate.
      const item =
        known.get(document.id) ?? toItem(document.data({ serverTimestamps: 'estimate' }), document.id)
      known.set(document.id, item)
      return item
    }
    return subscribeWithGrace(
      query(),
      (snapshot, { isKept = false, ...flags }) => {
        if (isFirst) known.clear()
        for (const change of snapshot.docChanges()) known.delete(change.doc.id)
        // The first answer of the server is delivered even if it changes no record.
        if (isFirst || wasCurrent !== flags.isCurrent || isRelevant(snapshot)) {
          last = { items: snapshot.docs.map(itemOf), error: null, ...flags }
          remember(name, last)
          deliver(last)
        }
        isFirst = isKept
        wasCurrent = flags.isCurrent
      },
      (error) => {
        console.error(failure, error)
        if (isForbidden(error)) {
          remembered.delete(name)
          last = UNREAD
        }
        // Convert all records again after the retry, since changes in between are not reported.
        isFirst = true
        end()
        deliver({ ...last, error, isCurrent: false })
      },
      // Records that were just written here are shown at once.
      { name, graceMs, isEmpty: ({ size, metadata }) => size < minCached && !metadata.hasPendingWrites },
    )
  }
  const { answer } = useLive(key, listen, name)
  const shown = answer ?? (key ? (remembered.get(name) as Answer<Item> | undefined) : undefined)
  const { items = NONE, isKnown = key === '', isCurrent = key === '', timedOut } = shown ?? {}
  return {
    items,
    loading: items.length === 0 && !isKnown,
    isKnown,
    isCurrent,
    error: shown?.error ?? null,
    timedOut,
  }
}
