import { useEffect } from 'react'

/** While `isHeld`, the browser asks before the page is left, and app updates wait. For unsaved changes. */
export function useBlockUnload(isHeld: boolean): void {
  useEffect(() => {
    if (!isHeld) return
    const ask = (event: Event) => event.preventDefault()
    window.addEventListener('beforeunload', ask)
    return () => window.removeEventListener('beforeunload', ask)
  }, [isHeld])
}
