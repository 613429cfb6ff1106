import type { InboxOperations } from '../../../shared/inbox/operations.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { patchRecord, setRecord } from '../../documents/records.ts'
import { deletionWrites } from '../apps/mailchimp/waitingNews.ts'
import { callersLanguage, type OperationsOf, requireEditor } from '../call.ts'
import { forgetPersonWrites } from '../flows/forgetPerson.ts'
import { keptOptOutPath } from '../flows/optOut.ts'
import { forgetSignUps, keptBy } from '../mail/forms/signUps.ts'
import { unnameWrites } from '../manager/memories.ts'
import { farewellWrites } from './addressConsent.ts'
import { addressWrites } from './contactAddress.ts'
import { forgetSignupWrites } from './contactImport/signupRecords.ts'
import { storableFieldValue } from './fieldValue.ts'
import { requireConversation } from './requireConversation.ts'

export const contacts = {
  setConversationFields(call) {
    const { path, conversation } = requireConversation(call)
    const language = callersLanguage(call)
    const changes = Object.entries(call.argument.fields).map(([key, value]) => ({
      path: ['fields', key],
      value: storableFieldValue(key, value, language),
    }))
    const writes = changes.length > 0 ? [patchRecord(path, [...changes, ...keptBy(conversation)])] : []
    const { email } = call.argument
    if (email !== undefined) {
      writes.push(...addressWrites(call, path, conversation, email ?? undefined, 'manual'))
    }
    call.records.commit(writes)
  },

  deleteContact(call) {
    const { workspace } = requireEditor(call)
    const id = call.argument.conversationId
    const path = pathIn(workspace, 'conversations', id)
    // The contact may be gone already: a retry after a lost response must succeed.
    const contact = call.records.readOrEmpty('conversations', path)
    call.records.commit([
      ...farewellWrites(call, workspace, contact),
      ...(contact.optOut ? [setRecord(keptOptOutPath(path), {})] : []),
      ...forgetPersonWrites(call, workspace, id),
      ...forgetSignUps(call, workspace, contact.email ?? ''),
      ...forgetSignupWrites(call, workspace, contact.email ?? ''),
      ...unnameWrites(call, workspace, contact),
      ...deletionWrites(call, workspace, contact),
    ])
    call.records.removeTree(path)
  },
} satisfies Partial<OperationsOf<InboxOperations>>
