/*
 * Shows a notice while `useUnsavedChanges` reports names, with a button that opens the dialog
 * about them.
 */
import { useState } from 'react'
import { useT } from '../../../i18n/useT.ts'
import { StatusNotice } from '../../ui/NoticeHost.tsx'
import { UnsavedChangesDialog } from './UnsavedChangesDialog.tsx'
import { useUnsavedChanges } from './useUnsavedChanges.ts'

export function UnsavedChangesNotice() {
  const { t } = useT()
  const names = useUnsavedChanges()
  // Kept outside the notice, so that an open dialog remains when the last name disappears.
  const [isOpen, setIsOpen] = useState(false)
  // The notice's key is built from the names, so a different list mounts a new notice with fresh
  // state.
  return (
    <>
      {names.length > 0 && (
        <StatusNotice key={names.join()} text={t('unsavedChanges.line')}>
          <button
            type="button"
            className="bm-btn bm-btn-secondary bm-btn-small"
            onClick={() => setIsOpen(true)}
          >
            {t('unsavedChanges.show')}
          </button>
        </StatusNotice>
      )}
      {isOpen && <UnsavedChangesDialog names={names} onClose={() => setIsOpen(false)} />}
    </>
  )
}
