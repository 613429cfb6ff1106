import type { Query } from 'firebase/firestore'
import { subscribeWithGrace } from './subscribeWithGrace.ts'

/** How long to wait for the server before the local cache is used. */
const getTimeoutMs = () => (navigator.onLine ? 10_000 : 500)

export const readList = <Item>(query: Query, toItem: (stored: unknown, id: string) => Item) =>
  new Promise<Item[]>((resolve, reject) => {
    const stop = subscribeWithGrace(
      query,
      ({ docs }) => {
        stop()
        resolve(docs.map((one) => toItem(one.data(), one.id)))
      },
      (error) => {
        stop()
        reject(error)
      },
      // `subscribeWithGrace` holds back only empty answers of the cache. Count every one as empty, so that the server
      // has time to answer first.
      { graceMs: getTimeoutMs(), isEmpty: () => true },
    )
  })
