import type { ImportedRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type { ContactImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { recordOf, timeOf } from '../../../../shared/stored.ts'
import type { Services } from '../../../services.ts'
import { type AddressNote, findAddress, type KnownAddress, notePathOf } from '../addressConsent.ts'

/** The contacts and the consent that the workspace already has for a person in an import. */
export interface ListedPerson extends KnownAddress {
  /** The person consented themselves after the list was last changed, so an opt-out in the list is outdated. */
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
      // Deleting a contact also ends its consent.
      status: isDeleted && consent.status === 'confirmed' ? undefined : consent.status,
      leftOutAt: isDeleted ? deletedAt : leftOutAt,
    },
    hasNewerYes: consent.status === 'confirmed' && ownYes > listedAt,
  }
}

/** When the person consented themselves; 0 if never, or if an import or a member did it for them. */
function ownYesAt({ records }: Services, workspace: string, { id, emailConsent }: Conversation): number {
  if (emailConsent.status !== 'confirmed' || emailConsent.importId) return 0
  const { at, attestedBy } = recordOf(records.get(pathIn(workspace, 'conversations', id))?.emailConsent)
  return attestedBy ? 0 : (timeOf(at)?.getTime() ?? 0)
}

/** The time up to which a list is current: when its file was last saved, but at the latest when the import began. */
export const listedAt = ({ savedAt, startedAt }: ContactImport): number =>
  Math.min(savedAt?.getTime() ?? Number.POSITIVE_INFINITY, startedAt?.getTime() ?? Number.POSITIVE_INFINITY)
