import { format } from 'date-fns'
import { Plus } from 'lucide-react'
import { Link } from 'react-router'
import { useT } from '../../../i18n/useT.ts'
import type { DaysProps } from './DayGrid.tsx'
import { PostChip } from './PostChip.tsx'

/** A week on a phone: one day under the other. */
export function DayList({ days, zone, loading, canEdit, newPostPath, missingFrom, onOpen }: DaysProps) {
  const { t } = useT()
  return (
    <div className="bm-day-list">
      {days.map(({ key, day, isToday, posts }) => (
        <section
          key={key}
          className="bm-card bm-day-card"
          aria-label={format(day, 'EEEE d MMMM')}
          data-today={isToday || undefined}
        >
          <div className="bm-day-head">
            <h2>{format(day, 'EEEE d MMM')}</h2>
            {canEdit && (
              <Link
                className="bm-btn bm-btn-ghost bm-btn-icon"
                to={newPostPath(day)}
                title={t('nav.newPost')}
                aria-label={t('nav.newPost')}
              >
                <Plus size={20} aria-hidden />
              </Link>
            )}
          </div>
          {posts.map((post) => (
            <PostChip key={post.id} post={post} missing={missingFrom(post)} zone={zone} onOpen={onOpen} />
          ))}
          {posts.length === 0 && !loading && <p className="bm-hint">{t('calendar.dayEmpty')}</p>}
        </section>
      ))}
    </div>
  )
}
