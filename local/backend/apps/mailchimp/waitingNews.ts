import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { collectionIn } from '../../../../shared/recordPath.ts'
import { textsOf } from '../../../../shared/stored.ts'
import { mergeRecord, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { notePathOf } from '../../inbox/addressConsent.ts'
import { settingsOf } from './connection.ts'

/** What a contact had before Mailchimp heard of its changes. */
export interface Former {
  addresses: string[]
  /** By their ids. */
  tags: string[]
}

/** The contacts that Mailchimp has yet to hear of lie here by their ids, also while nothing runs. */
export const newsOf = (workspace: string): string => collectionIn(workspace, 'mailchimpNews')

export function waitingNews({ records }: Pick<RecordServices, 'records'>, path: string): Former {
  const { addresses, tags } = records.get(path) ?? {}
  return { addresses: textsOf(addresses), tags: textsOf(tags) }
}

/**
 * Lets a deleted contact go in Mailchimp too. A note stays, which does not tell whose address it was: no list from there
 * brings them back.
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
