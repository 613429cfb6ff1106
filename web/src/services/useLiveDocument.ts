import { doc } from 'firebase/firestore'
import { db } from './database.ts'
import type { Listen } from './shareListener.ts'
import { subscribeWithGrace } from './subscribeWithGrace.ts'
import { useLive } from './useLive.ts'

export interface LiveDocument<Item> {
  item?: Item
  /** True until there is an answer. */
  loading: boolean
  /** Null if the item was loaded before the error. It stays, so that nobody loses the text in a form. */
  error: Error | null
}

interface LiveDocumentOptions<Item> {
  /** The prefix of logged errors. Components with the same label and path share one listener. */
  label: string
  /** Converts the stored data, which are undefined if there is no document. */
  toItem: (stored: unknown) => Item
}

/** Without a path, nothing is loaded. */
export function useLiveDocument<Item>(
  path: string,
  { label, toItem }: LiveDocumentOptions<Item>,
): LiveDocument<Item> {
  const listen: Listen<LiveDocument<Item>> = (deliver, end) => {
    let isLoaded = false
    return subscribeWithGrace(
      doc(db, path),
      (snapshot, { timedOut }) => {
        // The server may still have the document, so it keeps loading.
        if (timedOut && !snapshot.exists()) return
        isLoaded = true
        deliver({ item: toItem(snapshot.data()), loading: false, error: null })
      },
      (error) => {
        console.error(label, error)
        end()
        if (!isLoaded) deliver({ loading: false, error })
      },
    )
  }
  const { answer } = useLive(path, listen, `${label} ${path}`)
  return answer ?? { loading: path !== '', error: null }
}
