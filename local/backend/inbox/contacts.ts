import { normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { looksLikeEmail, normalizeEmail } from '../../../shared/inbox/emailAddress.ts'
import { isFieldKey } from '../../../shared/inbox/fieldDef.ts'
import { recordOf } from '../../../shared/stored.ts'
import { patchRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { StatusError } from '../../status.ts'
import { type Call, editorOf, idOf, type Operations, textOf } from '../call.ts'
import { consentOf, farewellWrites, mailboxOf } from './addressConsent.ts'
import { calledConversation } from './calledConversation.ts'
import { storableFieldValue } from './fieldValue.ts'

/** What members note of a person, until they delete it. */
export const contacts: Operations = {
  setConversationFields(call) {
    const { wsId, path, conversation } = calledConversation(call)
    const workspace = `workspaces/${wsId}`
    const changes: { path: string[]; value: unknown }[] = fieldChanges(recordOf(call.argument.fields))
    const writes: Write[] = []
    if (call.argument.email !== undefined) {
      const email = call.argument.email === null ? undefined : addressOf(textOf(call, 'email', { max: 254 }))
      changes.push({ path: ['email'], value: email })
      // The same address, only written differently, keeps what was answered for it.
      if (mailboxOf(email) !== mailboxOf(conversation.email)) {
        changes.push(
          { path: ['emailSource'], value: email && 'manual' },
          { path: ['emailConsent'], value: email && standingConsent(call, workspace, email) },
        )
        writes.push(...farewellWrites(workspace, conversation))
      }
    }
    if (changes.length > 0) call.records.commit([patchRecord(path, changes), ...writes])
  },

  deleteContact(call) {
    const { wsId } = editorOf(call)
    const workspace = `workspaces/${wsId}`
    const id = idOf(call, 'conversationId')
    const path = `${workspace}/conversations/${id}`
    // One that is gone already was deleted by a first try, whose answer was lost.
    call.records.commit(farewellWrites(workspace, normalizeConversation(call.records.get(path), id)))
    call.records.removeTree(path)
  },
}

/** A new address starts without consent, but not without what its person has refused, or was asked. */
function standingConsent(call: Call, workspace: string, email: string) {
  const { status, blocked } = consentOf(call, workspace, email)
  return { status: status === 'confirmed' ? undefined : status, blocked }
}

const fieldChanges = (fields: Record<string, unknown>) =>
  Object.entries(fields).map(([key, value]) => {
    if (!isFieldKey(key)) {
      throw new StatusError('INVALID_ARGUMENT', `"${key}" is no key of a contact field.`)
    }
    return { path: ['fields', key], value: storableFieldValue(key, value) }
  })

function addressOf(typed: string): string {
  const email = typed.toLowerCase()
  if (!looksLikeEmail(email, 2) || !normalizeEmail(email)) {
    throw new StatusError('INVALID_ARGUMENT', 'This email address is not complete.')
  }
  return email
}
