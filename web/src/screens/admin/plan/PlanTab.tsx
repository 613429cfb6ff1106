/*
 * Compares the business with its growth plan: goal, key figures, chart and weekly counts. Revenue
 * and metrics are read together through `useCachedAnswer`, and `planFigures` combines them with
 * the likely scenario into the figures that the cards show. The scenarios are simulated in the
 * browser and don't depend on the answer. Either source may be unavailable, in which case its
 * message appears and the remaining cards are still drawn, with `?` for several of the unknown
 * figures.
 */
import { type ReactNode, useState } from 'react'
import type { AdminPlanMetrics } from '../../../../../shared/admin/planMetrics.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { config } from '../../../config.ts'
import { adminPlanMetrics } from '../../../data/admin/operations.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { formatDateAndTime, formatNumber } from '../format.ts'
import { readRevenue, useCachedAnswer } from '../useCachedAnswer.ts'
import { PlanChart } from './PlanChart.tsx'
import { type MetricsAnswer, type PlanFigures, planFigures } from './planFigures.ts'
import { formatPlanDollars, formatWeekStart, isInPlan, planMonthLabel } from './planTime.ts'
import { type PlanRuns, type PlanStanding, planScenarios, simulateScenario } from './scenarios.ts'
import './PlanTab.css'

/**
 * The values are endings of the `bm-badge-` classes.
 */
const STANDING_TONES: Record<PlanStanding, string> = { ahead: 'ok', near: 'warn', behind: 'danger' }

const simulate = (): PlanRuns => ({
  bad: simulateScenario(planScenarios.bad),
  likely: simulateScenario(planScenarios.likely),
  good: simulateScenario(planScenarios.good),
})

/**
 * A failed read becomes an ordinary answer that carries just `error`. If it rejected instead,
 * `Promise.all` below would reject too, and the revenue would be lost along with the metrics.
 */
const readMetrics = (t: T, force: boolean): Promise<MetricsAnswer> =>
  adminPlanMetrics({ force }).catch((error) => ({ error: errorText(t, error) }))

/**
 * Both reads start at once. The order of the pair matters, since `PlanTab` takes it apart by
 * position.
 */
const readRevenueAndMetrics = (t: T, force: boolean) =>
  Promise.all([readRevenue(t, force), readMetrics(t, force)])

export function PlanTab() {
  const { t } = useT()
  // Passing the function itself, not its result, makes React simulate on the first render only;
  // later renders reuse the same runs.
  const [runs] = useState(simulate)
  const { answer, refresh } = useCachedAnswer(readRevenueAndMetrics)
  // This return has to stay below the hooks, which React must see in the same order on every
  // render.
  if (!answer) return <Loading />
  const [revenue, metrics] = answer
  // Only the likely run serves as the yardstick. The bad and the good one merely mark the range in
  // the chart.
  const figures = planFigures(revenue, metrics, runs.likely)
  const { actual } = figures
  // The time of the revenue comes first and that of the metrics stands in for it. With neither,
  // the line about the last update is left out.
  const at = revenue.at ?? metrics.at
  return (
    <>
      <GoalCard figures={figures} />
      {revenue.unavailable && (
        <Message tone="warn">{t('adminDash.rev.unavailable', { error: revenue.error || '?' })}</Message>
      )}
      {revenue.stale && (
        <Message tone="warn">{t('adminDash.rev.stale', { error: revenue.error || '?' })}</Message>
      )}
      {metrics.error && <Message tone="danger">{metrics.error}</Message>}
      <PlanStats figures={figures} metrics={metrics} />
      <section className="bm-card bm-stack">
        <h2>{t('admin.plan.chartTitle')}</h2>
        <PlanChart runs={runs} actual={actual} />
        <ul className="bm-row bm-small">
          <li>
            <span className="bm-plan-likely-mark">━</span> {t('admin.plan.legendLikely')}
          </li>
          <li>
            <span className="bm-muted">┅</span> {t('admin.plan.legendRange')}
          </li>
          <li>
            <span className="bm-plan-actual-mark">●</span> {t('admin.plan.legendActual')}
          </li>
        </ul>
        {actual.length === 0 && <p className="bm-small bm-muted">{t('admin.plan.noHistory')}</p>}
      </section>
      <WeeksCard weeks={metrics.weeks ?? []} />
      <div className="bm-small bm-muted">
        {t('admin.plan.activationRule')}{' '}
        {metrics.capped && <span className="bm-badge bm-badge-warn">{t('admin.plan.capped')}</span>}
      </div>
      <div className="bm-row bm-small bm-muted">
        {at && <span>{t('adminDash.rev.updated', { time: formatDateAndTime(at) })}</span>}
        <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={refresh}>
          {t('adminDash.rev.refresh')}
        </BusyButton>
        {config.fullPlanUrl && (
          <OutboundLink href={config.fullPlanUrl}>{t('admin.plan.fullPlan')}</OutboundLink>
        )}
      </div>
    </>
  )
}

/**
 * Shows the current revenue, its progress towards the goal and what the plan expects by now. The
 * bar's fill is the actual progress; the marker on it is the planned progress and is missing when
 * there is none to compare with.
 */
function GoalCard({ figures }: { figures: PlanFigures }) {
  const { t } = useT()
  const { month, planned, mrr, progress, plannedProgress } = figures
  // Month 0 means before the launch, and a month that is neither 0 nor in the plan means after its
  // end. Only months within the plan have a label.
  const when = isInPlan(month)
    ? t('admin.plan.month', { n: month, month: planMonthLabel(month) })
    : t(month === 0 ? 'admin.plan.beforeLaunch' : 'admin.plan.after')
  return (
    <section className="bm-card bm-stack">
      <p className="bm-secondary">{t('admin.plan.goal')}</p>
      <div className="bm-row bm-plan-now">
        <strong>{mrr === undefined ? '?' : formatPlanDollars(mrr)}</strong>
        <span className="bm-small">{when}</span>
      </div>
      <div className="bm-plan-progress">
        <span style={{ width: `${progress}%` }} />
        {plannedProgress !== undefined && (
          <i title={t('admin.plan.markHint')} style={{ insetInlineStart: `${plannedProgress}%` }} />
        )}
      </div>
      <p className="bm-small">
        {planned
          ? t('admin.plan.planNow', {
              mrr: formatPlanDollars(planned.mrr),
              customers: formatNumber(Math.round(planned.c)),
            })
          : t('admin.plan.planStarts')}
      </p>
    </section>
  )
}

interface PlanStatProps {
  label: string
  value: string
  sub?: string
  badge?: ReactNode
}

/**
 * `sub` and `badge` are optional because some figures have no planned counterpart.
 */
function PlanStat({ label, value, sub, badge }: PlanStatProps) {
  return (
    <div className="bm-card bm-desk-tile">
      <span>{label}</span>
      <strong>{value}</strong>
      {sub && <small>{sub}</small>}
      {badge}
    </div>
  )
}

/**
 * Takes a share, not a percentage: 0.05 with one decimal becomes `5.0%` in an English locale. The
 * minimum and maximum are equal so that the number of decimals stays fixed. An unknown share gives
 * `?`, which keeps it apart from a real 0.
 */
const percent = (share: number | undefined, decimals: number): string =>
  share === undefined
    ? '?'
    : `${(share * 100).toLocaleString(intlLocale(), { minimumFractionDigits: decimals, maximumFractionDigits: decimals })}%`

/**
 * Revenue, paying customers and churn get a badge with their standing; the other figures are shown
 * without a verdict. After a failed read `waitlist` and `workspaces` are undefined, hence the
 * optional access throughout.
 */
function PlanStats({ figures, metrics }: { figures: PlanFigures; metrics: MetricsAnswer }) {
  const { t } = useT()
  const { planned, mrr, paying, churn, cancelled, standing, activation } = figures
  const { waitlist, workspaces } = metrics
  // No standing means no badge, for example when the month lies outside the plan.
  const badge = (one?: PlanStanding) =>
    one && (
      <span className={`bm-badge bm-badge-${STANDING_TONES[one]}`}>{t(`admin.plan.standing.${one}`)}</span>
    )
  // Gives nothing when there is no plan for this month. The callers format their value before that
  // check, so they need `planned?.`, and their fallback of 0 customers never reaches the screen.
  const vsPlan = (value: string) => planned && t('admin.plan.vsPlan', { value })
  return (
    <div className="bm-desk-tiles bm-plan-stats">
      <PlanStat
        label={t('admin.plan.mrr')}
        value={mrr === undefined ? '?' : formatPlanDollars(mrr)}
        sub={vsPlan(formatPlanDollars(planned?.mrr))}
        badge={badge(standing.mrr)}
      />
      <PlanStat
        label={t('admin.plan.paying')}
        value={paying === undefined ? '?' : formatNumber(paying)}
        sub={vsPlan(formatNumber(Math.round(planned?.c ?? 0)))}
        badge={badge(standing.paying)}
      />
      <PlanStat
        label={t('admin.plan.waitlist')}
        value={formatNumber(waitlist?.total)}
        sub={t('admin.plan.waitlistRecent', {
          week: formatNumber(waitlist?.last7),
          month: formatNumber(waitlist?.last30),
        })}
      />
      <PlanStat
        label={t('admin.plan.workspaces')}
        value={formatNumber(workspaces?.last30)}
        sub={t('admin.plan.workspacesTotal', { n: formatNumber(workspaces?.total) })}
      />
      <PlanStat
        label={t('admin.plan.activation')}
        value={percent(activation, 0)}
        sub={t('admin.plan.activationOf', {
          activated: formatNumber(workspaces?.activated),
          mature: formatNumber(workspaces?.mature),
        })}
      />
      <PlanStat
        label={t('admin.plan.churn')}
        value={percent(churn, 1)}
        sub={t('admin.plan.churnSub', { n: formatNumber(cancelled) })}
        badge={badge(standing.churn)}
      />
    </div>
  )
}

/**
 * Each name is both a field of a week and the end of a translation key under `admin.plan.col`, so
 * a new column needs both. Head and body go through the same list, which keeps their cells
 * aligned.
 */
const COUNT_COLUMNS = ['waitlist', 'workspaces', 'activated'] as const

/**
 * Lists the weeks in the reverse of the order received. `toReversed` makes a copy; reversing in
 * place would change the answer that other renders read, and the order would flip each time.
 * Without weeks, only the table's head remains.
 */
function WeeksCard({ weeks }: { weeks: AdminPlanMetrics['weeks'] }) {
  const { t } = useT()
  return (
    <section className="bm-card bm-stack">
      <h2>{t('admin.plan.weeksTitle')}</h2>
      <div className="bm-table-scroll">
        <table className="bm-table bm-plan-weeks">
          <thead>
            <tr>
              <th scope="col">{t('admin.plan.col.week')}</th>
              {COUNT_COLUMNS.map((count) => (
                <th key={count} scope="col" className="bm-number">
                  {t(`admin.plan.col.${count}`)}
                </th>
              ))}
            </tr>
          </thead>
          <tbody>
            {weeks.toReversed().map((week) => (
              <tr key={week.start}>
                <td className="bm-desk-whole">{formatWeekStart(week.start)}</td>
                {COUNT_COLUMNS.map((count) => (
                  <td key={count} className="bm-number">
                    {formatNumber(week[count])}
                  </td>
                ))}
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </section>
  )
}
