/*
 * Shows how many of a workspace's flows are enabled and links to the busiest of them. One live
 * list supplies both the counts and the rows. Without flows, the card shows the list's state or an
 * empty text, and a button to create a flow for those who can edit.
 */
import { Zap } from 'lucide-react'
import { Link } from 'react-router'
import { useFlows } from '../../../../data/flows/flows.ts'
import { formatNumbers } from '../../../../i18n/countText.ts'
import { useT } from '../../../../i18n/useT.ts'
import { isWaiting } from '../../../../services/listState.ts'
import { type CardProps, DashboardCard, EmptyLine, MutedLine } from './DashboardCard.tsx'

/**
 * Limits the rows only; the line above them counts all enabled flows.
 */
const MAX_LISTED = 4

export function AutomationCard({ wsId, canEdit }: CardProps) {
  const { t } = useT()
  const live = useFlows(wsId)
  const flows = live.items
  // `filter` returns a new array, so `sort` doesn't reorder the live list. A flow without
  // `entries` counts as 0: flows with 12, none and 40 entries are listed as 40, 12, none.
  const active = flows
    .filter(({ enabled }) => enabled)
    .sort((a, b) => (b.stats.entries ?? 0) - (a.stats.entries ?? 0))
  return (
    <DashboardCard
      id="automation"
      icon={<Zap size={18} aria-hidden />}
      wsId={wsId}
      to="flows"
      loading={isWaiting(live)}
    >
      {flows.length > 0 ? (
        <>
          <MutedLine>{t('dashboard.automation.active', { n: active.length, total: flows.length })}</MutedLine>
          <ul className="bm-dash-list">
            {active.slice(0, MAX_LISTED).map(({ id, name, stats }) => (
              <li key={id}>
                <Link to={`/w/${wsId}/flows/${id}`}>
                  <strong>{name}</strong>
                  <small>
                    {t(
                      'dashboard.automation.stats',
                      formatNumbers({ entries: stats.entries ?? 0, clicks: stats.uniqueClicks ?? 0 }),
                    )}
                  </small>
                </Link>
              </li>
            ))}
          </ul>
        </>
      ) : (
        <>
          <EmptyLine of={live}>{t('dashboard.automation.empty')}</EmptyLine>
          {canEdit && (
            <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/flows/new`}>
              {t('dashboard.automation.new')}
            </Link>
          )}
        </>
      )}
    </DashboardCard>
  )
}
