/*
 * Draws one target roughly as a post: channel and format, the first picture, the text with its
 * hashtags, and the first problem. It is wrapped in `memo`, which compares props by reference.
 * `PreviewColumn` hands on the target and the media ids without copying them, so a card whose own
 * props are unchanged is not drawn again.
 */
import { memo } from 'react'
import { FORMAT_LABELS } from '../../../../../shared/channels/channelSpecs.ts'
import { PLATFORM_COLORS, PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import { chooseVariant } from '../../../../../shared/media/chooseVariant.ts'
import { formatHashtags } from '../../../../../shared/posts/hashtags.ts'
import type { PostTarget } from '../../../../../shared/posts/post.ts'
import { MediaThumb } from '../../../components/media/MediaThumb.tsx'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import type { Media, MediaById, MediaVariant } from '../../../data/media/media.ts'

interface TargetPreviewCardProps {
  name: string
  target: PostTarget
  text: string
  mediaIds: string[]
  mediaById: MediaById
  problem: string | undefined
  /**
   * Problems beyond the one shown: 2 adds "(+2)", and 0 adds nothing.
   */
  moreProblems: number
}

/**
 * Width divided by height: at 360 pixels wide, 4x5 becomes 450 high. A variant that is missing
 * here takes the file's own ratio.
 */
const CROP_RATIOS: Partial<Record<MediaVariant, number>> = { '4x5': 4 / 5, '9x16': 9 / 16, '16x9': 16 / 9 }

/**
 * An unknown or zero size gives a square instead of a division by zero or by undefined.
 */
const getAspectRatio = ({ width, height }: Media) => (width && height ? width / height : 1)

export const TargetPreviewCard = memo(function TargetPreviewCard(props: TargetPreviewCardProps) {
  const { name, target, text, mediaIds, mediaById, problem, moreProblems } = props
  const { platform, format = 'post', title, hashtags } = target
  // Ids without a known file drop out. Of three ids with one unknown, two remain, and the header
  // counts 2.
  const media = mediaIds.flatMap((id) => mediaById[id] ?? [])
  const [first] = media
  // Undefined without media, and then no thumbnail is drawn.
  const variant = first && chooseVariant(target, first)
  const hashtagText = formatHashtags(hashtags)
  return (
    <article className="bm-preview" style={{ borderTopColor: PLATFORM_COLORS[platform] }}>
      <header>
        <BrandMark brand={platform} size={32} title={PLATFORM_NAMES[platform]} />
        <div>
          <p className="bm-label">{name}</p>
          <p className="bm-hint">
            {FORMAT_LABELS[format] ?? format}
            {media.length > 1 && ` · ${media.length}`}
          </p>
        </div>
      </header>
      {first && variant && (
        <MediaThumb
          // Shows transparent pictures on white, as the platforms get them.
          media={{ ...first, hasAlpha: false }}
          size={360}
          variant={variant}
          style={{
            width: '100%',
            height: 'auto',
            aspectRatio: CROP_RATIOS[variant] ?? getAspectRatio(first),
            borderRadius: 0,
          }}
        />
      )}
      <div className="bm-preview-text">
        {title && <strong>{title}</strong>}
        <p className={text ? undefined : 'bm-muted'}>{text || '…'}</p>
        {hashtagText && <p className="bm-preview-signs">{hashtagText}</p>}
      </div>
      {problem && (
        <p className="bm-preview-problem">
          {problem}
          {moreProblems > 0 && ` (+${moreProblems})`}
        </p>
      )}
    </article>
  )
})
