/*
 * Shows one preview card for each target of the edit, or a placeholder when there are none.
 * Targets are keyed by channel id, and that id finds the channel's name and its problems. The card
 * itself gets finished values and looks up nothing but its media.
 */
import { Smartphone } from 'lucide-react'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import type { PostEdit } from '../../../../../shared/posts/post.ts'
import { targetText } from '../../../../../shared/posts/targets.ts'
import type { TargetProblems } from '../../../../../shared/posts/validatePost.ts'
import type { MediaById } from '../../../data/media/media.ts'
import { useT } from '../../../i18n/useT.ts'
import { TargetPreviewCard } from './TargetPreviewCard.tsx'

interface PreviewColumnProps {
  edit: PostEdit
  /**
   * A target's channel may be missing here; the card is then headed by the platform.
   */
  channels: Record<string, Channel | undefined>
  mediaById: MediaById
  problems: TargetProblems[]
}

export function PreviewColumn({ edit, channels, mediaById, problems }: PreviewColumnProps) {
  const { t } = useT()
  const targets = Object.entries(edit.targets)
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the column scrolls separately, which must also work by keyboard.
    <section className="bm-previews" aria-labelledby="composer-preview" tabIndex={0}>
      <h2 id="composer-preview">{t('composer.preview')}</h2>
      {targets.length === 0 && (
        <div className="bm-preview-empty">
          <Smartphone size={72} strokeWidth={1} aria-hidden />
          <p>{t('composer.previewEmpty')}</p>
        </div>
      )}
      {targets.map(([id, target]) => {
        // The card shows one error and counts the rest: three errors give the first and
        // `moreProblems` 2. Without errors, `Math.max` turns -1 into 0.
        const errors = problems.find(({ channelId }) => channelId === id)?.errors ?? []
        // An empty media list of the target's own counts as none, and the edit's media are used.
        return (
          <TargetPreviewCard
            key={id}
            name={channels[id]?.name ?? target.platform}
            target={target}
            text={targetText(edit, target)}
            mediaIds={target.mediaIds?.length ? target.mediaIds : edit.mediaIds}
            mediaById={mediaById}
            problem={errors[0]}
            moreProblems={Math.max(0, errors.length - 1)}
          />
        )
      })}
    </section>
  )
}
