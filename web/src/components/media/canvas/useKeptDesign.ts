import { useRef, useState } from 'react'
import { type CanvasDoc, normalizeCanvasDoc } from '../../../../../shared/media/canvas/document.ts'
import { plainTextOf } from '../../../../../shared/stored.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { dropUnsaved, keepUnsaved, readUnsaved } from '../../../services/unsaved.ts'

interface Kept {
  doc: CanvasDoc
  /** In the library. */
  name: string
}

/** What this page is saving. The editor does not begin with it again. */
const sending = new Set<string>()

/**
 * A design lies on the device from its first change until it is saved or discarded. Whoever loses the page, or goes
 * Back by mistake, finds it when they open the editor in the same way.
 */
export function useKeptDesign(form: string) {
  const uid = useAuth().user?.uid ?? ''
  const [restored, setRestored] = useState(() => {
    const kept = sending.has(form) ? null : readUnsaved<Kept>(uid, form)
    const doc = normalizeCanvasDoc(kept?.doc)
    return doc.pages.length > 0 ? { doc, name: plainTextOf(kept?.name) } : null
  })
  const latest = useRef<Partial<Kept>>(restored ?? {})

  function keep(news: Partial<Kept>) {
    latest.current = { ...latest.current, ...news }
    if (latest.current.doc) keepUnsaved(uid, form, latest.current)
  }

  function drop() {
    latest.current = {}
    setRestored(null)
    dropUnsaved(uid, form)
  }

  /** Lets go of the design once it is saved. */
  async function handOver<Answer>(save: () => Promise<Answer>): Promise<Answer> {
    const sent = JSON.stringify(readUnsaved(uid, form))
    sending.add(form)
    try {
      const answer = await save()
      if (JSON.stringify(readUnsaved(uid, form)) === sent) dropUnsaved(uid, form)
      return answer
    } finally {
      sending.delete(form)
    }
  }

  return { restored, keep, drop, handOver }
}
