import type { DocumentReference, DocumentSnapshot } from 'firebase/firestore'
import { subscribeWithGrace } from './subscribeWithGrace.ts'

export interface WatchFlags {
  /** The data come from the local cache, because the server has not answered yet. */
  fromCache: boolean
  /** The data contain changes made on this device that the server does not have yet. */
  hasPendingWrites: boolean
}

export const watchDocument = <Item>(
  reference: DocumentReference,
  toItem: (snapshot: DocumentSnapshot) => Item,
  onData: (item: Item, flags: WatchFlags) => void,
  onError: (error: Error) => void,
): (() => void) =>
  subscribeWithGrace(
    reference,
    (snapshot) => {
      const { fromCache, hasPendingWrites } = snapshot.metadata
      onData(toItem(snapshot), { fromCache, hasPendingWrites })
    },
    onError,
  )
