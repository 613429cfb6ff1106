/*
 * Keeps an invitation token for each user in browser storage, and tells which errors mean that
 * trying it again is pointless.
 */
import { WEEK_MS } from '../../../../../shared/durations.ts'
import { readStorage, removeStorage, writeStorage } from '../../../utils/browserStorage.ts'
import { refusalReasonOf } from '../../../utils/refusalReason.ts'

const LIFETIME_MS = 2 * WEEK_MS

const keyOf = (uid: string) => `bm.invite.${uid}`

/** Stores the invitation, because the user may have to confirm their e-mail address before they can accept it. */
export function rememberInvite(uid: string, token: string, now: number): void {
  if (uid && token) writeStorage(keyOf(uid), JSON.stringify({ token, at: now }))
}

export function storedInvite(uid: string | undefined, now: number): string | null {
  if (!uid) return null
  try {
    const { token, at } = JSON.parse(readStorage(keyOf(uid)) ?? '')
    // Without `at`, the difference is `NaN`, which is not less than anything, so the entry counts
    // as expired.
    return typeof token === 'string' && now - at < LIFETIME_MS ? token : null
  } catch {
    return null
  }
}

export function forgetInvite(uid: string): void {
  if (uid) removeStorage(keyOf(uid))
}

export function isDeadInviteError(error: unknown): boolean {
  // Any thrown value is accepted: for `null`, the code becomes the text "undefined", which doesn't
  // match.
  const { code } = (error ?? {}) as { code?: unknown }
  return refusalReasonOf(error) === 'invite_expired' || /not-found|permission-denied/.test(String(code))
}
