import { type RefObject, useLayoutEffect, useRef } from 'react'
import { findFocusToRestore, returnFocus } from './recoverFocus.ts'

/** A ref for a panel that gets the focus when it opens. If it has the focus when it closes, that goes back. */
export function useFocusWhileOpen<Panel extends HTMLElement>(): RefObject<Panel | null> {
  const ref = useRef<Panel>(null)
  // A layout effect, because its cleanup runs while the panel still has the focus.
  useLayoutEffect(() => {
    const panel = ref.current
    const previousFocus = findFocusToRestore()
    panel?.scrollIntoView({ block: 'nearest' })
    panel?.focus({ preventScroll: true })
    return () => {
      if (panel?.contains(document.activeElement)) returnFocus(previousFocus)
    }
  }, [])
  return ref
}
