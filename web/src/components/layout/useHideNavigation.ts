import { useEffect } from 'react'

/** Hides the navigation, so that the content fills the whole window. */
export function useHideNavigation(isHidden: boolean): void {
  useEffect(() => {
    const page = document.documentElement
    page.toggleAttribute('data-whole-screen', isHidden)
    return () => page.removeAttribute('data-whole-screen')
  }, [isHidden])
}
