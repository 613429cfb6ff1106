import { createContactMatcher } from '../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import type { DocumentChange } from '../../../documents/document.ts'
import { newId } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { buildMemberFields } from './buildMemberFields.ts'
import { findAccount, settingsOf } from './connection.ts'

/**
 * Adds a contact to the chosen Mailchimp list, or changes the member there. People who have unsubscribed aren't added,
 * only unsubscribed there too. Throws a `MailchimpRefusal` if Mailchimp refuses.
 *
 * `formerEmail` is the address before this commit, and `changes` are all changes of the commit.
 */
export function buildMemberWrites(
  services: Services,
  workspace: string,
  contact: Conversation,
  formerEmail?: string,
  changes: DocumentChange[] = [],
): Write[] {
  const { audienceId, segmentId, status, syncTags } = settingsOf(services, workspace)
  const account = findAccount(services, workspace)
  const { email, emailConsent } = contact
  if (!account || !audienceId || !email) return []
  const member = account.findMember(audienceId, email) ?? account.findMember(audienceId, formerEmail)
  if (emailConsent.status === 'unsubscribed') {
    return member ? [account.buildMemberWrite(audienceId, { ...member, status: 'unsubscribed' })] : []
  }
  if (!isConfirmed(contact) || (segmentId && !isInSegment(services, workspace, segmentId, contact))) return []

  const tagNames = syncTags ? findTagNames(services, workspace, contact.tags, changes) : []
  return [
    account.buildMemberWrite(audienceId, {
      id: newId(),
      status,
      source: 'Brindlemark',
      signedUpAt: new Date(services.clock.now()),
      ...member,
      email,
      fields: { ...member?.fields, ...buildMemberFields(services.records, workspace, contact) },
      tags: [...new Set([...(member?.tags ?? []), ...tagNames])],
    }),
  ]
}

/** An address that was typed in a chat or form belongs to the contact only once its owner has confirmed it. */
const isConfirmed = ({ emailConsent, isClaim }: Conversation): boolean =>
  emailConsent.status !== 'pending' && !isClaim

function isInSegment(
  { records, clock }: RecordServices,
  workspace: string,
  segmentId: string,
  contact: Conversation,
): boolean {
  const segment = records.readIn(workspace, 'segments', segmentId)
  const { timezone: timeZone } = records.readOrEmpty('workspaces', workspace)
  return (
    segment !== undefined && createContactMatcher(segment.filters, { now: clock.now(), timeZone })(contact)
  )
}

/** An import creates tags in the same commit as the contacts who have them. */
const findTagNames = (
  { records }: Services,
  workspace: string,
  ids: readonly string[],
  changes: DocumentChange[],
): string[] =>
  ids.flatMap((id) => {
    const path = recordPath(workspace, 'tags', id)
    const newTag = changes.find((change) => change.path === path)?.after
    return newTag?.fields.name?.stringValue ?? records.read('tags', path)?.name ?? []
  })
