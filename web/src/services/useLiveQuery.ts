import type { Query, QueryDocumentSnapshot, QuerySnapshot } from 'firebase/firestore'
import type { Listen } from './shareListener.ts'
import { subscribeWithGrace } from './subscribeWithGrace.ts'
import { useLive } from './useLive.ts'

export interface LiveQuery<Item> {
  items: Item[]
  loading: boolean
  /** The last failure, until a listener answers again. */
  error: Error | null
  /** The server has not answered in time: the items are those that lie on the device. */
  timedOut?: boolean
}

export interface LiveQueryOptions<Item> {
  /** What the log says when the listener fails. */
  failure: string
  /** Makes an item of whatever is stored. */
  toItem: (stored: unknown, id: string) => Item
  /** Which answers after the first replace the list; all of them when not given. */
  counts?: (snapshot: QuerySnapshot) => boolean
  /**
   * How many records make the device's own answer worth showing before the server's. 2 where something follows a
   * single record: the device then has that one, and perhaps none of the others.
   */
  least?: number
  /** How long the server may take before the device's own answer stands in. */
  graceMs?: number
}

const NONE: never[] = []

/** The last lists, so that a screen that is opened again stands there at once. */
const remembered = new Map<string, unknown[]>()
const MAX_REMEMBERED = 40

function remember(name: string, items: unknown[]): void {
  remembered.delete(name)
  // "Nothing here" is only said by an answer.
  if (items.length === 0) return
  remembered.set(name, items)
  const [oldest] = remembered.keys()
  if (remembered.size > MAX_REMEMBERED && oldest !== undefined) remembered.delete(oldest)
}

/** A live list of a query's documents. `key` names all that the query depends on. */
export function useLiveQuery<Item>(
  key: string,
  query: () => Query,
  { failure, toItem, counts = () => true, least = 1, graceMs }: LiveQueryOptions<Item>,
): LiveQuery<Item> {
  const name = `${failure} ${key}`
  const listen: Listen<Omit<LiveQuery<Item>, 'loading'>> = (deliver, end) => {
    let isFirst = true
    let wasTimedOut = false
    // A record that has not changed stays the same item, so that what is drawn of it can stay too.
    const known = new Map<string, Item>()
    const itemOf = (document: QueryDocumentSnapshot) => {
      // What was written here a moment ago has no time of the server's yet, and stands where it will.
      const item =
        known.get(document.id) ?? toItem(document.data({ serverTimestamps: 'estimate' }), document.id)
      known.set(document.id, item)
      return item
    }
    return subscribeWithGrace(
      query(),
      (snapshot, { timedOut, isKept = false }) => {
        if (isFirst) known.clear()
        for (const change of snapshot.docChanges()) known.delete(change.doc.id)
        // That the server has answered after all is news, also where it changes no record.
        if (isFirst || wasTimedOut !== timedOut || counts(snapshot)) {
          const items = snapshot.docs.map(itemOf)
          remember(name, items)
          deliver({ items, error: null, timedOut })
        }
        isFirst = isKept
        wasTimedOut = timedOut
      },
      (error) => {
        console.error(failure, error)
        remembered.delete(name)
        end()
        deliver({ items: [], error })
      },
      // What was written here a moment ago is always shown.
      { name, graceMs, isEmpty: ({ size, metadata }) => size < least && !metadata.hasPendingWrites },
    )
  }
  const { answer, latest } = useLive(key, listen, name)
  const items = answer?.items ?? (key ? (remembered.get(name) as Item[] | undefined) : undefined)
  return {
    items: items ?? NONE,
    loading: key !== '' && !items,
    error: latest?.error ?? null,
    timedOut: answer?.timedOut,
  }
}
