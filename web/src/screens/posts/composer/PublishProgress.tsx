/*
 * Shows for each channel how far the publishing of a post has come. The rows follow `targets`
 * rather than the live post, so they are there even while `post` is null. The live post's entry
 * for a channel goes through `targetProgressState`, and the resulting state picks both the icon
 * and the sentence.
 */
import { CircleAlert, CircleCheck, Clock } from 'lucide-react'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import type { Post, PostTargets } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { Spinner } from '../../../components/ui/Spinner.tsx'
import { useT } from '../../../i18n/useT.ts'
import { type PublishProgressState, targetProgressState } from './publishProgress.ts'

interface PublishProgressProps {
  targets: PostTargets
  /**
   * While this is null, no target has a sent entry and the run has no start.
   */
  post: Post | null
  channels: Record<string, Channel | undefined>
  hasVideo: boolean
}

/**
 * States that are not named here fall through to the spinner, so a new final state needs a branch
 * of its own or it will look as if it were still running.
 */
function StateIcon({ state }: { state: PublishProgressState }) {
  if (state === 'published' || state === 'inbox') {
    return <CircleCheck size={18} color="var(--ok)" aria-hidden />
  }
  if (state === 'failed') return <CircleAlert size={18} color="var(--danger)" aria-hidden />
  if (state === 'later') return <Clock size={18} color="var(--text-muted)" aria-hidden />
  return <Spinner size={18} />
}

export function PublishProgress({ targets, post: live, channels, hasVideo }: PublishProgressProps) {
  const { t } = useT()
  // 0 stands for no run under way. It also hides the hint about leaving the page at the bottom,
  // which needs a value above 0.
  const runStart = live?.status === 'publishing' ? timestampMs(live.updatedAt) : 0
  return (
    <section className="bm-card bm-step bm-progress" role="status">
      <h2>
        <Spinner size={20} />
        {t('composer.progress.title')}
      </h2>
      <ul>
        {Object.entries(targets).map(([id, { platform }]) => {
          const sent = live?.targets?.[id]
          const state = targetProgressState(sent, hasVideo, runStart)
          // May be undefined for an unknown channel. The row then has just the brand mark and the
          // sentence.
          const name = channels[id]?.name
          return (
            <li key={id}>
              <StateIcon state={state} />
              <span>
                <BrandMark brand={platform} shape="pill" size={16} title={PLATFORM_NAMES[platform]} />{' '}
                {name && <strong>{name}</strong>}
                <br />
                {t(`composer.progress.${state}`, {
                  platform: PLATFORM_NAMES[platform] ?? platform,
                  error: sent?.error ?? '',
                })}
              </span>
            </li>
          )
        })}
      </ul>
      {/* Members can safely leave the page once the server has started to publish. */}
      {runStart > 0 && <p className="bm-hint">{t('composer.progress.leave')}</p>}
    </section>
  )
}
