import { useEffect } from 'react'

/** Gives the whole screen to what is shown, without the navigation around it. */
export function useWholeScreen(isWanted: boolean): void {
  useEffect(() => {
    const page = document.documentElement
    page.toggleAttribute('data-whole-screen', isWanted)
    return () => page.removeAttribute('data-whole-screen')
  }, [isWanted])
}
