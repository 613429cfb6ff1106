import {
  documentNormalizer,
  flagOf,
  mapOf,
  numberOf,
  oneOf,
  plainTextOf,
  textOf,
  textsOf,
  timeOf,
} from '../stored.ts'

/** What the rules know of a picture or a video. */
export interface MediaSummary {
  kind: 'image' | 'video'
  /** The type that the platforms get. */
  contentType?: string
  /** The stored file's type. */
  originalType?: string
  /** Of an image: false only when its prepared copy is known to be missing. */
  hasVariant?: boolean
  bytes?: number
  width?: number
  height?: number
  durationSec?: number | null
}

/** The sizes that every picture is prepared in. */
export const MEDIA_VARIANTS = ['thumb', 'full', '4x5', '9x16', '16x9'] as const

export type MediaVariant = (typeof MEDIA_VARIANTS)[number]

/** One file of the media library. */
export interface Media {
  id: string
  kind: 'image' | 'video'
  contentType?: string
  bytes?: number
  originalName?: string
  /** What people call it; its file's name until they do. */
  name?: string
  storagePath?: string
  variants?: Partial<Record<MediaVariant, string>>
  /** Stored download addresses. */
  urls?: Partial<Record<MediaVariant, string>>
  altText?: string
  tags?: string[]
  source?: string
  /** Anything but "ready" and "failed" is still being prepared. */
  status?: string
  error?: string
  /** It failed since no file came. Should one still come, it is prepared. */
  hasNoFile?: boolean
  uploadedBy?: string
  createdAt?: unknown
  updatedAt?: unknown
  width?: number
  height?: number
  durationSec?: number
  /** Some of the picture is transparent; known once `alphaChecked`. */
  hasAlpha?: boolean
  alphaChecked?: boolean
}

const pathsOf = (value: unknown): Partial<Record<MediaVariant, string>> => mapOf(value, textOf)

export const normalizeMedia = documentNormalizer<Media>({
  kind: (value, { contentType }) =>
    oneOf(value, ['image', 'video']) ?? (plainTextOf(contentType).startsWith('video/') ? 'video' : 'image'),
  contentType: textOf,
  bytes: numberOf,
  originalName: textOf,
  name: textOf,
  storagePath: textOf,
  variants: pathsOf,
  urls: (value) => (value ? pathsOf(value) : undefined),
  altText: textOf,
  tags: textsOf,
  source: textOf,
  status: textOf,
  error: textOf,
  hasNoFile: flagOf,
  uploadedBy: textOf,
  createdAt: timeOf,
  updatedAt: timeOf,
  width: numberOf,
  height: numberOf,
  durationSec: numberOf,
  hasAlpha: flagOf,
  alphaChecked: flagOf,
})

/** It has been uploaded a moment ago, or still is. */
export const isBeingPrepared = ({ status }: Media): boolean => status !== 'ready' && status !== 'failed'

/** Pictures go out as JPEG, whatever they were uploaded as. */
export function mediaForValidation(media: Media): MediaSummary
export function mediaForValidation(media: Media | undefined): MediaSummary | undefined
export function mediaForValidation(media: Media | undefined): MediaSummary | undefined {
  if (!media) return undefined
  const { kind, contentType, bytes, durationSec, variants } = media
  const isImage = kind === 'image'
  return {
    kind,
    contentType: isImage ? 'image/jpeg' : contentType,
    bytes,
    durationSec,
    hasVariant: isImage ? Boolean(variants?.full) : undefined,
    originalType: contentType,
  }
}
