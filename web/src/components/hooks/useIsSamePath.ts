import { useCallback, useEffect, useRef } from 'react'
import { useLocation } from 'react-router'

/**
 * Returns a function for a check before navigating after a long call. It returns false if the component is no longer on
 * the screen, or if a link was just clicked: that changes the URL at once, and the screen a moment later.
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
