/*
 * Renders one post as a button that opens it, with its time, platforms, review and the start of
 * its text. Status picks the colour of the left border and, for some statuses, a visible label. As
 * a drag source it hands over only the post's id, which `DayGrid` reads on drop.
 */
import { memo } from 'react'
import { PLATFORM_NAMES, shortText } from '../../../../../shared/channels/platform.ts'
import type { Post } from '../../../../../shared/posts/post.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { POST_STATUS_COLORS } from '../../../data/posts/posts.ts'
import { findCurrentReview } from '../../../data/posts/reviews.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatTime, toDate } from '../../../utils/time.ts'
import { POST_DRAG_TYPE } from './postDrag.ts'
import { ReviewBadge } from './ReviewBadge.tsx'

interface PostChipProps {
  post: Post
  zone: string
  draggable?: boolean
  onOpen: (post: Post) => void
  wide?: boolean
}

/**
 * `memo` compares props shallowly, so a chip skips rendering only while `post` and `onOpen` keep
 * their identity.
 */
export const PostChip = memo(function PostChip({
  post,
  zone,
  draggable = false,
  onOpen,
  wide = false,
}: PostChipProps) {
  const { t } = useT()
  const { status = 'draft', baseText, scheduledAt, targets = {} } = post
  const label = t(`status.${status}`)
  const color = POST_STATUS_COLORS[status] ?? 'var(--text-muted)'
  const text = shortText(baseText)
  const time = formatTime(toDate(scheduledAt), zone)
  // A set, so that two targets on the same platform are read out once, though each gets its own
  // mark below.
  const platforms = new Set(Object.values(targets).map(({ platform }) => PLATFORM_NAMES[platform]))
  const review = findCurrentReview(post)
  const reviewText = review && t(`review.short.${review.state}`)
  // These two show no status text; the border colour, the tooltip and the `aria-label` still tell
  // them apart.
  const hidesStatus = status === 'scheduled' || status === 'published'
  // The `aria-label` replaces the button's content for screen readers, so it has to repeat time,
  // platforms and review. `filter(Boolean)` drops the missing ones, so that no stray separators
  // remain.
  return (
    <button
      type="button"
      className={wide ? 'bm-chip bm-chip-wide' : 'bm-chip'}
      style={{ borderLeftColor: color }}
      title={`${label}: ${text}`}
      aria-label={[`${label}. ${text}`, time, [...platforms].join(', '), reviewText]
        .filter(Boolean)
        .join(' · ')}
      draggable={draggable}
      onDragStart={({ dataTransfer }) => {
        // The type must be the one that `DayGrid` passes to `getData`, or the drop gets an empty
        // string.
        dataTransfer.setData(POST_DRAG_TYPE, post.id)
        dataTransfer.effectAllowed = 'move'
      }}
      onClick={() => onOpen(post)}
    >
      <span className="bm-chip-line">
        {time && <time>{time}</time>}
        {Object.entries(targets).map(([id, { platform }]) => (
          <BrandMark key={id} brand={platform} shape="pill" size={14} title={PLATFORM_NAMES[platform]} />
        ))}
        <span className="bm-chip-state">
          <ReviewBadge post={post} />
          {!hidesStatus && <span style={{ color }}>{label}</span>}
        </span>
      </span>
      <span className="bm-chip-text">{shortText(baseText, 60) || '…'}</span>
    </button>
  )
})
