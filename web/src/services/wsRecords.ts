/*
 * Builds Firestore references to a collection or a single record below one workspace. The shared
 * path helpers form the paths, and the types reject unknown collection names at compile time.
 */
import { type CollectionReference, collection, type DocumentReference, doc } from 'firebase/firestore'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import type { WRITTEN_BY_BACKEND, WRITTEN_BY_MEMBERS } from '../../../shared/records.ts'
import { db } from './database.ts'

/**
 * Derived from the keys of both tables, so a collection added to either is accepted here without
 * an edit.
 */
type ClientCollection = keyof typeof WRITTEN_BY_MEMBERS | keyof typeof WRITTEN_BY_BACKEND

/** Leaves out the subcollections of records, such as `conversations/messages`. */
export type WsCollectionName = Exclude<ClientCollection, `${string}/${string}`>

export const wsCollection = (wsId: string, name: WsCollectionName): CollectionReference =>
  collection(db, collectionPath(`workspaces/${wsId}`, name))

export const wsDocument = (wsId: string, name: WsCollectionName, id: string): DocumentReference =>
  doc(db, recordPath(`workspaces/${wsId}`, name, id))
