import type { WheelEvent } from 'react'

/**
 * For number fields. While one has the focus, the mouse wheel changes its number instead of scrolling the page. The focus
 * returns afterwards, so that the next key is not meant for something else, such as the selected layer of a picture.
 */
export function keepNumberOnWheel({ currentTarget: field }: WheelEvent<HTMLInputElement>): void {
  if (document.activeElement !== field) return
  field.blur()
  requestAnimationFrame(() => field.focus({ preventScroll: true }))
}
