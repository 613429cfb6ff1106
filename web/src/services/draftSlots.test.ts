// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { wait } from '../utils/wait.ts'
import { claimSlot, lockWhileSaving } from './draftSlots.ts'

test('the slot of a closed editor stays locked until its last save has ended', async () => {
  const closing = new AbortController()
  const slot = await claimSlot('saga', 'p1', closing.signal)
  const first = lockWhileSaving('p1', wait(1))
  const second = lockWhileSaving('p1', wait(50))
  // The second save has replaced the first in `runningSaves`, so the end of the first must not
  // clear the entry.
  await first
  closing.abort()
  await wait(0)
  const other = new AbortController()
  // `p1` is still locked by the second save, so the other editor gets `p1.2`.
  expect([slot, await claimSlot('saga', 'p1', other.signal)]).toEqual(['p1', 'p1.2'])
  await second
})
