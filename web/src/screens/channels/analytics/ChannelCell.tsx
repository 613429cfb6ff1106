/*
 * Shows a channel's brand mark and name, or the platform's name if the channel has none. The date
 * of the numbers appears only if the row has one and isn't marked as fresh, so up-to-date rows
 * stay short.
 */
import type { StatsRow } from '../../../../../shared/channels/channelStats.ts'
import { platformNameOf } from '../../../../../shared/channels/platform.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { useT } from '../../../i18n/useT.ts'
import { formatStatDate } from './statTexts.ts'

export function ChannelCell({ row }: { row: StatsRow }) {
  const { t } = useT()
  const platform = platformNameOf(row.platform)
  return (
    <div className="bm-channel-cell">
      <BrandMark brand={row.platform} size={22} title={platform} />
      <div>
        <span>{row.name || platform}</span>
        {row.asOf && !row.fresh && (
          <p className="bm-hint">{t('stats.asOf', { date: formatStatDate(row.asOf) })}</p>
        )}
      </div>
    </div>
  )
}
