import { Gauge } from 'lucide-react'
import { timestampMs } from '../../../../../../shared/timestampMs.ts'
import { useMonthlyUsage } from '../../../../data/posts/monthlyUsage.ts'
import { useT } from '../../../../i18n/useT.ts'
import { DashboardCard, StatTile, type StatTileProps, type WidgetProps } from './DashboardCard.tsx'
import { isNew, isUnread } from './numbers.ts'
import {
  useOpenConversations,
  useRecentContacts,
  useRecentFailures,
  useUpcomingPosts,
} from './recentRecords.ts'

export function GlanceCard({ wsId, now }: WidgetProps) {
  const { t } = useT()
  const upcoming = useUpcomingPosts(wsId, now)
  const failed = useRecentFailures(wsId, now)
  const { contacts } = useRecentContacts(wsId)
  const { conversations } = useOpenConversations(wsId)
  const { published } = useMonthlyUsage(wsId)

  const tiles: Omit<StatTileProps, 'wsId'>[] = [
    {
      to: 'calendar',
      // At the end of a week the next posts are in the one after.
      state: { at: timestampMs(upcoming.posts[0]?.scheduledAt) },
      value: upcoming.posts.length,
      label: t('dashboard.glance.scheduled'),
    },
    {
      to: 'queue',
      state: { status: failed.posts[0]?.status ?? 'failed' },
      value: failed.posts.length,
      label: t('dashboard.glance.failed'),
      danger: true,
    },
    { to: 'inbox', value: conversations.filter(isUnread).length, label: t('dashboard.glance.unread') },
    {
      to: 'inbox',
      state: { filter: 'unassigned' },
      value: conversations.filter(({ assignedTo }) => !assignedTo).length,
      label: t('dashboard.glance.unassigned'),
    },
    {
      to: 'contacts',
      value: contacts.filter((contact) => isNew(contact, now)).length,
      label: t('dashboard.glance.newContacts'),
    },
    {
      to: 'queue',
      state: { status: 'published' },
      value: published,
      label: t('dashboard.glance.published'),
    },
  ]
  return (
    <DashboardCard id="glance" icon={<Gauge size={18} aria-hidden />} wsId={wsId} loading={upcoming.loading}>
      <div className="bm-stat-tiles">
        {tiles.map((tile) => (
          <StatTile key={tile.label} wsId={wsId} {...tile} />
        ))}
      </div>
    </DashboardCard>
  )
}
