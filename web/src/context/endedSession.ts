import { readStorage, removeStorage, writeStorage } from '../utils/browserStorage.ts'

/** Somebody has signed out on this device, perhaps in another tab. */
const SIGNED_OUT = 'bm.signedOut'
/** The address whose session has ended by itself; empty when that was before this page. */
const ENDED = 'bm.sessionEnded'

export const recordSignOut = () => writeStorage(SIGNED_OUT, '1')
export const hasSignedOut = () => readStorage(SIGNED_OUT) !== null

export function recordSignIn(): void {
  removeStorage(SIGNED_OUT)
  removeStorage(ENDED, 'session')
}

/** Nobody is signed in any more. The sign-in page tells whoever did not ask for that. */
export function recordSessionEnd(email: string): void {
  if (!hasSignedOut()) writeStorage(ENDED, email, 'session')
}

export const endedSession = (): string | null => readStorage(ENDED, 'session')
