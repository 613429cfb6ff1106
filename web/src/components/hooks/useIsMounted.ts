import { useCallback, useEffect, useRef } from 'react'

/** Call the returned function after an `await`, when the component may be gone. */
export function useIsMounted(): () => boolean {
  const isMounted = useRef(false)

  useEffect(() => {
    isMounted.current = true
    return () => {
      isMounted.current = false
    }
  }, [])

  return useCallback(() => isMounted.current, [])
}
