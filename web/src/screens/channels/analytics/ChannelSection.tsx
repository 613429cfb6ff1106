/*
 * Lets the user pick a channel with a row of buttons and shows its details below. Only the id of
 * the choice is kept, and each render looks it up in `entries`, so the details follow fresh data,
 * and a channel that disappears gives way to the first entry. The details' code loads on demand,
 * with a loading state in the panel until it arrives.
 */
import { Suspense, useRef, useState } from 'react'
import type { AnalyticsPeriod } from '../../../../../shared/channels/analytics.ts'
import type { StatsRow } from '../../../../../shared/channels/channelStats.ts'
import { platformNameOf } from '../../../../../shared/channels/platform.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { onDemand } from '../../../components/ui/onDemand.ts'
import type { Channel } from '../../../data/channels/channels.ts'
import type { SocialStats } from '../../../data/channels/useSocialStats.ts'
import { useT } from '../../../i18n/useT.ts'

/**
 * Only this dynamic import may refer to the module. A static import here would pull the charts
 * into the same bundle and undo the loading on demand.
 */
const ChannelDetail = onDemand(async () => (await import('./ChannelDetail.tsx')).ChannelDetail)

interface ChannelSectionProps {
  entries: { channel: Channel; row: StatsRow }[]
  stats: SocialStats
  days: AnalyticsPeriod
  today: string
  /**
   * Reaches the details only if the channel's caps include reach.
   */
  reachNote: string
}

export function ChannelSection({ entries, stats, days, today, reachNote }: ChannelSectionProps) {
  const { t } = useT()
  const [selectedId, setSelectedId] = useState('')
  const panel = useRef<HTMLDivElement>(null)
  const [height, setHeight] = useState(0)
  const selected = entries.find(({ channel }) => channel.id === selectedId) ?? entries[0]
  // This has to stay below the hooks, since React needs the same hooks on every render, also while
  // `entries` is empty.
  if (!selected) return null
  const { channel, row } = selected

  // The height is measured while the old details are still in the panel. In a window of 900
  // pixels, a panel of 1400 keeps 900 and one of 600 keeps 600. It is a minimum, so longer details
  // can still grow beyond it.
  function select(id: string) {
    // If the next channel's details are shorter, the page may scroll and move these buttons. To prevent that, the panel
    // keeps its height. The height of the window is enough.
    setHeight(Math.min(panel.current?.offsetHeight ?? 0, window.innerHeight))
    setSelectedId(id)
  }

  return (
    <section className="bm-card bm-stack">
      <h2>{t('stats.channels')}</h2>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset would bring the look of a form. */}
      <div role="group" aria-label={t('stats.channels')} className="bm-choices bm-social-choices">
        {entries.map(({ channel: { id, name, platform }, row: { caps } }) => (
          <button
            key={id}
            type="button"
            className="bm-choice"
            aria-pressed={id === channel.id}
            onClick={() => select(id)}
          >
            <BrandMark brand={platform} size={18} title={platformNameOf(platform)} />
            <span>{name || platformNameOf(platform)}</span>
            {!caps.followers && <span className="bm-sr-only">{t('stats.onlyPosts')}</span>}
          </button>
        ))}
      </div>
      <div ref={panel} style={{ minHeight: height }}>
        <Suspense fallback={<Loading />}>
          <ChannelDetail
            key={channel.id}
            channel={channel}
            row={row}
            latest={stats.latest[channel.id] ?? null}
            series={stats.series[channel.id] ?? null}
            error={stats.error}
            days={days}
            today={today}
            reachNote={row.caps.reach ? reachNote : ''}
          />
        </Suspense>
      </div>
    </section>
  )
}
