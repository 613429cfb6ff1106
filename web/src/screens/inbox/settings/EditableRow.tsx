import { Pencil } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { type OverwriteCheck, useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { DeleteButton } from './DeleteButton.tsx'

interface EditableRowProps<Fields> {
  storageKey: string
  name: string
  stored: Fields
  /** The record was deleted meanwhile. The row remains for its unsaved changes, which can be saved as a new record. */
  isDeleted: boolean
  canEdit: boolean
  isComplete: (fields: Fields) => boolean
  /** Saves the changed fields. Has to call `check` with the server's version first. */
  onSave: (changes: Partial<Fields>, check: OverwriteCheck<Fields>) => Promise<unknown>
  onSaveAsNew: (fields: Fields, id: string) => Promise<unknown>
  onDelete: () => Promise<unknown>
  /** Sets the focus when editing begins. By default, the first input gets it. */
  setInitialFocus?: (row: HTMLElement) => void
  inputs: (fields: Fields, change: (changes: Partial<Fields>) => void) => ReactNode
  /** Describes remote changes, in the question whether to overwrite them. */
  describe: (fields: Partial<Fields>) => string[]
  children: (stored: Fields) => ReactNode
}

const focusFirstInput = (row: HTMLElement) => row.querySelector('input')?.focus()

export function EditableRow<Fields extends object>(props: EditableRowProps<Fields>) {
  const { storageKey, name, stored, isDeleted, canEdit, isComplete, onSave, onSaveAsNew, onDelete } = props
  const { setInitialFocus = focusFirstInput, inputs, describe, children } = props
  const { t } = useT()
  const edit = useRecordEdit(storageKey, stored)
  const { fields, hasChanges } = edit
  const [isEditing, setIsEditing] = useState(hasChanges)
  const row = useRef<HTMLLIElement>(null)
  const shouldMoveFocus = useRef(false)

  // Opening or closing the form removes the button that had the focus, so set a new focus.
  useEffect(() => {
    if (!shouldMoveFocus.current || !row.current) return
    if (isEditing) setInitialFocus(row.current)
    else row.current.querySelector('button')?.focus()
  }, [isEditing, setInitialFocus])

  function switchEditing(editing: boolean) {
    shouldMoveFocus.current = true
    setIsEditing(editing)
  }

  const { busy, error, fail, handleSubmit } = useSubmit(async () => {
    await edit.save({
      write: (changes, check, newId) => (isDeleted ? onSaveAsNew(fields, newId) : onSave(changes, check)),
      describe,
      onSaved: () => switchEditing(false),
    })
  })

  function handleEdit() {
    edit.keep()
    switchEditing(true)
  }

  function handleUndo() {
    edit.undo()
    fail(null)
  }

  /** Deletes the stored draft, but keeps the changes in memory, so that the Edit button brings them back. */
  function handleCancel() {
    edit.forget()
    fail(null)
    switchEditing(false)
  }

  return (
    <li ref={row} className="bm-settings-row">
      {isEditing && canEdit ? (
        <form className="bm-stack" onSubmit={handleSubmit}>
          {isDeleted && <Message tone="warn">{t('settings.inbox.deleted')}</Message>}
          {inputs(fields, edit.change)}
          <div className="bm-row">
            <BusyButton
              type="submit"
              className="bm-btn bm-btn-primary"
              busy={busy}
              disabled={!isComplete(fields)}
            >
              {t(isDeleted ? 'settings.inbox.saveAsNew' : 'settings.save')}
            </BusyButton>
            {!isDeleted && (
              <button type="button" className="bm-btn bm-btn-ghost" onClick={handleCancel}>
                {t('common.cancel')}
              </button>
            )}
            {hasChanges && (
              <button type="button" className="bm-btn bm-btn-ghost" onClick={handleUndo}>
                {t(isDeleted ? 'settings.inbox.discard' : 'editing.undo')}
              </button>
            )}
          </div>
        </form>
      ) : (
        <>
          <div>{children(edit.stored)}</div>
          {canEdit && (
            <div className="bm-row bm-settings-actions">
              <button
                type="button"
                className="bm-btn bm-btn-ghost bm-btn-icon bm-btn-small"
                title={t('common.edit')}
                aria-label={`${t('common.edit')}: ${name}`}
                onClick={handleEdit}
              >
                <Pencil size={18} aria-hidden />
              </button>
              <DeleteButton name={name} onDelete={onDelete} />
            </div>
          )}
        </>
      )}
      {error && (hasChanges || isDeleted) && <Message tone="danger">{error}</Message>}
    </li>
  )
}
