/*
 * Changes and deletes contacts on behalf of members who may edit. Both operations first build all
 * their writes from the stored contact and then commit them together, so a refused value or
 * address leaves everything as it was. Deletion also clears what other parts of the workspace hold
 * about the person, and removes the conversation's own tree last.
 */
import type { InboxOperations } from '../../../shared/inbox/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { patchRecord, setRecord } from '../../documents/records.ts'
import { callerLanguageOf, type OperationsOf, requireEditor } from '../call.ts'
import { buildContactDataDeletionWrites } from '../flows/buildContactDataDeletionWrites.ts'
import { keptOptOutPath } from '../flows/optOut.ts'
import { buildSignUpDeletionWrites } from '../mail/forms/signUps.ts'
import { buildNameRemovalWrites } from '../manager/memories.ts'
import { buildConsentDeletionWrites } from './addressConsent.ts'
import { buildAddressChangeWrites } from './contactAddress.ts'
import { buildSignupRecordDeletion } from './contactImport/signupRecords.ts'
import { normalizeFieldValue } from './normalizeFieldValue.ts'
import { requireConversation } from './requireConversation.ts'

export const contacts = {
  setConversationFields(call) {
    const { path, conversation } = requireConversation(call)
    const language = callerLanguageOf(call)
    // Every key is patched under its own path, so fields that the call doesn't name keep their
    // values.
    const changes = Object.entries(call.argument.fields).map(([key, value]) => ({
      path: ['fields', key],
      value: normalizeFieldValue(key, value, language),
    }))
    const writes = changes.length > 0 ? [patchRecord(path, changes)] : []
    const { email } = call.argument
    // Undefined means that the call doesn't concern the address, while null removes it.
    if (email !== undefined) {
      writes.push(...buildAddressChangeWrites(call, path, conversation, email ?? undefined, 'manual'))
    }
    call.records.commit(writes)
  },

  deleteContact(call) {
    // The check is on the caller's role alone, because requiring the conversation would refuse a
    // retry after it was deleted.
    const { workspace } = requireEditor(call)
    const id = call.argument.conversationId
    const path = recordPath(workspace, 'conversations', id)
    // The contact may be gone already: a retry after a lost response must succeed.
    const contact = call.records.readOrEmpty('conversations', path)
    // The writes are derived from the contact, so they come before its removal. If the process
    // ends between the two steps, the contact is still there and a retry can build them again. An
    // opt-out is kept under a path of its own.
    call.records.commit([
      ...buildConsentDeletionWrites(call, workspace, contact),
      ...(contact.optOut ? [setRecord(keptOptOutPath(path), {})] : []),
      ...buildContactDataDeletionWrites(call, workspace, id),
      ...buildSignUpDeletionWrites(call, workspace, contact.email ?? ''),
      ...buildSignupRecordDeletion(call, workspace, contact.email ?? ''),
      ...buildNameRemovalWrites(call, workspace, contact),
    ])
    call.records.removeTree(path)
  },
} satisfies Partial<OperationsOf<InboxOperations>>
