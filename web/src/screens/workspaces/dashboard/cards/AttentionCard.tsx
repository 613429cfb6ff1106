/*
 * Gathers what needs action in a workspace: channels with an alert, recent failed or partial
 * posts, and chats that need a human or wait for an answer. Records from three live lists become
 * entries of the same shape, so that one loop can render them as links. The combined load state
 * matters only while there is no entry to show.
 */
import { CircleAlert, CircleCheck, TriangleAlert } from 'lucide-react'
import { Link } from 'react-router'
import { type Channel, channelAttention, isActive } from '../../../../../../shared/channels/channelHealth.ts'
import { shortText } from '../../../../../../shared/channels/platform.ts'
import type { Conversation } from '../../../../../../shared/inbox/conversation.ts'
import { replyWindowLeft } from '../../../../../../shared/inbox/replyWindow.ts'
import { waitsForAnswer } from '../../../../../../shared/inbox/waiting.ts'
import { timestampMs } from '../../../../../../shared/timestampMs.ts'
import { accountName, channelAlertText } from '../../../../components/layout/channelAlertText.ts'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../../data/channels/channels.ts'
import { threadPath } from '../../../../data/inbox/threadPath.ts'
import { knownText } from '../../../../i18n/knownText.ts'
import { type T, useT } from '../../../../i18n/useT.ts'
import { combineListStates } from '../../../../services/listState.ts'
import { contactName } from './contactName.ts'
import { type CardProps, DashboardCard, MutedLine } from './DashboardCard.tsx'
import { useOpenConversations, useRecentFailures } from './recentRecords.ts'

/**
 * The limit holds per group, not for the card: posts, chats that need a human and waiting chats
 * can add up to 5 + 5 + 5 = 15 entries, and the channels come on top without a limit.
 */
const MAX_LISTED = 5

export function AttentionCard({ wsId, now }: CardProps) {
  const { t } = useT()
  const { current } = useWorkspace()
  const channels = useChannels(wsId)
  const failed = useRecentFailures(wsId, now)
  const inbox = useOpenConversations(wsId)
  const all = combineListStates(channels, failed, inbox)
  // A chat with no reply time left at `now` isn't listed as waiting. Chats with `needsHuman` are
  // listed without this test.
  const canBeAnswered = ({ lastInboundAt }: Conversation) =>
    replyWindowLeft(timestampMs(lastInboundAt), now) > 0

  // Chats arrive with the latest `updatedAt` first, so the waiting ones are reversed before
  // `slice`, which would otherwise keep the newest five. `reverse` changes the array that `filter`
  // has just made, not the live list. The second filter leaves out `needsHuman`, or a chat could
  // appear twice with the same React key.
  const entries = [
    ...channels.items
      .filter((channel) => channelAttention(channel))
      .map((channel) => ({
        key: channel.id,
        to: `/w/${wsId}/channels`,
        text: alertText(t, channel),
      })),
    ...failed.posts.slice(0, MAX_LISTED).map(({ id, status, baseText }) => ({
      key: id,
      to: `/w/${wsId}/compose/${id}`,
      text: t('dashboard.attention.post', {
        status: t(status === 'partial' ? 'status.partial' : 'status.failed'),
        text: shortText(baseText, 60) || '…',
      }),
    })),
    ...[
      ...inbox.conversations.filter(({ needsHuman }) => needsHuman).slice(0, MAX_LISTED),
      // First those who have waited longest.
      ...inbox.conversations
        .filter((one) => !one.needsHuman && waitsForAnswer(one) && canBeAnswered(one))
        .reverse()
        .slice(0, MAX_LISTED),
    ].map((conversation) => ({
      key: conversation.id,
      to: threadPath({ wsId, conversationId: conversation.id }),
      text: conversationText(t, conversation),
    })),
  ]
  // Entries are shown even if one of the lists is still loading or has failed. Without entries the
  // order of the checks matters: an error comes first, so that a failed load doesn't look like an
  // all-clear.
  return (
    <DashboardCard
      id="attention"
      icon={<CircleAlert size={18} aria-hidden />}
      wsId={wsId}
      loading={all.loading && entries.length === 0}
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
      ) : all.error ? (
        <MutedLine>{t('error.notLoaded')}</MutedLine>
      ) : current?.suspended ? (
        <MutedLine>{t('suspended.publishBlocked')}</MutedLine>
      ) : (
        <p className="bm-dash-good">
          <CircleCheck size={20} aria-hidden />
          {t('dashboard.attention.none')}
        </p>
      )}
    </DashboardCard>
  )
}

/**
 * Only a channel that needs `reconnect` and is not active is described by its status.
 */
function alertText(t: T, channel: Channel): string {
  if (channelAttention(channel) !== 'reconnect' || isActive(channel)) return channelAlertText(t, channel)
  return t('dashboard.attention.channel', {
    name: accountName(channel),
    status: knownText(t, `channels.status.${channel.status}`, t('channels.status.expired')),
  })
}

function conversationText(t: T, conversation: Conversation): string {
  const name = contactName(t, conversation)
  return conversation.needsHuman
    ? t('dashboard.attention.human', { name })
    : t('dashboard.attention.channel', { name, status: t('inbox.waitingForYou') })
}
