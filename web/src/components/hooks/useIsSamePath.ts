import { useCallback, useEffect, useRef } from 'react'
import { useLocation } from 'react-router'

/**
 * Returns a function to call after a slow request, before navigating to another screen. If it returns false, don't
 * navigate: the person has left this screen, or has just clicked a link. A click changes the URL at once, and the
 * screen a moment later.
 */
export function useIsSamePath(): () => boolean {
  const { pathname } = useLocation()
  const mountedPath = useRef('')

  useEffect(() => {
    mountedPath.current = pathname
    return () => {
      mountedPath.current = ''
    }
  }, [pathname])

  return useCallback(() => mountedPath.current === window.location.pathname, [])
}
