import type { Query, QueryDocumentSnapshot, QuerySnapshot } from 'firebase/firestore'
import { isForbidden } from './refusals.ts'
import type { Listen } from './shareListener.ts'
import { subscribeWithGrace } from './subscribeWithGrace.ts'
import { useLive } from './useLive.ts'

export interface LiveList<Item> {
  items: Item[]
  /** There are no items, and it is unknown whether any exist. */
  loading: boolean
  /** Whether the list is complete, although perhaps outdated. */
  isKnown: boolean
  /** The server has confirmed the list since the listener started. */
  isCurrent: boolean
  /** After an error, the loaded items stay, unless the person has lost access. */
  error: Error | null
  /** The server has not answered in time. The items come from the local cache. */
  timedOut?: boolean
}

type Answer<Item> = Omit<LiveList<Item>, 'loading'>

export interface LiveListOptions<Item> {
  /** The prefix of logged errors. Components with the same label and key share one listener. */
  label: string
  toItem: (stored: unknown, id: string) => Item
  /** Returns false if a snapshot changes nothing that the list shows. */
  isRelevant?: (snapshot: QuerySnapshot) => boolean
  /**
   * A cached list with fewer records may be incomplete. It is held back until the server has answered or `graceMs` have
   * passed.
   */
  minCached?: number
  /** How many milliseconds to wait for the server's answer. */
  graceMs?: number
}

const NO_ITEMS: never[] = []

const NOT_LOADED: Answer<never> = { items: [], error: null, isKnown: false, isCurrent: false }

/** The latest answers, so that a list is shown at once when its screen is opened again. */
const recentAnswers = new Map<string, Answer<unknown>>()
const MAX_RECENT = 40

function remember(name: string, answer: Answer<unknown>): void {
  recentAnswers.delete(name)
  // An empty list is not remembered. The screen would say that there are no items, although there may be some by now.
  if (answer.items.length === 0) return
  recentAnswers.set(name, { ...answer, isCurrent: false, timedOut: false })
  const [oldest] = recentAnswers.keys()
  if (recentAnswers.size > MAX_RECENT && oldest !== undefined) recentAnswers.delete(oldest)
}

/** `key` must contain everything that the query depends on. */
export function useLiveList<Item>(
  key: string,
  query: () => Query,
  { label, toItem, isRelevant = () => true, minCached = 1, graceMs }: LiveListOptions<Item>,
): LiveList<Item> {
  const name = `${label} ${key}`
  const listen: Listen<Answer<Item>> = (deliver, end) => {
    let mustConvertAll = true
    let wasCurrent = false
    let latest = (recentAnswers.get(name) ?? NOT_LOADED) as Answer<Item>
    // Unchanged records keep the same item object, so that memoized components don't render again.
    const itemsById = new Map<string, Item>()
    const itemOf = (document: QueryDocumentSnapshot) => {
      // A server timestamp that was just written here would be null without an estimate.
      const item =
        itemsById.get(document.id) ?? toItem(document.data({ serverTimestamps: 'estimate' }), document.id)
      itemsById.set(document.id, item)
      return item
    }
    return subscribeWithGrace(
      query(),
      (snapshot, { isFromBeforeReload = false, ...flags }) => {
        if (mustConvertAll) itemsById.clear()
        for (const change of snapshot.docChanges()) itemsById.delete(change.doc.id)
        if (mustConvertAll || wasCurrent !== flags.isCurrent || isRelevant(snapshot)) {
          latest = { items: snapshot.docs.map(itemOf), error: null, ...flags }
          remember(name, latest)
          deliver(latest)
        }
        mustConvertAll = isFromBeforeReload
        wasCurrent = flags.isCurrent
      },
      (error) => {
        console.error(label, error)
        if (isForbidden(error)) {
          recentAnswers.delete(name)
          latest = NOT_LOADED
        }
        // After a refusal, `subscribeWithGrace` skips cached snapshots, so the next `docChanges()` lacks their changes.
        // Convert all records again.
        mustConvertAll = true
        end()
        deliver({ ...latest, error, isCurrent: false })
      },
      // A short list from the cache is held back. But records that were just written here are shown at once.
      { name, graceMs, isEmpty: ({ size, metadata }) => size < minCached && !metadata.hasPendingWrites },
    )
  }
  const { answer } = useLive(key, listen, name)
  const shown = answer ?? (key ? (recentAnswers.get(name) as Answer<Item> | undefined) : undefined)
  const { items = NO_ITEMS, isKnown = key === '', isCurrent = key === '', timedOut } = shown ?? {}
  return {
    items,
    loading: items.length === 0 && !isKnown,
    isKnown,
    isCurrent,
    error: shown?.error ?? null,
    timedOut,
  }
}
