import type { MailchimpIntegration } from '../../../../shared/apps/mailchimp.ts'
import { createContactMatcher } from '../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import type { RecordServices } from '../../../services.ts'

/**
 * Returns a function that says whether a contact may be copied to Mailchimp. If a segment was chosen, only its contacts
 * may, and nobody if it has been deleted. Addresses that were typed in a chat or form must be confirmed first.
 */
export function createContactFilter(
  { records, clock }: RecordServices,
  workspace: string,
  { segmentId }: MailchimpIntegration,
): (contact: Conversation) => boolean {
  const isConfirmed = ({ emailConsent, isClaim }: Conversation) =>
    emailConsent.status !== 'pending' && !isClaim
  if (!segmentId) return isConfirmed
  const segment = records.readIn(workspace, 'segments', segmentId)
  if (!segment) return () => false
  const { timezone: timeZone } = records.readOrEmpty('workspaces', workspace)
  const isInSegment = createContactMatcher(segment.filters, { now: clock.now(), timeZone })
  return (contact) => isConfirmed(contact) && isInSegment(contact)
}
