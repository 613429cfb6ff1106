/*
 * Builds the check for who is sent to Mailchimp, from the group chosen in the integration's
 * settings. The group, the time zone and the current time are read once, when the check is built,
 * so a check that is kept for long misses later changes.
 */
import type { MailchimpIntegration } from '../../../../shared/apps/mailchimp.ts'
import { contactMatcher } from '../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { normalizeSegment } from '../../../../shared/inbox/segment.ts'
import { normalizeWorkspace } from '../../../../shared/workspaces/workspaces.ts'
import type { RecordServices } from '../../../services.ts'

/** Whether a contact is among those who are sent. When their group has been deleted, nobody is. */
export function wantedContacts(
  { records, clock }: RecordServices,
  workspace: string,
  { segmentId }: MailchimpIntegration,
): (contact: Conversation) => boolean {
  if (!segmentId) return () => true
  // `workspace` is the path of the workspace's own record, so it also begins the path of the
  // group.
  const segment = records.get(`${workspace}/segments/${segmentId}`)
  if (!segment) return () => false
  const { timezone: timeZone } = normalizeWorkspace(records.get(workspace), '')
  return contactMatcher(normalizeSegment(segment, segmentId).filters, { now: clock.now(), timeZone })
}
