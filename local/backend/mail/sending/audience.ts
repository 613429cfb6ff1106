import { contactMatcher, isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { MOST_UNSEEN } from '../../../../shared/mail/campaign.ts'
import { numberOf, recordOf } from '../../../../shared/stored.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { decode } from '../../../documents/values.ts'
import type { Services } from '../../../services.ts'
import { AddressBook, inTurn } from './addressBook.ts'
import { sendingStandingOf, zoneIn } from './sendingStanding.ts'

/** Whether a contact belongs to the group that an e-mail goes to, as the group was when somebody chose it. */
export function groupOf({ records, clock }: Services, workspace: string, audience: unknown) {
  if (!audience) return undefined
  const { filters } = recordOf(audience)
  // One that can't be read is nobody, and not everybody.
  if (!isContactFilter(filters)) return () => false
  return contactMatcher(filters, { now: clock.now(), timeZone: zoneIn(records, workspace) })
}

/** Why an operator looks at an e-mail first: for itself, or because many small ones are like a large one. */
export type ReviewReason = 'large' | 'together'

/** `path`: where the e-mail is on its way already. */
export async function reviewReasonOf(
  services: Services,
  workspace: string,
  mailboxes: readonly string[],
  path?: string,
): Promise<ReviewReason | undefined> {
  if (sendingStandingOf(services.records, workspace).hasSent) return undefined
  if (mailboxes.length > MOST_UNSEEN) return 'large'
  const others = unseenIn(services, workspace, path)
  const most = others.reduce((sum, { mailable }) => sum + mailable, mailboxes.length)
  if (most <= MOST_UNSEEN) return undefined
  const groups = others.map(({ audience }) => groupOf(services, workspace, audience))
  const isReached = (contact: Conversation) => groups.some((isMeant) => !isMeant || isMeant(contact))
  const reached = await inTurn(workspace, () => new AddressBook(services, workspace).everybody(isReached))
  return new Set([...mailboxes, ...reached.mailboxes]).size > MOST_UNSEEN ? 'together' : undefined
}

const UNDER_WAY = ['scheduled', 'review', 'preparing', 'sending', 'paused']

const byUnseen: KeyOf = ({ status, isApproved }) =>
  UNDER_WAY.includes(status?.stringValue ?? '') && !isApproved?.booleanValue ? 'unseen' : undefined

/** The other e-mails that no operator has looked at, or would for their own sake. */
const unseenIn = ({ documents }: Services, workspace: string, path: string | undefined) =>
  documents
    .find(`${workspace}/campaigns`, byUnseen, 'unseen')
    .filter((other) => other.path !== path)
    // What is written in them is long, and tells nothing here.
    .map(({ fields: { prep, audience } }) => ({
      mailable: numberOf(recordOf(prep && decode(prep)).mailable) ?? 0,
      audience: audience && decode(audience),
    }))
    .filter(({ mailable }) => mailable <= MOST_UNSEEN)
