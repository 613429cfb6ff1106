import { useCallback, useEffect, useRef } from 'react'

/** Whether the component is still mounted, for a check after a long call. */
export function useIsShown(): () => boolean {
  const isShown = useRef(false)

  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
    }
  }, [])

  return useCallback(() => isShown.current, [])
}
