/*
 * Warns about channels that need attention and links to the screen where they are listed. One
 * channel gets a text about its own problem, while two or more get just their number. An empty
 * list renders nothing, so callers can pass the list without checking it first.
 */
import { TriangleAlert } from 'lucide-react'
import { Link } from 'react-router'
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { useT } from '../../i18n/useT.ts'
import { channelAlertText } from './channelAlertText.ts'

interface ChannelAlertBannerProps {
  wsId: string
  /** Channels with a problem, such as an expired sign-in. */
  channels: Channel[]
}

export function ChannelAlertBanner({ wsId, channels }: ChannelAlertBannerProps) {
  const { t } = useT()
  // `more` only decides between the two texts. The number shown comes from `channels.length`, so
  // it includes the first one.
  const [channel, ...more] = channels
  if (!channel) return null
  const text =
    more.length > 0 ? t('channels.alert.many', { n: channels.length }) : channelAlertText(t, channel)
  return (
    <div className="bm-banner bm-banner-warn" role="status">
      <TriangleAlert size={18} aria-hidden />
      <span>{text}</span>
      <Link to={`/w/${wsId}/channels`}>{t('channels.alert.open')}</Link>
    </div>
  )
}
