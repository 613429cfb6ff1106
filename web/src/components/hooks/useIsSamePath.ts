import { useCallback, useEffect, useRef } from 'react'
import { useLocation } from 'react-router'

/**
 * Returns a function that says whether the person is still on the same path, for a check before navigating after a long
 * call. It compares with `window.location`, since a click on a link changes the URL at once and the screen a moment
 * later.
 */
export function useIsSamePath(): () => boolean {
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
