import { Plus, X } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useT } from '../../i18n/useT.ts'

interface EntryListProps<Entry> {
  entries: Entry[]
  max: number
  /** Stands before each entry's number. */
  name: string
  addLabel: string
  canEdit: boolean
  newEntry: () => Entry
  onChange: (entries: Entry[]) => void
  /** The fields of one entry, by its label. */
  children: (
    entry: Entry,
    change: (news: Partial<Entry>) => void,
    place: { index: number; label: string },
  ) => ReactNode
}

/** Entries that people add, fill in and remove. */
export function EntryList<Entry>(props: EntryListProps<Entry>) {
  const { entries, max, name, addLabel, canEdit, newEntry, onChange, children } = props
  const { t } = useT()
  const [removals, setRemovals] = useState(0)

  function remove(index: number) {
    setRemovals(removals + 1)
    onChange(entries.toSpliced(index, 1))
  }

  return (
    <>
      {entries.length > 0 && (
        // New buttons after each removal: a second press on the old one would take the next entry as well.
        <ul key={removals} className="bm-entries">
          {entries.map((entry, index) => {
            const label = `${name} ${index + 1}`
            const change = (news: Partial<Entry>) => onChange(entries.with(index, { ...entry, ...news }))
            return (
              // biome-ignore lint/suspicious/noArrayIndexKey: an entry is its place.
              <li key={index} className="bm-entry">
                {children(entry, change, { index, label })}
                {canEdit && (
                  <button
                    type="button"
                    className="bm-btn bm-btn-ghost bm-btn-icon bm-btn-small"
                    title={t('channels.profile.remove')}
                    aria-label={t('channels.profile.remove')}
                    onClick={() => remove(index)}
                  >
                    <X size={18} />
                  </button>
                )}
              </li>
            )
          })}
        </ul>
      )}
      {canEdit && entries.length < max && (
        <button
          type="button"
          className="bm-btn bm-btn-secondary bm-btn-small"
          onClick={() => onChange([...entries, newEntry()])}
        >
          <Plus size={16} aria-hidden /> {addLabel}
        </button>
      )}
    </>
  )
}
