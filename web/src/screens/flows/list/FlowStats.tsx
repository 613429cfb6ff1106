/*
 * Turns a flow's counters into a list of labelled numbers. A flow without activity shows a single
 * 0, and the basic counters appear together as soon as one of them is above zero. Bookings, sales,
 * failures and retries are each decided separately, so they can appear even beside that single 0.
 * FlowStat draws each item, as a button if it gets a handler.
 */
import { formatMoney, largestCurrencyEntry } from '../../../../../shared/money.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { useT } from '../../../i18n/useT.ts'
import { flowTriggerStat } from './flowTrigger.ts'

interface FlowStatsProps {
  flow: StoredFlow
  /** How many answers to comments are being retried. */
  retrying: number
  onShowFailures: () => void
}

export function FlowStats({ flow, retrying, onShowFailures }: FlowStatsProps) {
  const { t } = useT()
  // Counters missing from the stored statistics count as 0, so the sums and comparisons below need
  // no further checks.
  const { entries = 0, completed = 0, clicks = 0, uniqueClicks = 0, emails = 0 } = flow.stats
  const { bookings = 0, sales = 0, revenue, failedSends = 0 } = flow.stats
  const triggerStat = flowTriggerStat(flow, t)
  // Holds a currency and its amount, in that order, for the largest entry. It is falsy without
  // sales or without revenue, and the item is then left out. Other currencies aren't shown.
  const income = sales > 0 && largestCurrencyEntry(revenue)
  // The rate uses unique clicks, so repeated clicks don't raise it: 1 of 3 entries gives 33. The
  // check avoids dividing by zero.
  const pct = entries > 0 ? Math.round((uniqueClicks / entries) * 100) : 0
  const clicksTotal = t('flows.list.clicksTotal', { unique: uniqueClicks, total: clicks })
  const clicksTitle = `${clicksTotal}. ${t('flows.list.ctr', { pct })}`
  // Failed and retrying items share these props, so both open the same list.
  const failures = { title: t('flows.failures.show'), onClick: onShowFailures }
  // The trigger's own counter is included, because a flow may have story replies or link visits
  // before the other numbers move.
  const isUnused = !(entries || completed || clicks || uniqueClicks || emails || triggerStat?.value)
  return (
    <ul className="bm-flow-stats">
      <FlowStat label={t('flows.list.entered')} value={entries} />
      {!isUnused && (
        <>
          <FlowStat label={t('flows.list.completed')} value={completed} />
          <FlowStat label={t('flows.list.clicks')} value={uniqueClicks} title={clicksTitle} />
          <FlowStat label={t('flows.list.emails')} value={emails} />
          {triggerStat && <FlowStat {...triggerStat} />}
        </>
      )}
      {bookings > 0 && (
        <FlowStat label={t('flows.list.bookings')} value={bookings} title={t('flows.list.bookingsTitle')} />
      )}
      {income && (
        <FlowStat
          label={t('flows.list.sales')}
          value={formatMoney(income[1], income[0], intlLocale())}
          title={t('flows.list.salesTitle', { n: sales })}
        />
      )}
      {failedSends > 0 && (
        <FlowStat label={t('flows.list.failed')} value={failedSends} tone="danger" {...failures} />
      )}
      {retrying > 0 && (
        <FlowStat label={t('flows.list.retrying')} value={retrying} tone="warn" {...failures} />
      )}
    </ul>
  )
}

interface FlowStatProps {
  label: string
  value: number | string
  title?: string
  tone?: 'danger' | 'warn'
  onClick?: () => void
}

/**
 * Numbers are formatted for the locale, while money arrives as finished text. The style for zero
 * therefore applies only to the number 0.
 */
function FlowStat({ label, value, title, tone, onClick }: FlowStatProps) {
  const content = (
    <>
      <strong style={tone && { color: `var(--${tone})` }}>
        {typeof value === 'number' ? value.toLocaleString(intlLocale()) : value}
      </strong>{' '}
      <span>{label}</span>
    </>
  )
  // Items without a button repeat their title as hidden text, because a title attribute alone may
  // not be read aloud by screen readers.
  return (
    <li title={title} className={value === 0 ? 'bm-flow-nought' : undefined}>
      {onClick ? (
        <button type="button" onClick={onClick}>
          {content}
        </button>
      ) : (
        content
      )}
      {title && !onClick && <span className="bm-sr-only">{title}</span>}
    </li>
  )
}
