import { FIELD_KEY_PATTERN } from '../../../shared/inbox/fieldDef.ts'
import { recordOf } from '../../../shared/stored.ts'
import { patchRecord } from '../../documents/records.ts'
import { StatusError } from '../../status.ts'
import { dropTokens } from '../account/oneTimeTokens.ts'
import { editorOf, idOf, type Operations, textOf } from '../call.ts'
import { calledConversation } from './calledConversation.ts'
import { isUnsubscribed, mailboxOf } from './emailConsent.ts'
import { storableFieldValue } from './fieldValue.ts'

/** What members note of a person, until they delete it. */
export const contacts: Operations = {
  setConversationFields(call) {
    const { wsId, path, conversation } = calledConversation(call)
    const changes: { path: string[]; value: unknown }[] = Object.entries(recordOf(call.argument.fields)).map(
      ([key, value]) => {
        if (!FIELD_KEY_PATTERN.test(key)) {
          throw new StatusError('INVALID_ARGUMENT', `"${key}" is no key of a contact field.`)
        }
        return { path: ['fields', key], value: storableFieldValue(key, value) }
      },
    )
    if (call.argument.email !== undefined) {
      const email = call.argument.email === null ? undefined : addressOf(textOf(call, 'email', { max: 254 }))
      changes.push({ path: ['email'], value: email })
      // Consent is given to an address, and not lost by writing the same one differently.
      if (mailboxOf(email) !== mailboxOf(conversation.email)) {
        const isOut = email !== undefined && isUnsubscribed(call, wsId, email)
        changes.push(
          { path: ['emailSource'], value: email && 'manual' },
          { path: ['emailConsent'], value: isOut ? { status: 'unsubscribed' } : undefined },
        )
        dropTokens(call, path)
      }
    }
    if (changes.length > 0) call.records.commit([patchRecord(path, changes)])
  },

  deleteContact(call) {
    const { wsId } = editorOf(call)
    const path = `workspaces/${wsId}/conversations/${idOf(call, 'conversationId')}`
    dropTokens(call, path)
    // One that is gone already was deleted by a first try, whose answer was lost.
    call.records.removeTree(path)
  },
}

function addressOf(typed: string): string {
  const email = typed.toLowerCase()
  if (!/^[^\s@]+@[^\s@]+\.[^\s@.]{2,}$/.test(email)) {
    throw new StatusError('INVALID_ARGUMENT', 'This email address is not complete.')
  }
  return email
}
