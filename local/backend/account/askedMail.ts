import { TOO_MANY_MAILS } from '../../../shared/mail/tooManyMails.ts'
import type { AskedMail } from '../../outbox/outbox.ts'
import { StatusError } from '../../status.ts'
import type { Call } from '../call.ts'

/** Before anything is written for a mail to an address that the caller has chosen: nobody's mailbox is flooded. */
export function countAskedMail({ outbox }: Call, kind: AskedMail, address: string): void {
  if (outbox.mayAsk(kind, address)) return
  throw new StatusError(
    'RESOURCE_EXHAUSTED',
    'This address has already got several emails. Look for them there, also among the spam, or try again in an hour.',
    { reason: TOO_MANY_MAILS },
  )
}
