import type { Server } from 'node:http'

/** The longest that new connections may delay other work. */
const MAX_DELAY_MS = 20

let hasNewConnection = false

export const trackConnections = (server: Server): void =>
  void server.on('connection', () => {
    hasNewConnection = true
  })

/**
 * Calls `callback` once new connections have been accepted. Node accepts one per turn of the event loop, so with long work
 * between these turns the last client of a crowd would wait for all of it.
 */
export function afterNewConnections(callback: () => void): void {
  const endsAt = performance.now() + MAX_DELAY_MS
  const check = () => {
    if (!hasNewConnection || performance.now() > endsAt) return callback()
    hasNewConnection = false
    setImmediate(check)
  }
  setImmediate(check)
}
