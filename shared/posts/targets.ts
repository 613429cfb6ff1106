import {
  CHANNEL_SPECS,
  type ChannelSpec,
  isPublishPlatform,
  type Platform,
  type PostFormat,
} from '../channels/channelSpecs.ts'
import { addMissingProtocol } from '../links.ts'
import { formatHashtags } from './hashtags.ts'

/** A post's settings for one channel. Without a text or media of its own, the channel gets the post's. */
export interface TargetContent {
  platform: string
  mediaIds?: string[] | null
  format?: PostFormat | null
  text?: string | null
  hashtags?: string[] | null
  title?: string | null
  link?: string | null
  firstComment?: string | null
  /** The platform's id of an unfinished upload. */
  containerId?: string | null
}

export interface PostContent {
  baseText?: string | null
  mediaIds?: string[] | null
  link?: string | null
}

export interface KnownMedia {
  kind?: string
}

type Targets<Target> = Record<string, Target>

export const specOf = (platform: string): ChannelSpec | undefined =>
  isPublishPlatform(platform) ? CHANNEL_SPECS[platform] : undefined

export const targetText = (post: PostContent, target: TargetContent): string =>
  target.text || post.baseText || ''

export const targetCaption = (post: PostContent, target: TargetContent): string =>
  [targetText(post, target), formatHashtags(target.hashtags)]
    .filter((part, index) => index === 0 || part)
    .join('\n\n')

export const targetMediaIds = (post: PostContent, target: TargetContent): string[] =>
  target.mediaIds?.length ? target.mediaIds : (post.mediaIds ?? [])

/**
 * An empty link on the target removes the post's link from this channel. A post may have been saved while its link was
 * being typed, so "https://" may be missing.
 */
export const targetLink = (post: PostContent, target: TargetContent): string =>
  addMissingProtocol((target.link ?? post.link) || '')

export function formatFromMedia(
  platform: string,
  media: readonly (KnownMedia | null | undefined)[],
): PostFormat | null {
  const spec = specOf(platform)
  if (!spec?.formatFromMedia) return null
  if (media.some((one) => one?.kind === 'video')) return 'video'
  const images = media.filter((one) => one?.kind === 'image').length
  return images > 1 && spec.carousel ? 'carousel' : 'post'
}

export function mediaFormatFor(platform: Platform, media: readonly KnownMedia[]): PostFormat | null {
  const spec = CHANNEL_SPECS[platform]
  const hasVideo = media.some(({ kind }) => kind === 'video')
  const format = spec.formatFromMedia
    ? formatFromMedia(platform, media)
    : hasVideo
      ? null
      : media.length > 1 && spec.carousel
        ? 'carousel'
        : 'post'
  return format && spec.formats.includes(format) ? format : null
}

/** Returns the same object if nothing changes. */
export function applyFormatFromMedia<Target extends TargetContent>(
  targets: Targets<Target>,
  postMediaIds: string[],
  mediaById: Record<string, KnownMedia | undefined>,
): Targets<Target> {
  return mapTargets(targets, (target) => {
    const media = targetMediaIds({ mediaIds: postMediaIds }, target).map((id) => mediaById[id])
    if (!media.every(Boolean)) return target
    const format = formatFromMedia(target.platform, media)
    return format && format !== target.format ? { ...target, format } : target
  })
}

/**
 * Identifies what an unfinished upload contains. If this changes, the upload is out of date. Platforms with
 * `formatFromMedia` get the texts and the link only after the upload, so changes to those don't count.
 */
export function targetFingerprint(target: TargetContent, post: PostContent): string {
  const media = targetMediaIds(post, target).join(',')
  const base = [target.platform, media, target.format || 'post']
  if (specOf(target.platform)?.formatFromMedia) return JSON.stringify(base)
  return JSON.stringify([
    ...base,
    targetText(post, target),
    (target.hashtags ?? []).join(' '),
    target.title || '',
    targetLink(post, target),
    target.firstComment || '',
  ])
}

const RESUMABLE_UPLOADS = ['youtube', 'tiktok']

/**
 * Removes `containerId`, the id of an unfinished upload, unless `stored` has the same upload with the same content.
 * Uploads to the platforms in `RESUMABLE_UPLOADS` are always kept.
 */
export function dropStaleContainers<Target extends TargetContent>(
  post: PostContent & { targets: Targets<Target> },
  stored: (PostContent & { targets?: Targets<TargetContent> }) | null,
): Targets<Target> {
  return mapTargets(post.targets, (target, channelId) => {
    if (!target.containerId || RESUMABLE_UPLOADS.includes(target.platform)) return target
    const before = stored?.targets?.[channelId]
    const isCurrent =
      stored &&
      before?.containerId === target.containerId &&
      targetFingerprint(before, stored) === targetFingerprint(target, post)
    return isCurrent ? target : { ...target, containerId: null }
  })
}

function mapTargets<Target>(
  targets: Targets<Target>,
  change: (target: Target, channelId: string) => Target,
): Targets<Target> {
  const entries = Object.entries(targets).map(([id, target]) => [id, change(target, id)] as const)
  return entries.some(([id, target]) => target !== targets[id]) ? Object.fromEntries(entries) : targets
}
