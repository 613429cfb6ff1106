import { hashOf, newSecret } from '../accounts/tokens.ts'
import type { Services } from '../services.ts'
import { StatusError } from '../status.ts'

type Purpose = 'verifyEmail' | 'resetPassword'

const LIFETIME_MS: Record<Purpose, number> = { verifyEmail: 3 * 86_400_000, resetPassword: 3_600_000 }

interface TokenRecord {
  purpose: Purpose
  uid: string
  expiresAt: Date
}

const pathOf = (token: string) => `localTokens/${hashOf(token)}`

/** A secret for a link in a mail. Only its hash is stored. */
export function issueToken({ records, clock }: Services, purpose: Purpose, uid: string): string {
  const token = newSecret()
  records.set(pathOf(token), { purpose, uid, expiresAt: new Date(clock.now() + LIFETIME_MS[purpose]) })
  return token
}

/** Uses the token up, or says why it does not work. */
export function redeemToken(
  { records, clock }: Services,
  purpose: Purpose,
  uid: string,
  token: string,
): void {
  const stored = records.get<TokenRecord>(pathOf(token))
  if (!stored || stored.purpose !== purpose || stored.uid !== uid) {
    throw new StatusError('NOT_FOUND', 'This link has already been used, or a newer one has been sent.')
  }
  records.remove(pathOf(token))
  if (stored.expiresAt.getTime() <= clock.now()) {
    throw new StatusError('FAILED_PRECONDITION', 'This link has expired. Ask for a new one.')
  }
}

/** Older links stop working when a new one goes out, and all of them once the job is done. */
export function dropTokens({ records }: Services, purpose: Purpose, uid: string): void {
  for (const token of records.list<TokenRecord>('localTokens')) {
    if (token.purpose === purpose && token.uid === uid) records.remove(`localTokens/${token.id}`)
  }
}
