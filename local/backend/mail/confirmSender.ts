import { confirmFromAddress } from '../../../shared/mail/domain/mailDomain.ts'
import { fromLine } from '../../../shared/mail/mailSender.ts'
import type { Records } from '../../documents/records.ts'
import type { Mail } from '../../outbox/outbox.ts'
import { SENDING_DOMAIN } from './mailService.ts'
import { senderPath } from './sending/sendingStanding.ts'

/** Who asks people whether they want a workspace's e-mails. Empty while it has no address to send from. */
export function confirmSenderOf(records: Records, workspace: string): Pick<Mail, 'from' | 'replyTo'> {
  const { handle, fromName, replyTo } = records.readOrEmpty('mailSettings', senderPath(workspace))
  if (!handle) return {}
  return { from: fromLine(fromName, confirmFromAddress(handle, SENDING_DOMAIN)), replyTo }
}
