import { isSame } from '../../../../shared/merging.ts'
import { dropUnsaved, storeUnsaved } from '../../services/unsaved.ts'
import type { EditedRecord } from './EditedRecord.ts'
import { type KeptEdit, keptEditName, readKeptEdit } from './keptEdit.ts'

/** Writing a long document into the browser's storage takes time, so it is not done at every key press. */
const KEEP_AFTER_MS = 500

export type KeptCopy<Item, Edit extends object> = ReturnType<typeof createKeptCopy<Item, Edit>>

/**
 * Keeps a copy of an edit in the browser's storage until the server has the edit. The copy is written soon after a
 * change, with each save, and when the person leaves.
 */
export function createKeptCopy<Item, Edit extends object>(edited: EditedRecord<Item, Edit>) {
  const { records, uid, wsId, id } = edited.options
  const name = keptEditName(records.kind, wsId, id)
  let timer: ReturnType<typeof setTimeout> | undefined
  let changedAt = 0
  /** Whether this editor has written the copy. Another tab may have kept its own words under the same name. */
  let isOwn = false
  /** The person has dropped the edit. A running save must not bring its copy back. */
  let isDiscarded = false

  const read = () => readKeptEdit(records, uid, wsId, id)
  const drop = () => dropUnsaved(uid, name)

  function write(): void {
    clearTimeout(timer)
    timer = undefined
    const { isOpen, record, edit, hasChanges } = edited.state
    if (isDiscarded || !isOpen || (record && !records.canEdit(record))) return
    const isNeeded = hasChanges || edited.isSaving
    if (isNeeded) {
      const kept: KeptEdit<Edit> = {
        edit,
        before: edited.changedContent,
        changedAt,
        isNew: !edited.isStored,
        needsButton: record !== null && !records.savesItself(record),
      }
      storeUnsaved(uid, name, kept)
    } else if (isOwn) drop()
    isOwn = isNeeded
  }

  return {
    read,
    write,
    drop,
    /** Also keeps nothing more until the next change. */
    discard(): void {
      isDiscarded = true
      drop()
    },
    /** Called after each change by the person. */
    writeSoon(): void {
      isDiscarded = false
      changedAt = Date.now()
      timer ??= setTimeout(write, KEEP_AFTER_MS)
    },
    /** The editor goes on with a copy that was kept earlier. */
    adopt(kept: KeptEdit<Edit>): void {
      isOwn = true
      changedAt = kept.changedAt
    },
    /** Writes a copy that stays until the person discards it or writes something new. */
    writeLast(): void {
      write()
      isOwn = false
    },
    /** The server has `saved`. The copy may already have newer words. */
    dropIfSame(saved: Edit): void {
      if (isSame(read()?.edit, records.normalize?.(saved) ?? saved)) drop()
    },
  }
}
