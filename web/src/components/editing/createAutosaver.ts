import { createEditSaver } from './createEditSaver.ts'
import { createKeptCopy } from './createKeptCopy.ts'
import { createRecordFollower } from './createRecordFollower.ts'
import { EditedRecord, type OpenOptions, type ScreenOptions } from './EditedRecord.ts'

/**
 * Edits one record that saves itself. An `EditedRecord` has the text and its phase, and three others work on it: the
 * follower reads the record and the changes of others, the saver sends the text to the server, and the copy keeps it on
 * the device until the server has it.
 *
 * An existing record is `loading`, or shown as a `preview`, until it has been read. A `new` one is created by its first
 * save. After that, the record is `current`. It is `cached` until the server has answered, also after a lost connection,
 * and edits wait on the device meanwhile. When somebody deletes the record, it is `deleted`.
 *
 * Nothing is read or saved before `open` is called.
 */
export function createAutosaver<Item extends { updatedAt?: unknown }, Edit extends object>(
  options: OpenOptions<Item, Edit> & ScreenOptions,
) {
  const edited = new EditedRecord(options)
  const copy = createKeptCopy(edited)
  const saver = createEditSaver(edited, copy, () => follower.start())
  const follower = createRecordFollower(edited, copy, saver)

  function setEdit(change: (latest: Edit) => Edit): void {
    const { edit, saveState } = edited.state
    // The next save contains what an earlier one could not save.
    edited.update({ edit: change(edit), saveState: saveState === 'failed' ? '' : saveState })
    copy.writeSoon()
    if (edited.hasLeft) {
      // An answer that arrives after the person has left, such as the new auto-reply of a post.
      copy.write()
      saveKeptEdit(options)
    } else saver.restartTimer()
  }

  function leave(): void {
    edited.readLatest()
    copy.write()
    saver.autosave()
  }

  /** Returns the function that closes the record, which saves it once more. */
  function open(): () => void {
    const listeners = new AbortController()
    const { signal } = listeners
    document.addEventListener('visibilitychange', () => document.hidden && leave(), { signal })
    window.addEventListener('pagehide', leave, { signal })
    window.addEventListener('offline', follower.handleOffline, { signal })
    window.addEventListener('online', follower.handleOnline, { signal })
    edited.hasLeft = false
    if (edited.state.phase === 'new') saver.restartTimer()
    else follower.start()
    return () => {
      leave()
      edited.hasLeft = true
      listeners.abort()
      follower.stop()
      saver.stopTimer()
    }
  }

  function discardUnsavableText(): void {
    copy.discard()
    edited.update({ unsavableText: '' })
  }

  /** Forgets all changes, for example before the record is deleted. */
  function discardChanges(): void {
    saver.stopTimer()
    edited.update({ edit: edited.lastSent })
    discardUnsavableText()
  }

  return {
    store: edited.store,
    screenOptions: edited.screenOptions,
    open,
    load: follower.start,
    setEdit,
    correct: edited.correct,
    readLatest: edited.readLatest,
    save: saver.save,
    flush: saver.flush,
    discardChanges,
    discardUnsavableText,
    /** Resolves when the record is shown, or can't be. */
    get loaded(): Promise<void> {
      return new Promise((resolve) => {
        const check = () => {
          if (edited.state.isOpen || edited.state.loadError) resolve()
        }
        edited.store.subscribe(check)
        check()
      })
    },
  }
}

/** Saves what the browser has kept of a record that is not open. */
export async function saveKeptEdit<Item extends { updatedAt?: unknown }, Edit extends object>({
  records,
  wsId,
  uid,
  id,
}: OpenOptions<Item, Edit>): Promise<void> {
  const autosaver = createAutosaver({ records, wsId, uid, id, canEdit: true })
  const close = autosaver.open()
  await autosaver.loaded
  close()
}
