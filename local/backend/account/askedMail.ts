import { normalizeEmail } from '../../../shared/inbox/emailAddress.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import type { RefusalReason } from '../../../shared/refusalReason.ts'
import type { AskedMail } from '../../outbox/outbox.ts'
import { StatusError } from '../../status.ts'
import { SUPPORT_EMAIL } from '../../supportEmail.ts'
import { type Call, callersLanguage } from '../call.ts'
import { mailboxOf } from '../inbox/addressConsent.ts'

const SENTENCES = {
  en: {
    address: 'This email address is not right. Check it for typos, and write just one.',
    mails:
      'This address has already got several emails. Look for them there, also among the spam, or try again in an hour.',
    readers: `You have written to as many people as you can in one day. Go on tomorrow, or write to ${SUPPORT_EMAIL} if it cannot wait.`,
  },
  sv: {
    address: 'Mejladressen stämmer inte. Kolla att den är rättstavad, och skriv bara en.',
    mails:
      'Adressen har redan fått flera mejl. Leta efter dem där, även bland skräpposten, eller försök igen om en timme.',
    readers: `Du har skrivit till så många som det går på en dag. Fortsätt i morgon, eller skriv till ${SUPPORT_EMAIL} om det inte kan vänta.`,
  },
} satisfies Record<MainLanguage, Record<string, string>>

/** The one address that somebody has typed, as it is written to. */
export function typedAddress(call: Call, text: string): string {
  const email = normalizeEmail(text)
  if (!email) throw new StatusError('INVALID_ARGUMENT', SENTENCES[callersLanguage(call)].address)
  return email
}

/**
 * Before anything is written for a mail to an address that the caller has chosen: nobody's mailbox is flooded, and
 * nobody writes to everybody in Brindlemark's name.
 */
export function countAskedMail(call: Call, kind: AskedMail, address: string): void {
  const { outbox, caller, network } = call
  const by = caller ? `${caller.email} ${mailboxOf(address)}` : `${network} ${address}`
  const mailbox = { [kind]: address, [`${kind}By`]: by }
  const isToOthers = caller !== undefined && caller.email !== address
  // By the mailbox: whoever deletes their account and comes back goes on where they were.
  if (outbox.mayAsk({ ...mailbox, ...(isToOthers && { account: caller.email }) })) return
  if (outbox.hasRoom(mailbox)) refuseMail(call, 'readers', 'too_many_readers')
  refuseMail(call, 'mails', 'too_many_mails')
}

function refuseMail(call: Call, sentence: 'mails' | 'readers', reason: RefusalReason): never {
  throw new StatusError('RESOURCE_EXHAUSTED', SENTENCES[callersLanguage(call)][sentence], { reason })
}
