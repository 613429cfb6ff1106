import { useCallback, useEffect, useRef } from 'react'

/** Whether the component is still on the screen, for when a long call ends. */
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
