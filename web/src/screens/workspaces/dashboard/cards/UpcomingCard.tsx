/*
 * Lists the next posts of a workspace with their times in the time zone given by `tz`, each linked
 * to its editor. The posts come from the hook that the glance card also uses, so both cover the
 * same seven days. Without posts, the card shows the list's state or an empty text, and a button
 * to write one for those who can edit.
 */
import { CalendarClock } from 'lucide-react'
import { Link } from 'react-router'
import { shortText } from '../../../../../../shared/channels/platform.ts'
import { useT } from '../../../../i18n/useT.ts'
import { isWaiting } from '../../../../services/listState.ts'
import { formatDateTime, toDate } from '../../../../utils/time.ts'
import { type CardProps, DashboardCard, EmptyLine, MutedLine } from './DashboardCard.tsx'
import { useUpcomingPosts } from './recentRecords.ts'

/**
 * Further posts are only counted: with 8 posts, 6 are listed and the line below gets 8 - 6 = 2.
 */
const MAX_LISTED = 6

export function UpcomingCard({ wsId, now, tz, canEdit }: CardProps) {
  const { t } = useT()
  const { posts, ...live } = useUpcomingPosts(wsId, now)
  return (
    <DashboardCard
      id="upcoming"
      icon={<CalendarClock size={18} aria-hidden />}
      wsId={wsId}
      to="calendar"
      loading={isWaiting(live)}
    >
      {posts.length > 0 && (
        <ul className="bm-dash-list">
          {posts.slice(0, MAX_LISTED).map((post) => (
            <li key={post.id}>
              <Link to={`/w/${wsId}/compose/${post.id}`}>
                <time>{formatDateTime(toDate(post.scheduledAt), tz)}</time>
                <span>{shortText(post.baseText, 90) || '…'}</span>
              </Link>
            </li>
          ))}
        </ul>
      )}
      {posts.length > MAX_LISTED && (
        <MutedLine>{t('dashboard.more', { n: posts.length - MAX_LISTED })}</MutedLine>
      )}
      {posts.length === 0 && (
        <>
          <EmptyLine of={live}>{t('dashboard.upcoming.empty')}</EmptyLine>
          {canEdit && (
            <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/compose`}>
              {t('dashboard.upcoming.new')}
            </Link>
          )}
        </>
      )}
    </DashboardCard>
  )
}
