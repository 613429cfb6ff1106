/*
 * Renders the guard next to two buttons and checks which presses reach their click handlers. Time
 * and the element under the pointer are both faked: tests advance `now` and call `slideUnder`,
 * then read the names collected by `done`.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { MisclickGuard } from './MisclickGuard.tsx'

const done = vi.fn()
let now = 0

beforeEach(() => {
  vi.spyOn(performance, 'now').mockImplementation(() => now)
  now = 10_000
  done.mockClear()
  render(
    <>
      <MisclickGuard />
      {['Eva', 'Bo'].map((name) => (
        <button key={name} type="button" onClick={() => done(name)}>
          {name}
        </button>
      ))}
    </>,
  )
})

afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

const person = (name: string) => screen.getByRole('button', { name })

/** Simulates a layout shift that moves a button under the pointer. */
async function slideUnder(name: string) {
  document.elementFromPoint = () => person(name)
  // Any attribute change will do: it triggers the guard's `MutationObserver`, which then asks the
  // stub above what is under the pointer.
  document.body.toggleAttribute('data-moved')
  // Observers report in a microtask, so the guard has noticed the shift once this await is over.
  await Promise.resolve()
}

/**
 * A `detail` of 0 stands for a click by key, which has no pointer events before it.
 */
function press(name: string, { x = 100, detail = 1, pointerType = 'mouse' } = {}) {
  const options = { bubbles: true, cancelable: true, clientX: x, clientY: 100, detail }
  if (detail > 0) {
    person(name).dispatchEvent(new PointerEvent('pointerdown', { ...options, pointerType }))
    person(name).dispatchEvent(new MouseEvent('mousedown', options))
  }
  person(name).dispatchEvent(new MouseEvent('click', options))
}

test('quick presses are ignored on a button that has just moved under the pointer', async () => {
  press('Eva')
  press('Eva')
  now += 2000
  await slideUnder('Bo')
  // The presses come 200 ms apart, and each ignored one restarts the wait. Without the restart,
  // the fourth would count, 800 ms after the shift.
  for (let count = 0; count < 5; count += 1) {
    now += 200
    press('Bo')
  }
  expect(done.mock.calls).toEqual([['Eva'], ['Eva']])
})

test.each<[string, () => unknown]>([
  [
    'after a pause',
    () => {
      // Just above the 600 ms for which presses are ignored.
      now += 700
      press('Bo')
    },
  ],
  ['from a key', () => press('Bo', { detail: 0 })],
  ['elsewhere', () => press('Bo', { x: 140 })],
  [
    'once the pointer has moved',
    () => {
      // 30 pixels exceed the mouse's reach of 6, so the guard forgets the spot, and the next press
      // starts a new one.
      document.dispatchEvent(new PointerEvent('pointermove', { clientX: 130, clientY: 100 }))
      press('Bo')
    },
  ],
])('a press %s counts', async (_, act) => {
  press('Eva')
  await slideUnder('Bo')
  act()
  expect(done.mock.calls).toEqual([['Eva'], ['Bo']])
})

test('the second press of a finger may be further away than that of a mouse', async () => {
  press('Eva', { pointerType: 'touch' })
  await slideUnder('Bo')
  // 15 pixels away is within the reach of a finger (24), but would be a new spot for a mouse (6).
  press('Bo', { x: 115, pointerType: 'touch' })
  expect(done.mock.calls).toEqual([['Eva']])
})
