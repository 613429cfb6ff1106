import { expect, test } from 'vitest'
import { createPause } from './createPause.ts'

test('new requests are accepted between the turns of long tasks, however many there are', async () => {
  let slices = 0
  let maxSlices = 0
  let timer = setImmediate(countSlices)
  // Runs once in each turn of the event loop, in which Node also accepts new connections.
  function countSlices(): void {
    maxSlices = Math.max(maxSlices, slices)
    slices = 0
    timer = setImmediate(countSlices)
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
  clearImmediate(timer)
  expect(maxSlices).toBe(1)
})
