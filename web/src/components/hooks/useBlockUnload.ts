import { useEffect } from 'react'

/**
 * While `isBlocked`, the browser asks before the page is left. App updates wait too, because `isUpdateBlocked` fires
 * the same event.
 */
export function useBlockUnload(isBlocked: boolean): void {
  useEffect(() => {
    if (!isBlocked) return
    const ask = (event: Event) => event.preventDefault()
    window.addEventListener('beforeunload', ask)
    return () => window.removeEventListener('beforeunload', ask)
  }, [isBlocked])
}
