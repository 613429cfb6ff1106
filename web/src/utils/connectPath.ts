import { readStorage, removeStorage, writeStorage } from './browserStorage.ts'

const KEY = 'bm-connect'
const LIFETIME_MS = 15 * 60_000
const PREFIX = '/connect/authorize?'

/** Stores the URL of the OAuth consent page in this tab while the person signs in. Ignores all other URLs. */
export function rememberConnectPath(path: string, now = Date.now()): void {
  if (path.startsWith(PREFIX)) writeStorage(KEY, JSON.stringify({ path, at: now }), 'session')
}

export function pendingConnectPath(now = Date.now()): string | null {
  try {
    const { path, at } = JSON.parse(readStorage(KEY, 'session') ?? '')
    const isValid = typeof path === 'string' && path.startsWith(PREFIX) && typeof at === 'number'
    return isValid && now - at < LIFETIME_MS ? path : null
  } catch {
    return null
  }
}

export function clearConnectPath(): void {
  removeStorage(KEY, 'session')
}

export function popConnectPath(): string | null {
  const path = pendingConnectPath()
  clearConnectPath()
  return path
}
