import { useEffect, useLayoutEffect, useState } from 'react'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { useIsUnreachable } from '../../services/reachability.ts'
import { useStore } from '../../utils/createStore.ts'
import { openRecord } from './OpenRecord.ts'
import type { OpenOptions, Wishes } from './recordState.ts'

interface SharedEditOptions<Item, Edit extends object, How>
  extends OpenOptions<Item, Edit, How>,
    Omit<Wishes<Item, How>, 'maySave'> {
  canEdit: boolean
}

/** Edits a record that others may be editing too. Saves automatically, and merges changes. See `OpenRecord`. */
export function useSharedEdit<Item extends { updatedAt?: unknown }, Edit extends object, How = never>(
  options: SharedEditOptions<Item, Edit, How>,
) {
  const { records, canEdit } = options
  const { t } = useT()
  const [open] = useState(() => openRecord(options))
  const state = useStore(open.store)
  const { record, failure } = state
  const isUnreachable = useIsUnreachable()
  const isDraft = record ? records.maySave(record, options.how?.(record)) : records.begins === true

  useLayoutEffect(() => open.wish({ ...options, maySave: canEdit && isDraft }))
  useEffect(() => open.show(), [open])

  return {
    ...state,
    isDraft,
    /** Why the record can't be loaded yet; empty if it can. */
    missing: failure ? errorText(t, failure) : isUnreachable ? t('error.unreachable') : '',
    latest: open.latest,
    setEdit: open.setEdit,
    save: open.save,
    flush: open.flush,
    settle: open.settle,
    closeFor: open.closeFor,
    reload: open.reload,
    insist: open.insist,
    revert: open.revert,
    tryAgain: open.tryAgain,
    during: open.during,
  }
}
