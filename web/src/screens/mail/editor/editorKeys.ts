import { hasOpenDialog } from '../../../components/dialogs/useFocusTrap.ts'
import { handleUndoKey } from '../../../utils/handleUndoKey.ts'

interface KeyActions {
  /** Whether the text of the selected block is being edited. */
  isTextOpen?: boolean
  undo: () => void
  redo: () => void
  selectNothing: () => void
  selected?: {
    duplicate: () => void
    move: (direction: 'up' | 'down') => void
    remove: () => void
    /** Adds a letter to the block's text, and moves the focus there. Undefined for blocks without text. */
    write?: (letter: string) => void
  }
}

const TYPING_TARGETS = 'input, textarea, select, [contenteditable="true"]'

/** Also works for elements in an iframe, for which `instanceof` would fail. */
export const isTypingTarget = (target: EventTarget | null): boolean =>
  Boolean((target as Partial<Element> | null)?.closest?.(TYPING_TARGETS))

/** The colour field keeps the focus after a choice, but a letter belongs to the open text. */
const isColorField = (target: EventTarget | null): boolean =>
  Boolean((target as Partial<Element> | null)?.matches?.('[type="color"]'))

/** A space presses the focused button, and opens the colour field. */
const isLetter = ({ key, target, metaKey, ctrlKey, altKey }: KeyboardEvent) =>
  key.length === 1 &&
  !(key === ' ' && (target as Partial<Element>).closest?.('button, input')) &&
  !metaKey &&
  !ctrlKey &&
  !altKey

export function handleEditorKey(
  event: KeyboardEvent,
  { isTextOpen = false, undo, redo, selectNothing, selected }: KeyActions,
): void {
  if (event.defaultPrevented || hasOpenDialog() || handleUndoKey(event, { undo, redo })) return
  if (isTypingTarget(event.target) && !(isTextOpen && isColorField(event.target))) return
  const action = actionOf(event)
  if (event.key === 'Escape') selectNothing()
  else if (selected?.write && isLetter(event)) {
    event.preventDefault()
    selected.write(event.key)
  } else if (action) {
    event.preventDefault()
    action()
  }

  function actionOf({ key, metaKey, ctrlKey, altKey }: KeyboardEvent) {
    if (!selected) return undefined
    if ((metaKey || ctrlKey) && key.toLowerCase() === 'd') return selected.duplicate
    if (altKey && key === 'ArrowUp') return () => selected.move('up')
    if (altKey && key === 'ArrowDown') return () => selected.move('down')
    return key === 'Delete' || key === 'Backspace' ? selected.remove : undefined
  }
}
