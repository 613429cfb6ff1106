import { useRef, useState } from 'react'
import { type CanvasDoc, normalizeCanvasDoc } from '../../../../../shared/media/canvas/document.ts'
import { parseId, parseTextOrEmpty } from '../../../../../shared/stored.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { lockWhileSaving } from '../../../services/draftSlots.ts'
import { dropUnsaved, readUnsaved, storeUnsaved } from '../../../services/unsaved.ts'

interface DesignDraft {
  doc: CanvasDoc
  /** The name that the pictures get in the library. */
  name: string
  /** Identifies the attempt to save this version of the design. The next change clears it. */
  attemptId?: string
}

/** Stores the unsaved design in the browser, so that it survives a reload. */
export function useDesignDraft(storageKey: string) {
  const uid = useAuth().user?.uid ?? ''
  const [restored, setRestored] = useState<DesignDraft | null>(() => {
    const unsaved = readUnsaved<DesignDraft>(uid, storageKey)
    const doc = normalizeCanvasDoc(unsaved?.doc)
    if (doc.pages.length === 0) return null
    return { doc, name: parseTextOrEmpty(unsaved?.name), attemptId: parseId(unsaved?.attemptId) }
  })
  const [name, setName] = useState(restored?.name ?? '')
  const latest = useRef(restored)

  function write(design: DesignDraft) {
    latest.current = design
    storeUnsaved(uid, storageKey, design)
  }

  function store(doc: CanvasDoc, isChanged: boolean) {
    if (isChanged || restored || name) write({ doc, name })
    else discard()
  }

  function rename(newName: string, doc: CanvasDoc) {
    setName(newName)
    write({ doc, name: newName })
  }

  function discard() {
    latest.current = null
    setRestored(null)
    setName('')
    dropUnsaved(uid, storageKey)
  }

  /** A retry after a lost answer sends the same id, so that no picture is created twice. */
  async function saveWith<Answer>(
    doc: CanvasDoc,
    save: (attemptId: string) => Promise<Answer>,
  ): Promise<Answer> {
    const attemptId = latest.current?.attemptId ?? crypto.randomUUID()
    write({ doc, name, attemptId })
    const answer = await lockWhileSaving(storageKey, save(attemptId))
    dropUnsaved(uid, storageKey)
    return answer
  }

  return { restored: restored?.doc, name, rename, store, discard, saveWith }
}
