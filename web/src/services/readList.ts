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
      // Every answer from the cache counts as empty, so that it is held back until the server has had time to answer.
      { graceMs: getTimeoutMs(), isEmpty: () => true },
    )
  })
