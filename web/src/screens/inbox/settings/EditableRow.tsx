import { Pencil } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useKeptFields } from '../../../components/ui/useKeptFields.ts'
import { useSubmit } from '../../../components/ui/useSubmit.ts'
import { useT } from '../../../i18n/useT.ts'
import { onceKept } from '../../../services/delivered.ts'
import { DeleteButton } from './DeleteButton.tsx'

interface EditableRowProps<Fields> {
  id: string
  /** What people call the record. */
  name: string
  stored: Fields
  canEdit: boolean
  isComplete: (fields: Fields) => boolean
  onSave: (fields: Fields) => Promise<unknown>
  onDelete: () => Promise<unknown>
  /** Where writing begins; in the first field when not given. */
  startWriting?: (row: HTMLElement) => void
  inputs: (fields: Fields, change: (news: Partial<Fields>) => void) => ReactNode
  /** The record at rest. */
  children: ReactNode
}

const startInFirstField = (row: HTMLElement) => row.querySelector('input')?.focus()

/** A record that is edited where it stands. */
export function EditableRow<Fields extends object>(props: EditableRowProps<Fields>) {
  const { id, name, stored, canEdit, isComplete, onSave, onDelete, inputs, children } = props
  const { startWriting = startInFirstField } = props
  const { t } = useT()
  /** Only what was changed here: the rest may change elsewhere meanwhile. */
  const { fields: changes, change, forget, reset } = useKeptFields<Partial<Fields>>(`edit.${id}`, {})
  const hasChanges = Object.keys(changes).length > 0
  const [isEditing, setIsEditing] = useState(hasChanges)
  const fields = { ...stored, ...changes }
  const row = useRef<HTMLLIElement>(null)
  const wasPressed = useRef(false)

  // The button that was pressed is gone.
  useEffect(() => {
    if (!wasPressed.current || !row.current) return
    if (isEditing) startWriting(row.current)
    else row.current.querySelector('button')?.focus()
  }, [isEditing, startWriting])

  function show(editing: boolean) {
    wasPressed.current = true
    setIsEditing(editing)
  }

  const { busy, error, handleSubmit } = useSubmit(() =>
    onceKept(onSave(fields), () => {
      if (reset(changes)) show(false)
    }),
  )

  /** What was typed is there again at the next edit, until the screen is left. */
  function handleCancel() {
    forget()
    show(false)
  }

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
            <button type="button" className="bm-btn bm-btn-ghost" onClick={handleCancel}>
              {t('common.cancel')}
            </button>
            {hasChanges && (
              <button type="button" className="bm-btn bm-btn-ghost" onClick={() => reset(changes)}>
                {t('settings.inbox.undo')}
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
                onClick={() => show(true)}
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
