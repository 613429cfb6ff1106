/*
 * Loads the backlog from a JSON file and lists its sections, narrowed by status and search text.
 * `loadBacklog` turns its failures into translatable errors, and `useAdminLoad` holds the answer
 * and the error. `filterBacklog` runs on the loaded sections at each render, so a new filter or
 * search sends no request. The counts on the tabs come from the file, so the search doesn't change
 * them.
 */
import { RefreshCw } from 'lucide-react'
import { useState } from 'react'
import { type BacklogFile, type BacklogSection, readBacklog } from '../../../../../shared/admin/backlog.ts'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PressedTabs } from '../../../components/ui/PressedTabs.tsx'
import { i18nError } from '../../../i18n/errorText.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { useAdminLoad } from '../useAdminLoad.ts'

/**
 * Stays outside the component, because `useAdminLoad` loads again whenever it gets a different
 * function.
 */
async function loadBacklog(): Promise<BacklogFile> {
  // `fetch` rejects only if no response arrives. An HTTP error such as 404 resolves, and is
  // handled by the `ok` check below.
  const response = await fetch('/backlog.json', { cache: 'no-store' }).catch((error) => {
    throw i18nError('error.unreachable', String(error))
  })
  // A body that isn't JSON becomes `null` here, so it doesn't surface as a raw parsing error. "No
  // backlog was served (200)." therefore means that a response came, but its content was unusable.
  const backlog = response.ok ? readBacklog(await response.json().catch(() => null)) : undefined
  if (!backlog) throw i18nError('error.ours', `No backlog was served (${response.status}).`)
  return backlog
}

/**
 * A status without an entry, such as `open`, gets the plain badge.
 */
const ROADMAP_STATUS: Partial<Record<string, string>> = {
  shipped: 'bm-badge-ok',
  wip: 'bm-badge-warn',
  blocked: 'bm-badge-danger',
}

/**
 * The order here is the order of the tabs. `all` isn't a status: it turns off the status check,
 * and its tab shows the count `total`.
 */
const FILTERS = ['all', 'open', 'wip', 'shipped', 'blocked'] as const

type BacklogFilter = (typeof FILTERS)[number]

export function filterBacklog(
  sections: readonly BacklogSection[],
  filter: BacklogFilter,
  search: string,
): BacklogSection[] {
  // An empty query matches each text, because `includes('')` is true. Sections that have no items
  // left are dropped, so no title stands alone.
  const query = search.trim().toLowerCase()
  return sections
    .map(({ title, items }) => ({
      title,
      items: items.filter(
        ({ status, text }) => (filter === 'all' || status === filter) && text.toLowerCase().includes(query),
      ),
    }))
    .filter(({ items }) => items.length > 0)
}

export function BacklogCard() {
  const { t } = useT()
  // `data` survives a failed reload, so an error can stand above the old list. The loading sign
  // shows only while there is neither data nor an error.
  const { data, error, reload } = useAdminLoad(loadBacklog)
  const [filter, setFilter] = useState<BacklogFilter>('all')
  const [search, setSearch] = useState('')
  return (
    <section className="bm-card bm-stack">
      <div className="bm-row bm-desk-title">
        <h2>{t('roadmap.backlog')}</h2>
        {data?.commit && <span className="bm-small bm-muted">{data.commit}</span>}
        <button
          type="button"
          className="bm-btn bm-btn-ghost bm-btn-small bm-btn-icon"
          aria-label={t('admin.refresh')}
          onClick={reload}
        >
          <RefreshCw size={16} aria-hidden />
        </button>
      </div>
      <div className="bm-row">
        <PressedTabs
          label={t('roadmap.backlog')}
          value={filter}
          tabs={FILTERS.map((value) => ({
            value,
            text: `${t(`roadmap.filter.${value}`)} ${data?.counts[value === 'all' ? 'total' : value] ?? 0}`,
          }))}
          onChange={setFilter}
        />
        <input
          type="search"
          className="bm-input bm-desk-field"
          aria-label={t('roadmap.search')}
          placeholder={t('roadmap.search')}
          value={search}
          onChange={({ target }) => setSearch(target.value)}
        />
      </div>
      {error && <Message tone="danger">{error}</Message>}
      {!data && !error && <Loading />}
      {filterBacklog(data?.sections ?? [], filter, search).map(({ title, items }) => (
        <div key={title} className="bm-backlog">
          <h3>{title}</h3>
          <ul>
            {items.map(({ status, text }, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two entries may have the same text.
              <li key={index}>
                <span className={`bm-badge ${ROADMAP_STATUS[status] ?? ''}`.trim()}>
                  {knownText(t, `roadmap.status.${status}`, status)}
                </span>
                <span className={status === 'shipped' ? 'bm-muted' : undefined}>{text}</span>
              </li>
            ))}
          </ul>
        </div>
      ))}
    </section>
  )
}
