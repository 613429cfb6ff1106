/*
 * Gives a signed-in person their own referral code and counts the new accounts that claim it. A
 * record's id is the code itself, so a claim reads it directly, while finding a person's code
 * needs a lookup by the `uid` field. Deleting an account uses the same lookup to build the write
 * that removes the code.
 */
import { randomInt } from 'node:crypto'
import type { AccountOperations } from '../../../shared/account/operations.ts'
import {
  isReferralCode,
  REFERRAL_CODE_ALPHABET,
  REFERRAL_CODE_LENGTH,
} from '../../../shared/account/referralCode.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { type OperationsOf, requireSignIn } from '../call.ts'

interface Referral {
  uid: string
  signups: number
}

const REFERRALS = 'localReferrals'

const MAX_ACCOUNT_AGE_MS = 30 * DAY_MS

export const referrals = {
  myReferral(call) {
    const { uid } = requireSignIn(call)
    const existing = findReferral(call, uid)
    if (existing) return { code: existing.id, signups: existing.signups }
    const code = createReferralCode()
    call.records.set(`${REFERRALS}/${code}`, { uid, signups: 0 })
    return { code, signups: 0 }
  },

  // Refusals come in a fixed order, so a person who claims their own code gets `own` even if their
  // account is too old as well.
  claimReferral(call) {
    const { uid } = requireSignIn(call)
    const account = call.accounts.get(uid)
    const { code } = call.argument
    const referral = isReferralCode(code) && call.records.get<Referral>(`${REFERRALS}/${code}`)
    if (!referral) return { reason: 'unknown' }
    if (referral.uid === uid) return { reason: 'own' }
    if (call.records.get<{ referredBy?: string }>(`users/${uid}`)?.referredBy) return { reason: 'counted' }
    // The comparison is strict: an account exactly 30 days old may still claim.
    if (!account || call.clock.now() - account.createdAt.getTime() > MAX_ACCOUNT_AGE_MS)
      return { reason: 'not_new' }
    if (!account.emailVerified) return { reason: 'not_ready' }
    // Both writes go into one commit, because `referredBy` is what makes a second claim return
    // `counted`.
    call.records.commit([
      mergeRecord(`users/${uid}`, { referredBy: code }),
      mergeRecord(`${REFERRALS}/${code}`, { signups: referral.signups + 1 }),
    ])
    return {}
  },
} satisfies Partial<OperationsOf<AccountOperations>>

/**
 * Index keys are read from stored values, which are wrapped by type.
 */
const byPerson: KeyOf = ({ uid }) => uid?.stringValue

const findReferral = ({ records }: Services, uid: string) =>
  records.find<Referral>(REFERRALS, byPerson, uid)[0]

export function buildReferralDeletionWrites(services: Services, uid: string): Write[] {
  const referral = findReferral(services, uid)
  return referral ? [{ path: `${REFERRALS}/${referral.id}`, delete: true }] : []
}

/**
 * `randomInt` excludes its upper bound, so the index stays within the alphabet.
 */
const createReferralCode = () =>
  Array.from(
    { length: REFERRAL_CODE_LENGTH },
    () => REFERRAL_CODE_ALPHABET[randomInt(REFERRAL_CODE_ALPHABET.length)],
  ).join('')
