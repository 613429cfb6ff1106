/*
 * Shows one item of the library as a button that is either selected or not. The parent keeps the
 * selection and can put its own marks, such as a position, over the thumbnail through `children`.
 */
import type { MouseEventHandler, ReactNode } from 'react'
import { type Media, mediaName } from '../../data/media/media.ts'
import { useT } from '../../i18n/useT.ts'
import { MediaThumb } from './MediaThumb.tsx'
import './MediaTile.css'
import { mediaStatus } from './mediaStatus.ts'

interface MediaTileProps {
  media: Media
  isSelected: boolean
  onPress: MouseEventHandler
  children?: ReactNode
}

export function MediaTile({ media, isSelected, onPress, children }: MediaTileProps) {
  const { t } = useT()
  // An empty status is left out, so the name doesn't end with a separator. As the `aria-label`,
  // this text replaces the children for screen readers.
  const label = [mediaName(media), mediaStatus(t, media)].filter(Boolean).join(' · ')
  return (
    <button
      type="button"
      className="bm-tile"
      aria-pressed={isSelected}
      aria-label={label}
      title={label}
      onClick={onPress}
    >
      <MediaThumb media={media} style={{ width: '100%', height: 'auto', aspectRatio: 1 }} />
      {children}
    </button>
  )
}
