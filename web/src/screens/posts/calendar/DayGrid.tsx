/*
 * Renders the calendar as a grid: a row of weekday names, then one cell for each entry of `days`.
 * `DayGrid` keeps the layout props and hands the rest unchanged to each `DayCell`. A post is moved
 * by drag and drop: `PostChip` stores its id in the drag data, the cell it lands on reads that id
 * and calls `onMove` with its own day. The grid itself changes no posts, so the new place shows
 * only once the parent passes new `days`.
 */
import { format } from 'date-fns'
import { Plus } from 'lucide-react'
import { type DragEvent, useState } from 'react'
import { Link } from 'react-router'
import type { Post } from '../../../../../shared/posts/post.ts'
import { useScrollToCurrent } from '../../../components/hooks/useScrollToCurrent.ts'
import { useT } from '../../../i18n/useT.ts'
import type { WallTime } from '../../../utils/time.ts'
import { PostChip } from './PostChip.tsx'
import { POST_DRAG_TYPE } from './postDrag.ts'
import type { CalendarView } from './shiftCalendar.ts'

export interface CalendarDay {
  key: string
  day: WallTime
  /** Such as "Friday 1 January". */
  name: string
  isToday: boolean
  /** Belongs to another month than the one shown. */
  isOutside: boolean
  posts: Post[]
}

export interface DaysProps {
  /**
   * In date order, without gaps: `DayGrid` takes its seven column names from the first seven
   * entries.
   */
  days: CalendarDay[]
  zone: string
  /** True once the posts of the period have loaded. */
  isLoaded: boolean
  canEdit: boolean
  newPostPath: (day: WallTime) => string
  onOpen: (post: Post) => void
}

interface DayGridProps extends DaysProps {
  view: CalendarView
  isWide: boolean
  /** Whenever this changes, the column of today comes into view on a phone. */
  todayPresses: number
  onMove: (postId: string, day: WallTime) => void
}

export function DayGrid({ days, view, isWide, todayPresses, ...cellProps }: DayGridProps) {
  // The ref is attached only when the grid is not wide, so a wide grid has no element for the hook
  // to scroll.
  const row = useScrollToCurrent<HTMLDivElement>(todayPresses)
  return (
    <div ref={isWide ? null : row} className="bm-grid-scroll">
      <div className="bm-day-grid" data-view={view}>
        {days.slice(0, 7).map(({ key, day }) => (
          <div key={key} className="bm-day-name">
            {format(day, 'EEE')}
          </div>
        ))}
        {days.map((day) => (
          <DayCell key={day.key} day={day} {...cellProps} />
        ))}
      </div>
    </div>
  )
}

interface DayCellProps extends Omit<DaysProps, 'days'>, Pick<DayGridProps, 'onMove'> {
  day: CalendarDay
}

function DayCell({ day, zone, isLoaded, canEdit, newPostPath, onOpen, onMove }: DayCellProps) {
  const { t } = useT()
  const [isDraggedOver, setIsDraggedOver] = useState(false)

  // Browsers refuse a drop unless `dragover` is cancelled. The event repeats while the pointer is
  // over the cell, so it also restores the highlight after a `dragleave` that bubbled up from a
  // chip inside the cell.
  function handleDragOver(event: DragEvent) {
    event.preventDefault()
    setIsDraggedOver(true)
  }

  // A drop fires no `dragleave`, so the highlight has to be cleared here too.
  function handleDrop(event: DragEvent) {
    event.preventDefault()
    setIsDraggedOver(false)
    onMove(event.dataTransfer.getData(POST_DRAG_TYPE), day.day)
  }

  // React would write `false` into a `data-` attribute as the text "false", which a presence
  // selector still matches; `|| undefined` leaves the attribute out.
  return (
    <section
      className="bm-day"
      aria-label={day.name}
      aria-current={day.isToday ? 'date' : undefined}
      data-outside={day.isOutside || undefined}
      data-over={isDraggedOver || undefined}
      onDragOver={handleDragOver}
      onDragLeave={() => setIsDraggedOver(false)}
      onDrop={handleDrop}
    >
      <div className="bm-day-head">
        <span>{format(day.day, 'd')}</span>
        {canEdit && (
          <Link
            className="bm-day-new"
            to={newPostPath(day.day)}
            title={t('nav.newPost')}
            aria-label={`${t('nav.newPost')}, ${day.name}`}
          >
            <Plus size={16} aria-hidden />
          </Link>
        )}
      </div>
      {day.posts.map((post) => (
        <PostChip
          key={post.id}
          post={post}
          zone={zone}
          draggable={canEdit && post.status === 'scheduled'}
          onOpen={onOpen}
        />
      ))}
      {day.posts.length === 0 && !isLoaded && <p className="bm-hint">–</p>}
    </section>
  )
}
