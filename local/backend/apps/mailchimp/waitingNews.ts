import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { collectionIn } from '../../../../shared/recordPath.ts'
import { textsOf } from '../../../../shared/stored.ts'
import { mergeRecord, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { notePathOf } from '../../inbox/addressConsent.ts'
import { settingsOf } from './connection.ts'

/** The e-mail addresses and tags that a contact has lost since the last sync to Mailchimp. */
export interface Former {
  addresses: string[]
  /** The ids of the tags. */
  tags: string[]
}

/** The queue of contacts that wait for the sync to Mailchimp. Its records have the ids of the contacts. */
export const newsOf = (workspace: string): string => collectionIn(workspace, 'mailchimpNews')

export function waitingNews({ records }: Pick<RecordServices, 'records'>, path: string): Former {
  const { addresses, tags } = records.get(path) ?? {}
  return { addresses: textsOf(addresses), tags: textsOf(tags) }
}

/**
 * Also deletes a contact in Mailchimp. A record under the hash of their address remains, so that no import from
 * Mailchimp brings them back.
 */
export function deletionWrites(services: RecordServices, workspace: string, contact: Conversation): Write[] {
  const { id, email } = contact
  if (!email) return []
  const at = new Date(services.clock.now())
  const note = mergeRecord(notePathOf(workspace, email), { deletedAt: at })
  if (!settingsOf(services, workspace).connected) return [note]
  const path = `${newsOf(workspace)}/${id}`
  const { addresses, tags } = waitingNews(services, path)
  return [note, setRecord(path, { addresses: [...addresses, email], tags, at })]
}
