import type { DocumentData, Query, QuerySnapshot } from 'firebase/firestore'
import { subscribeWithGrace } from './subscribeWithGrace.ts'
import { useLive } from './useLive.ts'

export interface LiveQuery<Item> {
  items: Item[]
  loading: boolean
  /** The last failure, until a listener answers again. */
  error: Error | null
}

interface LiveQueryOptions<Item> {
  /** What the log says when the listener fails. */
  failure: string
  toItem?: (data: DocumentData, id: string) => Item
  /** Which answers after the first replace the list; all of them when not given. */
  counts?: (snapshot: QuerySnapshot) => boolean
}

const NONE: never[] = []

const withId = (data: DocumentData, id: string) => ({ ...data, id })

/** A live list of a query's documents, each with its id. `key` names all that the query depends on. */
export function useLiveQuery<Item>(
  key: string,
  query: () => Query,
  { failure, toItem = withId as never, counts = () => true }: LiveQueryOptions<Item>,
): LiveQuery<Item> {
  const { answer, latest } = useLive<{ items: Item[]; error: Error | null }>(key, (deliver) => {
    let isFirst = true
    return subscribeWithGrace(
      query(),
      (snapshot) => {
        if (isFirst || counts(snapshot)) {
          deliver({
            items: snapshot.docs.map((document) => toItem(document.data(), document.id)),
            error: null,
          })
        }
        isFirst = false
      },
      (error) => {
        console.error(failure, error)
        deliver({ items: [], error })
      },
    )
  })
  return { items: answer?.items ?? NONE, loading: key !== '' && !answer, error: latest?.error ?? null }
}
