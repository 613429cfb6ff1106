/*
 * Shows the revenue figures, or the reason they are missing. There are three states: null means
 * still loading, unavailable means there is only an error to show, and otherwise the figures
 * appear, with warnings when they are stale or capped. The data and the refresh come from the
 * parent.
 */
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { formatCurrency, formatDateAndTime, formatNumber } from '../format.ts'
import type { RevenueAnswer } from '../useCachedAnswer.ts'
import type { Tone } from './thresholdTone.ts'

interface RevenueTileProps {
  label: string
  value: string
  sub?: string
  tone?: Tone
}

function RevenueTile({ label, value, sub, tone }: RevenueTileProps) {
  return (
    <div className="bm-card bm-desk-tile" data-tone={tone}>
      <span>{label}</span>
      <strong>{value}</strong>
      {sub && <small>{sub}</small>}
    </div>
  )
}

interface RevenuePanelProps {
  revenue: RevenueAnswer | null
  onRefresh: () => Promise<void>
}

export function RevenuePanel({ revenue, onRefresh }: RevenuePanelProps) {
  const { t } = useT()
  if (!revenue) return <Loading />
  // Built once and used in both branches below, so a refresh can also be requested when no figures
  // are available.
  const refresh = (
    <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={onRefresh}>
      {t('adminDash.rev.refresh')}
    </BusyButton>
  )
  // Used by the unavailable and the stale message; the question mark fills the gap when no reason
  // was given.
  const error = revenue.error || '?'
  // Must come before the figures are read, otherwise missing values would be presented as if they
  // were revenue.
  if (revenue.unavailable) {
    return (
      <section className="bm-card bm-stack">
        <Message tone="warn">{t('adminDash.rev.unavailable', { error })}</Message>
        {refresh}
      </section>
    )
  }
  // A stale answer still shows its figures, with the error in a warning below them.
  const { mrr = {}, payingCustomers, newThisMonth, cancelledThisMonth, pastDue, at, stale, capped } = revenue
  // Other currencies are listed, not converted or summed. With usd 100, eur 20 and gbp 5, the tile
  // shows the 100 dollars and the sub line reads "+" followed by the eur and gbp amounts joined
  // with " + ". With usd alone, the sub line is a general hint.
  const others = Object.entries(mrr).filter(([currency]) => currency !== 'usd')
  return (
    <div className="bm-stack">
      <div className="bm-desk-tiles">
        <RevenueTile
          label={t('adminDash.rev.mrr')}
          value={formatCurrency(mrr.usd ?? 0, 'usd')}
          tone="ok"
          sub={
            others.length > 0
              ? `+ ${others.map(([currency, amount]) => formatCurrency(amount, currency)).join(' + ')}`
              : t('adminDash.rev.mrrHint')
          }
        />
        <RevenueTile label={t('adminDash.rev.payingCustomers')} value={formatNumber(payingCustomers)} />
        <RevenueTile label={t('adminDash.rev.new')} value={formatNumber(newThisMonth)} />
        <RevenueTile
          label={t('adminDash.rev.cancelled')}
          value={formatNumber(cancelledThisMonth)}
          tone={cancelledThisMonth ? 'warn' : undefined}
        />
        <RevenueTile
          label={t('adminDash.rev.pastDue')}
          value={formatNumber(pastDue)}
          tone={pastDue ? 'danger' : undefined}
        />
      </div>
      <div className="bm-row bm-small bm-muted">
        <span>{t('adminDash.rev.updated', { time: formatDateAndTime(at) })}</span>
        <span>{t('adminDash.rev.cached')}</span>
        {refresh}
      </div>
      {stale && <Message tone="warn">{t('adminDash.rev.stale', { error })}</Message>}
      {capped && <Message tone="warn">{t('adminDash.rev.capped')}</Message>}
    </div>
  )
}
