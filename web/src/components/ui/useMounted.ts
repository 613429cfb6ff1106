import { useEffect, useRef } from 'react'

/** Whether what asked is still shown, for an answer that comes late. */
export function useMounted() {
  const mounted = useRef(false)

  useEffect(() => {
    mounted.current = true
    return () => {
      mounted.current = false
    }
  }, [])

  return mounted
}
