import { useEffect, useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { claimSlot } from '../../services/draftSlots.ts'

/**
 * Reserves a storage key for a form's draft, so that other tabs don't overwrite the draft. Null until the key is known.
 */
export function useDraftKey(form: string): string | null {
  const uid = useAuth().user?.uid ?? ''
  const [draftKey, setDraftKey] = useState<string | null>(null)

  useEffect(() => {
    const unmounted = new AbortController()
    // React's strict mode mounts every component twice. By the time `claimSlot` runs, the first mount is aborted and
    // locks nothing.
    void Promise.resolve()
      .then(() => claimSlot(uid, form, unmounted.signal))
      .then(setDraftKey)
    return () => unmounted.abort()
  }, [uid, form])

  return draftKey
}
