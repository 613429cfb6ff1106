/*
 * The frame of a form that edits a record: a fieldset, an error message and a save row. Submitting
 * runs `onSave` through `useSubmit`. Without `canEdit`, the fields are disabled and the save row
 * is left out.
 */
import type { ReactNode } from 'react'
import { useTemporaryFlag } from '../hooks/useTemporaryFlag.ts'
import { Message } from '../ui/Message.tsx'
import { SaveRow } from './SaveRow.tsx'
import { UnsavedHint } from './UnsavedHint.tsx'
import type { useForm } from './useForm.ts'
import { useSubmit } from './useSubmit.ts'

interface RecordFormProps {
  edit: Pick<ReturnType<typeof useForm>, 'hasChanges' | 'undo'>
  canEdit: boolean
  /** Has to call `showSaved` after a successful save. */
  onSave: (showSaved: () => void) => Promise<unknown>
  /** The class of the fieldset. */
  className?: string
  children: ReactNode
}

export function RecordForm({ edit, canEdit, onSave, className = '', children }: RecordFormProps) {
  const [isSaved, showSaved] = useTemporaryFlag(2000)
  // Undoing also runs through this hook, by `attempt`. Its hint is hidden while `busy` is true, so
  // that undo isn't offered in the middle of a save.
  const { busy, error, attempt, handleSubmit } = useSubmit(() => onSave(showSaved))

  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <fieldset className={`bm-group ${className}`.trim()} disabled={!canEdit}>
        {children}
      </fieldset>
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {canEdit && (
        <SaveRow busy={busy} isSaved={isSaved}>
          {edit.hasChanges && !busy && <UnsavedHint onUndo={() => attempt(edit.undo)} />}
        </SaveRow>
      )}
    </form>
  )
}
