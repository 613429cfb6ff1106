/*
 * Normalizes an e-mail address that somebody typed, or throws `INVALID_ARGUMENT` with the
 * `address` text for this call.
 */
import { normalizeEmail } from '../../../shared/inbox/emailAddress.ts'
import { StatusError } from '../../status.ts'
import { type Call, refusalText } from '../call.ts'
import { REFUSALS } from './refusals.ts'

export function requireValidEmail(call: Call, text: string): string {
  const email = normalizeEmail(text)
  if (!email) throw new StatusError('INVALID_ARGUMENT', refusalText(call, REFUSALS, 'address'))
  return email
}
