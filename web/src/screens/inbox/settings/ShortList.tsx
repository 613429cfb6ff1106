/*
 * Shows a long live list in a short form, with a search input and a button that reveals the rest.
 * It decides which items are visible and leaves their markup to `children`. A search looks through
 * the whole list, not just the visible part.
 */
import { type ReactNode, useState } from 'react'
import { useFocusRecovery } from '../../../components/hooks/useFocusRecovery.ts'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { LiveList } from '../../../services/useLiveList.ts'

const MAX_SHOWN = 8

interface ShortListProps<Item> {
  name: string
  list: LiveList<Item>
  /**
   * The search compares with this text, ignoring case.
   */
  textOf: (item: Item) => string
  /** Items that the member has added or changed. They are shown even if they come after the first `MAX_SHOWN`. */
  changedIds: string[]
  /**
   * Shown when the list has loaded without items; leave it out to show nothing.
   */
  empty?: string
  /**
   * Not called when there is nothing to show, so it can count on at least one item.
   */
  children: (shown: Item[]) => ReactNode
}

export function ShortList<Item extends { id: string }>(props: ShortListProps<Item>) {
  const { name, list, textOf, changedIds, empty, children } = props
  const { items, loading } = list
  const { t } = useT()
  const [searchText, setSearchText] = useState('')
  const [showsAll, setShowsAll] = useState(false)

  const query = searchText.trim().toLowerCase()
  // An empty query matches every item, so `found` is then the full list. That is what `showsAll`
  // relies on below.
  const found = items.filter((item) => textOf(item).toLowerCase().includes(query))
  // With ten items and the tenth in `changedIds`, the first eight and the tenth are shown: nine
  // rows in list order, and the button offers all ten.
  const shown =
    query || showsAll ? found : items.filter(({ id }, index) => index < MAX_SHOWN || changedIds.includes(id))

  // The button for showing all disappears when clicked, taking the focus with it. The box has
  // `tabIndex={-1}` so that it can take the focus from code.
  const box = useFocusRecovery<HTMLDivElement>()

  // The search input also stays while it holds text. Otherwise it would vanish under the member's
  // hands if the list shrank to eight items or fewer.
  return (
    <div ref={box} className="bm-stack" tabIndex={-1}>
      {(items.length > MAX_SHOWN || searchText) && (
        <input
          type="search"
          className="bm-input"
          aria-label={`${t('settings.inbox.find')}: ${name}`}
          placeholder={t('settings.inbox.find')}
          value={searchText}
          onChange={({ target }) => setSearchText(target.value)}
        />
      )}
      {loading && <LoadingOrError list={list} />}
      {shown.length > 0 && children(shown)}
      {items.length === 0 && empty && !loading && <p className="bm-secondary">{empty}</p>}
      {query && items.length > 0 && found.length === 0 && (
        <p className="bm-secondary" role="status">
          {t('settings.inbox.noMatch')}
        </p>
      )}
      {!query && shown.length < items.length && (
        <button
          type="button"
          className="bm-btn bm-btn-secondary bm-btn-small"
          onClick={() => setShowsAll(true)}
        >
          {t('settings.inbox.showAll', { n: items.length })}
        </button>
      )}
    </div>
  )
}
