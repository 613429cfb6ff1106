import type { InboxOperations } from '../../../shared/inbox/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { patchRecord, setRecord } from '../../documents/records.ts'
import { queueDeletionWrites } from '../apps/mailchimp/syncQueue.ts'
import { callerLanguageOf, type OperationsOf, requireEditor } from '../call.ts'
import { deleteContactDataWrites } from '../flows/deleteContactData.ts'
import { keptOptOutPath } from '../flows/optOut.ts'
import { deleteSignUpsWrites, keepContactChanges } from '../mail/forms/signUps.ts'
import { removeNameWrites } from '../manager/memories.ts'
import { preserveConsentWrites } from './addressConsent.ts'
import { changeAddressWrites } from './contactAddress.ts'
import { deleteSignupRecordWrites } from './contactImport/signupRecords.ts'
import { normalizeFieldValue } from './normalizeFieldValue.ts'
import { requireConversation } from './requireConversation.ts'

export const contacts = {
  setConversationFields(call) {
    const { path, conversation } = requireConversation(call)
    const language = callerLanguageOf(call)
    const changes = Object.entries(call.argument.fields).map(([key, value]) => ({
      path: ['fields', key],
      value: normalizeFieldValue(key, value, language),
    }))
    const writes =
      changes.length > 0 ? [patchRecord(path, [...changes, ...keepContactChanges(conversation)])] : []
    const { email } = call.argument
    if (email !== undefined) {
      writes.push(...changeAddressWrites(call, path, conversation, email ?? undefined, 'manual'))
    }
    call.records.commit(writes)
  },

  deleteContact(call) {
    const { workspace } = requireEditor(call)
    const id = call.argument.conversationId
    const path = recordPath(workspace, 'conversations', id)
    // The contact may be gone already: a retry after a lost response must succeed.
    const contact = call.records.readOrEmpty('conversations', path)
    call.records.commit([
      ...preserveConsentWrites(call, workspace, contact),
      ...(contact.optOut ? [setRecord(keptOptOutPath(path), {})] : []),
      ...deleteContactDataWrites(call, workspace, id),
      ...deleteSignUpsWrites(call, workspace, contact.email ?? ''),
      ...deleteSignupRecordWrites(call, workspace, contact.email ?? ''),
      ...removeNameWrites(call, workspace, contact),
      ...queueDeletionWrites(call, workspace, contact),
    ])
    call.records.removeTree(path)
  },
} satisfies Partial<OperationsOf<InboxOperations>>
