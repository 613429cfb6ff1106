/*
 * Turns the health part of the admin overview into four sections: publishing, email, SES and
 * costs. Each figure goes through HealthStat, which shows a placeholder when its value is
 * undefined, so a partly filled answer still renders. Colours come either from a plain check on
 * the figure or from thresholdTone, which compares it with the alert limits passed in beside the
 * health data. The panel holds no state and loads nothing itself.
 */
import type { ReactNode } from 'react'
import type { AdminHealth, AdminThresholds } from '../../../../../shared/admin/overview.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatDollars, formatNumber, formatPercent } from '../format.ts'
import { type Tone, thresholdTone } from './thresholdTone.ts'
import '../../../components/ui/kpis.css'

interface HealthStatProps {
  label: string
  /**
   * Leave this undefined for an unknown figure; a formatted zero is a real value and is shown as
   * such.
   */
  value?: string
  sub?: string
  tone?: Tone
}

/**
 * The placeholder replaces only the value. The sub line stays, so a missing bounce rate still
 * shows its alert limit below.
 */
function HealthStat({ label, value, sub, tone }: HealthStatProps) {
  const { t } = useT()
  return (
    <div className="bm-kpi">
      <span className="bm-kpi-label">{label}</span>
      <span className="bm-kpi-value" data-tone={tone}>
        {value ?? t('adminDash.health.none')}
      </span>
      <span>{sub}</span>
    </div>
  )
}

function HealthSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className="bm-card bm-stack">
      <h2>{title}</h2>
      {children}
    </section>
  )
}

interface HealthPanelProps {
  health?: AdminHealth
  thresholds: AdminThresholds
}

/**
 * A nonzero 24-hour failure count is marked as danger and a nonzero count of expired channels as a
 * warning, while the seven-day failures carry no tone. The SES figures need ses.known, but the
 * stopped message is checked separately, so it can appear below the text for an unknown state. For
 * X, the headline amount is the high estimate and the sub line gives both low and high.
 */
export function HealthPanel({ health, thresholds }: HealthPanelProps) {
  const { t } = useT()
  // Without health data the whole panel is left out, rather than shown as a page of placeholders.
  if (!health) return null
  // Only failed gets a default, because its h24 and d7 are read directly. The other parts may be
  // undefined and are guarded where they are used, for example with mail7d && before formatting a
  // rate.
  const { failed = {}, expiredChannels, mail7d, ses, costs } = health
  // With no alerts configured the limits are undefined, and thresholdTone is still called with
  // them.
  const { alerts = {} } = thresholds
  // Compares with undefined instead of testing for truthiness, so that 0 failures is formatted as
  // a number and only a missing count falls back to the placeholder.
  const formatIfKnown = (value?: number) => (value === undefined ? undefined : formatNumber(value))
  // Builds the sub line that names the alert limit under a rate; the same limit is also passed to
  // thresholdTone, so text and colour agree.
  const formatThreshold = (line?: number) => t('adminDash.health.line', { line: formatPercent(line) })
  // The empty object lets the destructuring work when ses is missing; status is then undefined.
  const { enforcementStatus: status } = ses ?? {}
  return (
    <div className="bm-stack">
      <HealthSection title={t('adminDash.health.publishing')}>
        <div className="bm-kpis">
          <HealthStat
            label={t('adminDash.health.failed24')}
            value={formatIfKnown(failed.h24)}
            tone={failed.h24 ? 'danger' : undefined}
          />
          <HealthStat label={t('adminDash.health.failed7')} value={formatIfKnown(failed.d7)} />
          <HealthStat
            label={t('adminDash.health.expired')}
            value={formatIfKnown(expiredChannels)}
            tone={expiredChannels ? 'warn' : undefined}
          />
        </div>
      </HealthSection>
      <HealthSection title={t('adminDash.health.email')}>
        <div className="bm-kpis">
          <HealthStat
            label={t('adminDash.health.sent')}
            value={formatIfKnown(mail7d?.sent)}
            sub={mail7d && t('adminDash.health.campaigns', { n: formatNumber(mail7d.campaigns) })}
          />
          <HealthStat
            label={t('adminDash.health.bounce')}
            value={mail7d && formatPercent(mail7d.bounceRate)}
            sub={formatThreshold(alerts.bounceRate)}
            tone={thresholdTone(mail7d?.bounceRate, alerts.bounceRate)}
          />
          <HealthStat
            label={t('adminDash.health.complaint')}
            value={mail7d && formatPercent(mail7d.complaintRate)}
            sub={formatThreshold(alerts.complaintRate)}
            tone={thresholdTone(mail7d?.complaintRate, alerts.complaintRate)}
          />
        </div>
      </HealthSection>
      <HealthSection title={t('adminDash.health.ses')}>
        {ses?.known ? (
          <div className="bm-kpis">
            <HealthStat
              label={t('adminDash.health.sesQuota')}
              value={ses.share === undefined ? undefined : formatPercent(ses.share)}
              sub={t('adminDash.health.sesQuotaOf', {
                sent: formatNumber(ses.sentLast24Hours),
                max: formatNumber(ses.max24HourSend),
              })}
              tone={thresholdTone(ses.share, alerts.sesQuotaShare)}
            />
            <HealthStat
              label={t('adminDash.health.sesStatus')}
              value={status || undefined}
              tone={status && status !== 'HEALTHY' ? 'danger' : 'ok'}
            />
          </div>
        ) : (
          <p className="bm-secondary">{t('adminDash.health.sesUnknown')}</p>
        )}
        {ses?.stopped && (
          <p data-tone="danger">{t('adminDash.health.sesStopped', { reason: ses.stoppedReason || '?' })}</p>
        )}
      </HealthSection>
      <HealthSection title={t('adminDash.health.costs', { month: costs?.month ?? '' })}>
        <div className="bm-kpis">
          <HealthStat
            label={t('adminDash.health.ai')}
            value={costs && formatDollars(costs.aiUsd)}
            sub={t('adminDash.health.aiCalls', { n: formatNumber(costs?.aiCalls) })}
          />
          <HealthStat
            label={t('adminDash.health.sesCost')}
            value={costs && formatDollars(costs.sesUsd)}
            sub={t('adminDash.health.emails', { n: formatNumber(costs?.emailsSent) })}
          />
          <HealthStat
            label={t('adminDash.health.x')}
            value={costs && formatDollars(costs.xUsdHigh)}
            sub={t('adminDash.health.xPosts', {
              n: formatNumber(costs?.xPosts),
              low: formatDollars(costs?.xUsdLow),
              high: formatDollars(costs?.xUsdHigh),
            })}
          />
        </div>
      </HealthSection>
      <p className="bm-small bm-muted">
        {t('adminDash.health.xLeft')} {t('adminDash.health.functions')}
      </p>
    </div>
  )
}
