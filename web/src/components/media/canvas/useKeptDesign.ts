import { useRef, useState } from 'react'
import { type CanvasDoc, normalizeCanvasDoc } from '../../../../../shared/media/canvas/document.ts'
import { idOf, plainTextOf } from '../../../../../shared/stored.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { savingAt } from '../../../services/places.ts'
import { dropUnsaved, keepUnsaved, readUnsaved } from '../../../services/unsaved.ts'

interface Kept {
  doc: CanvasDoc
  /** In the library. */
  name: string
  /** It was being saved, and nothing has changed since. */
  attemptId?: string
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
    const answer = await savingAt(place, save(attemptId))
    dropUnsaved(uid, place)
    return answer
  }

  return { restored: restored?.doc, name, rename, keep, drop, handOver }
}
