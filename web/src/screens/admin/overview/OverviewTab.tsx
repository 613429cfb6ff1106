/*
 * Loads the admin overview and the revenue answer, then shows summary tiles above one of four
 * views. The two answers come from separate hooks, so the revenue view can render while the
 * overview is still loading or has failed. Tiles and tabs both change the same view value from
 * useOverviewHistory. Changes made inside the customers and to-do views travel back up as
 * onChanged, which is the overview's reload.
 */
import { RefreshCw } from 'lucide-react'
import { useRef } from 'react'
import type { AdminOverview } from '../../../../../shared/admin/overview.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PressedTabs } from '../../../components/ui/PressedTabs.tsx'
import { adminOverview } from '../../../data/admin/operations.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatDateAndTime, formatNumber } from '../format.ts'
import { useAdminLoad } from '../useAdminLoad.ts'
import { readRevenue, useCachedAnswer } from '../useCachedAnswer.ts'
import { CustomersTable } from './CustomersTable.tsx'
import { HealthPanel } from './HealthPanel.tsx'
import { OVERVIEW_VIEWS, OverviewTiles, type OverviewView } from './OverviewTiles.tsx'
import { RevenuePanel } from './RevenuePanel.tsx'
import { TodoList } from './TodoList.tsx'
import { useOverviewHistory } from './useOverviewHistory.ts'
import './OverviewTab.css'

export function OverviewTab() {
  const { t } = useT()
  // The data can be present while a reload is busy or has failed. The view below is chosen by data
  // first, so existing content stays on screen and the loading text appears only when there is
  // nothing to show yet.
  const { data, error, busy, reload } = useAdminLoad(adminOverview)
  const { answer: revenue, refresh } = useCachedAnswer(readRevenue)
  // The hook is told whether the overview has arrived, as a boolean, so a reload that replaces one
  // answer with another does not change its argument.
  const { view, setView } = useOverviewHistory(data !== null)
  const views = useRef<HTMLDivElement>(null)
  const waiting = data?.items?.length ?? 0
  // The server can answer with some parts missing; their names go into a warning while the rest of
  // the page still renders.
  const parts = data?.errors?.map(({ part }) => part) ?? []

  return (
    <>
      <div className="bm-desk-head">
        <p className="bm-secondary">{t('adminDash.intro')}</p>
        <div className="bm-row">
          {data?.at && (
            <span className="bm-small bm-muted">
              {t('adminDash.updated', { time: formatDateAndTime(data.at) })}
            </span>
          )}
          <BusyButton
            className="bm-btn bm-btn-secondary bm-btn-small"
            icon={<RefreshCw size={16} aria-hidden />}
            busy={busy}
            onClick={reload}
          >
            {t('adminDash.refresh')}
          </BusyButton>
        </div>
      </div>
      {error && <Message tone="danger">{error}</Message>}
      {parts.length > 0 && (
        <Message tone="warn">{t('adminDash.partsFailed', { parts: parts.join(', ') })}</Message>
      )}
      <OverviewTiles
        overview={data}
        revenue={revenue}
        onView={(next) => {
          // Only the tiles scroll. The tabs call setView directly, because they sit right above
          // the view they change.
          setView(next)
          // On a phone, the view lies below the tiles, out of sight.
          if (window.matchMedia('(width < 40rem)').matches) views.current?.scrollIntoView()
        }}
      />
      <div ref={views} className="bm-desk-views">
        <PressedTabs
          label={t('admin.tab.overview')}
          value={view}
          tabs={OVERVIEW_VIEWS.map((value) => ({
            value,
            text: (
              <>
                {t(`adminDash.tab.${value}`)}
                {value === 'todo' && waiting > 0 && (
                  <span className="bm-badge bm-badge-warn">{formatNumber(waiting)}</span>
                )}
              </>
            ),
          }))}
          onChange={setView}
        />
      </div>
      {view === 'revenue' ? (
        <RevenuePanel revenue={revenue} onRefresh={refresh} />
      ) : data ? (
        <OverviewPart view={view} overview={data} onChanged={reload} />
      ) : (
        busy && <Loading label={t('adminDash.loading')} />
      )}
    </>
  )
}

interface OverviewPartProps {
  /**
   * Revenue is excluded because it does not depend on the overview and is rendered before this
   * component is considered.
   */
  view: Exclude<OverviewView, 'revenue'>
  overview: AdminOverview
  onChanged: () => void
}

function OverviewPart({ view, overview, onChanged }: OverviewPartProps) {
  // Defaults cover parts absent from the answer, so a failed part becomes an empty list. Health
  // has none, since HealthPanel accepts undefined.
  const { items = [], auto = [], thresholds = {}, customers = [], health } = overview
  if (view === 'customers') return <CustomersTable customers={customers} onChanged={onChanged} />
  if (view === 'health') return <HealthPanel health={health} thresholds={thresholds} />
  return <TodoList items={items} auto={auto} thresholds={thresholds} onChanged={onChanged} />
}
