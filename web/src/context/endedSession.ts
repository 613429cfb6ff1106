import { readStorage, removeStorage, writeStorage } from '../utils/browserStorage.ts'

/** Storage key: set after somebody has signed out on this device, in any tab. */
const SIGNED_OUT = 'bm.signedOut'
/** Storage key: the e-mail address of an expired session. Empty if it expired before this page was loaded. */
const ENDED = 'bm.sessionEnded'

export const recordSignOut = () => writeStorage(SIGNED_OUT, '1')
const hasSignedOut = () => readStorage(SIGNED_OUT) !== null

export function recordSignIn(): void {
  removeStorage(SIGNED_OUT)
  removeStorage(ENDED, 'session')
}

export function recordSessionEnd(email: string): void {
  if (!hasSignedOut()) writeStorage(ENDED, email, 'session')
}

export const endedSessionEmail = (): string | null => readStorage(ENDED, 'session')
