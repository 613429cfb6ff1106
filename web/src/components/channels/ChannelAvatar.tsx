/*
 * Shows a channel's picture, or the platform's logo if there is no URL or its picture failed to
 * load.
 */
import { platformNameOf } from '../../../../shared/channels/platform.ts'
import { BrandMark } from '../ui/BrandMark.tsx'
import './ChannelAvatar.css'
import { useImageFallback } from './useImageFallback.ts'

interface ChannelAvatarProps {
  url?: string | null
  platform: string
  size?: number
}

export function ChannelAvatar({ url, platform, size = 32 }: ChannelAvatarProps) {
  // Has the error handling for the picture besides `src`, so all of it goes to the `img`.
  const picture = useImageFallback(url)
  const name = platformNameOf(platform)
  if (!picture.src) return <BrandMark brand={platform} size={size} title={name} />
  return (
    <img
      {...picture}
      className="bm-channel-avatar"
      alt={name}
      title={name}
      width={size}
      height={size}
      decoding="async"
      referrerPolicy="no-referrer"
    />
  )
}
