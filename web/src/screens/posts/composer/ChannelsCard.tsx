/*
 * Lets the member choose the channels that the post goes to. The choice itself is in `targets`,
 * and a click only reports the channel through `onToggle`, so the buttons change when the parent
 * passes new targets. Connected channels can be switched on and off, while disconnected ones can
 * only be removed.
 */
import { X } from 'lucide-react'
import { PLATFORM_COLORS, PLATFORM_NAMES } from '../../../../../shared/channels/platform.ts'
import type { PostTargets } from '../../../../../shared/posts/post.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { ListState } from '../../../services/listState.ts'
import type { PostChannel } from './postEdit.ts'

interface ChannelsCardProps {
  /**
   * Used only while `channels` is empty, to show that the list is loading or has failed. Once
   * there are channels, a later loading state doesn't replace them.
   */
  listState: ListState
  channels: PostChannel[]
  /** Channels that the post still uses although they were disconnected. */
  disconnected: PostChannel[]
  /**
   * Keyed by channel id. A channel counts as picked when it has an entry here, whatever the entry
   * contains.
   */
  targets: PostTargets
  disabled: boolean
  /**
   * Serves both rows of buttons. A disconnected channel is listed because it is still in
   * `targets`, so toggling it takes it out. It then disappears from the row and can't be picked
   * again here.
   */
  onToggle: (channel: PostChannel) => void
}

export function ChannelsCard({
  listState: list,
  channels,
  disconnected,
  targets,
  disabled,
  onToggle,
}: ChannelsCardProps) {
  const { t } = useT()
  return (
    <section className="bm-card bm-step" aria-labelledby="composer-channels">
      <h2 id="composer-channels">{t('composer.channels')}</h2>
      {channels.length === 0 && <LoadingOrError list={list} />}
      <div className="bm-choices">
        {channels.map((channel) => {
          const { id, platform, name } = channel
          const isPicked = Boolean(targets[id])
          return (
            <button
              key={id}
              type="button"
              className="bm-choice bm-channel"
              aria-pressed={isPicked}
              style={isPicked ? { background: PLATFORM_COLORS[platform], color: '#ffffff' } : undefined}
              disabled={disabled}
              onClick={() => onToggle(channel)}
            >
              <BrandMark brand={platform} shape="pill" size={16} title={PLATFORM_NAMES[platform]} />
              {name}
            </button>
          )
        })}
        {disconnected.map((channel) => (
          <button
            key={channel.id}
            type="button"
            className="bm-choice bm-channel bm-channel-gone"
            aria-label={t('composer.removeChannel', { name: PLATFORM_NAMES[channel.platform] })}
            title={t('composer.removeChannel', { name: PLATFORM_NAMES[channel.platform] })}
            disabled={disabled}
            onClick={() => onToggle(channel)}
          >
            <BrandMark
              brand={channel.platform}
              shape="pill"
              size={16}
              title={PLATFORM_NAMES[channel.platform]}
            />
            {t('composer.channelGone')}
            <X size={14} aria-hidden />
          </button>
        ))}
      </div>
    </section>
  )
}
