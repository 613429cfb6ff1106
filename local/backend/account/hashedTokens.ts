import { DAY_MS, HOUR_MS } from '../../../shared/durations.ts'
import { createSecret, hashText } from '../../accounts/tokens.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { GoneError, type Records, setRecord, workspaceOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { StatusError } from '../../status.ts'

const LIFETIME_MS = {
  verifyEmail: 3 * DAY_MS,
  resetPassword: HOUR_MS,
  invite: 14 * DAY_MS,
  review: 30 * DAY_MS,
  // With this link, a person agrees to e-mails and can later opt out again. So it practically never expires.
  emailConsent: 36_500 * DAY_MS,
  apiKey: 36_500 * DAY_MS,
  // The secret part of the webhook URL for bookings.
  bookingAddress: 36_500 * DAY_MS,
  // An OAuth authorization code.
  appCode: 5 * 60_000,
}

type Purpose = keyof typeof LIFETIME_MS

interface TokenRecord {
  purpose: Purpose
  /** The id or path that the token is for, such as a user's id or an invitation's path. */
  subject: string
  expiresAt: Date
}

const TOKENS = 'localTokens'

const bySubject: KeyOf = ({ subject }) => subject?.stringValue
const byWorkspace: KeyOf = ({ subject }) => subject?.stringValue && workspaceOf(subject.stringValue)

const pathOf = (token: string) => `${TOKENS}/${hashText(token)}`

/** Creates a token, and revokes the earlier ones with the same subject and purpose. */
export const issueToken = (services: Services, purpose: Purpose, subject: string): string =>
  storeToken(services, purpose, subject, buildTokenRevocationWrites(services, subject, purpose))

/** Like `issueToken`, but earlier tokens stay valid. */
export const issueAdditionalToken = (services: Services, purpose: Purpose, subject: string): string =>
  storeToken(services, purpose, subject, [])

function storeToken(
  services: Services,
  purpose: Purpose,
  subject: string,
  revocationWrites: Write[],
): string {
  if (!services.records.hasWorkspace(subject)) throw new GoneError()
  const token = createSecret()
  const expiresAt = new Date(services.clock.now() + LIFETIME_MS[purpose])
  services.records.commit([...revocationWrites, setRecord(pathOf(token), { purpose, subject, expiresAt })])
  return token
}

/** Also finds expired tokens: check `isExpired`. */
export function findToken({ records, clock }: Services, purpose: Purpose, token: string) {
  const stored = records.get<TokenRecord>(pathOf(token))
  if (stored?.purpose !== purpose || !records.hasWorkspace(stored.subject)) return undefined
  return { subject: stored.subject, isExpired: stored.expiresAt.getTime() <= clock.now() }
}

/**
 * Builds the write that deletes a used token. Commit it together with the action that the token allows. Throws if the
 * token is invalid.
 */
export function buildRedemptionWrite(
  services: Services,
  purpose: Purpose,
  subject: string,
  token: string,
): Write {
  const found = findToken(services, purpose, token)
  if (found?.subject !== subject) {
    const message = 'This link has already been used, or a newer one has been sent.'
    throw new StatusError('NOT_FOUND', message, { reason: 'dead_link' })
  }
  if (found.isExpired) {
    const message = 'This link has expired. Ask for a new one.'
    throw new StatusError('FAILED_PRECONDITION', message, { reason: 'dead_link' })
  }
  return { path: pathOf(token), delete: true }
}

export function revokeTokens(services: Services, subject: string, purpose?: Purpose): void {
  services.records.commit(buildTokenRevocationWrites(services, subject, purpose))
}

export const buildTokenRevocationWrites = (
  { records }: Services,
  subject: string,
  purpose?: Purpose,
): Write[] =>
  records
    .find<TokenRecord>(TOKENS, bySubject, subject)
    .filter((token) => !purpose || token.purpose === purpose)
    .map(({ id }) => ({ path: `${TOKENS}/${id}`, delete: true }))

export const buildWorkspaceTokenDeletionWrites = (records: Records, workspace: string): Write[] =>
  records.find(TOKENS, byWorkspace, workspace).map(({ id }) => ({ path: `${TOKENS}/${id}`, delete: true }))
