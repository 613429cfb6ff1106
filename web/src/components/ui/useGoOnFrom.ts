import { type RefObject, useEffect, useRef } from 'react'
import { takeLostFocus } from './takeLostFocus.ts'

/**
 * For the element around a list: whoever deletes a row by keyboard, or makes it leave the list in another way, goes
 * on from there. The element needs a `tabIndex` of -1.
 */
export function useGoOnFrom<Container extends HTMLElement>(count: number): RefObject<Container | null> {
  const ref = useRef<Container>(null)
  const countBefore = useRef(0)

  useEffect(() => {
    const isShorter = count < countBefore.current
    countBefore.current = count
    if (isShorter) takeLostFocus(ref.current)
  }, [count])

  return ref
}
