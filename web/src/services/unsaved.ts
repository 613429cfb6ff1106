import { useEffect, useMemo } from 'react'
import { readStorage, removeStorage, storedKeys, writeWithSpareRoom } from '../utils/browserStorage.ts'
import { createStore, useStore } from '../utils/createStore.ts'
import { preventUnload } from './runningWork.ts'

/** Unsaved changes are stored locally. Signing out wipes them. */

const PREFIX = 'bm.unsaved.'

const SUBMITTED = 'bm.wanted.'

const SAVED = 'bm.written.'

const REMEMBER_SAVED_MS = 10_000

const keyOf = (uid: string, name: string, prefix = PREFIX) => `${prefix}${uid}.${name}`

/** Values that the local storage did not accept. Leaving the page loses them. */
const inMemory = new Map<string, string>()

const allKeys = () => new Set([...storedKeys(), ...inMemory.keys()])

/** Incremented so that components read the stored values again. */
const changes = createStore(0)

function notifyChange(): void {
  if (inMemory.size > 0) window.addEventListener('beforeunload', preventUnload)
  else window.removeEventListener('beforeunload', preventUnload)
  changes.set(changes.get() + 1)
}

function store(key: string, value: unknown): boolean {
  const text = JSON.stringify(value)
  const isStored = writeWithSpareRoom(key, text)
  if (isStored) inMemory.delete(key)
  else inMemory.set(key, text)
  notifyChange()
  return isStored
}

function read<Value>(key: string): Value | null {
  try {
    return JSON.parse(inMemory.get(key) ?? readStorage(key) ?? 'null')
  } catch {
    return null
  }
}

function drop(...keys: string[]): void {
  for (const key of keys) {
    inMemory.delete(key)
    removeStorage(key)
  }
  // There may now be room for values that were only in memory.
  for (const [key, text] of inMemory) if (writeWithSpareRoom(key, text)) inMemory.delete(key)
  notifyChange()
}

/** Returns false if the local storage is full or blocked. The value is then kept in memory only. */
export const storeUnsaved = (uid: string, name: string, value: unknown): boolean =>
  store(keyOf(uid, name), value)

/** Unlike `storeUnsaved` and `dropUnsaved`, also calls the listeners of `subscribeToUnsaved` on this page. */
export function replaceUnsaved(uid: string, name: string, value: object | null): void {
  if (value) storeUnsaved(uid, name, value)
  else dropUnsaved(uid, name)
  notifyForms(keyOf(uid, name))
}

/** The browser sends `storage` events only to other tabs, so this page sends one to itself. */
const notifyForms = (key: string) => window.dispatchEvent(new StorageEvent('storage', { key }))

export const readUnsaved = <Value>(uid: string, name: string): Value | null => read(keyOf(uid, name))

export const dropUnsaved = (uid: string, name: string): void =>
  drop(keyOf(uid, name), keyOf(uid, name, SUBMITTED))

interface Submission<Attempt> {
  path: string
  attempt?: Attempt
}

/**
 * Marks unsaved changes that the person believes to be saved, with the path of their screen. An empty `path` removes
 * the mark and stores only `attempt`, which a retry needs.
 */
export function markSubmitted(
  uid: string,
  name: string,
  path = window.location.pathname,
  attempt?: object,
): void {
  store(keyOf(uid, name, SUBMITTED), { path, attempt } satisfies Submission<object>)
}

const readSubmission = <Attempt>(uid: string, name: string) =>
  read<Submission<Attempt>>(keyOf(uid, name, SUBMITTED))

export const submittedPath = (uid: string, name: string): string | null =>
  readSubmission(uid, name)?.path || null

export const lastAttempt = <Attempt>(uid: string, name: string): Attempt | undefined =>
  readSubmission<Attempt>(uid, name)?.attempt

/** Removes the mark and the attempt that `markSubmitted` stored. The unsaved changes stay. */
export const clearSubmittedMark = (uid: string, name: string): void => drop(keyOf(uid, name, SUBMITTED))

/** Remembers saved changes until the record's listener has had time to report them. */
export function rememberSaved(uid: string, name: string, writes: readonly object[]): void {
  const key = keyOf(uid, name, SAVED)
  // Not essential, so a full storage is ignored.
  if (writes.length > 0)
    writeWithSpareRoom(key, JSON.stringify({ writes, endsAt: Date.now() + REMEMBER_SAVED_MS }))
  else removeStorage(key)
  notifyChange()
}

export function readRecentlySaved<Write extends object>(uid: string, name: string): readonly Write[] {
  const saved = read<{ writes: Write[]; endsAt: number }>(keyOf(uid, name, SAVED))
  return saved && saved.endsAt > Date.now() ? saved.writes : []
}

export function useRecentlySaved<Write extends object>(uid: string, name: string): readonly Write[] {
  const text = useStore(changes, () => JSON.stringify(readRecentlySaved(uid, name)))
  useEffect(() => {
    const handleStorage = ({ key }: StorageEvent) => key?.startsWith(SAVED) && notifyChange()
    window.addEventListener('storage', handleStorage)
    return () => window.removeEventListener('storage', handleStorage)
  }, [])
  return useMemo(() => JSON.parse(text), [text])
}

/** For each name that begins with `start`, returns the rest of the name. */
export function unsavedNames(uid: string, start = ''): string[] {
  const key = keyOf(uid, start)
  return [...allKeys()].flatMap((stored) => (stored.startsWith(key) ? stored.slice(key.length) : []))
}

export const hasUnsaved = (uid: string): boolean => unsavedNames(uid).length > 0

export function useUnsavedIds(uid: string, start: string): string[] {
  const ids = useStore(changes, () => unsavedNames(uid, start).sort().join('/'))
  return ids ? ids.split('/') : []
}

export const useIsStorageFull = (): boolean => useStore(changes, () => inMemory.size > 0)

/** Calls `listener` after changes in other tabs, and after `replaceUnsaved` and `wipeUnsaved` in this one. */
export function subscribeToUnsaved(uid: string, listener: (name: string) => void): () => void {
  const prefix = keyOf(uid, '')
  const handleStorage = ({ key }: StorageEvent) => {
    if (key?.startsWith(prefix)) listener(key.slice(prefix.length))
  }
  window.addEventListener('storage', handleStorage)
  return () => window.removeEventListener('storage', handleStorage)
}

export function wipeUnsaved(exceptUid?: string): void {
  for (const key of allKeys()) {
    const prefix = [PREFIX, SUBMITTED, SAVED].find((start) => key.startsWith(start))
    if (!prefix || (exceptUid && key.startsWith(keyOf(exceptUid, '', prefix)))) continue
    drop(key)
    // Otherwise, an open form could store the wiped changes again.
    notifyForms(key)
  }
}
