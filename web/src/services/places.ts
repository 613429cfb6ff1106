import { readStorage, writeStorage } from '../utils/browserStorage.ts'
import { knowsOtherTabs } from '../utils/inOneTab.ts'
import { readUnsaved } from './unsaved.ts'

/** Locks between tabs: words on the device have a place, where one editor at a time writes, in one tab. */

/** More than anybody begins at once, in as many tabs. */
const MOST_PLACES = 9

/** What is being saved, by its place. */
const saving = new Map<string, Promise<unknown>>()

/** Those of this page. A browser that can't tell of other tabs knows no others. */
const held = new Set<string>()

const lockOf = (uid: string, place: string) => `place ${uid} ${place}`

/** The names of the places for one kind of words, or one record. */
const placesOf = (form: string): string[] =>
  Array.from({ length: MOST_PLACES }, (_, index) => (index ? `${form}.${index + 1}` : form))

/** What a place is for. */
export const formOf = (place: string): string => place.replace(/\.[2-9]$/, '')

/**
 * Finds a place: the one where words wait to be gone on with, or else an empty one. Nobody else has it until `left`
 * tells that its editor is closed, and what it saves is saved. Null when that comes first.
 */
export const takePlace = (uid: string, form: string, left: AbortSignal): Promise<string | null> =>
  opening(uid, 'shared', () => findPlace(uid, form, left))

async function findPlace(uid: string, form: string, left: AbortSignal): Promise<string | null> {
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

/** Whoever looks for a place waits for those who see to the words that were left, and they for them. */
const opening = <Result>(uid: string, mode: LockMode, action: () => Promise<Result>): Promise<Result> =>
  knowsOtherTabs() ? navigator.locks.request(`opening ${uid}`, { mode }, action) : action()

/** Keeps the place from others until what lies there is saved, also when the editor is closed before. */
export async function savingAt<Answer>(place: string, saved: Promise<Answer>): Promise<Answer> {
  saving.set(place, saved)
  try {
    return await saved
  } finally {
    if (saving.get(place) === saved) saving.delete(place)
  }
}

/** Says whether nobody else has the place. If so, it is taken until `work` ends. */
export function holdPlace(uid: string, place: string, work: () => Promise<unknown>): Promise<boolean> {
  const name = lockOf(uid, place)
  const workHere = () => {
    held.add(name)
    return work().finally(() => held.delete(name))
  }
  if (!knowsOtherTabs()) {
    if (held.has(name)) return Promise.resolve(false)
    void workHere()
    return Promise.resolve(true)
  }
  return new Promise((tell) => {
    void navigator.locks.request(name, { ifAvailable: true }, async (lock) => {
      tell(lock !== null)
      if (lock) await workHere()
    })
  })
}

/** The places that somebody has, in any tab. */
async function heldPlaces(uid: string): Promise<string[]> {
  const { held: locks = [] } = knowsOtherTabs()
    ? await navigator.locks.query()
    : { held: [...held].map((name) => ({ name })) }
  const start = lockOf(uid, '')
  return locks.flatMap(({ name = '' }) => (name.startsWith(start) ? name.slice(start.length) : []))
}

/** Does something with words unless an editor has them open. None opens them meanwhile. */
export const ifLeft = <Result>(uid: string, place: string, action: () => Result): Promise<Result | null> =>
  opening(uid, 'exclusive', async () => ((await heldPlaces(uid)).includes(place) ? null : action()))

/** The places where somebody writes now. An editor that is closed may take long to save, and nobody sees its words. */
export async function openPlaces(uid: string): Promise<string[]> {
  const isClosed = (place: string) =>
    held.has(lockOf(uid, place)) && !areWordsShown(place) && !areWordsShown(formOf(place))
  return (await heldPlaces(uid)).filter((place) => !isClosed(place))
}

/** The forms and records on this page's screen, with how many show each. */
const shown = new Map<string, number>()

/** Notes that somebody sees what they have typed there, until the returned function is called. */
export function showWords(form: string): () => void {
  const count = (change: number) => shown.set(form, (shown.get(form) ?? 0) + change)
  count(1)
  return () => void count(-1)
}

export const areWordsShown = (form: string): boolean => (shown.get(form) ?? 0) > 0
