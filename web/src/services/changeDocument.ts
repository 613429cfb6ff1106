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
import { requireDelivery } from './waitForDelivery.ts'

interface RecordReader<Item> {
  toItem: (snapshot: DocumentSnapshot) => Item | null
  notFound: MessageKey
}

export const createReader = <Item>(
  normalize: (stored: unknown, id: string) => Item,
  notFound: MessageKey = 'error.refused',
): RecordReader<Item> => ({
  toItem: (snapshot) => (snapshot.exists() ? normalize(snapshot.data(), snapshot.id) : null),
  notFound,
})

/**
 * Uses a transaction, because `getDoc` and even `getDocFromServer` may return the version that a live listener already
 * has.
 */
async function readDocument(record: DocumentReference): Promise<DocumentSnapshot> {
  const result: { document?: DocumentSnapshot } = {}
  const nothingToWrite = new Error('The document was only read.')
  try {
    await runTransaction(db, async (transaction) => {
      result.document = await transaction.get(record)
      throw nothingToWrite
    })
  } catch (error) {
    if (error !== nothingToWrite) throw error
  }
  return result.document as DocumentSnapshot
}

export const readFromServer = async <Item>(
  record: DocumentReference,
  { toItem }: RecordReader<Item>,
): Promise<Item | null> => toItem(await requireDelivery(readDocument(record)))

/** Uses a transaction, which needs a connection. A write that is queued offline could overwrite newer changes later. */
export async function changeDocument<Item>(
  record: DocumentReference,
  reader: RecordReader<Item>,
  change: (stored: Item) => object,
): Promise<void> {
  await runServerTransaction(async (transaction) => {
    const stored = reader.toItem(await transaction.get(record))
    if (!stored) throw i18nError(reader.notFound, 'There is no such record.')
    transaction.update(record, { ...change(stored), updatedAt: serverTimestamp() })
  })
}

/** Like `changeDocument`, for a document that may not exist yet. In a map field, only the given entries are written. */
export async function mergeDocument<Item>(
  record: DocumentReference,
  normalize: (stored: unknown) => Item,
  change: (stored: Item) => object | null,
): Promise<void> {
  await runServerTransaction(async (transaction) => {
    const fields = change(normalize((await transaction.get(record)).data()))
    if (fields) transaction.set(record, { ...fields, updatedAt: serverTimestamp() }, { merge: true })
  })
}

/**
 * Does nothing if the document exists. An earlier attempt with the same id may have created it, and somebody may have
 * changed it since.
 */
export async function createDocument(record: DocumentReference, fields: object): Promise<void> {
  await runServerTransaction(async (transaction) => {
    if (!(await transaction.get(record)).exists()) transaction.set(record, fields)
  })
}

export const putDocument = (record: DocumentReference, fields: object): Promise<void> =>
  runServerTransaction(async (transaction) => void transaction.set(record, fields))

/** Fails at once if the browser is offline. */
export async function runServerTransaction<Result>(
  action: (transaction: Transaction) => Promise<Result>,
): Promise<Result> {
  requireConnection()
  return runTransaction(db, action)
}

function requireConnection(): void {
  if (isOffline()) throw Object.assign(new Error('There is no connection.'), { code: 'unavailable' })
}
