import { expect, test } from 'vitest'
import { createPause } from './createPause.ts'

test('new requests are accepted between the turns of long tasks, however many there are', async () => {
  let slices = 0
  let most = 0
  let looking = setImmediate(look)
  // Counts the slices between two turns of the event loop. Only then are new requests accepted.
  function look(): void {
    most = Math.max(most, slices)
    slices = 0
    looking = setImmediate(look)
  }
  async function work(): Promise<void> {
    const pause = createPause()
    for (let slice = 0; slice < 3; slice++) {
      const endsAt = performance.now() + 9
      while (performance.now() < endsAt);
      slices++
      await pause()
    }
  }
  const all = Array.from({ length: 4 }, work)
  slices = 0
  await Promise.all(all)
  clearImmediate(looking)
  expect(most).toBe(1)
})
