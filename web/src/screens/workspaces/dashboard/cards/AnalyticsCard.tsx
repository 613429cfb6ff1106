import { Users } from 'lucide-react'
import { platformNameOf } from '../../../../../../shared/channels/platform.ts'
import { BrandMark } from '../../../../components/ui/BrandMark.tsx'
import { useChannels } from '../../../../data/channels/channels.ts'
import { useSocialStats } from '../../../../data/channels/useSocialStats.ts'
import { countText } from '../../../../i18n/countText.ts'
import { intlLocale } from '../../../../i18n/intlLocale.ts'
import { useT } from '../../../../i18n/useT.ts'
import { DashboardCard, MutedLine, type WidgetProps } from './DashboardCard.tsx'
import { DAY_MS, followersSince } from './numbers.ts'

export function AnalyticsCard({ wsId, now }: WidgetProps) {
  const { t } = useT()
  const channels = useChannels(wsId)
  const stats = useSocialStats(wsId, { channels: channels.items, days: 7 })
  const since = new Date(now - 7 * DAY_MS).toISOString().slice(0, 10)
  const rows = channels.items.flatMap((channel) => {
    const followers = followersSince(stats.series[channel.id]?.followers, since)
    return followers ? { channel, ...followers } : []
  })
  return (
    <DashboardCard
      id="analytics"
      icon={<Users size={18} aria-hidden />}
      wsId={wsId}
      to="analytics"
      loading={channels.loading || stats.loading}
    >
      {rows.length > 0 ? (
        <ul className="bm-dash-numbers">
          {rows.map(({ channel, newest, change }) => (
            <li key={channel.id}>
              <BrandMark
                brand={channel.platform}
                shape="pill"
                size={22}
                title={platformNameOf(channel.platform)}
              />
              <strong>{channel.name}</strong>
              <span>{countText(t, 'dashboard.analytics.followers', newest)}</span>
              {change !== undefined && (
                <small style={{ color: change < 0 ? 'var(--danger)' : 'var(--ok)' }}>
                  {t('dashboard.analytics.delta', { n: signed(change) })}
                </small>
              )}
            </li>
          ))}
        </ul>
      ) : (
        <MutedLine>{t('dashboard.analytics.empty')}</MutedLine>
      )}
    </DashboardCard>
  )
}

const signed = (n: number) => n.toLocaleString(intlLocale(), { signDisplay: 'exceptZero' })
