/*
 * Shows a preview of a picture or video, or an icon for its state. `Content` decides by status
 * first and then by kind, and `Picture` and `VideoFrame` each get their URL in their own way. The
 * outer box stays in place while its content changes, so `VideoFrame` can use it to find out
 * whether the thumbnail is near.
 */
import { CircleAlert, ImageOff, Video } from 'lucide-react'
import { type CSSProperties, type RefObject, useRef } from 'react'
import {
  type Media,
  type MediaVariant,
  mediaVariantPath,
  useDownloadUrl,
  usePictureUrl,
} from '../../data/media/media.ts'
import { useT } from '../../i18n/useT.ts'
import { useIsNear } from '../hooks/useIsNear.ts'
import { Spinner } from '../ui/Spinner.tsx'
import './MediaThumb.css'
import { mediaStatus } from './mediaStatus.ts'

interface MediaThumbProps {
  media: Media
  size?: number
  variant?: MediaVariant
  className?: string
  style?: CSSProperties
}

export function MediaThumb({ media, size = 96, variant = 'thumb', className = '', style }: MediaThumbProps) {
  const ref = useRef<HTMLSpanElement>(null)
  // `hasAlpha` may be missing, and the picture then counts as opaque.
  const isTransparent = media.kind === 'image' && media.hasAlpha === true
  return (
    <span
      ref={ref}
      className={`bm-thumb ${isTransparent ? 'bm-thumb-transparent' : ''} ${className}`.trim()}
      style={{ width: size, height: size, ...style }}
    >
      <Content media={media} variant={variant} boxRef={ref} />
    </span>
  )
}

interface ContentProps {
  media: Media
  variant: MediaVariant
  boxRef: RefObject<HTMLSpanElement | null>
}

function Content({ media, variant, boxRef }: ContentProps) {
  const { t } = useT()
  if (media.status === 'failed') {
    // An empty error text is replaced by the general status, so the icon has a label in either
    // case.
    const reason = media.error || mediaStatus(t, media)
    return (
      <span title={reason}>
        <CircleAlert size={20} aria-label={reason} />
      </span>
    )
  }
  if (media.status !== 'ready') return <Spinner size={20} />
  return media.kind === 'video' ? (
    <VideoFrame media={media} boxRef={boxRef} />
  ) : (
    <Picture media={media} variant={variant} />
  )
}

function Picture({ media, variant }: Omit<ContentProps, 'boxRef'>) {
  const url = usePictureUrl(media, variant)
  if (url) return <img src={url} alt={media.altText ?? ''} loading="lazy" decoding="async" />
  // If the variant has a path, its URL is still awaited. Without a path there is nothing to wait
  // for, so a spinner would never end.
  return mediaVariantPath(media, variant) ? <Spinner size={20} /> : <ImageOff size={20} aria-hidden />
}

function VideoFrame({ media, boxRef }: Omit<ContentProps, 'variant'>) {
  const isNear = useIsNear(boxRef)
  const storedUrl = media.urls?.full
  // A URL is requested only if the box is near and the video has no stored one. Videos far down a
  // long library therefore cost no request.
  const requestedUrl = useDownloadUrl(isNear && !storedUrl ? media.storagePath : null)
  const url = storedUrl || requestedUrl
  if (!isNear || !url) return <Video size={22} aria-hidden />
  // `#t=0.1` asks the browser for the frame at 0.1 seconds, as some browsers show an empty box
  // until a video plays. With `preload="metadata"`, the browser is asked not to fetch the whole
  // film.
  return (
    <>
      <video
        src={`${url}#t=0.1`}
        muted
        playsInline
        preload="metadata"
        aria-label={media.altText || undefined}
      />
      <Video className="bm-thumb-mark" size={16} aria-hidden />
    </>
  )
}
