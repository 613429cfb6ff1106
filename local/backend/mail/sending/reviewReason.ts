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
 * Why an operator looks at an e-mail first: for itself, or because of the others. Many small ones are like a large one,
 * and after one that was badly received nobody else gets the next.
 */
export type ReviewReason = 'large' | 'together'

/** Nobody plans so many before their first one is out, and all are looked at in one go. */
const MOST_UNDER_WAY = 100

/** `path`: where the e-mail is on its way already. */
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

/** Those on their way that no operator has looked at, or is about to: one that waits for that holds up no other. */
const byUnseen: KeyOf = ({ status, isApproved }) =>
  UNDER_WAY.includes(status?.stringValue ?? '') && !isApproved?.booleanValue ? 'unseen' : undefined

/** Whom it reaches. What is written in it is long, and tells nothing here. */
const reachOf = ({ fields: { prep, audience } }: StoredDocument) => ({
  mailable: numberOf(recordOf(prep && decode(prep)).mailable) ?? 0,
  audience: audience && decode(audience),
})

/** An operator looks at the others for their own sake. */
const isSmall = ({ mailable }: { mailable: number }) => mailable <= MOST_UNSEEN
