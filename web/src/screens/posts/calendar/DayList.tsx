/*
 * Renders the days as a vertical list of cards and brings the card of `dayToShow` to the middle of
 * the screen once there is something to show. Posts can't be dragged here, since `PostChip` gets
 * no `draggable`. An empty day shows a dash while loading and a text afterwards.
 */
import { format } from 'date-fns'
import { Plus } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { Link } from 'react-router'
import { useT } from '../../../i18n/useT.ts'
import type { DaysProps } from './DayGrid.tsx'
import { PostChip } from './PostChip.tsx'

interface DayListProps extends DaysProps {
  dayToShow: string
}

export function DayList({ dayToShow, days, zone, isLoaded, canEdit, newPostPath, onOpen }: DayListProps) {
  const { t } = useT()
  const dayRef = useRef<HTMLElement>(null)
  // Some posts are enough to start; a period without posts has to wait for `isLoaded`. The effect
  // depends on this boolean alone, so posts that arrive later don't pull the reader back.
  const canScroll = isLoaded || days.some(({ posts }) => posts.length > 0)
  // Focus works because the sections have `tabIndex={-1}`. It must not scroll by itself, as the
  // centring follows a frame later. If no day has the key `dayToShow`, the ref stays null and
  // nothing happens.
  useEffect(() => {
    if (canScroll) dayRef.current?.focus({ preventScroll: true })
    // Waits for the posts, because those of earlier days push this day down. Waits a frame, because `Layout`
    // scrolls a new screen to its top.
    if (canScroll) requestAnimationFrame(() => dayRef.current?.scrollIntoView({ block: 'center' }))
  }, [canScroll])
  return (
    <div className="bm-day-list">
      {days.map(({ key, day, name, isToday, posts }) => (
        <section
          key={key}
          ref={key === dayToShow ? dayRef : undefined}
          className="bm-card bm-day-card"
          tabIndex={-1}
          aria-label={name}
          aria-current={isToday ? 'date' : undefined}
        >
          <div className="bm-day-head">
            <h2>{format(day, 'EEEE d MMM')}</h2>
            {canEdit && (
              <Link
                className="bm-btn bm-btn-ghost bm-btn-icon"
                to={newPostPath(day)}
                title={t('nav.newPost')}
                aria-label={`${t('nav.newPost')}, ${name}`}
              >
                <Plus size={20} aria-hidden />
              </Link>
            )}
          </div>
          {posts.map((post) => (
            <PostChip key={post.id} post={post} zone={zone} onOpen={onOpen} />
          ))}
          {posts.length === 0 && <p className="bm-hint">{isLoaded ? t('calendar.dayEmpty') : '–'}</p>}
        </section>
      ))}
    </div>
  )
}
