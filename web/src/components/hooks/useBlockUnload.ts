import { useEffect } from 'react'

/** While `isBlocked`, the browser asks before the page is left, and app updates wait. */
export function useBlockUnload(isBlocked: boolean): void {
  useEffect(() => {
    if (!isBlocked) return
    const ask = (event: Event) => event.preventDefault()
    window.addEventListener('beforeunload', ask)
    return () => window.removeEventListener('beforeunload', ask)
  }, [isBlocked])
}
