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

const lockOf = (uid: string, place: string) => `place ${uid} ${place}`

/** Held while what was left without an editor is being saved. */
const LEFT = 'left'
const LEFT_LIMIT_MS = 3000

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
  await leftIsSaved(uid)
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
  const name = lockOf(uid, place)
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

/** Does something at a place, and waits for that, unless somebody else has it. */
export const workAt = (uid: string, place: string, work: () => Promise<unknown>): Promise<void> =>
  new Promise((resolve, reject) => {
    void holdPlace(uid, place, () => work().then(() => resolve(), reject)).then(
      (isFree) => isFree || resolve(),
    )
  })

/** Saves what was left without an editor, in one tab at a time. */
export const savingLeft = (uid: string, save: () => Promise<unknown>): Promise<void> =>
  workAt(uid, LEFT, save)

/** Whoever opens an editor finds what is being saved for them only when that has failed. */
async function leftIsSaved(uid: string): Promise<void> {
  if (!knowsOtherTabs()) return
  const options = { mode: 'shared', signal: AbortSignal.timeout(LEFT_LIMIT_MS) } as const
  await navigator.locks.request(lockOf(uid, LEFT), options, () => {}).catch(() => {})
}

/** Where somebody writes now, in any tab. `isSaving`: what was left may have its place for that alone. */
export async function takenPlaces(uid: string): Promise<{ taken: Set<string>; isSaving: boolean }> {
  const { held: locks = [] } = knowsOtherTabs()
    ? await navigator.locks.query()
    : { held: [...held].map((name) => ({ name })) }
  const start = lockOf(uid, '')
  const taken = new Set(
    locks.flatMap(({ name = '' }) => (name.startsWith(start) ? name.slice(start.length) : [])),
  )
  return { taken, isSaving: taken.delete(LEFT) }
}

/** The forms on this page's screen, with how many show each. */
const shownForms = new Map<string, number>()

/** Notes that somebody sees what they have typed there, until the returned function is called. */
export function showForm(form: string): () => void {
  const count = (change: number) => shownForms.set(form, (shownForms.get(form) ?? 0) + change)
  count(1)
  return () => void count(-1)
}

export const isFormShown = (form: string): boolean => (shownForms.get(form) ?? 0) > 0
