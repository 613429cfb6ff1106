import type { MailSender } from '../../../../../../shared/mail/mailSender.ts'

/** The forms with which people sign up for the business's e-mails. */
export function MailFormsCard(_: { wsId: string; sender: MailSender }) {
  return null
}
