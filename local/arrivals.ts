import type { Server } from 'node:http'

/** How long newcomers may keep others from going on. */
const MOST_MS = 20

let hasArrived = false

export const hearArrivals = (server: Server): void =>
  void server.on('connection', () => {
    hasArrived = true
  })

/**
 * Goes on once whatever has come in is heard. Node lets in one new connection at a time, and with long work between them
 * the last one of a crowd would wait for all of it.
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
