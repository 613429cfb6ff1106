import { doc } from 'firebase/firestore'
import { db } from './database.ts'
import { isForbidden } from './refusals.ts'
import type { Listen } from './shareListener.ts'
import { subscribeWithGrace } from './subscribeWithGrace.ts'
import { useLive } from './useLive.ts'

interface LiveDocument<Item> {
  /** After an error, the last known item, unless the person has lost access. */
  item?: Item
  error?: Error
  /**
   * True once the server has answered, or if the document is cached. Until then, a missing document may still exist.
   */
  isKnown?: boolean
  timedOut?: boolean
}

interface LiveDocumentOptions<Item> {
  /** The prefix of logged errors. Components with the same label and path share one listener. */
  label: string
  /** Converts the stored data, which are undefined if there is no document. */
  toItem: (stored: unknown) => Item
}

const NOT_LOADED: LiveDocument<never> = {}

export function useLiveDocument<Item>(
  path: string,
  { label, toItem }: LiveDocumentOptions<Item>,
): LiveDocument<Item> {
  const listen: Listen<LiveDocument<Item>> = (deliver, end) => {
    let lastKnown: LiveDocument<Item> = NOT_LOADED
    return subscribeWithGrace(
      doc(db, path),
      (snapshot, { timedOut, isKnown }) => {
        const answer = { item: toItem(snapshot.data()), timedOut, isKnown }
        if (isKnown) lastKnown = answer
        deliver(answer)
      },
      (error) => {
        console.error(label, error)
        end()
        if (isForbidden(error)) lastKnown = NOT_LOADED
        deliver({ ...lastKnown, error })
      },
      { name: path },
    )
  }
  const { answer } = useLive(path, listen, `${label} ${path}`)
  return answer ?? NOT_LOADED
}
