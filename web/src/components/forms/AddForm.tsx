/*
 * A form for adding entries one after another. `children` draws the fields from the current entry
 * and reports partial changes, and submitting passes the entry to `onAdd` by way of
 * `useEntryForm`, which also supplies the error shown below the button.
 */
import type { ReactNode } from 'react'
import { useTemporaryFlag } from '../hooks/useTemporaryFlag.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { Message } from '../ui/Message.tsx'
import { SavedBadge } from './SavedBadge.tsx'
import { useEntryForm } from './useEntryForm.ts'

interface AddFormProps<Fields> {
  empty: Fields
  /** Returns the fields with which the form starts again after an entry was added. By default they are `empty`. */
  next?: (added: Fields) => Fields
  label: string
  isComplete: (fields: Fields) => boolean
  onAdd: (fields: Fields) => Promise<unknown>
  children: (fields: Fields, change: (changes: Partial<Fields>) => void) => ReactNode
}

export function AddForm<Fields extends object>(props: AddFormProps<Fields>) {
  const { empty, next, label, isComplete, onAdd, children } = props
  const [isAdded, showAdded] = useTemporaryFlag(2000)
  // The badge appears only after `onAdd` has resolved. A rejection skips it and goes on to
  // `useEntryForm`.
  const add = async (fields: Fields) => {
    await onAdd(fields)
    showAdded()
  }
  const { entry, setEntry, error, handleSubmit } = useEntryForm(empty, add, next)

  // Merges into the latest entry, not the rendered one, so that two changes in the same event both
  // survive.
  const change = (changes: Partial<Fields>) => setEntry((latest) => ({ ...latest, ...changes }))

  return (
    <form className="bm-stack bm-card-part" onSubmit={handleSubmit}>
      {children(entry, change)}
      <div className="bm-row">
        <BusyButton type="submit" disabled={!isComplete(entry)}>
          {label}
        </BusyButton>
        <SavedBadge isShown={isAdded} />
      </div>
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
    </form>
  )
}
