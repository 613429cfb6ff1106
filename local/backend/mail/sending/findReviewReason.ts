import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { MAX_RECIPIENTS_WITHOUT_REVIEW } from '../../../../shared/mail/campaign.ts'
import { collectionPath } from '../../../../shared/recordPath.ts'
import { parseNumber, toRecord } from '../../../../shared/stored.ts'
import type { StoredDocument } from '../../../documents/document.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { decode } from '../../../documents/values.ts'
import type { Services } from '../../../services.ts'
import { AddressBook } from './addressBook.ts'
import { buildGroupFilter } from './recipients.ts'
import { isSampleWellReceived } from './sampleGroup.ts'
import { getSendingState } from './sendingState.ts'

/**
 * Why an operator reviews a campaign before it goes out. `large`: the campaign has too many recipients. `together`: it
 * is small itself, but the workspace's unreviewed campaigns have too many recipients together. `together` also follows
 * if too many of the workspace's first e-mails bounced or led to complaints.
 */
export type ReviewReason = 'large' | 'together'

/** With more unreviewed campaigns than this, the next one is reviewed without counting their recipients. */
const MAX_UNREVIEWED = 100

export async function findReviewReason(
  services: Services,
  workspace: string,
  consentIds: readonly string[],
  path?: string,
): Promise<ReviewReason | undefined> {
  if (getSendingState(services.records, workspace).hasSent) return undefined
  if (consentIds.length > MAX_RECIPIENTS_WITHOUT_REVIEW) return 'large'
  if (!isSampleWellReceived(services, workspace)) return 'together'
  const unreviewed = services.documents.find(
    collectionPath(workspace, 'campaigns'),
    byUnreviewed,
    'unreviewed',
  )
  if (unreviewed.length > MAX_UNREVIEWED) return 'together'
  const smallCampaigns = unreviewed
    .filter((other) => other.path !== path)
    .map(decodeRecipients)
    .filter(isSmall)
  const maxReached = smallCampaigns.reduce((sum, { mailable }) => sum + mailable, consentIds.length)
  if (maxReached <= MAX_RECIPIENTS_WITHOUT_REVIEW) return undefined
  const groups = smallCampaigns.map(({ audience }) => buildGroupFilter(services, workspace, audience))
  const isReached = (contact: Conversation) =>
    groups.some((matchesGroup) => !matchesGroup || matchesGroup(contact))
  const reached = await new AddressBook(services, workspace).listRecipients(isReached)
  return new Set([...consentIds, ...reached.consentIds]).size > MAX_RECIPIENTS_WITHOUT_REVIEW
    ? 'together'
    : undefined
}

const UNDER_WAY = ['scheduled', 'preparing', 'sending', 'paused']

const byUnreviewed: KeyOf = ({ status, isApproved }) =>
  UNDER_WAY.includes(status?.stringValue ?? '') && !isApproved?.booleanValue ? 'unreviewed' : undefined

/** Decodes only the fields about recipients, because the content is long. */
const decodeRecipients = ({ fields: { prep, audience } }: StoredDocument) => ({
  mailable: parseNumber(toRecord(prep && decode(prep)).mailable) ?? 0,
  audience: audience && decode(audience),
})

/** Larger campaigns are reviewed anyway, so they do not count here. */
const isSmall = ({ mailable }: { mailable: number }) => mailable <= MAX_RECIPIENTS_WITHOUT_REVIEW
