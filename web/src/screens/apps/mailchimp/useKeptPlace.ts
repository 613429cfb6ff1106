import { useEffect } from 'react'

/** The browser takes the focus from what is disabled. Whoever had it there while `isBusy` gets it back after that. */
export function useKeptPlace(isBusy: boolean): void {
  useEffect(() => {
    const place = document.activeElement
    if (!isBusy || !(place instanceof HTMLElement)) return
    return () => {
      if (document.activeElement === document.body) place.focus({ preventScroll: true })
    }
  }, [isBusy])
}
