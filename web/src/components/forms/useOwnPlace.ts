import { useEffect, useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { readUnsaved } from '../../services/unsaved.ts'
import { readStorage, writeStorage } from '../../utils/browserStorage.ts'
import { knowsOtherTabs } from '../../utils/inOneTab.ts'

/** More than anybody begins at once, in as many tabs. */
const MOST_PLACES = 9

/** What is being saved, by its place. */
const saving = new Map<string, Promise<unknown>>()

/**
 * Where something new that is begun in this way lies on the device: where one waits to be gone on with, or else an
 * empty place. No other editor has it meanwhile, in any tab. Null until it is known.
 */
export function useOwnPlace(form: string): string | null {
  const uid = useAuth().user?.uid ?? ''
  const [taken, setTaken] = useState<string | null>(null)

  useEffect(() => {
    const closing = new AbortController()
    void takePlace(uid, form, closing.signal).then(setTaken)
    return () => closing.abort()
  }, [uid, form])

  return taken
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

async function takePlace(uid: string, form: string, closing: AbortSignal): Promise<string | null> {
  // In development every component is opened, closed and opened again at once.
  await null
  const lastKey = `bm.place.${uid}.${form}`
  const last = readStorage(lastKey, 'session')
  const places = Array.from({ length: MOST_PLACES }, (_, index) => (index ? `${form}.${index + 1}` : form))
  // A tab that is loaded again goes on with its own, before what a closed one has left.
  const rank = (place: string) => (readUnsaved(uid, place) === null ? 2 : Number(place !== last))
  for (const place of places.sort((one, other) => rank(one) - rank(other))) {
    if (closing.aborted) return null
    if (!(await isFree(uid, place, closing))) continue
    writeStorage(lastKey, place, 'session')
    return place
  }
  return form
}

/** Whether nobody else has the place. It is taken then until the editor is closed and what it saves is saved. */
function isFree(uid: string, place: string, closing: AbortSignal): Promise<boolean> {
  if (!knowsOtherTabs()) return Promise.resolve(!saving.has(place))
  const closed = new Promise((resolve) => closing.addEventListener('abort', resolve))
  return new Promise((tell) => {
    void navigator.locks.request(`place ${uid} ${place}`, { ifAvailable: true }, async (lock) => {
      tell(lock !== null)
      if (!lock) return
      await closed
      await saving.get(place)?.catch(() => {})
    })
  })
}
