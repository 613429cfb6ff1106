import { afterArrivals } from './arrivals.ts'

const TURN_MS = 8

/** How much of a long answer is written at a time: enough for most to go out at once. */
export const ANSWER_PIECE = 256 * 1024

/** Whoever waits to go on, of all people. */
const waiting: (() => void)[] = []

/** Waits for a turn of one's own: however many want one, whatever else has come in is heard before the next of them. */
export const ownTurn = (): Promise<void> =>
  new Promise((begin) => {
    waiting.push(begin)
    if (waiting.length === 1) afterArrivals(letNextBegin)
  })

function letNextBegin(): void {
  waiting.shift()?.()
  if (waiting.length > 0) afterArrivals(letNextBegin)
}

/**
 * Yields to the event loop in the middle of long work: what it gives is awaited at each step, and every few
 * milliseconds lets others have their turn.
 */
export function pauses(): () => Promise<void> | undefined {
  let endsAt = performance.now() + TURN_MS
  return () => {
    if (performance.now() < endsAt) return undefined
    return ownTurn().then(() => {
      endsAt = performance.now() + TURN_MS
    })
  }
}
