/*
 * Turns the contact changes of a commit into writes that bring the Mailchimp list up to date. Each
 * contact is compared before and after the commit, by its synced fields only, and then goes to
 * `buildMemberWrites` or, if deleted, to the account's `buildRemovalWrites`. A refusal from
 * Mailchimp becomes a write of `lastError` instead of an error, so it does not stop the contact
 * from being saved.
 */
import { isDeepStrictEqual } from 'node:util'
import { isMailchimpImport } from '../../../../shared/apps/mailchimp.ts'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import type { DocumentChange, StoredDocument } from '../../../documents/document.ts'
import { mergeRecord, pathPatternOf, workspaceOf } from '../../../documents/records.ts'
import type { CommitTrigger } from '../../../documents/store.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import { MailchimpRefusal } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import type { Services } from '../../../services.ts'
import { buildMemberWrites } from './buildMemberWrites.ts'
import { findAccount, integrationPathOf, settingsOf } from './connection.ts'

const CONTACT = pathPatternOf('conversations')
const IMPORT = pathPatternOf('imports')

/** Copies new and changed contacts to the chosen Mailchimp list, and removes deleted ones. */
export const syncContacts =
  (services: Services): CommitTrigger =>
  (changes) =>
    includesMailchimpImport(changes)
      ? []
      : changes
          .filter(({ path }) => CONTACT.test(path))
          .flatMap((change) => buildSyncWrites(services, change, changes))

/**
 * Contacts that were just imported from Mailchimp must not be sent back to it. They are in the same commit as the
 * import's record.
 */
const includesMailchimpImport = (changes: DocumentChange[]) =>
  changes.some(
    ({ path, after }) => after && IMPORT.test(path) && isMailchimpImport(decodeFields(after.fields)),
  )

function buildSyncWrites(
  services: Services,
  { path, before, after }: DocumentChange,
  changes: DocumentChange[],
): Write[] {
  const workspace = workspaceOf(path)
  const { audienceId } = settingsOf(services, workspace)
  if (!audienceId) return []
  const [old, contact] = [readContact(before), readContact(after)]
  // Deletions must be handled before the comparison, because only the old version still has the
  // address to remove.
  if (!after) return findAccount(services, workspace)?.buildRemovalWrites(audienceId, old.email) ?? []
  // A change of `unread`, for example, leaves both selections equal and ends here.
  if (isDeepStrictEqual(selectSyncedFields(old), selectSyncedFields(contact))) return []
  try {
    // Gets the old address to find the list member by, and all changes because a contact's new tag
    // may be in the same commit.
    return buildMemberWrites(services, workspace, contact, old.email, changes)
  } catch (error) {
    if (!(error instanceof MailchimpRefusal)) throw error
    return [mergeRecord(integrationPathOf(workspace), { lastError: error.message })]
  }
}

const readContact = (document: StoredDocument | undefined): Conversation =>
  normalizeConversation(document && decodeFields(document.fields), '')

/**
 * Without an address only the empty `email` is compared, so a new name on such a contact starts no
 * sync.
 */
const selectSyncedFields = ({ email, emailConsent, isClaim, participant, fields, tags }: Conversation) =>
  email && { email, consent: emailConsent.status, isClaim, name: participant.name, fields, tags }
