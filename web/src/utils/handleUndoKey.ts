const TEXT_FIELDS =
  'input:not([type="checkbox"], [type="radio"], [type="range"], [type="color"]), textarea, [contenteditable="true"]'

/**
 * Returns false if the key has another function. Fields for text keep the browser's own undo. In any other element, it
 * would change the text that was typed last, wherever that is.
 */
export function handleUndoKey(
  event: KeyboardEvent,
  history: { undo: () => void; redo: () => void },
): boolean {
  const { key, metaKey, ctrlKey, shiftKey, target } = event
  if (!(metaKey || ctrlKey) || key.toLowerCase() !== 'z') return false
  // `instanceof` would fail for elements in an iframe.
  if ((target as Partial<Element> | null)?.closest?.(TEXT_FIELDS)) return false
  event.preventDefault()
  if (shiftKey) history.redo()
  else history.undo()
  return true
}
