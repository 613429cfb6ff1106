import { readStorage, removeStorage, storedKeys, writeStorage } from '../utils/browserStorage.ts'

/** Texts that the server does not have yet, kept for each person in the browser's storage. */

const PREFIX = 'bm.unsaved.'

const keyOf = (uid: string, name: string) => `${PREFIX}${uid}.${name}`

export function storeUnsaved(uid: string, name: string, value: unknown): void {
  writeStorage(keyOf(uid, name), JSON.stringify(value))
}

export function readUnsaved<Value>(uid: string, name: string): Value | null {
  try {
    return JSON.parse(readStorage(keyOf(uid, name)) ?? 'null')
  } catch {
    return null
  }
}

export const dropUnsaved = (uid: string, name: string): void => removeStorage(keyOf(uid, name))

/** For each name that begins with `start`, returns the rest of the name. */
export const unsavedNames = (uid: string, start = ''): string[] =>
  storedKeys().flatMap((key) =>
    key.startsWith(keyOf(uid, start)) ? key.slice(keyOf(uid, start).length) : [],
  )

/** Deletes the texts of everybody else who has used this device. */
export function wipeUnsaved(exceptUid: string): void {
  for (const key of storedKeys())
    if (key.startsWith(PREFIX) && !key.startsWith(keyOf(exceptUid, ''))) removeStorage(key)
}
