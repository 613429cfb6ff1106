import { useState } from 'react'
import { isSame } from '../../../../shared/merging.ts'
import { afterSaving } from '../../services/waitForDelivery.ts'

const MAX_DELAY_MS = 5000

/**
 * The fields of a form that changes a stored record. What the person has changed stays on the screen until it is saved.
 * The other fields follow the record.
 */
export function useForm<Fields extends object>(stored: Fields) {
  const [changes, setChanges] = useState<Partial<Fields>>({})
  const [saved, setSaved] = useState<{ changes: Partial<Fields>; before: Fields } | null>(null)
  // `stored` may get the saved values a moment after the save has ended, or none if the server has kept the old ones.
  if (saved && !isSame(saved.before, stored)) setSaved(null)
  const base = { ...stored, ...saved?.changes }
  const unsaved = pickDifferent(changes, base)

  /** A field that has its stored value again counts as unchanged. */
  const change = (news: Partial<Fields>) =>
    setChanges((latest) => pickDifferent({ ...latest, ...news }, base))

  /** Calls `write` with only the fields that the person has changed. */
  const save = <Answer>(write: (changes: Partial<Fields>) => Promise<Answer>): Promise<Answer> =>
    afterSaving(write(unsaved), () => {
      const last = { changes: { ...saved?.changes, ...unsaved }, before: stored }
      setSaved(last)
      setTimeout(() => setSaved((latest) => (latest === last ? null : latest)), MAX_DELAY_MS)
      setChanges((latest) => pickDifferent(latest, unsaved))
    })

  return {
    fields: { ...base, ...changes },
    hasChanges: Object.keys(unsaved).length > 0,
    change,
    undo: () => setChanges({}),
    save,
  }
}

function pickDifferent<Fields extends object>(
  changes: Partial<Fields>,
  base: Partial<Fields>,
): Partial<Fields> {
  const names = Object.keys(changes) as (keyof Fields)[]
  return Object.fromEntries(
    names.filter((name) => !isSame(changes[name], base[name])).map((name) => [name, changes[name]]),
  ) as Partial<Fields>
}
