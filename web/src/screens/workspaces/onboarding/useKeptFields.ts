import { useState } from 'react'
import { useAuth } from '../../../context/AuthContext.tsx'
import { dropUnsaved, keepUnsaved, readUnsaved } from '../../../services/unsaved.ts'

/** The fields of a form that outlive its screen until `forget`: whoever looks elsewhere first finds them again. */
export function useKeptFields<Fields extends object>(form: string, initial: Fields) {
  const uid = useAuth().user?.uid ?? ''
  const [fields, setFields] = useState<Fields>(() => ({ ...initial, ...readUnsaved<Fields>(uid, form) }))

  function change(news: Partial<Fields>) {
    const next = { ...fields, ...news }
    keepUnsaved(uid, form, next)
    setFields(next)
  }

  return { fields, change, forget: () => dropUnsaved(uid, form) }
}
