import { type RefObject, useEffect, useRef } from 'react'
import { recoverFocus } from './recoverFocus.ts'

/**
 * A ref for a container whose elements come and go. When the focused element is removed, the container gets the focus,
 * so that keyboard users continue from there. The container needs `tabIndex={-1}` and an accessible name.
 */
export function useFocusRecovery<Container extends HTMLElement>(): RefObject<Container | null> {
  const ref = useRef<Container>(null)
  useEffect(() => recoverFocus(ref.current, ref.current))
  return ref
}
