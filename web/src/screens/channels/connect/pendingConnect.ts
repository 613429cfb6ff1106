import { readStorage, removeStorage, writeStorage } from '../../../utils/browserStorage.ts'

const PENDING_CONNECT_KEY = 'bm.connect'
const PENDING_CONNECT_MS = 30 * 60_000

/** This tab has left for a platform's consent page, and is not back yet. */
interface PendingConnect {
  /** A colleague who signs in at the same computer must not see the unfinished connection. */
  uid: string
  wsId: string
  provider: string
}

export function savePendingConnect(pending: PendingConnect, now = Date.now()): void {
  writeStorage(PENDING_CONNECT_KEY, JSON.stringify({ ...pending, at: now }), 'session')
}

export function readPendingConnect(now = Date.now()): PendingConnect | null {
  try {
    const { uid, wsId, provider, at } = JSON.parse(readStorage(PENDING_CONNECT_KEY, 'session') ?? '')
    const isValid = typeof wsId === 'string' && typeof provider === 'string' && now - at < PENDING_CONNECT_MS
    return isValid ? { uid, wsId, provider } : null
  } catch {
    return null
  }
}

export const clearPendingConnect = (): void => removeStorage(PENDING_CONNECT_KEY, 'session')
