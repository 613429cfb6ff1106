/*
 * Checks how `EditHistory` groups snapshots into steps, and what undo and redo give back at both
 * ends. The clock is passed in where the time between two changes matters, so these tests never
 * wait.
 */
import { expect, test } from 'vitest'
import { EditHistory } from './EditHistory.ts'

test('what is typed in one go is one step, and a pause begins another', () => {
  const history = new EditHistory('', 60)
  const typed = ['H', 'He', 'Hej', 'Hej ', 'Hej d']
  // The time counts from the previous change, not from the first: five changes 599 ms apart take
  // 2396 ms and are still one step.
  for (const [index, text] of typed.entries()) history.record(text, true, 10_000 + 599 * index)
  // Exactly 600 ms is no longer below the limit, so a new step begins.
  history.record('Hej då', true, 10_000 + 599 * 4 + 600)
  expect([history.undo(), history.undo(), history.undo()]).toEqual(['Hej d', '', undefined])
  expect([history.redo(), history.redo(), history.redo()]).toEqual(['Hej d', 'Hej då', undefined])
})

test('a first change is never joined with the beginning, and a new change ends what could be done again', () => {
  const history = new EditHistory('a', 60)
  history.record('a', false)
  expect(history.canUndo).toBe(false)
  history.record('b', true)
  expect(history.undo()).toBe('a')
  history.record('c', true)
  expect([history.canRedo, history.undo()]).toEqual([false, 'a'])
})

test('typing into a text that was just added is one step with it', () => {
  const history = new EditHistory('', 60)
  history.record('Your text here', false, 1000)
  history.record('Öppet', true, 1500)
  expect(history.undo()).toBe('')
})

test('only the latest steps are kept', () => {
  const history = new EditHistory('0', 3)
  // After the fourth change '0' and '1' have been dropped, and '2', '3' and '4' are left.
  for (let step = 1; step <= 4; step++) history.record(String(step), false)
  let last: string | undefined
  while (history.canUndo) last = history.undo()
  expect([last, history.isChanged]).toEqual(['2', true])
})
