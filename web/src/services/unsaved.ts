import { readStorage, removeStorage, storedKeys, writeStorage } from '../utils/browserStorage.ts'

/**
 * What somebody has typed and the server does not have yet. It lies on their device, so that it outlives the page,
 * and is there for them alone: signing out wipes it.
 */

const PREFIX = 'bm.unsaved.'

const keyOf = (uid: string, name: string) => `${PREFIX}${uid}.${name}`

/** False when the device keeps nothing, because its storage is refused or full. */
export function keepUnsaved(uid: string, name: string, value: unknown): boolean {
  return writeStorage(keyOf(uid, name), JSON.stringify(value))
}

export function readUnsaved<Value>(uid: string, name: string): Value | null {
  try {
    return JSON.parse(readStorage(keyOf(uid, name)) ?? 'null')
  } catch {
    return null
  }
}

export function dropUnsaved(uid: string, name: string): void {
  removeStorage(keyOf(uid, name))
}

export const hasUnsaved = (uid: string): boolean => storedKeys().some((key) => key.startsWith(keyOf(uid, '')))

/** Everybody's, or everybody else's. */
export function wipeUnsaved(exceptUid?: string): void {
  const kept = exceptUid && keyOf(exceptUid, '')
  for (const key of storedKeys()) {
    if (key.startsWith(PREFIX) && !(kept && key.startsWith(kept))) removeStorage(key)
  }
}
