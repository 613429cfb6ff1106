import type { MailchimpIntegration } from '../../../../shared/apps/mailchimp.ts'
import { createContactMatcher } from '../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import type { RecordServices } from '../../../services.ts'

/**
 * Selects the contacts that may be copied to Mailchimp: those in the chosen segment, or all. If that segment has been
 * deleted, there are none. Contacts whose address was typed in a chat or form, and is not confirmed yet, are always
 * left out.
 */
export function createContactFilter(
  { records, clock }: RecordServices,
  workspace: string,
  { segmentId }: MailchimpIntegration,
): (contact: Conversation) => boolean {
  const isConfirmed = ({ unproven, isClaim }: Conversation) => !unproven && !isClaim
  if (!segmentId) return isConfirmed
  const segment = records.readIn(workspace, 'segments', segmentId)
  if (!segment) return () => false
  const { timezone: timeZone } = records.readOrEmpty('workspaces', workspace)
  const isInSegment = createContactMatcher(segment.filters, { now: clock.now(), timeZone })
  return (contact) => isConfirmed(contact) && isInSegment(contact)
}
