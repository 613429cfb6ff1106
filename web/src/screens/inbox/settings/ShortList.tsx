import { type ReactNode, useState } from 'react'
import { useFocusRecovery } from '../../../components/hooks/useFocusRecovery.ts'
import { WaitForServer } from '../../../components/ui/WaitForServer.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { LiveList } from '../../../services/useLiveList.ts'

const MAX_SHOWN = 8

interface ShortListProps<Item> {
  /** The name of the list, for the search field's label. */
  name: string
  list: LiveList<Item>
  textOf: (item: Item) => string
  /** Ids of items that are shown even if they come after the first `MAX_SHOWN`. */
  touched: string[]
  empty?: string
  children: (shown: Item[]) => ReactNode
}

/** Shows the first items of a list, with a search field and a button for all others. */
export function ShortList<Item extends { id: string }>(props: ShortListProps<Item>) {
  const { name, list, textOf, touched, empty, children } = props
  const { items, loading } = list
  const { t } = useT()
  const [searched, setSearched] = useState('')
  const [showsAll, setShowsAll] = useState(false)

  const wanted = searched.trim().toLowerCase()
  const found = items.filter((item) => textOf(item).toLowerCase().includes(wanted))
  const shown =
    wanted || showsAll ? found : items.filter(({ id }, index) => index < MAX_SHOWN || touched.includes(id))

  const box = useFocusRecovery<HTMLDivElement>()

  return (
    <div ref={box} className="bm-stack" tabIndex={-1}>
      {(items.length > MAX_SHOWN || searched) && (
        <input
          type="search"
          className="bm-input"
          aria-label={`${t('settings.inbox.find')}: ${name}`}
          placeholder={t('settings.inbox.find')}
          value={searched}
          onChange={({ target }) => setSearched(target.value)}
        />
      )}
      {loading && <WaitForServer of={list} />}
      {shown.length > 0 && children(shown)}
      {items.length === 0 && empty && !loading && <p className="bm-secondary">{empty}</p>}
      {wanted && items.length > 0 && found.length === 0 && (
        <p className="bm-secondary" role="status">
          {t('settings.inbox.noMatch')}
        </p>
      )}
      {!wanted && shown.length < items.length && (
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
