import { looksLikeEmail, normalizeEmail } from '../../../shared/inbox/emailAddress.ts'
import { isFieldKey } from '../../../shared/inbox/fieldDef.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { recordOf } from '../../../shared/stored.ts'
import { patchRecord, setRecord } from '../../documents/records.ts'
import { StatusError } from '../../status.ts'
import { deletionWrites } from '../apps/mailchimp/waitingNews.ts'
import { givenId, givenText, type Operations, requireEditor } from '../call.ts'
import { forgetPersonWrites } from '../flows/forgetPerson.ts'
import { keptOptOutPath } from '../flows/optOut.ts'
import { forgetSignUps, keptBy } from '../mail/forms/signUps.ts'
import { unnameWrites } from '../manager/memories.ts'
import { farewellWrites } from './addressConsent.ts'
import { addressWrites } from './contactAddress.ts'
import { forgetSignupWrites } from './contactImport/signupRecords.ts'
import { storableFieldValue } from './fieldValue.ts'
import { requireConversation } from './requireConversation.ts'

/** What members note of a person, until they delete it. */
export const contacts: Operations = {
  setConversationFields(call) {
    const { path, conversation } = requireConversation(call)
    const changes = fieldChanges(recordOf(call.argument.fields))
    const writes = changes.length > 0 ? [patchRecord(path, [...changes, ...keptBy(conversation)])] : []
    if (call.argument.email !== undefined) {
      const email =
        call.argument.email === null ? undefined : addressOf(givenText(call, 'email', { max: 254 }))
      writes.push(...addressWrites(call, path, conversation, email, 'manual'))
    }
    call.records.commit(writes)
  },

  deleteContact(call) {
    const { workspace } = requireEditor(call)
    const id = givenId(call, 'conversationId')
    const path = pathIn(workspace, 'conversations', id)
    // One that is gone already was deleted by a first try, whose answer was lost.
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
}

/** More than any workspace has. */
const MAX_FIELDS = 1000

function fieldChanges(fields: Record<string, unknown>) {
  const entries = Object.entries(fields)
  if (entries.length > MAX_FIELDS) throw new StatusError('INVALID_ARGUMENT', 'These are too many fields.')
  return entries.map(([key, value]) => {
    if (!isFieldKey(key)) {
      throw new StatusError('INVALID_ARGUMENT', `"${key}" is no key of a contact field.`)
    }
    return { path: ['fields', key], value: storableFieldValue(key, value) }
  })
}

function addressOf(typed: string): string {
  const email = typed.toLowerCase()
  if (!looksLikeEmail(email, 2) || !normalizeEmail(email)) {
    throw new StatusError('INVALID_ARGUMENT', 'This email address is not complete.')
  }
  return email
}
