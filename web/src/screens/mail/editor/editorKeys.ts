import { flushSync } from 'react-dom'
import { hasOpenDialog } from '../../../components/dialogs/useFocusTrap.ts'

interface KeyActions {
  undo: () => void
  redo: () => void
  selectNothing: () => void
  selected?: {
    duplicate: () => void
    move: (direction: 'up' | 'down') => void
    remove: () => void
    /** Edits the text of a heading or text block. Undefined for other blocks. */
    write?: () => void
  }
}

const TYPING_TARGETS = 'input, textarea, select, [contenteditable="true"]'

/** Also works for elements in an iframe, for which `instanceof` would fail. */
export const isTypingTarget = (target: EventTarget | null): boolean =>
  Boolean((target as Partial<Element> | null)?.closest?.(TYPING_TARGETS))

const isLetter = ({ key, metaKey, ctrlKey, altKey }: KeyboardEvent) =>
  key.length === 1 && key !== ' ' && !metaKey && !ctrlKey && !altKey

export function handleEditorKey(
  event: KeyboardEvent,
  { undo, redo, selectNothing, selected }: KeyActions,
): void {
  if (event.defaultPrevented || isTypingTarget(event.target) || hasOpenDialog()) return
  const action = actionOf(event)
  if (event.key === 'Escape') selectNothing()
  // `flushSync` opens the text before the browser inserts the letter, which then lands in the text.
  else if (selected?.write && isLetter(event)) flushSync(selected.write)
  else if (action) {
    event.preventDefault()
    action()
  }

  function actionOf({ key, metaKey, ctrlKey, shiftKey, altKey }: KeyboardEvent) {
    const letter = metaKey || ctrlKey ? key.toLowerCase() : ''
    if (letter === 'z') return shiftKey ? redo : undo
    if (!selected) return undefined
    if (letter === 'd') return selected.duplicate
    if (altKey && key === 'ArrowUp') return () => selected.move('up')
    if (altKey && key === 'ArrowDown') return () => selected.move('down')
    return key === 'Delete' || key === 'Backspace' ? selected.remove : undefined
  }
}
