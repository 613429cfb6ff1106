import { afterNewConnections } from './newConnections.ts'

const TURN_MS = 8

/** Long HTTP responses are written in chunks of about this many characters. */
export const RESPONSE_CHUNK_LENGTH = 256 * 1024

const waiting: (() => void)[] = []

/** Resolves when this task may continue. Meanwhile, new connections are accepted. */
export const waitForTurn = (): Promise<void> =>
  new Promise((resume) => {
    waiting.push(resume)
    if (waiting.length === 1) afterNewConnections(startNext)
  })

function startNext(): void {
  waiting.shift()?.()
  if (waiting.length > 0) afterNewConnections(startNext)
}

/**
 * Yields to the event loop during long work. Call the returned function at each step and await its result: every few
 * milliseconds, it lets other work run.
 */
export function createPause(): () => Promise<void> | undefined {
  let endsAt = performance.now() + TURN_MS
  return () => {
    if (performance.now() < endsAt) return undefined
    return waitForTurn().then(() => {
      endsAt = performance.now() + TURN_MS
    })
  }
}
