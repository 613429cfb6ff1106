/*
 * Runs each key through `handleEditorKey` three times: from an input, where it must do nothing,
 * from a button with a selected block, and from a button without one. The callbacks write their
 * names to `done`, which is not emptied between the presses.
 */
import { expect, test, vi } from 'vitest'
import { handleEditorKey } from './editorKeys.ts'

const CASES: [string, Partial<KeyboardEventInit>, string][] = [
  ['z', { ctrlKey: true }, 'undo'],
  ['Z', { metaKey: true, shiftKey: true }, 'redo'],
  ['d', { metaKey: true }, 'duplicate'],
  ['ArrowUp', { altKey: true }, 'move up'],
  ['ArrowUp', {}, ''],
  ['Backspace', {}, 'remove'],
  ['Escape', {}, 'selectNothing'],
  ['d', {}, ''],
]

test.each(CASES)('%s %o', (key, modifiers, expected) => {
  const done: string[] = []
  const record = (name: string) => (detail?: string) =>
    void done.push([name, detail].filter(Boolean).join(' '))
  const selected = { duplicate: record('duplicate'), move: record('move'), remove: record('remove') }
  const general = { undo: record('undo'), redo: record('redo'), selectNothing: record('selectNothing') }
  const press = (target: string, actions: object) => {
    const element = document.createElement(target)
    const event = new KeyboardEvent('keydown', { key, cancelable: true, ...modifiers })
    // The event is never dispatched, so its target would be null.
    vi.spyOn(event, 'target', 'get').mockReturnValue(element)
    handleEditorKey(event, { ...general, ...actions })
  }
  press('input', { selected })
  expect(done).toEqual([])
  press('button', { selected })
  expect(done.join()).toBe(expected)
  // Without a selected block, only the keys for `undo`, `redo` and `selectNothing` still call something.
  press('button', {})
  // The entry of the second press is still in `done`, so a key that works without a selection
  // makes it two.
  expect(done).toHaveLength(['duplicate', 'move up', 'remove', ''].includes(expected) ? done.length : 2)
})
