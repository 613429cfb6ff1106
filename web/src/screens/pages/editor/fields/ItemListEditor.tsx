/*
 * Edits a list of entries that have ids: it adds, patches, moves and removes them, while the
 * caller draws the fields of an entry through `render`. The list itself belongs to the parent, and
 * a change hands a new array to `onChange`. Local state holds only what the list can't tell: which
 * entry was just added, to focus it, and what to announce after a move.
 */
import { ArrowDown, ArrowUp, Plus, Trash2 } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { randomBlockId } from '../../../../../../shared/pages/document/pageDocument.ts'
import { reorder } from '../../../../../../shared/reorder.ts'
import { focusNewEntry } from '../../../../components/forms/focusNewEntry.ts'
import { ToolButton } from '../../../../components/ui/ToolButton.tsx'
import { formatNameAndValue } from '../../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../../i18n/useT.ts'

interface ItemListEditorProps<Item> {
  items: Item[]
  /**
   * At this length the add button disappears. A list that is already longer is still shown in
   * full.
   */
  max: number
  /**
   * Has no id, since `add` creates a new one for each entry.
   */
  newItem: Omit<Item, 'id'>
  /**
   * May return an empty string; the position then serves as the name.
   */
  nameOf: (item: Item) => string
  /**
   * `patch` merges the given fields over the item and keeps the others.
   */
  render: (item: Item, patch: (fields: Partial<Item>) => void) => ReactNode
  addLabel: string
  canEdit: boolean
  onChange: (items: Item[]) => void
}

export function ItemListEditor<Item extends { id: string }>(props: ItemListEditorProps<Item>) {
  const { items, max, newItem, nameOf, render, addLabel, canEdit, onChange } = props
  const { t } = useT()
  const list = useRef<HTMLUListElement>(null)
  const [addedId, setAddedId] = useState('')
  /** The new position of a moved item, for screen readers. */
  const [announcement, setAnnouncement] = useState('')

  // Waits for the render after `add`, because the new list element doesn't exist before. The empty
  // initial id keeps the first render from taking the focus.
  useEffect(() => {
    if (addedId) focusNewEntry(list.current?.lastElementChild)
  }, [addedId])

  function add() {
    const id = randomBlockId()
    // The cast is needed because TypeScript can't prove that a generic type without its id, plus
    // an id, is the full type again.
    onChange([...items, { ...newItem, id } as Item])
    setAddedId(id)
  }

  // Both positions count from zero, but the announcement counts from one: moving the third of five
  // entries up calls this with 2 and 1 and announces "2 / 5".
  function move(index: number, to: number, name: string) {
    onChange(reorder(items, index, to))
    setAnnouncement(formatNameAndValue(name, `${to + 1} / ${items.length}`))
  }

  return (
    <>
      <p className="bm-sr-only" role="status">
        {announcement}
      </p>
      {items.length > 0 && (
        <ul ref={list} className="bm-page-items">
          {items.map((item, index) => {
            const name = nameOf(item) || String(index + 1)
            // The id as key ties the inputs to their entry when it moves. With the index as key,
            // their local state would stay at the old position.
            return (
              <li key={item.id}>
                {render(item, (fields) => onChange(items.with(index, { ...item, ...fields })))}
                {canEdit && (
                  <div className="bm-page-item-tools">
                    <ToolButton
                      icon={<ArrowUp size={16} />}
                      label={t('pages.block.up')}
                      itemName={name}
                      disabled={index === 0}
                      onClick={() => move(index, index - 1, name)}
                    />
                    <ToolButton
                      icon={<ArrowDown size={16} />}
                      label={t('pages.block.down')}
                      itemName={name}
                      disabled={index === items.length - 1}
                      onClick={() => move(index, index + 1, name)}
                    />
                    <ToolButton
                      icon={<Trash2 size={16} />}
                      label={t('pages.block.removeItem')}
                      itemName={name}
                      onClick={() => onChange(items.toSpliced(index, 1))}
                    />
                  </div>
                )}
              </li>
            )
          })}
        </ul>
      )}
      {canEdit && items.length < max && (
        <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={add}>
          <Plus size={16} aria-hidden /> {addLabel}
        </button>
      )}
    </>
  )
}
