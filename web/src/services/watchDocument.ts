/*
 * Turns each snapshot of one document into an item and passes it on with two flags copied from its
 * metadata. Errors reach `onError` through `subscribeWithGrace`, whose return value goes back to
 * the caller.
 */
import type { DocumentReference, DocumentSnapshot } from 'firebase/firestore'
import { subscribeWithGrace } from './subscribeWithGrace.ts'

export interface WatchFlags {
  fromCache: boolean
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
