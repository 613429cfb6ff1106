import { useEffect, useRef } from 'react'

/** Whether what asked is still shown, for when a long call ends: nobody is pulled back from where they went. */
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
