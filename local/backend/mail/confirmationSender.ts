/*
 * Builds the sender fields for a workspace's mails from its stored settings: the from line pairs
 * the sender's name with an address derived from the handle, and without a handle both fields are
 * absent.
 */
import { confirmFromAddress } from '../../../shared/mail/domain/mailDomain.ts'
import { fromLine } from '../../../shared/mail/mailSender.ts'
import type { Records } from '../../documents/records.ts'
import type { Mail } from '../../outbox/outbox.ts'
import { SENDING_DOMAIN } from './getMailUrls.ts'
import { senderPath } from './sending/sendingState.ts'

export function confirmationSenderOf(records: Records, workspace: string): Pick<Mail, 'from' | 'replyTo'> {
  const { handle, fromName, replyTo } = records.readOrEmpty('mailSettings', senderPath(workspace))
  if (!handle) return {}
  return { from: fromLine(fromName, confirmFromAddress(handle, SENDING_DOMAIN)), replyTo }
}
