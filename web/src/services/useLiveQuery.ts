import type { Query, QueryDocumentSnapshot, QuerySnapshot } from 'firebase/firestore'
import { isForbidden } from './refusals.ts'
import type { Listen } from './shareListener.ts'
import { subscribeWithGrace } from './subscribeWithGrace.ts'
import { useLive } from './useLive.ts'

export interface LiveQuery<Item> {
  items: Item[]
  /** Nothing is there to show, and it is not known whether there is anything: not yet, or because of `error`. */
  loading: boolean
  /** The items are all that there are, as the server says or said when this device last heard of them. */
  isKnown: boolean
  /** The server itself has said so since the list was opened. */
  isCurrent: boolean
  /** The server has refused the list. What it said before stays. */
  error: Error | null
  /** The server has not answered in time: the items are those that lie on the device. */
  timedOut?: boolean
}

type Answer<Item> = Omit<LiveQuery<Item>, 'loading'>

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

const UNREAD: Answer<never> = { items: [], error: null, isKnown: false, isCurrent: false }

/** A cache of the last lists, so that a screen that is opened again stands there at once. */
const remembered = new Map<string, Answer<unknown>>()
const MAX_REMEMBERED = 40

function remember(name: string, answer: Answer<unknown>): void {
  remembered.delete(name)
  // "Nothing here" is only said by an answer.
  if (answer.items.length === 0) return
  remembered.set(name, { ...answer, isCurrent: false, timedOut: false })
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
  const listen: Listen<Answer<Item>> = (deliver, end) => {
    let isFirst = true
    let wasCurrent = false
    let last = (remembered.get(name) ?? UNREAD) as Answer<Item>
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
      (snapshot, { isKept = false, ...flags }) => {
        if (isFirst) known.clear()
        for (const change of snapshot.docChanges()) known.delete(change.doc.id)
        // That the server has answered after all is news, also where it changes no record.
        if (isFirst || wasCurrent !== flags.isCurrent || counts(snapshot)) {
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
        // What comes when it is asked for again may have changed meanwhile.
        isFirst = true
        end()
        deliver({ ...last, error, isCurrent: false })
      },
      // What was written here a moment ago is always shown.
      { name, graceMs, isEmpty: ({ size, metadata }) => size < least && !metadata.hasPendingWrites },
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
