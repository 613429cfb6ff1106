import type { ReactNode } from 'react'
import { useBriefly } from '../hooks/useBriefly.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { Message } from '../ui/Message.tsx'
import { SavedNote } from './SavedNote.tsx'
import { useKeptFields } from './useKeptFields.ts'
import { useSubmit } from './useSubmit.ts'

interface AddFormProps<Fields> {
  /** Its typed words are kept under this name. */
  name: string
  empty: Fields
  /** What the next one begins with. */
  next?: (added: Fields) => Fields
  label: string
  isComplete: (fields: Fields) => boolean
  /** Asks first where something would be lost. */
  mayAdd?: (fields: Fields) => Promise<boolean>
  /** Makes the entry under the id. */
  onAdd: (fields: Fields, id: string) => Promise<unknown>
  children: (fields: Fields, change: (news: Partial<Fields>) => void) => ReactNode
}

/** The lower end of a card: a new entry for its list. */
export function AddForm<Fields extends object>(props: AddFormProps<Fields>) {
  const { name, empty, next, label, isComplete, mayAdd, onAdd, children } = props
  const { fields, change, save } = useKeptFields(name, empty)
  const [isAdded, showAdded] = useBriefly(2000)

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
        <SavedNote isShown={isAdded} />
      </div>
      {error && <Message tone="danger">{error}</Message>}
    </form>
  )
}
