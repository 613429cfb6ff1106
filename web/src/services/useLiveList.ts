import type { Query, QueryDocumentSnapshot } from 'firebase/firestore'
import type { Listen } from './shareListener.ts'
import { subscribeWithGrace } from './subscribeWithGrace.ts'
import { useLive } from './useLive.ts'

export interface LiveList<Item> {
  items: Item[]
  /**
   * True until the server has answered. `items` already has what the device has cached, which may be a part of the list.
   * An empty list means "nothing here" only if this is false and there is no error.
   */
  loading: boolean
  error: Error | null
}

interface LiveListOptions<Item> {
  /** The prefix of logged errors. Components with the same label and key share one listener. */
  label: string
  toItem: (stored: unknown, id: string) => Item
}

const NO_ITEMS: never[] = []

/** The latest lists, which are shown at once when their screen is opened again. */
const recentLists = new Map<string, LiveList<unknown>>()
const MAX_RECENT = 40

function remember(name: string, list: LiveList<unknown>): void {
  recentLists.delete(name)
  // An empty list would say "nothing here", although there may be something by now.
  if (list.items.length > 0) recentLists.set(name, list)
  const [oldest = ''] = recentLists.keys()
  if (recentLists.size > MAX_RECENT) recentLists.delete(oldest)
}

/** `key` must contain everything that the query depends on. Without a key, nothing is loaded. */
export function useLiveList<Item>(
  key: string,
  query: () => Query,
  { label, toItem }: LiveListOptions<Item>,
): LiveList<Item> {
  const name = `${label} ${key}`
  const listen: Listen<LiveList<Item>> = (deliver, end) => {
    const show = (list: LiveList<Item>) => {
      remember(name, list)
      deliver(list)
    }
    let shown: LiveList<Item> | undefined
    /** Now, or when the list was last shown. */
    let hasServerAnswered = recentLists.get(name)?.loading === false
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
      (snapshot, { timedOut }) => {
        const changes = snapshot.docChanges()
        for (const { doc } of changes) itemsById.delete(doc.id)
        hasServerAnswered ||= !snapshot.metadata.fromCache
        // The server may still have records, so the list keeps loading.
        const loading = !hasServerAnswered || (timedOut && snapshot.empty)
        // Many snapshots confirm what the cache has, and change nothing.
        if (shown?.loading === loading && changes.length === 0) return
        shown = { items: snapshot.docs.map(itemOf), loading, error: null }
        show(shown)
      },
      (error) => {
        console.error(label, error)
        end()
        show({ items: NO_ITEMS, loading: false, error })
      },
    )
  }
  const { answer } = useLive(key, listen, name)
  const recent = recentLists.get(name) as LiveList<Item> | undefined
  return answer ?? recent ?? { items: NO_ITEMS, loading: key !== '', error: null }
}
