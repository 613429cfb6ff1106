import { CircleAlert, CircleCheck, TriangleAlert } from 'lucide-react'
import { Link } from 'react-router'
import { type Channel, channelAttention, isActive } from '../../../../../../shared/channels/channelHealth.ts'
import { shortText } from '../../../../../../shared/channels/platform.ts'
import { accountName, channelAlertText } from '../../../../components/layout/channelAlertText.ts'
import { useChannels } from '../../../../data/channels/channels.ts'
import { threadPath } from '../../../../data/inbox/threadPath.ts'
import { knownText } from '../../../../i18n/knownText.ts'
import { type T, useT } from '../../../../i18n/useT.ts'
import { contactName } from './contactName.ts'
import { DashboardCard, type WidgetProps } from './DashboardCard.tsx'
import { MOST_NAMED, useRecentFailures, useWaitingPeople } from './recentRecords.ts'

export function AttentionCard({ wsId, now }: WidgetProps) {
  const { t } = useT()
  const failed = useRecentFailures(wsId, now)
  const channels = useChannels(wsId)
  const { people, loading } = useWaitingPeople(wsId, now)

  const entries = [
    ...channels.items
      .filter((channel) => channelAttention(channel))
      .map((channel) => ({
        key: channel.id,
        to: `/w/${wsId}/channels`,
        text: alertText(t, channel),
      })),
    ...failed.posts.slice(0, MOST_NAMED).map(({ id, status, baseText }) => ({
      key: id,
      to: `/w/${wsId}/compose/${id}`,
      text: t('dashboard.attention.post', {
        status: t(status === 'partial' ? 'status.partial' : 'status.failed'),
        text: shortText(baseText, 60) || '…',
      }),
    })),
    ...people.slice(0, MOST_NAMED).map((conversation) => ({
      key: conversation.id,
      to: threadPath({ wsId, conversationId: conversation.id }),
      text: t(conversation.needsHuman ? 'dashboard.attention.human' : 'dashboard.attention.waiting', {
        name: contactName(t, conversation),
      }),
    })),
  ]
  return (
    <DashboardCard
      id="attention"
      icon={<CircleAlert size={18} aria-hidden />}
      wsId={wsId}
      loading={failed.loading || channels.loading || loading}
    >
      {entries.length > 0 ? (
        <ul className="bm-dash-list">
          {entries.map(({ key, to, text }) => (
            <li key={key}>
              <Link to={to}>
                <TriangleAlert size={18} color="var(--danger)" aria-hidden />
                <span>{text}</span>
              </Link>
            </li>
          ))}
        </ul>
      ) : (
        <p className="bm-dash-good">
          <CircleCheck size={20} aria-hidden />
          {t('dashboard.attention.none')}
        </p>
      )}
    </DashboardCard>
  )
}

/** A sign-in that ran out by itself reads as one that is about to. */
function alertText(t: T, channel: Channel): string {
  if (channelAttention(channel) !== 'reconnect' || isActive(channel)) return channelAlertText(t, channel)
  return t('dashboard.attention.channel', {
    name: accountName(channel),
    status: knownText(t, `channels.status.${channel.status}`, t('channels.status.expired')),
  })
}
