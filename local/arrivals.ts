import type { Server } from 'node:http'

/** The longest that new connections may delay other work. */
const MOST_MS = 20

let hasArrived = false

export const hearArrivals = (server: Server): void =>
  void server.on('connection', () => {
    hasArrived = true
  })

/**
 * Calls `goOn` once new connections have been accepted. Node accepts one per turn of the event loop, so with long work
 * between these turns the last client of a crowd would wait for all of it.
 */
export function afterArrivals(goOn: () => void): void {
  const endsAt = performance.now() + MOST_MS
  const look = () => {
    if (!hasArrived || performance.now() > endsAt) return goOn()
    hasArrived = false
    setImmediate(look)
  }
  setImmediate(look)
}
