import { type RefObject, useEffect, useRef } from 'react'
import { takeLostFocus } from './takeLostFocus.ts'

/**
 * For the element around what comes and goes, such as the rows of a list: whoever had the focus in something that is
 * gone goes on from there. The element needs a `tabIndex` of -1, and a name.
 */
export function useGoOnFrom<Container extends HTMLElement>(): RefObject<Container | null> {
  const ref = useRef<Container>(null)
  useEffect(() => takeLostFocus(ref.current, ref.current))
  return ref
}
