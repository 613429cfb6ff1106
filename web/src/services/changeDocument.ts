import {
  type DocumentReference,
  type DocumentSnapshot,
  runTransaction,
  serverTimestamp,
  type Transaction,
} from 'firebase/firestore'
import { i18nError } from '../i18n/errorText.ts'
import type { MessageKey } from '../i18n/messages.ts'
import { isOffline } from '../utils/isOffline.ts'
import { db } from './database.ts'
import { reached } from './delivered.ts'

interface RecordReader<Item> {
  /** Null where there is none. */
  toItem: (snapshot: DocumentSnapshot) => Item | null
  /** Says that there is no such record. */
  notFound: MessageKey
}

export const readerOf = <Item>(
  normalize: (stored: unknown, id: string) => Item,
  notFound: MessageKey = 'error.refused',
): RecordReader<Item> => ({
  toItem: (snapshot) => (snapshot.exists() ? normalize(snapshot.data(), snapshot.id) : null),
  notFound,
})

/**
 * The document as the server itself has it now. A transaction reads it, since the library's own reading answers with
 * what a live listener on the same document has heard so far, which may be older than the last write.
 */
async function readDocument(record: DocumentReference): Promise<DocumentSnapshot> {
  const read: { document?: DocumentSnapshot } = {}
  const nothingToWrite = new Error('The document was only read.')
  try {
    await runTransaction(db, async (transaction) => {
      read.document = await transaction.get(record)
      throw nothingToWrite
    })
  } catch (error) {
    if (error !== nothingToWrite) throw error
  }
  return read.document as DocumentSnapshot
}

export const readFromServer = async <Item>(
  record: DocumentReference,
  { toItem }: RecordReader<Item>,
): Promise<Item | null> => toItem(await reached(readDocument(record)))

/**
 * Makes a change of a record as the server has it, which needs a connection: a write that waits for one on the device
 * would put old words in the place of newer ones.
 */
export async function changeDocument<Item>(
  record: DocumentReference,
  reader: RecordReader<Item>,
  change: (stored: Item) => object,
): Promise<void> {
  await atServer(async (transaction) => {
    const stored = reader.toItem(await transaction.get(record))
    if (!stored) throw i18nError(reader.notFound, 'There is no such record.')
    transaction.update(record, { ...change(stored), updatedAt: serverTimestamp() })
  })
}

/**
 * The same for a document that may not exist yet, read by `normalize`. Of a map, only the entries that are given are
 * written.
 */
export async function mergeDocument<Item>(
  record: DocumentReference,
  normalize: (stored: unknown) => Item,
  change: (stored: Item) => object | null,
): Promise<void> {
  await atServer(async (transaction) => {
    const fields = change(normalize((await transaction.get(record)).data()))
    if (fields) transaction.set(record, { ...fields, updatedAt: serverTimestamp() }, { merge: true })
  })
}

/**
 * Makes a document at the server. Where an earlier try with the same id has made it already, it stays: somebody may have
 * changed it since.
 */
export async function createDocument(record: DocumentReference, fields: object): Promise<void> {
  await atServer(async (transaction) => {
    if (!(await transaction.get(record)).exists()) transaction.set(record, fields)
  })
}

/** Makes a document at the server, also in the place of what an earlier try has made. */
export const putDocument = (record: DocumentReference, fields: object): Promise<void> =>
  atServer(async (transaction) => void transaction.set(record, fields))

/** Writes at the server or not at all, and fails at once without a connection. */
export async function atServer<Result>(
  action: (transaction: Transaction) => Promise<Result>,
): Promise<Result> {
  refuseOffline()
  return runTransaction(db, action)
}

/** The library would try for long. */
function refuseOffline(): void {
  if (isOffline()) throw Object.assign(new Error('There is no connection.'), { code: 'unavailable' })
}
