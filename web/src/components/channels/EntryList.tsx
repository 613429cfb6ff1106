/*
 * Renders an editable list with add and remove buttons, while the caller draws the fields of each
 * entry through the children function. The entries belong to the parent: every edit builds a new
 * array and hands it to onChange, and the list shows it when it returns as a prop. The only local
 * state is two counters, which move the focus after an addition or a removal.
 */
import { Plus, X } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { useT } from '../../i18n/useT.ts'
import { focusNewEntry } from '../forms/focusNewEntry.ts'
import './EntryList.css'

interface EntryListProps<Entry> {
  entries: Entry[]
  /**
   * Reaching this number hides the add button. Entries beyond it are neither cut nor hidden.
   */
  max: number
  /** Comes before an entry's number, as in "Question 1". */
  name: string
  addLabel: string
  canEdit: boolean
  newEntry: () => Entry
  onChange: (entries: Entry[]) => void
  /**
   * The change function takes only the fields that differ; the rest of the entry is kept.
   */
  children: (
    entry: Entry,
    change: (changes: Partial<Entry>) => void,
    position: { index: number; label: string },
  ) => ReactNode
}

export function EntryList<Entry>(props: EntryListProps<Entry>) {
  const { entries, max, name, addLabel, canEdit, newEntry, onChange, children } = props
  const { t } = useT()
  // Counts removals for two uses: it triggers the focus effect and is the key of the list, so each
  // removal builds the list anew.
  const [removals, setRemovals] = useState(0)
  const [additions, setAdditions] = useState(0)
  const list = useRef<HTMLUListElement>(null)
  const addButton = useRef<HTMLButtonElement>(null)

  // A removed entry's button is gone, so the focus moves to the add button.
  useEffect(() => {
    // The counter is 0 on mount, so opening the page does not take the focus. After a removal from
    // a full list, the add button is back in the page before this effect runs.
    if (removals > 0) addButton.current?.focus()
  }, [removals])
  useEffect(() => {
    // New entries go to the end, so the last element is the one just added.
    if (additions > 0) focusNewEntry(list.current?.lastElementChild)
  }, [additions])

  function remove(index: number) {
    setRemovals(removals + 1)
    // Copies the array instead of cutting the parent's own one, which React state must not have
    // changed in place.
    onChange(entries.toSpliced(index, 1))
  }

  function add() {
    setAdditions(additions + 1)
    onChange([...entries, newEntry()])
  }

  return (
    <>
      {entries.length > 0 && (
        // Without this key, React would reuse a removed entry's elements for the next entry.
        <ul ref={list} key={removals} className="bm-entries">
          {entries.map((entry, index) => {
            // Numbers start at 1 for people: index 0 with the name "Question" gives "Question 1".
            const label = `${name} ${index + 1}`
            // Starts from the entries of this render. Two calls in one event would both build on
            // the same array and the second would drop the first, so fields that change together
            // belong in one call.
            const change = (changes: Partial<Entry>) =>
              onChange(entries.with(index, { ...entry, ...changes }))
            return (
              // biome-ignore lint/suspicious/noArrayIndexKey: entries have no id.
              <li key={index} className="bm-entry">
                {children(entry, change, { index, label })}
                {canEdit && (
                  <button
                    type="button"
                    className="bm-btn bm-btn-ghost bm-btn-icon bm-btn-small"
                    title={t('channels.profile.remove')}
                    aria-label={`${t('channels.profile.remove')}: ${label}`}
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
        <button ref={addButton} type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={add}>
          <Plus size={16} aria-hidden /> {addLabel}
        </button>
      )}
    </>
  )
}
