// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { wait } from '../utils/wait.ts'
import { savingAt, takePlace } from './places.ts'

test('the slot of a closed editor stays locked until its last save has ended', async () => {
  const left = new AbortController()
  const place = await takePlace('saga', 'p1', left.signal)
  const first = savingAt('p1', wait(1))
  const second = savingAt('p1', wait(50))
  // The end of `first` must not clear the entry, which now holds `second`. So `p1` stays taken
  // after the abort, and the next editor gets `p1.2`.
  await first
  left.abort()
  await wait(0)
  const other = new AbortController()
  expect([place, await takePlace('saga', 'p1', other.signal)]).toEqual(['p1', 'p1.2'])
  await second
})
