/*
 * Shows one post as a toggle button with its picture, platform, title and date. It keeps no
 * selection of its own: the parent passes `selected` and reacts to `onToggle`.
 */
import { Check, Image } from 'lucide-react'
import { platformNameOf } from '../../../../../shared/channels/platform.ts'
import type { RecentPost } from '../../../../../shared/flows/recentPost.ts'
import { useImageFallback } from '../../../components/channels/useImageFallback.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import './PostTile.css'

interface PostTileProps {
  post: RecentPost
  selected: boolean
  disabled: boolean
  onToggle: () => void
}

export function PostTile({ post, selected, disabled, onToggle }: PostTileProps) {
  const { id, platform, at, thumbnailUrl } = post
  // Without a `src` the tile shows an icon instead of the picture.
  const picture = useImageFallback(thumbnailUrl)
  // `||` also skips an empty text. A post with nothing but the id `p2` is titled "p2", so the
  // button has a name.
  const title = post.text || post.type || id
  return (
    <button
      type="button"
      className="bm-post-tile"
      aria-pressed={selected}
      disabled={disabled}
      title={title}
      onClick={onToggle}
    >
      <span className="bm-post-tile-picture">
        {picture.src ? (
          <img {...picture} alt="" loading="lazy" decoding="async" />
        ) : (
          <Image size={24} aria-hidden />
        )}
        {platform && <BrandMark brand={platform} shape="pill" size={22} title={platformNameOf(platform)} />}
        {selected && <Check className="bm-post-tile-mark" size={16} strokeWidth={3} aria-hidden />}
      </span>
      <span className="bm-post-tile-title">{title}</span>
      {at && <span className="bm-hint">{shortDate(at)}</span>}
    </button>
  )
}

/**
 * Formats the day in the time zone of the browser, so a post from around midnight UTC may show the
 * neighbouring day.
 */
const shortDate = (at: Date) =>
  at.toLocaleDateString(intlLocale(), { day: 'numeric', month: 'short', year: 'numeric' })
