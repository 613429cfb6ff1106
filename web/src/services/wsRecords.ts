import { type CollectionReference, collection, type DocumentReference, doc } from 'firebase/firestore'
import { collectionIn, pathIn } from '../../../shared/recordPath.ts'
import type { CollectionName } from '../../../shared/records.ts'
import { db } from './database.ts'

/** Lies in the workspace itself, and not under one of its records. */
export type WsCollectionName = Exclude<CollectionName, `${string}/${string}`>

/** What `shared/records.ts` lists of a workspace, for the database's library. */
export const wsCollection = (wsId: string, name: WsCollectionName): CollectionReference =>
  collection(db, collectionIn(`workspaces/${wsId}`, name))

export const wsDocument = (wsId: string, name: WsCollectionName, id: string): DocumentReference =>
  doc(db, pathIn(`workspaces/${wsId}`, name, id))
