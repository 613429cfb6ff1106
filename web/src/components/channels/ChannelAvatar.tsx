import { useState } from 'react'
import { platformNameOf } from '../../../../shared/channels/platform.ts'
import { BrandMark } from '../ui/BrandMark.tsx'
import './ChannelAvatar.css'

interface ChannelAvatarProps {
  url?: string | null
  platform: string
  size?: number
}

/** An account's own picture; its platform's mark where there is none, or it does not load. */
export function ChannelAvatar({ url, platform, size = 32 }: ChannelAvatarProps) {
  const [failedUrl, setFailedUrl] = useState('')
  const name = platformNameOf(platform)
  if (!url || url === failedUrl) return <BrandMark brand={platform} size={size} title={name} />
  return (
    <img
      className="bm-channel-avatar"
      src={url}
      alt={name}
      title={name}
      width={size}
      height={size}
      decoding="async"
      referrerPolicy="no-referrer"
      onError={() => setFailedUrl(url)}
    />
  )
}
