import type { KeyboardEvent } from 'react'
import { isEnter } from './isEnter.ts'

/** Sends what is written in a field where Enter alone begins a new line. */
export const isCommandEnter = (event: KeyboardEvent): boolean =>
  isEnter(event) && (event.metaKey || event.ctrlKey)
