/*
 * Sums up a workspace in six tiles, each a number with a link to the screen that has the details.
 * Posts, failures, contacts and chats come from the hooks shared with the other cards, and the
 * published posts from the monthly usage. The card itself waits only for the upcoming posts; the
 * tiles of the other lists show a dash until their data is there.
 */
import { Gauge } from 'lucide-react'
import type { Conversation } from '../../../../../../shared/inbox/conversation.ts'
import { formatMonthKey } from '../../../../../../shared/monthKey.ts'
import { timestampMs } from '../../../../../../shared/timestampMs.ts'
import { useMonthlyUsage } from '../../../../data/posts/monthlyUsage.ts'
import { useT } from '../../../../i18n/useT.ts'
import { isWaiting } from '../../../../services/listState.ts'
import type { LiveList } from '../../../../services/useLiveList.ts'
import { type CardProps, DashboardCard, StatTile, type StatTileProps } from './DashboardCard.tsx'
import { getFailureCutoff, isUnread } from './numbers.ts'
import {
  countNewContacts,
  useOpenConversations,
  useRecentContacts,
  useRecentFailures,
  useUpcomingPosts,
} from './recentRecords.ts'

export function GlanceCard({ wsId, now }: CardProps) {
  const { t } = useT()
  const upcoming = useUpcomingPosts(wsId, now)
  const failed = useRecentFailures(wsId, now)
  const recent = useRecentContacts(wsId)
  const inbox = useOpenConversations(wsId)
  const published = useMonthlyUsage(wsId)
  // An empty list that is still loading or has failed would count as 0, so such a list gives
  // undefined, which `StatTile` shows as a dash.
  const ifLoaded = (list: LiveList<unknown>, count: StatTileProps['value']) =>
    isWaiting(list) || list.error ? undefined : count
  const countOf = (matches: (conversation: Conversation) => boolean) =>
    ifLoaded(inbox, inbox.conversations.filter(matches).length)

  // The `state` of a tile tells the target screen what to show. For failures, `since` is the
  // cutoff that `recentFailures` also uses, 14 days before `now`, so the queue covers the same
  // period as the number. The labels also serve as React keys and must therefore differ from each
  // other.
  const tiles: Omit<StatTileProps, 'wsId'>[] = [
    {
      to: 'calendar',
      // Opens the calendar at the next post, which may be in the following week.
      state: { at: timestampMs(upcoming.posts[0]?.scheduledAt) },
      value: ifLoaded(upcoming, upcoming.posts.length),
      label: t('dashboard.glance.scheduled'),
    },
    {
      to: 'queue',
      state: { status: 'failed', since: getFailureCutoff(now) },
      value: ifLoaded(failed, failed.posts.length),
      label: t('dashboard.glance.failed'),
      danger: true,
    },
    {
      to: 'inbox',
      state: { filter: 'unread' },
      value: countOf(isUnread),
      label: t('dashboard.glance.unread'),
    },
    {
      to: 'inbox',
      state: { filter: 'unassigned' },
      value: countOf(({ assignedTo }) => !assignedTo),
      label: t('dashboard.glance.unassigned'),
    },
    {
      to: 'contacts',
      value: ifLoaded(recent, countNewContacts(recent.contacts, now)),
      label: t('dashboard.glance.newContacts'),
    },
    {
      to: 'queue',
      state: { status: 'published', since: Date.parse(formatMonthKey(Date.now())) },
      value: published,
      label: t('dashboard.glance.published'),
    },
  ]
  return (
    <DashboardCard
      id="glance"
      icon={<Gauge size={18} aria-hidden />}
      wsId={wsId}
      loading={isWaiting(upcoming)}
    >
      <div className="bm-stat-tiles">
        {tiles.map((tile) => (
          <StatTile key={tile.label} wsId={wsId} {...tile} />
        ))}
      </div>
    </DashboardCard>
  )
}
