import { useRef, useState } from 'react'
import { type CanvasDoc, normalizeCanvasDoc } from '../../../../../shared/media/canvas/document.ts'
import { parseId, parseTextOrEmpty } from '../../../../../shared/stored.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { lockWhileSaving } from '../../../services/draftSlots.ts'
import { dropUnsaved, keepUnsaved, readUnsaved } from '../../../services/unsaved.ts'

interface DesignDraft {
  doc: CanvasDoc
  /** The name that the pictures get in the library. */
  name: string
  /** Set when saving starts, and cleared by the next change. */
  attemptId?: string
}

/**
 * Stores an unsaved design locally, from the first change until it is saved or discarded. After a reload, the design is
 * restored when the editor is opened with the same photo, or again without one.
 */
export function useDesignDraft(storageKey: string) {
  const uid = useAuth().user?.uid ?? ''
  const [restored, setRestored] = useState<DesignDraft | null>(() => {
    const kept = readUnsaved<DesignDraft>(uid, storageKey)
    const doc = normalizeCanvasDoc(kept?.doc)
    if (doc.pages.length === 0) return null
    return { doc, name: parseTextOrEmpty(kept?.name), attemptId: parseId(kept?.attemptId) }
  })
  const [name, setName] = useState(restored?.name ?? '')
  const latest = useRef(restored)

  function write(design: DesignDraft) {
    latest.current = design
    keepUnsaved(uid, storageKey, design)
  }

  /** Stores the design, or deletes the local copy if every change has been undone. */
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
    dropUnsaved(uid, storageKey)
  }

  /**
   * Saves the design, then deletes the local copy. A retry after a lost answer sends the same id, so that no picture is
   * created twice.
   */
  async function handOver<Answer>(
    doc: CanvasDoc,
    save: (attemptId: string) => Promise<Answer>,
  ): Promise<Answer> {
    const attemptId = latest.current?.attemptId ?? crypto.randomUUID()
    write({ doc, name, attemptId })
    const answer = await lockWhileSaving(storageKey, save(attemptId))
    dropUnsaved(uid, storageKey)
    return answer
  }

  return { restored: restored?.doc, name, rename, keep, drop, handOver }
}
