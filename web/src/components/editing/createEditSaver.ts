import { isSame } from '../../../../shared/merging.ts'
import { runUninterrupted } from '../../services/runningWork.ts'
import { isOffline } from '../../utils/isOffline.ts'
import type { SaveRecord } from './autosavedRecords.ts'
import type { KeptCopy } from './createKeptCopy.ts'
import type { EditedRecord } from './EditedRecord.ts'

const SAVE_AFTER_MS = 1500

export type EditSaver<Item, Edit extends object> = ReturnType<typeof createEditSaver<Item, Edit>>

/**
 * Saves an edit after a pause in typing, or at once if the person presses a button or leaves. Without a connection, the
 * edit waits until the server has answered again. `onCreate` is called when the first save of a new record has begun.
 */
export function createEditSaver<Item, Edit extends object>(
  edited: EditedRecord<Item, Edit>,
  copy: KeptCopy<Item, Edit>,
  onCreate: () => void,
) {
  const { records, wsId, id } = edited.options
  let timer: ReturnType<typeof setTimeout> | undefined
  /** The edit has to be saved once the server can be reached. */
  let isWaiting = false
  let lastSave = Promise.resolve()

  function needsSave(): boolean {
    const { record, isOpen, edit } = edited.state
    const isWorthSaving = record ? records.savesItself(record) : !isSame(edit, records.empty)
    return isOpen && edited.screenOptions.canEdit && isWorthSaving && !isSame(edit, edited.lastSent)
  }

  const stopTimer = () => clearTimeout(timer)

  function restartTimer(): void {
    stopTimer()
    const save = () => edited.isSaving || autosave()
    timer = setTimeout(save, edited.screenOptions.saveAfterMs ?? SAVE_AFTER_MS)
  }

  /**
   * Without a connection, the edit only stays on the device. The database library would send it later in place of what
   * others have written meanwhile.
   */
  function autosave(): void {
    if (!needsSave()) return
    isWaiting = isOffline() || edited.state.phase === 'cached'
    if (isWaiting) edited.update({ saveState: 'failed' })
    else save().catch((failure) => console.error('[editing] autosave', failure))
  }

  /** Saves at once. Resolves when the server has the edit, which takes until the device is online. */
  function save(write: SaveRecord<Item, Edit> = records.save): Promise<void> {
    lastSave = runUninterrupted(() => send(write))
    return lastSave
  }

  async function send(write: SaveRecord<Item, Edit>): Promise<void> {
    const sent = edited.startSave()
    copy.write()
    try {
      const written = write({ wsId, id }, records.normalize?.(sent) ?? sent, edited.state.record)
      if (edited.state.phase === 'new' && !edited.hasLeft) onCreate()
      await written
    } catch (failure) {
      edited.refuseSave(sent)
      throw failure
    }
    edited.confirmSave(sent)
    copy.dropIfSame(sent)
    // The copy may still say that the record is new.
    if (edited.state.hasChanges) copy.write()
    edited.screenOptions.onSaved?.()
    if (!edited.isSaving && !edited.hasLeft && needsSave()) restartTimer()
  }

  return {
    restartTimer,
    stopTimer,
    autosave,
    /** Called when the server has answered. */
    saveWaiting(): void {
      if (isWaiting) autosave()
    },
    save,
    /** Saves what is not saved yet. Resolves when the server has everything. */
    async flush(): Promise<void> {
      edited.readLatest()
      if (needsSave()) await save()
      else if (edited.isSaving) await lastSave
    },
  }
}
