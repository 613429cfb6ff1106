import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { collectionPath } from '../../../../shared/recordPath.ts'
import { parseTexts } from '../../../../shared/stored.ts'
import { mergeRecord, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { addressConsentPath } from '../../inbox/addressConsent.ts'
import { settingsOf } from './connection.ts'

/** The e-mail addresses and tags that a contact has lost since the last sync to Mailchimp. */
export interface FormerDetails {
  addresses: string[]
  tags: string[]
}

/** The queue of contacts that wait for the sync to Mailchimp. Its records have the ids of the contacts. */
export const syncQueuePath = (workspace: string): string => collectionPath(workspace, 'mailchimpNews')

export function readFormerDetails({ records }: Pick<RecordServices, 'records'>, path: string): FormerDetails {
  const { addresses, tags } = records.get(path) ?? {}
  return { addresses: parseTexts(addresses), tags: parseTexts(tags) }
}

/**
 * For a contact that is being deleted. `deletedAt` is stored even if Mailchimp is not connected, because later imports
 * read it, so that they don't restore the consent of a deleted contact.
 */
export function buildDeletedContactSyncWrites(
  services: RecordServices,
  workspace: string,
  contact: Conversation,
): Write[] {
  const { id, email } = contact
  if (!email) return []
  const at = new Date(services.clock.now())
  const consentWrite = mergeRecord(addressConsentPath(workspace, email), { deletedAt: at })
  if (!settingsOf(services, workspace).connected) return [consentWrite]
  const path = `${syncQueuePath(workspace)}/${id}`
  const { addresses, tags } = readFormerDetails(services, path)
  return [consentWrite, setRecord(path, { addresses: [...addresses, email], tags, at })]
}
