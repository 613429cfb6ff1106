import { useEffect, useMemo } from 'react'
import { readStorage, removeStorage, storedKeys, writeSparingly } from '../utils/browserStorage.ts'
import { createStore, useStore } from '../utils/createStore.ts'
import { askToStay } from './pageWork.ts'

/**
 * Drafts: what somebody has typed and the server does not have yet. It lies on their device, so that it outlives the
 * page, and is there for them alone: signing out wipes it.
 */

const PREFIX = 'bm.unsaved.'

/** Begins the names of notes on where somebody wanted it saved. */
const WANTED = 'bm.wanted.'

/** Begins the names of notes on what was saved a moment ago. */
const WRITTEN = 'bm.written.'

/** Longer than a listener takes to tell of a save. */
const LATE_MS = 10_000

const keyOf = (uid: string, name: string, prefix = PREFIX) => `${prefix}${uid}.${name}`

/** What a refused or full storage does not take. It would go with the page, so the browser asks before that does. */
const inPage = new Map<string, string>()

const allKeys = () => new Set([...storedKeys(), ...inPage.keys()])

/** How often this page has kept or dropped something: whoever shows what is kept looks again. */
const changes = createStore(0)

function tell(): void {
  if (inPage.size > 0) window.addEventListener('beforeunload', askToStay)
  else window.removeEventListener('beforeunload', askToStay)
  changes.set(changes.get() + 1)
}

function keep(key: string, value: unknown): boolean {
  const text = JSON.stringify(value)
  const isKept = writeSparingly(key, text)
  if (isKept) inPage.delete(key)
  else inPage.set(key, text)
  tell()
  return isKept
}

function read<Value>(key: string): Value | null {
  try {
    return JSON.parse(inPage.get(key) ?? readStorage(key) ?? 'null')
  } catch {
    return null
  }
}

function drop(...keys: string[]): void {
  for (const key of keys) {
    inPage.delete(key)
    removeStorage(key)
  }
  // There may be room for others now.
  for (const [key, text] of inPage) if (writeSparingly(key, text)) inPage.delete(key)
  tell()
}

/** False when the device keeps nothing, because its storage is refused or full. */
export const keepUnsaved = (uid: string, name: string, value: unknown): boolean =>
  keep(keyOf(uid, name), value)

/** Keeps or, when it is null, drops what a form of this page may be showing: the form takes that over. */
export function replaceUnsaved(uid: string, name: string, value: object | null): void {
  if (value) keepUnsaved(uid, name, value)
  else dropUnsaved(uid, name)
  tellForms(keyOf(uid, name))
}

/** Only other tabs hear of a change by themselves. */
const tellForms = (key: string) => window.dispatchEvent(new StorageEvent('storage', { key }))

export const readUnsaved = <Value>(uid: string, name: string): Value | null => read(keyOf(uid, name))

export const dropUnsaved = (uid: string, name: string): void =>
  drop(keyOf(uid, name), keyOf(uid, name, WANTED))

interface Wish<Attempt> {
  path: string
  attempt?: Attempt
}

/**
 * Notes that its writer takes what is kept for saved. `path` is the screen that they wrote it on, empty where they know
 * better by now; `attempt` is what the next try to save it has to know of this one.
 */
export function wantSaved(
  uid: string,
  name: string,
  path = window.location.pathname,
  attempt?: object,
): void {
  keep(keyOf(uid, name, WANTED), { path, attempt } satisfies Wish<object>)
}

const wishOf = <Attempt>(uid: string, name: string) => read<Wish<Attempt>>(keyOf(uid, name, WANTED))

/** The screen on which somebody wanted it saved; null while they are only typing. */
export const wantedAt = (uid: string, name: string): string | null => wishOf(uid, name)?.path || null

/** The last try to save it, of which nobody knows yet that it has arrived. */
export const lastAttempt = <Attempt>(uid: string, name: string): Attempt | undefined =>
  wishOf<Attempt>(uid, name)?.attempt

/** It is saved. What was typed since stays. */
export const dropWish = (uid: string, name: string): void => drop(keyOf(uid, name, WANTED))

/** Notes what was saved, in any tab and over a reload, until the record's listener, which may be slower, tells of it. */
export function noteWritten(uid: string, name: string, writes: readonly object[]): void {
  const key = keyOf(uid, name, WRITTEN)
  // A full device can do without it.
  if (writes.length > 0) writeSparingly(key, JSON.stringify({ writes, endsAt: Date.now() + LATE_MS }))
  else removeStorage(key)
  tell()
}

export function writtenIn<Write extends object>(uid: string, name: string): readonly Write[] {
  const noted = read<{ writes: Write[]; endsAt: number }>(keyOf(uid, name, WRITTEN))
  return noted && noted.endsAt > Date.now() ? noted.writes : []
}

export function useWritten<Write extends object>(uid: string, name: string): readonly Write[] {
  const text = useStore(changes, () => JSON.stringify(writtenIn(uid, name)))
  useEffect(() => {
    const hear = ({ key }: StorageEvent) => key?.startsWith(WRITTEN) && tell()
    window.addEventListener('storage', hear)
    return () => window.removeEventListener('storage', hear)
  }, [])
  return useMemo(() => JSON.parse(text), [text])
}

/** What follows `start` in the names that begin with it. */
export function unsavedNames(uid: string, start = ''): string[] {
  const key = keyOf(uid, start)
  return [...allKeys()].flatMap((stored) => (stored.startsWith(key) ? stored.slice(key.length) : []))
}

export const hasUnsaved = (uid: string): boolean => unsavedNames(uid).length > 0

/** The ids under which this page keeps something, in names that end with them. */
export function useUnsavedIds(uid: string, start: string): string[] {
  const ids = useStore(changes, () => unsavedNames(uid, start).sort().join('/'))
  return ids ? ids.split('/') : []
}

/** Whether something that was typed lies in this page alone, since the device does not take it. */
export const useIsDeviceFull = (): boolean => useStore(changes, () => inPage.size > 0)

/** Tells what another tab has kept or dropped, and what is replaced or wiped. Gives the function that stops it. */
export function followUnsaved(uid: string, listener: (name: string) => void): () => void {
  const prefix = keyOf(uid, '')
  const hear = ({ key }: StorageEvent) => {
    if (key?.startsWith(prefix)) listener(key.slice(prefix.length))
  }
  window.addEventListener('storage', hear)
  return () => window.removeEventListener('storage', hear)
}

/** Everybody's, or everybody else's. */
export function wipeUnsaved(exceptUid?: string): void {
  for (const key of allKeys()) {
    const prefix = [PREFIX, WANTED, WRITTEN].find((start) => key.startsWith(start))
    if (!prefix || (exceptUid && key.startsWith(keyOf(exceptUid, '', prefix)))) continue
    drop(key)
    // Nobody may put it back.
    tellForms(key)
  }
}
