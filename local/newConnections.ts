import type { Server } from 'node:http'

const MAX_DELAY_MS = 20

let hasNewConnection = false

export const trackConnections = (server: Server): void =>
  void server.on('connection', () => {
    hasNewConnection = true
  })

/**
 * Calls `callback` once all waiting connections have been accepted, or after `MAX_DELAY_MS`. This can take several
 * turns of the event loop, because Node accepts one connection per turn.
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
