import { useCallback, useEffect, useRef } from 'react'
import { useLocation } from 'react-router'

/**
 * Whether the person is still where they were, for when a long call ends: nobody is pulled back from where they
 * went. A press on a link changes the address at once, the screen a moment later.
 */
export function useStillHere(): () => boolean {
  const { pathname } = useLocation()
  const here = useRef('')

  useEffect(() => {
    here.current = pathname
    return () => {
      here.current = ''
    }
  }, [pathname])

  return useCallback(() => here.current === window.location.pathname, [])
}
