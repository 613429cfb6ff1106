/*
 * Tests the path comparison on its own, then the runner inside a real router with fake timers. The
 * second test leaves a screen that is still saving, and expects the pending update to be applied
 * only at a later change of the path.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useEffect } from 'react'
import { Link, MemoryRouter, Route, Routes } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { setPendingUpdate } from '../services/pendingUpdate.ts'
import { runUninterrupted } from '../services/runningWork.ts'
import { wait } from '../utils/wait.ts'
import { isUrlOfNewRecord, RouteChangeRunner } from './RouteChangeRunner.tsx'

afterEach(() => {
  vi.useRealTimers()
  cleanup()
})

test.each([
  ['/w/a/compose', '/w/a/compose/p1', true],
  ['/w/a/compose/p1', '/w/a/compose', true],
  ['/w/a/mail/new', '/w/a/mail/c1', true],
  ['/w/a/compose', '/w/a/calendar', false],
  ['/w/a/compose', '/w/b/compose/p1', false],
  ['/w/a/mail/new', '/w/a/mail/c1/report', false],
  ['/w/a/mail', '/w/a/mail/c1', false],
])('from %s to %s', (from, to, isSame) => {
  expect(isUrlOfNewRecord(from, to)).toBe(isSame)
})

/** A screen that starts its last save after it was left. */
function Composer() {
  // The cleanup runs when the screen is left, and the microtask delays the save a little further.
  // The runner therefore has to check for running work in a timeout, not directly in its effect.
  useEffect(() => () => queueMicrotask(() => void runUninterrupted(() => wait(100))), [])
  return <Link to="/calendar">Calendar</Link>
}

test('an update waits for the next change of the path, and never interrupts a save', async () => {
  vi.useFakeTimers()
  // Never settles, so the test sees the update start but nothing that would follow it.
  const apply = vi.fn(() => new Promise<never>(() => {}))
  render(
    <MemoryRouter initialEntries={['/compose']}>
      <RouteChangeRunner />
      <Link to="?date=2040-01-02">January</Link>
      <Link to="/inbox">Inbox</Link>
      <Routes>
        <Route path="/compose" element={<Composer />} />
        <Route path="*" element={null} />
      </Routes>
    </MemoryRouter>,
  )
  act(() => setPendingUpdate(apply))
  const open = async (name: string) => {
    fireEvent.click(screen.getByRole('link', { name }))
    // Long enough for the runner's timeout and for the save of 100 ms to finish before the next
    // click.
    await vi.advanceTimersByTimeAsync(1000)
  }
  // Changes only the query, so the path stays `/compose` and the runner does nothing.
  await open('January')
  // Leaves the composer, whose save blocks the update. The end of the save doesn't trigger another
  // attempt; that takes the click on "Inbox".
  await open('Calendar')
  expect(apply).not.toHaveBeenCalled()
  await open('Inbox')
  expect(apply).toHaveBeenCalledOnce()
})
