import type { ReactNode } from 'react'
import { useTemporaryFlag } from '../hooks/useTemporaryFlag.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { Message } from '../ui/Message.tsx'
import { SavedBadge } from './SavedBadge.tsx'
import { useFormDraft } from './useFormDraft.ts'
import { useSubmit } from './useSubmit.ts'

interface AddFormProps<Fields> {
  /** The storage key of the draft. */
  name: string
  empty: Fields
  /** Returns the fields with which the form starts again after an entry was added. By default they are `empty`. */
  next?: (added: Fields) => Fields
  label: string
  isComplete: (fields: Fields) => boolean
  mayAdd?: (fields: Fields) => Promise<boolean>
  /** Must be idempotent: a retry passes the same `id`. */
  onAdd: (fields: Fields, id: string) => Promise<unknown>
  children: (fields: Fields, change: (changes: Partial<Fields>) => void) => ReactNode
}

export function AddForm<Fields extends object>(props: AddFormProps<Fields>) {
  const { name, empty, next, label, isComplete, mayAdd, onAdd, children } = props
  const { fields, change, save } = useFormDraft(name, empty)
  const [isAdded, showAdded] = useTemporaryFlag(2000)

  const { busy, error, handleSubmit } = useSubmit(async () => {
    if (mayAdd && !(await mayAdd(fields))) return
    await save((id, { sent }) => onAdd(sent, id), { next: next?.(fields) })
    showAdded()
  })

  return (
    <form className="bm-stack bm-card-part" onSubmit={handleSubmit}>
      {children(fields, change)}
      <div className="bm-row">
        <BusyButton type="submit" busy={busy} disabled={!isComplete(fields)}>
          {label}
        </BusyButton>
        <SavedBadge isShown={isAdded} />
      </div>
      {error && <Message tone="danger">{error}</Message>}
    </form>
  )
}
