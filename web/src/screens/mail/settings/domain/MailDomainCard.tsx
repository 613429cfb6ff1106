import type { MailSender } from '../../../../../../shared/mail/mailSender.ts'

/** Lets the business send from a domain of its own. */
export function MailDomainCard(_: { wsId: string; sender: MailSender }) {
  return null
}
