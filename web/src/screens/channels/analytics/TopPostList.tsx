/*
 * Draws a list of posts, each with a thumbnail, its text, origin and reactions, and a link if it
 * has one. The order is that of `posts`, as nothing is sorted here. Missing parts are left out,
 * except for the text, which has a replacement.
 */
import { ExternalLink } from 'lucide-react'
import type { StatsPost } from '../../../../../shared/channels/analytics.ts'
import { useImageFallback } from '../../../components/channels/useImageFallback.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { useT } from '../../../i18n/useT.ts'
import { formatStat, formatStatDate } from './statTexts.ts'
import './TopPostList.css'

/**
 * The channel's details are added to the statistics of the post, so that one list can mix posts of
 * several channels.
 */
interface ListedPost extends StatsPost {
  platform: string
  channelName?: string
}

interface TopPostListProps {
  posts: ListedPost[]
  showChannel?: boolean
}

export function TopPostList({ posts, showChannel = true }: TopPostListProps) {
  return (
    <ul className="bm-top-posts">
      {posts.map((post, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: not every post has a permalink.
        <TopPost key={`${post.permalink} ${index}`} post={post} showChannel={showChannel} />
      ))}
    </ul>
  )
}

interface TopPostProps {
  post: ListedPost
  showChannel: boolean
}

function TopPost({ post, showChannel }: TopPostProps) {
  const { t } = useT()
  const { text, at, likes, comments, reach, permalink, channelName } = post
  // With a channel "Bakery" and a valid date, this gives "Bakery · Sep 22, 2026". A hidden or
  // missing name and an empty date are filtered out, so no separator is left over, and with
  // neither the line isn't drawn.
  const origin = [showChannel && channelName, formatStatDate(at)].filter(Boolean).join(' · ')
  // Exactly 1 has its own text, and 0 uses the plural. Reach is treated differently below: it is
  // left out if undefined, but a reach of 0 is shown.
  const reactions = [
    t(likes === 1 ? 'stats.like1' : 'stats.likes', { n: formatStat(likes) }),
    t(comments === 1 ? 'stats.comment1' : 'stats.comments', { n: formatStat(comments) }),
  ]
  return (
    <li>
      <PostThumb post={post} />
      <div>
        <p className="bm-top-post-text">{text || t('analytics.noText')}</p>
        {origin && <p className="bm-small bm-muted">{origin}</p>}
        <p className="bm-small bm-secondary">
          <b>{reactions.join(', ')}</b>
          {reach !== undefined && ` · ${t('stats.reachOf', { n: formatStat(reach) })}`}
        </p>
      </div>
      {permalink && (
        <OutboundLink
          className="bm-btn bm-btn-ghost bm-btn-icon bm-btn-small"
          href={permalink}
          title={t('stats.open')}
          aria-label={t('stats.open')}
        >
          <ExternalLink size={18} aria-hidden />
        </OutboundLink>
      )}
    </li>
  )
}

interface PostThumbProps {
  post: Pick<ListedPost, 'platform' | 'thumbnailUrl'>
  size?: number
}

/**
 * The large mark is drawn in either case, so the box is filled even without a picture. With one, a
 * second mark of 18 pixels still tells the platform.
 */
function PostThumb({ post, size = 56 }: PostThumbProps) {
  const { platform, thumbnailUrl } = post
  const picture = useImageFallback(thumbnailUrl)
  return (
    <span className="bm-post-thumb" style={{ width: size, height: size }}>
      <BrandMark brand={platform} size={size} shape="rounded" />
      {picture.src && (
        <>
          <img {...picture} alt="" loading="lazy" decoding="async" referrerPolicy="no-referrer" />
          <BrandMark brand={platform} size={18} />
        </>
      )}
    </span>
  )
}
