import type { DocumentReference, DocumentSnapshot } from 'firebase/firestore'
import { subscribeWithGrace } from './subscribeWithGrace.ts'

export interface WatchFlags {
  /** The device's own copy, before the server has answered. */
  fromCache: boolean
  /** Some of it was written on this device, and the server does not have it yet. */
  hasPendingWrites: boolean
}

/** Follows one record, and tells what of it only this device knows. */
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
