/*
 * Replaces the selection by the pasted lines, joined with commas. A paste with fewer than two
 * non-blank lines is left to the browser.
 */
import type { ClipboardEvent } from 'react'

/** Pastes several lines into a single-line field, separated by commas. */
export function pasteList(event: ClipboardEvent<HTMLInputElement | HTMLTextAreaElement>): void {
  const lines = event.clipboardData
    .getData('text')
    .split(/[\r\n]+/)
    .filter((line) => line.trim())
  if (lines.length < 2) return
  event.preventDefault()
  const { currentTarget: input } = event
  input.setRangeText(lines.join(', '), input.selectionStart ?? 0, input.selectionEnd ?? 0, 'end')
  // `setRangeText` fires no event, so without this one React's `onChange` would miss the new text.
  input.dispatchEvent(new InputEvent('input', { bubbles: true }))
}
