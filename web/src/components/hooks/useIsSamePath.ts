import { useCallback, useEffect, useRef } from 'react'
import { useLocation } from 'react-router'

/**
 * Call the returned function after a request, before navigating. False means that the person has opened another screen
 * meanwhile.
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
