import { setImmediate } from 'node:timers/promises'

const TURN_MS = 8

/** For long work: what it gives is awaited at each step, and every few milliseconds lets others have their turn. */
export function pauses(): () => Promise<void> | undefined {
  let endsAt = performance.now() + TURN_MS
  return () => {
    if (performance.now() < endsAt) return undefined
    return setImmediate().then(() => {
      endsAt = performance.now() + TURN_MS
    })
  }
}
