import {
  createDocumentNormalizer,
  parseBoolean,
  parseDate,
  parseMap,
  parseNumber,
  parseOption,
  parseText,
  parseTextOrEmpty,
  parseTexts,
} from '../stored.ts'

export interface MediaSummary {
  kind: 'image' | 'video'
  /** Type of the file that platforms get. Pictures are sent as JPEG. */
  contentType?: string
  /** Type of the uploaded file. */
  originalType?: string
  /** Whether a picture's copy for the platforms exists. Undefined for videos. */
  hasVariant?: boolean
  bytes?: number
  width?: number
  height?: number
  durationSec?: number | null
}

const MEDIA_VARIANTS = ['thumb', 'full', '4x5', '9x16', '16x9'] as const

export type MediaVariant = (typeof MEDIA_VARIANTS)[number]

export interface Media {
  id: string
  kind: 'image' | 'video'
  contentType?: string
  bytes?: number
  originalName?: string
  /** If this is empty, members see `originalName`. */
  name?: string
  storagePath?: string
  variants?: Partial<Record<MediaVariant, string>>
  /** Download URLs. `variants` has the storage paths. */
  urls?: Partial<Record<MediaVariant, string>>
  altText?: string
  tags?: string[]
  source?: string
  /** Any value except "ready" and "failed" means that the file is still being uploaded or processed. */
  status?: string
  error?: string
  /** The upload failed because no file arrived. If the file arrives later, it is still processed. */
  hasNoFile?: boolean
  uploadedBy?: string
  createdAt?: unknown
  updatedAt?: unknown
  width?: number
  height?: number
  durationSec?: number
  /** Whether parts of the picture are transparent. Only known if `alphaChecked` is true. */
  hasAlpha?: boolean
  alphaChecked?: boolean
}

const parseVariants = (value: unknown): Partial<Record<MediaVariant, string>> => parseMap(value, parseText)

export const normalizeMedia = createDocumentNormalizer<Media>({
  kind: (value, { contentType }) =>
    parseOption(value, ['image', 'video']) ??
    (parseTextOrEmpty(contentType).startsWith('video/') ? 'video' : 'image'),
  contentType: parseText,
  bytes: parseNumber,
  originalName: parseText,
  name: parseText,
  storagePath: parseText,
  variants: parseVariants,
  urls: (value) => (value ? parseVariants(value) : undefined),
  altText: parseText,
  tags: parseTexts,
  source: parseText,
  status: parseText,
  error: parseText,
  hasNoFile: parseBoolean,
  uploadedBy: parseText,
  createdAt: parseDate,
  updatedAt: parseDate,
  width: parseNumber,
  height: parseNumber,
  durationSec: parseNumber,
  hasAlpha: parseBoolean,
  alphaChecked: parseBoolean,
})

export const isBeingPrepared = ({ status }: Media): boolean => status !== 'ready' && status !== 'failed'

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
