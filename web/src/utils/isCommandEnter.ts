/*
 * Accepts Enter with Command or Ctrl, except while an input method is composing.
 */
import type { KeyboardEvent } from 'react'
import { isEnter } from './isEnter.ts'

export const isCommandEnter = (event: KeyboardEvent): boolean =>
  isEnter(event) && (event.metaKey || event.ctrlKey)
