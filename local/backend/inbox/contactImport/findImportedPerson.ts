import type { ImportedRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type { ContactImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { parseDate, toRecord } from '../../../../shared/stored.ts'
import type { Services } from '../../../services.ts'
import { findContactsAndConsent, type KnownAddress } from '../addressConsent.ts'

export interface ImportedPersonStatus extends KnownAddress {
  /**
   * The person themselves gave consent after the imported list was last changed. So an opt-out in the list is outdated.
   */
  hasNewerConsent?: boolean
}

export function findImportedPerson(
  services: Services,
  workspace: string,
  { email }: Pick<ImportedRow, 'email'>,
  listTime: number,
): ImportedPersonStatus {
  const { contacts, consent } = findContactsAndConsent(services, workspace, email)
  const ownConsentTime = Math.max(
    0,
    ...contacts.map((contact) => findOwnConsentTime(services, workspace, contact)),
  )
  const hasNewerConsent = consent.status === 'confirmed' && ownConsentTime > listTime
  return { contacts, consent, hasNewerConsent }
}

function findOwnConsentTime(
  { records }: Services,
  workspace: string,
  { id, emailConsent }: Conversation,
): number {
  if (emailConsent.status !== 'confirmed' || emailConsent.importId) return 0
  const { at, attestedBy } = toRecord(records.get(recordPath(workspace, 'conversations', id))?.emailConsent)
  return attestedBy ? 0 : (parseDate(at)?.getTime() ?? 0)
}

/** The time that an imported list dates from: when its file was last saved, but at the latest when the import began. */
export const getListTime = ({ savedAt, startedAt }: ContactImport): number =>
  Math.min(savedAt?.getTime() ?? Number.POSITIVE_INFINITY, startedAt?.getTime() ?? Number.POSITIVE_INFINITY)
