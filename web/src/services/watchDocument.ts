import type { DocumentReference, DocumentSnapshot } from 'firebase/firestore'
import { subscribeWithGrace } from './subscribeWithGrace.ts'

export interface WatchFlags {
  /** The local copy, before the server has answered. */
  fromCache: boolean
  /** Contains changes made on this device that the server does not have yet. */
  hasPendingWrites: boolean
}

/** Listens to one document. The flags say whether its data come from this device. */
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
