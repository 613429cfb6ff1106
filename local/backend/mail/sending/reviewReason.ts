import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { MOST_UNSEEN } from '../../../../shared/mail/campaign.ts'
import { collectionIn } from '../../../../shared/recordPath.ts'
import { numberOf, recordOf } from '../../../../shared/stored.ts'
import type { StoredDocument } from '../../../documents/document.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { decode } from '../../../documents/values.ts'
import type { Services } from '../../../services.ts'
import { AddressBook } from './addressBook.ts'
import { isWellReceived } from './firstReaders.ts'
import { groupOf } from './recipients.ts'
import { sendingStandingOf } from './sendingStanding.ts'

/**
 * Why an operator reviews a campaign before it goes out. `large`: it has too many recipients itself. `together`: it has
 * too many together with the workspace's other campaigns, or an earlier one had too many bounces or complaints.
 */
export type ReviewReason = 'large' | 'together'

/**
 * With more unreviewed campaigns than this, the next one is always reviewed. Nobody plans so many before the first one
 * is out.
 */
const MOST_UNDER_WAY = 100

/** `path` is the campaign's own path if it is scheduled already, so that it is not counted twice. */
export async function reviewReasonOf(
  services: Services,
  workspace: string,
  noteIds: readonly string[],
  path?: string,
): Promise<ReviewReason | undefined> {
  if (sendingStandingOf(services.records, workspace).hasSent) return undefined
  if (noteIds.length > MOST_UNSEEN) return 'large'
  if (!isWellReceived(services, workspace)) return 'together'
  const underWay = services.documents.find(collectionIn(workspace, 'campaigns'), byUnseen, 'unseen')
  if (underWay.length > MOST_UNDER_WAY) return 'together'
  const others = underWay
    .filter((other) => other.path !== path)
    .map(reachOf)
    .filter(isSmall)
  const most = others.reduce((sum, { mailable }) => sum + mailable, noteIds.length)
  if (most <= MOST_UNSEEN) return undefined
  const groups = others.map(({ audience }) => groupOf(services, workspace, audience))
  const isReached = (contact: Conversation) => groups.some((isMeant) => !isMeant || isMeant(contact))
  const reached = await new AddressBook(services, workspace).everybody(isReached)
  return new Set([...noteIds, ...reached.noteIds]).size > MOST_UNSEEN ? 'together' : undefined
}

const UNDER_WAY = ['scheduled', 'preparing', 'sending', 'paused']

/**
 * An index key that finds scheduled and running campaigns that no operator has approved. Those that are in review do
 * not count.
 */
const byUnseen: KeyOf = ({ status, isApproved }) =>
  UNDER_WAY.includes(status?.stringValue ?? '') && !isApproved?.booleanValue ? 'unseen' : undefined

/** Decodes only the fields about recipients, because the content is long. */
const reachOf = ({ fields: { prep, audience } }: StoredDocument) => ({
  mailable: numberOf(recordOf(prep && decode(prep)).mailable) ?? 0,
  audience: audience && decode(audience),
})

/** Whether a campaign is too small for a review of its own. */
const isSmall = ({ mailable }: { mailable: number }) => mailable <= MOST_UNSEEN
