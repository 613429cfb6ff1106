import type { KeyboardEvent } from 'react'
import { isEnter } from './isEnter.ts'

/** Ctrl+Enter or Cmd+Enter, which submits a field where Enter starts a new line. */
export const isCommandEnter = (event: KeyboardEvent): boolean =>
  isEnter(event) && (event.metaKey || event.ctrlKey)
