import { readStorage, writeStorage } from '../utils/browserStorage.ts'
import { knowsOtherTabs } from '../utils/inOneTab.ts'
import { readUnsaved } from './unsaved.ts'

/** Words on the device have a place, where one editor at a time writes, in one tab. */

/** More than anybody begins at once, in as many tabs. */
const MOST_PLACES = 9

/** What is being saved, by its place. */
const saving = new Map<string, Promise<unknown>>()

/** Those of this page, for a browser that can't tell of other tabs. */
const held = new Set<string>()

/** The names of the places for one kind of words, or one record. */
export const placesOf = (form: string): string[] =>
  Array.from({ length: MOST_PLACES }, (_, index) => (index ? `${form}.${index + 1}` : form))

/** What a place is for. */
export const formOf = (place: string): string => place.replace(/\.[2-9]$/, '')

/**
 * Finds a place: the one where words wait to be gone on with, or else an empty one. Nobody else has it until `left`
 * tells that its editor is closed, and what it saves is saved. Null when that comes first.
 */
export async function takePlace(uid: string, form: string, left: AbortSignal): Promise<string | null> {
  const lastKey = `bm.place.${uid}.${form}`
  const last = readStorage(lastKey, 'session')
  // A tab that is loaded again goes on with its own, before what a closed one has left.
  const rank = (place: string) => (readUnsaved(uid, place) === null ? 2 : Number(place !== last))
  for (const place of placesOf(form).sort((one, other) => rank(one) - rank(other))) {
    if (left.aborted) return null
    const closed = new Promise((resolve) => left.addEventListener('abort', resolve))
    if (!(await holdPlace(uid, place, () => closed.then(() => saving.get(place)?.catch(() => {}))))) continue
    writeStorage(lastKey, place, 'session')
    return place
  }
  return form
}

/** Keeps the place from others until what lies there is saved, also when the editor is closed before. */
export async function savingAt<Answer>(place: string, saved: Promise<Answer>): Promise<Answer> {
  saving.set(place, saved)
  try {
    return await saved
  } finally {
    saving.delete(place)
  }
}

/** Says whether nobody else has the place. If so, it is taken until `work` ends. */
export function holdPlace(uid: string, place: string, work: () => Promise<unknown>): Promise<boolean> {
  const name = `place ${uid} ${place}`
  if (!knowsOtherTabs()) {
    if (held.has(name)) return Promise.resolve(false)
    held.add(name)
    void work().finally(() => held.delete(name))
    return Promise.resolve(true)
  }
  return new Promise((tell) => {
    void navigator.locks.request(name, { ifAvailable: true }, async (lock) => {
      tell(lock !== null)
      if (lock) await work()
    })
  })
}
