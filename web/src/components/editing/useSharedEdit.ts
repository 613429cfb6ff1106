/*
 * Ties an opened record to a component: the record is created once, its store drives the
 * rendering, and its methods are handed on beside its state. Options flow the other way after each
 * render, together with whether autosave is allowed.
 */
import { useEffect, useLayoutEffect, useState } from 'react'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { useIsUnreachable } from '../../services/reachability.ts'
import { useStore } from '../../utils/createStore.ts'
import { openRecord } from './OpenRecord.ts'
import type { OpenOptions, ScreenOptions } from './recordState.ts'

/**
 * `canAutosave` is left out because the hook works it out from `canEdit` and the record itself.
 */
interface SharedEditOptions<Item, Edit extends object, How>
  extends OpenOptions<Item, Edit, How>,
    Omit<ScreenOptions<Item, How>, 'canAutosave'> {
  canEdit: boolean
}

/** Edits a record that others may be editing too, and merges the changes. See `OpenRecord`. */
export function useSharedEdit<Item extends { updatedAt?: unknown }, Edit extends object, How = never>(
  options: SharedEditOptions<Item, Edit, How>,
) {
  const { records, canEdit } = options
  const { t } = useT()
  // Only the first render's options are used here; later ones reach the record through
  // `setScreenOptions`.
  const [openedRecord] = useState(() => openRecord(options))
  const state = useStore(openedRecord.store)
  const { record, loadError } = state
  const isUnreachable = useIsUnreachable()
  // Whether the record can be saved, unlike a sent e-mail, for example. If not, autosave is off.
  const isDraft = record
    ? records.canSave(record, options.autosaveArgument?.(record))
    : records.canCreate === true

  // Has no dependency list, so it runs after every render. As a layout effect it comes before
  // `mount` below, which thus finds the options set.
  useLayoutEffect(() => openedRecord.setScreenOptions({ ...options, canAutosave: canEdit && isDraft }))
  useEffect(() => openedRecord.mount(), [openedRecord])

  return {
    ...state,
    isDraft,
    loadErrorText: loadError ? errorText(t, loadError) : isUnreachable ? t('error.unreachable') : '',
    latest: openedRecord.latest,
    setEdit: openedRecord.setEdit,
    save: openedRecord.save,
    flush: openedRecord.flush,
    saveAndVerify: openedRecord.saveAndVerify,
    deleteRecord: openedRecord.deleteRecord,
    reload: openedRecord.reload,
    keepMine: openedRecord.keepMine,
    discardChanges: openedRecord.discardChanges,
    tryAgain: openedRecord.tryAgain,
    keepOpenDuring: openedRecord.keepOpenDuring,
  }
}
