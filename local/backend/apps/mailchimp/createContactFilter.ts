import type { MailchimpIntegration } from '../../../../shared/apps/mailchimp.ts'
import { createContactMatcher } from '../../../../shared/inbox/contactFilter.ts'
import { type Conversation, isLeftOut } from '../../../../shared/inbox/conversation.ts'
import type { RecordServices } from '../../../services.ts'

/**
 * Returns a function that says whether a contact may be copied to Mailchimp. If a segment was chosen, only its contacts
 * may, and nobody if it has been deleted. Addresses that were typed in a chat or form must be confirmed first. People
 * who may want no e-mails are not copied.
 */
export function createContactFilter(
  { records, clock }: RecordServices,
  workspace: string,
  { segmentId }: MailchimpIntegration,
): (contact: Conversation) => boolean {
  const isAllowed = (contact: Conversation) => !contact.unproven && !contact.isClaim && !isLeftOut(contact)
  if (!segmentId) return isAllowed
  const segment = records.readIn(workspace, 'segments', segmentId)
  if (!segment) return () => false
  const { timezone: timeZone } = records.readOrEmpty('workspaces', workspace)
  const isInSegment = createContactMatcher(segment.filters, { now: clock.now(), timeZone })
  return (contact) => isAllowed(contact) && isInSegment(contact)
}
