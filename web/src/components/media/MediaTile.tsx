import type { ReactNode } from 'react'
import { type Media, mediaName } from '../../data/media/media.ts'
import { MediaThumb } from './MediaThumb.tsx'
import './MediaTile.css'

interface MediaTileProps {
  media: Media
  isSelected: boolean
  onPress: () => void
  /** What lies on the picture, or under it. */
  children?: ReactNode
}

/** A medium in a grid, to be pressed. */
export function MediaTile({ media, isSelected, onPress, children }: MediaTileProps) {
  const name = mediaName(media)
  return (
    <button
      type="button"
      className="bm-tile"
      aria-pressed={isSelected}
      aria-label={name}
      title={name}
      onClick={onPress}
    >
      <MediaThumb media={media} style={{ width: '100%', height: 'auto', aspectRatio: 1 }} />
      {children}
    </button>
  )
}
