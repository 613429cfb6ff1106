import { useEffect, useRef, useState } from 'react'
import { type CanvasDoc, normalizeCanvasDoc } from '../../../../../shared/media/canvas/document.ts'
import { idOf, plainTextOf } from '../../../../../shared/stored.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { dropUnsaved, keepUnsaved, readUnsaved } from '../../../services/unsaved.ts'
import { knowsOtherTabs } from '../../../utils/inOneTab.ts'

interface Kept {
  doc: CanvasDoc
  /** In the library. */
  name: string
  /** It was being saved, and nothing has changed since. */
  attemptId?: string
}

/** More designs than anybody makes at once, in as many tabs. */
const MOST_PLACES = 9

/** What is being saved, by its place. */
const saving = new Map<string, Promise<unknown>>()

/**
 * Where a design begun in this way lies on the device: where one waits to be gone on with, or else an empty place.
 * No other editor has it meanwhile, in any tab. Null until it is known.
 */
export function useDesignPlace(form: string): string | null {
  const uid = useAuth().user?.uid ?? ''
  const [taken, setTaken] = useState<string | null>(null)

  useEffect(() => {
    const closing = new AbortController()
    void takePlace(uid, form, closing.signal).then(setTaken)
    return () => closing.abort()
  }, [uid, form])

  return taken
}

async function takePlace(uid: string, form: string, closing: AbortSignal): Promise<string | null> {
  // In development every component is opened, closed and opened again at once.
  await null
  if (closing.aborted) return null
  const places = Array.from({ length: MOST_PLACES }, (_, index) => (index ? `${form}.${index + 1}` : form))
  const isEmpty = (place: string) => Number(readUnsaved(uid, place) === null)
  for (const place of places.sort((one, other) => isEmpty(one) - isEmpty(other))) {
    if (await isFree(uid, place, closing)) return place
  }
  return form
}

/** Whether nobody else has the place. It is taken then until the editor is closed and what it saves is saved. */
function isFree(uid: string, place: string, closing: AbortSignal): Promise<boolean> {
  if (!knowsOtherTabs()) return Promise.resolve(!saving.has(place))
  const closed = new Promise((resolve) => closing.addEventListener('abort', resolve))
  return new Promise((tell) => {
    void navigator.locks.request(`design ${uid} ${place}`, { ifAvailable: true }, async (lock) => {
      tell(lock !== null)
      if (!lock) return
      await closed
      await saving.get(place)?.catch(() => {})
    })
  })
}

/**
 * A design lies on the device from its first change until it is saved or discarded. Whoever loses the page, or goes
 * Back by mistake, finds it when they open the editor in the same way.
 */
export function useKeptDesign(place: string) {
  const uid = useAuth().user?.uid ?? ''
  const [restored, setRestored] = useState<Kept | null>(() => {
    const kept = readUnsaved<Kept>(uid, place)
    const doc = normalizeCanvasDoc(kept?.doc)
    if (doc.pages.length === 0) return null
    return { doc, name: plainTextOf(kept?.name), attemptId: idOf(kept?.attemptId) }
  })
  const [name, setName] = useState(restored?.name ?? '')
  const latest = useRef(restored)

  function write(design: Kept) {
    latest.current = design
    keepUnsaved(uid, place, design)
  }

  /** One that has been undone to its very beginning is not kept. */
  function keep(doc: CanvasDoc, isChanged: boolean) {
    if (isChanged || restored || name) write({ doc, name })
    else drop()
  }

  function rename(typed: string, doc: CanvasDoc) {
    setName(typed)
    write({ doc, name: typed })
  }

  function drop() {
    latest.current = null
    setRestored(null)
    setName('')
    dropUnsaved(uid, place)
  }

  /** Lets go of the design once it is saved. A second try, after a lost answer or page, comes with the same id. */
  async function handOver<Answer>(
    doc: CanvasDoc,
    save: (attemptId: string) => Promise<Answer>,
  ): Promise<Answer> {
    const attemptId = latest.current?.attemptId ?? crypto.randomUUID()
    write({ doc, name, attemptId })
    const saved = save(attemptId)
    saving.set(place, saved)
    try {
      const answer = await saved
      dropUnsaved(uid, place)
      return answer
    } finally {
      saving.delete(place)
    }
  }

  return { restored: restored?.doc, name, rename, keep, drop, handOver }
}
