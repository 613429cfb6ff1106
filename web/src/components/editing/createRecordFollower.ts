import { isSame } from '../../../../shared/merging.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { isOffline } from '../../utils/isOffline.ts'
import type { EditSaver } from './createEditSaver.ts'
import type { KeptCopy } from './createKeptCopy.ts'
import type { EditedRecord, Phase } from './EditedRecord.ts'
import type { KeptEdit } from './keptEdit.ts'

/** How long an editor waits for the server before it shows a copy from the cache. */
const MAX_WAIT_MS = 4000

/**
 * Follows a record in the database. Its first snapshot also brings back what the device has kept of an earlier edit.
 * Each further one brings the changes of others.
 */
export function createRecordFollower<Item extends { updatedAt?: unknown }, Edit extends object>(
  edited: EditedRecord<Item, Edit>,
  copy: KeptCopy<Item, Edit>,
  saver: EditSaver<Item, Edit>,
) {
  const { records, wsId, id } = edited.options
  let stop = () => {}

  /** Ends an earlier listener first, so it can be called again after an error or a reconnection. */
  function start(): void {
    edited.update({ loadError: null })
    stop()
    let timer: ReturnType<typeof setTimeout> | undefined
    const stopWatching = records.watch(
      wsId,
      id,
      (record, { fromCache, hasPendingWrites }) => {
        clearTimeout(timer)
        const handle = () => handleSnapshot(record, fromCache, hasPendingWrites)
        // Nobody should write on in an old copy. It is shown only if the server can't be reached.
        if (record && fromCache && !edited.state.isOpen && !isOffline())
          timer = setTimeout(handle, MAX_WAIT_MS)
        else handle()
      },
      (loadError) => edited.update({ loadError }),
    )
    stop = () => {
      clearTimeout(timer)
      stopWatching()
    }
  }

  function handleSnapshot(record: Item | null, fromCache: boolean, hasPendingWrites: boolean): void {
    const phase = fromCache ? 'cached' : 'current'
    if (!record) handleMissing(fromCache)
    else if (edited.isStored || edited.isSaving) follow(record, phase)
    else show(record, phase, hasPendingWrites)
    if (!fromCache) saver.saveWaiting()
  }

  function handleMissing(fromCache: boolean): void {
    const { isStored, isSaving } = edited
    if (isSaving || (isStored && fromCache)) return
    if (edited.state.phase === 'new') {
      // The first save was refused.
      edited.update({ record: null })
      return
    }
    const kept = copy.read()
    if (kept?.isNew) {
      // The first save was refused, or never sent.
      edited.update({ phase: 'new', record: null, loadError: null })
      restore(kept.edit, kept)
      return
    }
    const keptText = kept && !fromCache ? records.toText(kept.edit) : ''
    const key = fromCache ? 'error.unreachable' : records.notFoundText
    edited.update({
      unsavableText: isStored ? takeUnsavableText() : keptText,
      phase: isStored ? 'deleted' : 'loading',
      loadError: i18nError(key, 'There is no such record.'),
    })
  }

  /** Shows a record that was read for the first time, with what the device has kept of an earlier edit. */
  function show(record: Item, phase: Phase, hasPendingWrites: boolean): void {
    const { merge, canEdit, toText } = records
    const now = edited.load(record)
    edited.update({ phase, record, loadError: null, unsavableText: '' })
    const kept = copy.read()
    if (!kept) return
    // If both have changed the same text, the later change counts.
    const isOutdated = timestampMs(record.updatedAt) > kept.changedAt
    const merged = isOutdated ? merge(kept.before, now, kept.edit) : merge(kept.before, kept.edit, now)
    if (isSame(merged, now)) {
      // The server may still refuse what is on its way.
      if (!hasPendingWrites) copy.drop()
    } else if (canEdit(record) && edited.screenOptions.canEdit) {
      // Adds what the person has typed in the preview.
      restore(merge(now, edited.state.edit, merged), kept)
    } else edited.update({ unsavableText: toText(kept.edit) })
  }

  function restore(edit: Edit, kept: KeptEdit<Edit>): void {
    copy.adopt(kept)
    edited.update({ edit })
    // At once, because the text may also be open in another tab, where the person types on.
    saver.autosave()
  }

  function follow(record: Item, phase: Phase): void {
    edited.follow(record)
    const { state, isStored } = edited
    edited.update({
      unsavableText: records.canEdit(record) ? state.unsavableText : takeUnsavableText(),
      // A new record stays `new` until its first save has succeeded.
      phase: isStored ? phase : state.phase,
      record,
      loadError: null,
    })
  }

  /**
   * Returns the words that are not saved, and shows the record as it is stored. Call this before `record` or `phase`
   * changes: the copy is not written for a record that can't be edited.
   */
  function takeUnsavableText(): string {
    edited.readLatest()
    const { edit, hasChanges, unsavableText } = edited.state
    if (!hasChanges) return unsavableText
    copy.writeLast()
    edited.revert()
    return records.toText(edit)
  }

  return {
    start,
    stop: () => stop(),
    handleOffline(): void {
      if (edited.state.phase === 'current') edited.update({ phase: 'cached' })
    },
    /** Listens anew, so that a snapshot tells when the server has answered again. */
    handleOnline(): void {
      if (edited.isStored) start()
      else saver.restartTimer()
    },
  }
}
