import type { ReactNode } from 'react'
import { useBriefly } from '../hooks/useBriefly.ts'
import { Message } from '../ui/Message.tsx'
import { SaveRow } from './SaveRow.tsx'
import { UnsavedNote } from './UnsavedNote.tsx'
import type { useRecordEdit } from './useRecordEdit.ts'
import { useSubmit } from './useSubmit.ts'

interface RecordFormProps {
  edit: Pick<ReturnType<typeof useRecordEdit>, 'hasChanges' | 'undo'>
  canEdit: boolean
  /** Calls `showSaved` once the server has what was typed. */
  onSave: (showSaved: () => void) => Promise<unknown>
  /** Of the fields. */
  className?: string
  children: ReactNode
}

/** The form of a record that somebody edits by `useRecordEdit`. */
export function RecordForm({ edit, canEdit, onSave, className = '', children }: RecordFormProps) {
  const [isSaved, showSaved] = useBriefly(2000)
  const { busy, error, fail, handleSubmit } = useSubmit(() => onSave(showSaved))
  /** What a save has said of the words is over with them. */
  function undo() {
    edit.undo()
    fail(null)
  }

  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <fieldset className={`bm-group ${className}`.trim()} disabled={!canEdit}>
        {children}
      </fieldset>
      {error && edit.hasChanges && <Message tone="danger">{error}</Message>}
      {canEdit && (
        <SaveRow busy={busy} isSaved={isSaved}>
          {edit.hasChanges && !busy && <UnsavedNote onUndo={undo} />}
        </SaveRow>
      )}
    </form>
  )
}
