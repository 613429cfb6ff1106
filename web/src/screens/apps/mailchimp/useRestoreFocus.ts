import { useEffect } from 'react'

/** A control loses the focus when it is disabled. Gives the focus back when `isBusy` ends. */
export function useRestoreFocus(isBusy: boolean): void {
  useEffect(() => {
    const place = document.activeElement
    if (!isBusy || !(place instanceof HTMLElement)) return
    return () => {
      if (document.activeElement === document.body) place.focus({ preventScroll: true })
    }
  }, [isBusy])
}
