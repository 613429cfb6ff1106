import { useCallback, useEffect, useRef } from 'react'
import { useLocation } from 'react-router'

/**
 * Returns a function that says whether the person is still on the same path, for a check before navigating after a long
 * call. It compares with `window.location`, since a click on a link changes the URL at once and the screen a moment
 * later.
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
