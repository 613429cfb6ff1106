import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useEffect } from 'react'
import { Link, MemoryRouter, Route, Routes } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { closeNotice, notify } from '../services/notices.ts'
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
  ['/w/a/mail/new', '/w/a/mail/c1', true],
  ['/w/a/compose', '/w/a/calendar', false],
  ['/w/a/compose', '/w/b/compose/p1', false],
  ['/w/a/mail/new', '/w/a/mail/c1/report', false],
  ['/w/a/mail', '/w/a/mail/c1', false],
])('from %s to %s', (from, to, isSame) => {
  expect(isUrlOfNewRecord(from, to)).toBe(isSame)
})

test('no update is applied while an unread error is shown', async () => {
  vi.useFakeTimers()
  const apply = vi.fn(async () => {})
  setPendingUpdate(apply)
  const notice = { text: 'The post was not saved.' }
  notify(notice)
  render(
    <MemoryRouter initialEntries={['/media']}>
      <RouteChangeRunner />
      <Link to="/calendar">Calendar</Link>
      <Link to="/inbox">Inbox</Link>
    </MemoryRouter>,
  )
  const open = async (name: string) => {
    fireEvent.click(screen.getByRole('link', { name }))
    await vi.advanceTimersByTimeAsync(10_000)
  }
  await open('Calendar')
  expect(apply).not.toHaveBeenCalled()
  closeNotice(notice)
  await open('Inbox')
  expect(apply).toHaveBeenCalledOnce()
})

/** A screen that starts its last save after it was left. */
function Composer({ saveMs }: { saveMs: number }) {
  useEffect(() => () => queueMicrotask(() => void runUninterrupted(() => wait(saveMs))), [saveMs])
  return <Link to="/calendar">Calendar</Link>
}

test.each([
  ['takes a moment', 100, 1],
  ['takes longer than anybody waits', 60_000, 0],
])('no update interrupts a last save that %s', async (_, saveMs, updates) => {
  vi.useFakeTimers()
  const apply = vi.fn(async () => {})
  setPendingUpdate(apply)
  render(
    <MemoryRouter initialEntries={['/compose']}>
      <RouteChangeRunner />
      <Routes>
        <Route path="/compose" element={<Composer saveMs={saveMs} />} />
        <Route path="/calendar" element={null} />
      </Routes>
    </MemoryRouter>,
  )
  fireEvent.click(screen.getByRole('link'))
  await vi.advanceTimersByTimeAsync(50)
  expect(apply).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(apply).toHaveBeenCalledTimes(updates)
})
