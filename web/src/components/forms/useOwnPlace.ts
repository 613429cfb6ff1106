import { useEffect, useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { takePlace } from '../../services/places.ts'

/**
 * Where something new that is begun in this way lies on the device. No other editor has it meanwhile, in any tab. Null
 * until it is known.
 */
export function useOwnPlace(form: string): string | null {
  const uid = useAuth().user?.uid ?? ''
  const [taken, setTaken] = useState<string | null>(null)

  useEffect(() => {
    const left = new AbortController()
    // In development every component is opened, closed and opened again at once.
    void Promise.resolve()
      .then(() => takePlace(uid, form, left.signal))
      .then(setTaken)
    return () => left.abort()
  }, [uid, form])

  return taken
}
