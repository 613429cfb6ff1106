import { useEffect } from 'react'

/** Gives a phone's whole screen to what is shown, without the bars around it. */
export function useWholePhone(isWanted: boolean): void {
  useEffect(() => {
    const page = document.documentElement
    page.toggleAttribute('data-whole-phone', isWanted)
    return () => page.removeAttribute('data-whole-phone')
  }, [isWanted])
}
