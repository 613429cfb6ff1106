import { CircleAlert, CircleCheck, Ellipsis, TriangleAlert } from 'lucide-react'
import { Link } from 'react-router'
import { type Channel, channelAttention, isActive } from '../../../../../../shared/channels/channelHealth.ts'
import { shortText } from '../../../../../../shared/channels/platform.ts'
import { accountName, channelAlertText } from '../../../../components/layout/channelAlertText.ts'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../../data/channels/channels.ts'
import { useResendableFailures } from '../../../../data/flows/commentFailures.ts'
import { threadPath } from '../../../../data/inbox/threadPath.ts'
import { useRequestedChanges } from '../../../../data/posts/posts.ts'
import { knownText } from '../../../../i18n/knownText.ts'
import { type T, useT } from '../../../../i18n/useT.ts'
import { combineListStates } from '../../../../services/listState.ts'
import { contactName } from './contactName.ts'
import { type CardProps, DashboardCard, MutedLine } from './DashboardCard.tsx'
import { useIncompletePosts, useOpenConversations, useRecentFailures } from './recentRecords.ts'
import { useMailAndPageProblems } from './useMailAndPageProblems.ts'

const MAX_LISTED = 5

interface Entry {
  key: string
  to: string
  state?: object
  text: string
  isMoreLink?: boolean
}

export function AttentionCard({ wsId, now }: CardProps) {
  const { t } = useT()
  const failed = useRecentFailures(wsId, now)
  const upcoming = useIncompletePosts(wsId, now)
  const channels = useChannels(wsId)
  const inbox = useOpenConversations(wsId)
  const changes = useRequestedChanges(wsId)
  const comments = useResendableFailures(wsId, now)
  const withoutEmails = combineListStates(failed, upcoming, channels, changes, comments, inbox)
  const { current } = useWorkspace()
  const hasEmail = current?.brindlemail === true
  // Loading whole e-mails is slow, so it begins last. The other entries are shown meanwhile.
  const emails = useMailAndPageProblems(hasEmail && !withoutEmails.loading ? wsId : null)
  const all = combineListStates(withoutEmails, emails)

  const limitEntries = (entries: Entry[], to: string, state?: object): Entry[] => {
    const n = entries.length - MAX_LISTED
    if (n <= 0) return entries
    const moreLink = { key: `${to} ${entries[0]?.key}`, to: `/w/${wsId}/${to}`, state, isMoreLink: true }
    return [...entries.slice(0, MAX_LISTED), { ...moreLink, text: t('dashboard.more', { n }) }]
  }

  const entries: Entry[] = [
    ...channels.items
      .filter((channel) => channelAttention(channel))
      .map((channel) => ({
        key: channel.id,
        to: `/w/${wsId}/channels`,
        text: alertText(t, channel),
      })),
    ...limitEntries(
      failed.posts.map(({ id, status, baseText }) => ({
        key: id,
        to: `/w/${wsId}/compose/${id}`,
        text: t('dashboard.attention.post', {
          status: t(status === 'partial' ? 'status.partial' : 'status.failed'),
          text: shortText(baseText, 60) || '…',
        }),
      })),
      'queue',
      { status: 'failed' },
    ),
    ...limitEntries(
      upcoming.incomplete.map(({ post, missing }) => ({
        key: `missing ${post.id}`,
        to: `/w/${wsId}/compose/${post.id}`,
        text: t('dashboard.attention.post', {
          status: t(`calendar.missing.${missing}`),
          text: shortText(post.baseText, 60) || '…',
        }),
      })),
      'queue',
      { status: 'scheduled' },
    ),
    ...limitEntries(
      changes.posts.map(({ id, review, baseText }) => ({
        key: id,
        to: `/w/${wsId}/compose/${id}`,
        text: t('dashboard.attention.changes', {
          name: review?.clientName || t('dashboard.someone'),
          text: shortText(baseText, 60) || '…',
        }),
      })),
      'queue',
      { status: changes.posts[MAX_LISTED]?.status },
    ),
    ...limitEntries(
      comments.answers.map(({ id, flowId, author }) => ({
        key: id,
        to: `/w/${wsId}/flows`,
        state: { failuresOf: flowId },
        text: t('dashboard.attention.comment', {
          name: author.name || (author.username ? `@${author.username}` : t('dashboard.someone')),
        }),
      })),
      'flows',
      { failuresOf: comments.answers[MAX_LISTED]?.flowId },
    ),
    ...limitEntries(
      inbox.conversations
        .filter(({ needsHuman }) => needsHuman)
        .map((conversation) => ({
          key: conversation.id,
          to: threadPath({ wsId, conversationId: conversation.id }),
          text: t('dashboard.attention.human', { name: contactName(t, conversation) }),
        })),
      'inbox',
    ),
    ...Object.entries(emails.problems).flatMap(([screen, some]) => limitEntries(some, screen)),
  ]
  return (
    <DashboardCard
      id="attention"
      icon={<CircleAlert size={18} aria-hidden />}
      wsId={wsId}
      loading={entries.length > 0 ? withoutEmails.loading : all.loading}
    >
      {entries.length > 0 ? (
        <ul className="bm-dash-list">
          {entries.map(({ key, to, state, text, isMoreLink }) => (
            <li key={key}>
              <Link to={to} state={state}>
                {isMoreLink ? (
                  <Ellipsis size={18} aria-hidden />
                ) : (
                  <TriangleAlert size={18} color="var(--danger)" aria-hidden />
                )}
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

function alertText(t: T, channel: Channel): string {
  if (channelAttention(channel) !== 'reconnect' || isActive(channel)) return channelAlertText(t, channel)
  return t('dashboard.attention.channel', {
    name: accountName(channel),
    status: knownText(t, `channels.status.${channel.status}`, t('channels.status.expired')),
  })
}
