const TURN_MS = 8

/** Whatever long work waits to go on, of all people. */
const waiting: (() => void)[] = []

/**
 * For long work: what it gives is awaited at each step, and every few milliseconds lets others have their turn. However
 * many are at it, one of them goes on at a time, and whatever else has come in is heard in between.
 */
export function pauses(): () => Promise<void> | undefined {
  let endsAt = performance.now() + TURN_MS
  return () => {
    if (performance.now() < endsAt) return undefined
    return new Promise((goOn) => {
      waiting.push(() => {
        endsAt = performance.now() + TURN_MS
        goOn()
      })
      if (waiting.length === 1) setImmediate(letNextGoOn)
    })
  }
}

function letNextGoOn(): void {
  waiting.shift()?.()
  if (waiting.length > 0) setImmediate(letNextGoOn)
}
