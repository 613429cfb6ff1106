import type { ReactElement, ReactNode } from 'react'
import { Link } from 'react-router'
import type { DashboardWidgetId } from '../../../../../../shared/account/dashboard.ts'
import { LoadingOrError } from '../../../../components/ui/LoadingOrError.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { ListState } from '../../../../services/listState.ts'
import './DashboardCard.css'

export interface CardProps {
  wsId: string
  uid: string
  /**
   * In milliseconds: the start of the hour in which the dashboard was opened. The cards use it as the current time, so
   * that their lists don't keep changing. It is updated when a new day begins.
   */
  now: number
  tz: string
  canEdit: boolean
}

interface DashboardCardProps {
  id: DashboardWidgetId
  icon: ReactElement
  wsId: string
  to?: string
  loading?: boolean
  children: ReactNode
}

export function DashboardCard({ id, icon, wsId, to, loading = false, children }: DashboardCardProps) {
  const { t } = useT()
  const title = t(`dashboard.w.${id}`)
  return (
    <section className="bm-card bm-dash-card" aria-label={title}>
      <header>
        <h2>
          {icon}
          {title}
        </h2>
        {to && (
          <Link to={`/w/${wsId}/${to}`} aria-label={`${t('dashboard.open')}: ${title}`}>
            {t('dashboard.open')}
          </Link>
        )}
      </header>
      {/* The card's own content shows errors. */}
      <LoadingOrError list={{ loading, error: null }} className="bm-dash-loading">
        {children}
      </LoadingOrError>
    </section>
  )
}

export interface StatTileProps {
  wsId: string
  to: string
  state?: object
  value?: number | string
  label: string
  /** Highlights a value as a problem, unless it is 0. */
  danger?: boolean
}

export function StatTile({ wsId, to, state, value, label, danger = false }: StatTileProps) {
  return (
    <Link
      className="bm-stat-tile"
      data-danger={(danger && Boolean(value)) || undefined}
      to={`/w/${wsId}/${to}`}
      state={state}
    >
      <strong>{value ?? '–'}</strong>
      <span>{label}</span>
    </Link>
  )
}

interface MutedLineProps {
  children: ReactNode
}

export const MutedLine = ({ children }: MutedLineProps) => <p className="bm-muted bm-small">{children}</p>

interface EmptyLineProps extends MutedLineProps {
  of: ListState
}

export const EmptyLine = ({ of, children }: EmptyLineProps) => (
  <LoadingOrError list={of}>
    <MutedLine>{children}</MutedLine>
  </LoadingOrError>
)
