/*
 * Lists the connected channels of a workspace with their newest follower count and how it changed.
 * Channels and analytics load separately, and `combineListStates` joins their states for the card
 * and its empty line. Without any rows, the text depends on whether the platform of some connected
 * channel offers follower numbers at all.
 */
import { Users } from 'lucide-react'
import { isDisconnected } from '../../../../../../shared/channels/channelHealth.ts'
import { statsCapsFor } from '../../../../../../shared/channels/channelStats.ts'
import { platformNameOf } from '../../../../../../shared/channels/platform.ts'
import { DAY_MS } from '../../../../../../shared/durations.ts'
import { BrandMark } from '../../../../components/ui/BrandMark.tsx'
import { useChannels } from '../../../../data/channels/channels.ts'
import { useAnalytics } from '../../../../data/channels/useAnalytics.ts'
import { countText } from '../../../../i18n/countText.ts'
import { intlLocale } from '../../../../i18n/intlLocale.ts'
import { useT } from '../../../../i18n/useT.ts'
import { combineListStates } from '../../../../services/listState.ts'
import { type CardProps, DashboardCard, EmptyLine } from './DashboardCard.tsx'
import { computeFollowerChange } from './numbers.ts'

export function AnalyticsCard({ wsId, now }: CardProps) {
  const { t } = useT()
  const list = useChannels(wsId)
  const channels = list.items.filter((channel) => !isDisconnected(channel))
  // The first day to load, as a UTC date: when `now` is 14:00 UTC on the 15th, this is the 8th.
  const analytics = useAnalytics(wsId, new Date(now - 7 * DAY_MS).toISOString().slice(0, 10))
  const live = combineListStates(list, analytics)
  // An empty array makes `flatMap` leave the channel out, so channels without follower numbers get
  // no row.
  const rows = channels.flatMap((channel) => {
    const followers = computeFollowerChange(analytics.byChannel[channel.id])
    return followers ? { channel, ...followers } : []
  })
  // Rows that are already known stay visible while the rest loads, as the card counts as loading
  // only without rows. A change of 0 is shown too, since only undefined hides it.
  return (
    <DashboardCard
      id="analytics"
      icon={<Users size={18} aria-hidden />}
      wsId={wsId}
      to="analytics"
      loading={live.loading && rows.length === 0}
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
        <EmptyLine of={live}>
          {t(
            channels.some(({ platform }) => statsCapsFor(platform).followers)
              ? 'dashboard.analytics.waiting'
              : 'dashboard.analytics.empty',
          )}
        </EmptyLine>
      )}
    </DashboardCard>
  )
}

/**
 * Puts a plus before gains but not before zero: in English, 12 becomes "+12", -3 becomes "-3" and
 * 0 stays "0".
 */
const signed = (n: number) => n.toLocaleString(intlLocale(), { signDisplay: 'exceptZero' })
