/*
 * Marks the root element with `data-whole-screen` while `isHidden` is true, and removes the mark
 * on unmount.
 */
import { useEffect } from 'react'

export function useHideNavigation(isHidden: boolean): void {
  useEffect(() => {
    const page = document.documentElement
    page.toggleAttribute('data-whole-screen', isHidden)
    return () => page.removeAttribute('data-whole-screen')
  }, [isHidden])
}
