import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import type { ContactChanges } from '../../../../../shared/inbox/operations.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { setConversationFields } from '../../../data/inbox/conversationActions.ts'
import { readConversation } from '../../../data/inbox/conversations.ts'
import { useFieldDefs } from '../../../data/inbox/fieldDefs.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { keepUnsaved, markSubmitted } from '../../../services/unsaved.ts'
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
  /** Describes a colleague's changes, in the question whether to replace them. */
  describe: (theirs: Partial<ContactTexts>) => string[]
  onSaved: () => void
}

export type ContactEdit = ReturnType<typeof useContactEdit>

/** The texts of a contact's inputs: the stored values, with the member's unsaved changes over them. */
export function useContactEdit({ wsId, conv, fieldDefs, tz }: ContactEditOptions) {
  const keyPrefix = `contact.${wsId}.`
  const textsOf = (notes: ContactChanges) => formatContactTexts(notes, fieldDefs, tz)
  const edit = useRecordEdit(keyPrefix + conv.id, textsOf(conv))
  const { stored, fields: texts, changes, change, undo } = edit
  const uid = useAuth().user?.uid ?? ''
  const areFieldsCurrent = useFieldDefs(wsId).isCurrent
  useDiscardDeletedContacts(wsId, keyPrefix)

  /** Stores the unsaved texts of deleted fields under their own keys, so that the other changes can be saved. */
  function backUpDeletedFields(): boolean {
    const orphaned = Object.entries(changes).filter(([key, text]) => text && !(key in stored))
    // Only an up-to-date list proves that a field was deleted.
    if (orphaned.length > 0 && !areFieldsCurrent) {
      throw i18nError('error.notLoaded', 'The fields of contacts are not known.')
    }
    for (const [key, text] of orphaned) {
      const name = `contactField.${wsId}.${conv.id}.${key}`
      keepUnsaved(uid, name, { text })
      markSubmitted(uid, name, contactPath(wsId, conv.id))
    }
    return orphaned.length > 0
  }

  async function save(events: SaveEvents) {
    const hasDeletedFields = backUpDeletedFields()
    await saveNotes(events)
    if (hasDeletedFields) throw i18nError('inbox.contact.fieldDeleted', 'The field has been deleted.')
  }

  async function saveNotes({ describe, onSaved }: SaveEvents) {
    const notes = findContactChanges(texts, stored, fieldDefs, tz)
    // The stored contact already has these values, so nothing needs saving.
    if (!notes) return void undo()
    // Normalise the draft's texts first. If the response gets lost, the draft then equals the record, which shows that
    // the save has worked.
    const isSent = ([key]: [string, string]) => (key === EMAIL_KEY ? 'email' in notes : key in notes.fields)
    change(Object.fromEntries(Object.entries(textsOf(notes)).filter(isSent)))
    await edit.save({
      async write(_, check) {
        const now = await readConversation(wsId, conv.id)
        if (!now) throw i18nError('inbox.contact.deletedMeanwhile', 'The contact has been deleted.')
        check(textsOf(now))
        await setConversationFields({ wsId, conversationId: conv.id, ...notes })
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
