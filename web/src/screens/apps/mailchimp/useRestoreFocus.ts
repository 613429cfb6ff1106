import { useEffect } from 'react'

/** A control loses the focus when it is disabled. Gives the focus back when `isBusy` ends. */
export function useRestoreFocus(isBusy: boolean): void {
  useEffect(() => {
    const focused = document.activeElement
    if (!isBusy || !(focused instanceof HTMLElement)) return
    return () => {
      if (document.activeElement === document.body) focused.focus({ preventScroll: true })
    }
  }, [isBusy])
}
