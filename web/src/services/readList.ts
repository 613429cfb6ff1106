import type { Query } from 'firebase/firestore'
import { subscribeWithGrace } from './subscribeWithGrace.ts'

/** A slow connection gets its time; without one, the device knows what it knows. */
const answerMs = () => (navigator.onLine ? 10_000 : 500)

/** Reads a list once: what the server has, or after a while what lies on the device. */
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
      { graceMs: answerMs(), isEmpty: () => true },
    )
  })
