import { parseId } from '../../../../../shared/stored.ts'
import { readStorage, removeStorage, writeStorage } from '../../../utils/browserStorage.ts'

const PENDING_CONNECT_KEY = 'bm.connect'
const PENDING_CONNECT_MS = 30 * 60_000

/** A member's unfinished attempt to connect an account, which begins with a sign-in at the platform. */
interface PendingConnect {
  /** The person who started the sign-in. Only they can continue it. If undefined, any signed-in person can. */
  uid?: string
  wsId: string
  provider: string
  /** The id of the access that the platform has granted. Missing until the person is back from the platform. */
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
    return { uid: parseId(uid), wsId, provider, pendingId: parseId(pendingId) }
  } catch {
    return null
  }
}

export const clearPendingConnect = (): void => removeStorage(PENDING_CONNECT_KEY, 'session')
