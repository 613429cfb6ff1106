import type { ImportedRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type { ContactImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { recordOf, timeOf } from '../../../../shared/stored.ts'
import type { Services } from '../../../services.ts'
import { type AddressNote, findAddress, type KnownAddress, notePathOf } from '../addressConsent.ts'

/** What is known here of somebody in a list. */
export interface ListedPerson extends KnownAddress {
  /** They have said yes themselves since the list was last changed, whatever it says. */
  hasNewerYes?: boolean
}

export function findListed(
  services: Services,
  workspace: string,
  { email }: Pick<ImportedRow, 'email'>,
  listedAt: number,
): ListedPerson {
  const { contacts, consent } = findAddress(services, workspace, email)
  const { deletedAt, leftOutAt } = services.records.get<AddressNote>(notePathOf(workspace, email)) ?? {}
  const ownYes = Math.max(0, ...contacts.map((contact) => ownYesAt(services, workspace, contact)))
  const isDeleted = deletedAt && contacts.length === 0
  return {
    contacts,
    consent: {
      ...consent,
      // A yes goes with the contact that a member has deleted.
      status: isDeleted && consent.status === 'confirmed' ? undefined : consent.status,
      leftOutAt: isDeleted ? deletedAt : leftOutAt,
    },
    hasNewerYes: consent.status === 'confirmed' && ownYes > listedAt,
  }
}

/** When somebody has said yes themselves: neither a list nor a member did it for them. */
function ownYesAt({ records }: Services, workspace: string, { id, emailConsent }: Conversation): number {
  if (emailConsent.status !== 'confirmed' || emailConsent.importId) return 0
  const { at, attestedBy } = recordOf(records.get(pathIn(workspace, 'conversations', id))?.emailConsent)
  return attestedBy ? 0 : (timeOf(at)?.getTime() ?? 0)
}

/** A file can't hold what came after it was last saved, nor any list what came after it was brought. */
export const listedAt = ({ savedAt, startedAt }: ContactImport): number =>
  Math.min(savedAt?.getTime() ?? Number.POSITIVE_INFINITY, startedAt?.getTime() ?? Number.POSITIVE_INFINITY)
