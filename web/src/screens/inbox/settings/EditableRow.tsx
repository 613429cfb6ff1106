/*
 * Renders a list row that switches between a read-only view and a form for the same entry. The
 * caller supplies both the view, as `children`, and the inputs, while the row holds the form
 * state, the buttons and the focus handling. Saving hands the changes to `onSave` and then closes
 * the form. Every switch goes through `switchEditing`, which lets the effect after it move the
 * focus.
 */
import { Pencil } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { useForm } from '../../../components/forms/useForm.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { afterSaving } from '../../../services/waitForDelivery.ts'
import { DeleteButton } from './DeleteButton.tsx'

interface EditableRowProps<Fields> {
  /**
   * Names the entry in the labels of the edit and delete buttons.
   */
  name: string
  stored: Fields
  canEdit: boolean
  /**
   * While this is false, the save button is disabled.
   */
  isComplete: (fields: Fields) => boolean
  onSave: (changes: Partial<Fields>) => Promise<unknown>
  onDelete: () => Promise<unknown>
  /** Sets the focus when editing begins. By default, the first input gets it. */
  setInitialFocus?: (row: HTMLElement) => void
  /**
   * Renders the form's inputs; `change` takes just the fields that differ.
   */
  inputs: (fields: Fields, change: (changes: Partial<Fields>) => void) => ReactNode
  children: ReactNode
}

const focusFirstInput = (row: HTMLElement) => row.querySelector('input')?.focus()

export function EditableRow<Fields extends object>(props: EditableRowProps<Fields>) {
  const { name, stored, canEdit, isComplete, onSave, onDelete } = props
  const { setInitialFocus = focusFirstInput, inputs, children } = props
  const { t } = useT()
  // The form state belongs to the row, not to the form element, so it outlives closing the form.
  // Cancel only closes and does not call `undo`, which has its own button while there are changes.
  const { fields, hasChanges, change, undo, save } = useForm(stored)
  const [isEditing, setIsEditing] = useState(false)
  const row = useRef<HTMLLIElement>(null)
  // False until the first switch, so that rows do not grab the focus when the list first appears.
  const shouldMoveFocus = useRef(false)

  // Opening or closing the form removes the button that had the focus, so set a new focus.
  useEffect(() => {
    if (!shouldMoveFocus.current || !row.current) return
    // The effect runs after the new content is in the DOM, so the lookup finds it. After closing,
    // the first button in the row is the edit button. `setInitialFocus` is a dependency, so pass a
    // stable function: an inline one would move the focus again after each render.
    if (isEditing) setInitialFocus(row.current)
    else row.current.querySelector('button')?.focus()
  }, [isEditing, setInitialFocus])

  function switchEditing(editing: boolean) {
    shouldMoveFocus.current = true
    setIsEditing(editing)
  }

  // The form closes in the callback given to `afterSaving`, not straight on submit. `attempt`
  // shares its error with the submit, so a failed undo appears in the same message.
  const { busy, error, attempt, handleSubmit } = useSubmit(() =>
    afterSaving(save(onSave), () => switchEditing(false)),
  )

  return (
    <li ref={row} className="bm-settings-row">
      {isEditing && canEdit ? (
        <form className="bm-stack" onSubmit={handleSubmit}>
          {inputs(fields, change)}
          <div className="bm-row">
            <BusyButton
              type="submit"
              className="bm-btn bm-btn-primary"
              busy={busy}
              disabled={!isComplete(fields)}
            >
              {t('settings.save')}
            </BusyButton>
            <button type="button" className="bm-btn bm-btn-ghost" onClick={() => switchEditing(false)}>
              {t('common.cancel')}
            </button>
            {hasChanges && (
              <button type="button" className="bm-btn bm-btn-ghost" onClick={() => attempt(undo)}>
                {t('editing.undo')}
              </button>
            )}
          </div>
        </form>
      ) : (
        <>
          <div>{children}</div>
          {canEdit && (
            <div className="bm-row bm-settings-actions">
              <button
                type="button"
                className="bm-btn bm-btn-ghost bm-btn-icon bm-btn-small"
                title={t('common.edit')}
                aria-label={`${t('common.edit')}: ${name}`}
                onClick={() => switchEditing(true)}
              >
                <Pencil size={18} aria-hidden />
              </button>
              <DeleteButton name={name} onDelete={onDelete} />
            </div>
          )}
        </>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </li>
  )
}
