import { normalizeEmail } from '../../../shared/inbox/emailAddress.ts'
import type { RefusalReason } from '../../../shared/refusalReason.ts'
import type { RequestedMail } from '../../outbox/outbox.ts'
import { StatusError } from '../../status.ts'
import { type Call, refusalText } from '../call.ts'
import { normalizeMailbox } from '../inbox/addressConsent.ts'
import { REFUSALS } from './refusals.ts'

export function requireValidEmail(call: Call, text: string): string {
  const email = normalizeEmail(text)
  if (!email) throw new StatusError('INVALID_ARGUMENT', refusalText(call, REFUSALS, 'address'))
  return email
}

/**
 * Counts one e-mail to `address`. Throws if an hourly or daily limit is reached, so call this before anything is stored
 * for the e-mail.
 */
export function checkEmailLimits(call: Call, kind: RequestedMail, address: string): void {
  const { outbox, caller, network } = call
  const requesterKey = caller ? `${caller.email} ${normalizeMailbox(address)}` : `${network} ${address}`
  const addressLimits = { [kind]: address, [`${kind}By`]: requesterKey }
  const isToOthers = caller !== undefined && caller.email !== address
  // `account` limits the e-mails to other people. They are counted by the caller's address instead of the user's id, so
  // that deleting the account and signing up again doesn't reset the limit.
  if (outbox.consumeLimits({ ...addressLimits, ...(isToOthers && { account: caller.email }) })) return
  if (outbox.hasRoom(addressLimits)) refuseMail(call, 'readers', 'too_many_readers')
  refuseMail(call, 'mails', 'too_many_mails')
}

function refuseMail(call: Call, sentence: 'mails' | 'readers', reason: RefusalReason): never {
  throw new StatusError('RESOURCE_EXHAUSTED', refusalText(call, REFUSALS, sentence), { reason })
}
