import { TriangleAlert } from 'lucide-react'
import { Link } from 'react-router'
import { type Channel, reconnectByMs, tokenExpiryMs } from '../../../../shared/channels/channelHealth.ts'
import { intlLocale } from '../../i18n/intlLocale.ts'
import { useT } from '../../i18n/useT.ts'
import { channelAlertKey } from './channelAlertKey.ts'

interface ChannelAlertBannerProps {
  wsId: string
  /** The channels that need attention. */
  channels: Channel[]
}

export function ChannelAlertBanner({ wsId, channels }: ChannelAlertBannerProps) {
  const { t } = useT()
  const [channel, ...more] = channels
  if (!channel) return null
  const text =
    more.length > 0
      ? t('channels.alert.many', { n: channels.length })
      : t(channelAlertKey(channel), {
          name: channel.name || channel.handle || channel.platform,
          date: reconnectDate(channel),
        })
  return (
    <div className="bm-banner bm-banner-warn" role="status">
      <TriangleAlert size={18} aria-hidden />
      <span>{text}</span>
      <Link to={`/w/${wsId}/channels`}>{t('channels.alert.open')}</Link>
    </div>
  )
}

function reconnectDate(channel: Channel): string {
  const by = reconnectByMs(tokenExpiryMs(channel))
  return by ? new Date(by).toLocaleDateString(intlLocale(), { day: 'numeric', month: 'long' }) : ''
}
