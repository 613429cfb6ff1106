import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import type { ContactChanges } from '../../../../../shared/inbox/operations.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { setConversationFields } from '../../../data/inbox/conversationActions.ts'
import { readConversation } from '../../../data/inbox/conversations.ts'
import { useFieldDefs } from '../../../data/inbox/fieldDefs.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { markSubmitted, storeUnsaved } from '../../../services/unsaved.ts'
import { useRecordEdit } from '../../forms/useRecordEdit.ts'
import { type ContactTexts, EMAIL_KEY, findContactChanges, formatContactTexts } from './contactForm.ts'
import { contactPath } from './contactPath.ts'
import { useDiscardDeletedContacts } from './useDiscardDeletedContacts.ts'

interface ContactEditOptions {
  wsId: string
  conv: Conversation
  fieldDefs: FieldDef[]
  tz: string
}

interface SaveEvents {
  /** Describes newer values on the server, for the question whether to overwrite them. */
  describe: (remote: Partial<ContactTexts>) => string[]
  onSaved: () => void
}

export type ContactEdit = ReturnType<typeof useContactEdit>

export function useContactEdit({ wsId, conv, fieldDefs, tz }: ContactEditOptions) {
  const keyPrefix = `contact.${wsId}.`
  const textsOf = (contact: ContactChanges) => formatContactTexts(contact, fieldDefs, tz)
  const edit = useRecordEdit(keyPrefix + conv.id, textsOf(conv))
  const { stored, fields: texts, changes, change, undo } = edit
  const uid = useAuth().user?.uid ?? ''
  const areFieldsCurrent = useFieldDefs(wsId).isCurrent
  useDiscardDeletedContacts(wsId, keyPrefix)

  /**
   * A contact field may be deleted while the member types a value for it. That text gets a draft of its own, because
   * saving the other changes clears the contact's draft. Returns whether there was such a text.
   */
  function backUpDeletedFields(): boolean {
    const orphaned = Object.entries(changes).filter(([key, text]) => text && !(key in stored))
    // Only an up-to-date list proves that a field was deleted.
    if (orphaned.length > 0 && !areFieldsCurrent) {
      throw i18nError('error.notLoaded', 'The fields of contacts are not known.')
    }
    for (const [key, text] of orphaned) {
      const name = `contactField.${wsId}.${conv.id}.${key}`
      storeUnsaved(uid, name, { text })
      markSubmitted(uid, name, contactPath(wsId, conv.id))
    }
    return orphaned.length > 0
  }

  async function save(events: SaveEvents) {
    const hasDeletedFields = backUpDeletedFields()
    await saveContactChanges(events)
    if (hasDeletedFields) throw i18nError('inbox.contact.fieldDeleted', 'The field has been deleted.')
  }

  async function saveContactChanges({ describe, onSaved }: SaveEvents) {
    const contactChanges = findContactChanges(texts, stored, fieldDefs, tz)
    if (!contactChanges) return void undo()
    // Normalise the draft's texts first. If the response gets lost, the draft then equals the record, which shows that
    // the save has worked.
    const isChanged = ([key]: [string, string]) =>
      key === EMAIL_KEY ? 'email' in contactChanges : key in contactChanges.fields
    change(Object.fromEntries(Object.entries(textsOf(contactChanges)).filter(isChanged)))
    await edit.save({
      async write(_, check) {
        const remote = await readConversation(wsId, conv.id)
        if (!remote) throw i18nError('inbox.contact.deletedMeanwhile', 'The contact has been deleted.')
        check(textsOf(remote))
        await setConversationFields({ wsId, conversationId: conv.id, ...contactChanges })
      },
      describe,
      onSaved,
    })
  }

  return {
    texts,
    isUnsaved: Object.entries(changes).some(([key, text]) => text !== (stored[key] ?? '')),
    change,
    discard: undo,
    save,
  }
}
