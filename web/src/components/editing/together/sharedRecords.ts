import type { MessageKey } from '../../../i18n/messages.ts'
import { dropUnsaved, readUnsaved, unsavedNames } from '../../../services/unsaved.ts'
import type { WatchFlags } from '../../../services/watchDocument.ts'
import type { EditWrite } from '../EditStore.ts'
import { type EditRules, editText } from '../editRules.ts'
import { dropSaved, type KeptEdit } from '../keptEdits.ts'

/** A kind of record that several people may write on at once. */
export interface SharedRecords<Item, Edit extends object> {
  rules: EditRules<Edit>
  /** Makes what reads the edit of a record. Each editor has one of its own. */
  reader: () => (item: Item) => Edit
  /** Whether it may still be written on. */
  isDraft: (item: Item) => boolean
  /** Whether words that lie on the device are of such a record. Every editor keeps its words there. */
  isOurs: (edit: Edit) => boolean
  /** Says that there is no such record. */
  notFound: MessageKey
  watch: (
    wsId: string,
    id: string,
    onData: (item: Item | null, flags: WatchFlags) => void,
    onError: (error: Error) => void,
  ) => () => void
  /** The record as the server itself has it now. */
  read: (wsId: string, id: string) => Promise<Item | null>
  /** Changes the record as the server has it, and gives it as it is then; null where nothing was to change. */
  change: (wsId: string, id: string, change: (stored: Item) => Edit | null) => Promise<Item | null>
}

interface Words<Edit extends object> extends Pick<EditWrite<Edit, never>, 'id' | 'edit' | 'groundIn'> {
  wsId: string
  uid: string
}

/** Lays what was written over what the server has by then, so that an old page writes over nobody's news. */
export async function saveOver<Item, Edit extends object>(
  { rules, change }: SharedRecords<Item, Edit>,
  editOf: (item: Item) => Edit,
  { wsId, uid, id, edit, groundIn }: Words<Edit>,
): Promise<Item | null> {
  const stored = await change(wsId, id, (item) => {
    const now = editOf(item)
    return rules.merge(groundIn(now), edit, now)
  })
  dropSaved(uid, id, edit)
  return stored
}

/**
 * Saves the words that somebody left before the server had them, as without a connection. Where others have changed the
 * same since, they wait on the device until their writer opens the record.
 */
export async function saveLeft<Item, Edit extends object>(
  records: SharedRecords<Item, Edit>,
  wsId: string,
  uid: string,
): Promise<void> {
  const { rules, reader, isDraft, isOurs, notFound, change } = records
  const editOf = reader()
  for (const id of unsavedNames(uid)) {
    const kept = readUnsaved<Partial<KeptEdit<Edit>>>(uid, id)
    const { edit, before: ground, sent = ground } = kept ?? {}
    if (kept?.wsId !== wsId || !edit || !ground || !sent || !isOurs(edit)) continue
    // The open one saves itself.
    if (window.location.pathname.endsWith(`/${id}`)) continue
    try {
      const isSaved = await change(wsId, id, (stored) => {
        const now = editOf(stored)
        const before = rules.commonGround(ground, sent, now)
        if (!isDraft(stored) || rules.isContested(before, edit, now)) return null
        return rules.merge(before, edit, now)
      })
      if (isSaved) dropSaved(uid, id, edit)
    } catch (error) {
      const isGone = (error as { i18n?: MessageKey }).i18n === notFound
      if (!isGone) console.warn('[editing] what was left is not saved', error)
      // Somebody has deleted the record, and nothing of it was this person's.
      else if (editText(edit) === editText(ground)) dropUnsaved(uid, id)
    }
  }
}
