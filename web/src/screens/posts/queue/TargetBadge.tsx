/*
 * Shows one channel of a post as a badge with its brand, its state and a link if it has a
 * `permalink`. A note from `targetNote` takes precedence over the status in the text, the colour
 * and the tooltip, so the stored error is not shown beside a note.
 */
import { ExternalLink } from 'lucide-react'
import { PLATFORM_NAMES, STATUS_BADGES, targetNote } from '../../../../../shared/channels/platform.ts'
import type { Post, PostTarget } from '../../../../../shared/posts/post.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { useT } from '../../../i18n/useT.ts'

interface TargetBadgeProps {
  post: Post
  target: PostTarget
}

export function TargetBadge({ post, target }: TargetBadgeProps) {
  const { t } = useT()
  const { platform, status, error, permalink } = target
  const name = PLATFORM_NAMES[platform]
  const note = targetNote(post, target)
  // Without a note, a `pending` or missing status adds no text, which leaves the brand mark.
  const state = note
    ? t(`queue.target.${note}`)
    : status && status !== 'pending' && t(`status.${status}`).toLowerCase()
  return (
    <span
      className={(!note && STATUS_BADGES[status ?? '']) || 'bm-badge'}
      title={note ? t(`queue.note.${noteKey(note, platform)}`) : (error ?? undefined)}
    >
      <BrandMark brand={platform} shape="pill" size={14} title={name} />
      {state && ` ${state}`}
      {permalink && (
        <OutboundLink href={permalink} aria-label={`${t('queue.open')}: ${name}`}>
          <ExternalLink size={13} aria-hidden />
        </OutboundLink>
      )}
    </span>
  )
}

/**
 * Builds the end of an i18n key: `held` on `x` becomes `heldX`, while `uploading` on `tiktok` has
 * a key of its own.
 */
function noteKey(note: NonNullable<ReturnType<typeof targetNote>>, platform: PostTarget['platform']) {
  if (note === 'uploading' && platform === 'tiktok') return 'uploadingTiktok'
  return platform === 'x' ? (`${note}X` as const) : note
}
