import { type ReactNode, useState } from 'react'
import { afterSaving } from '../../services/waitForDelivery.ts'
import { useTemporaryFlag } from '../hooks/useTemporaryFlag.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { Message } from '../ui/Message.tsx'
import { SavedBadge } from './SavedBadge.tsx'
import { useSubmit } from './useSubmit.ts'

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
  const { empty, next = () => empty, label, isComplete, onAdd, children } = props
  const [fields, setFields] = useState(empty)
  const [isAdded, showAdded] = useTemporaryFlag(2000)

  const { busy, error, handleSubmit } = useSubmit(async () => {
    // Keeps what was typed meanwhile.
    const clear = () => setFields((latest) => (latest === fields ? next(fields) : latest))
    await afterSaving(onAdd(fields), clear)
    showAdded()
  })

  const change = (changes: Partial<Fields>) => setFields((latest) => ({ ...latest, ...changes }))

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
