import { idOf } from '../../../../../shared/stored.ts'
import { readStorage, removeStorage, writeStorage } from '../../../utils/browserStorage.ts'

const PENDING_CONNECT_KEY = 'bm.connect'
const PENDING_CONNECT_MS = 30 * 60_000

/** This tab has left for a platform's page, or has accounts to pick since it is back. */
interface PendingConnect {
  /** Whoever left. Nobody else goes on with it; missing where another window was left. */
  uid?: string
  wsId: string
  provider: string
  /** The accounts that wait, once the person is back. */
  pendingId?: string
}

export function savePendingConnect(pending: PendingConnect, now = Date.now()): void {
  writeStorage(PENDING_CONNECT_KEY, JSON.stringify({ ...pending, at: now }), 'session')
}

export function readPendingConnect(now = Date.now()): PendingConnect | null {
  try {
    const { uid, wsId, provider, pendingId, at } = JSON.parse(
      readStorage(PENDING_CONNECT_KEY, 'session') ?? '',
    )
    const isValid = typeof wsId === 'string' && typeof provider === 'string' && now - at < PENDING_CONNECT_MS
    if (!isValid) return null
    return { uid: idOf(uid), wsId, provider, pendingId: idOf(pendingId) }
  } catch {
    return null
  }
}

export const clearPendingConnect = (): void => removeStorage(PENDING_CONNECT_KEY, 'session')
