import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { collectionPath } from '../../../../shared/recordPath.ts'
import { parseTexts } from '../../../../shared/stored.ts'
import { setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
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

/** A deleted contact also leaves the lists in Mailchimp. */
export function buildDeletedContactSyncWrites(
  services: RecordServices,
  workspace: string,
  contact: Conversation,
): Write[] {
  const { id, email } = contact
  if (!email || !settingsOf(services, workspace).connected) return []
  const path = `${syncQueuePath(workspace)}/${id}`
  const { addresses, tags } = readFormerDetails(services, path)
  return [setRecord(path, { addresses: [...addresses, email], tags, at: new Date(services.clock.now()) })]
}
