import { CHANNEL_SPECS, isPublishPlatform, type PostFormat } from './channelSpecs.ts'

/** What these rules read of a post's version for one channel. */
export interface TargetContent {
  platform: string
  mediaIds?: string[] | null
  format?: PostFormat | null
  text?: string | null
  hashtags?: string[] | null
  title?: string | null
  link?: string | null
  firstComment?: string | null
  /** The platform's half-finished upload of exactly this content. */
  containerId?: string | null
}

export interface PostContent {
  baseText?: string | null
  mediaIds?: string[] | null
  link?: string | null
}

interface MediaSummary {
  kind?: string
}

type Targets<Target> = Record<string, Target>

const specOf = (platform: string) => (isPublishPlatform(platform) ? CHANNEL_SPECS[platform] : undefined)

const mediaIdsOf = (target: TargetContent, postMediaIds: string[] | null | undefined): string[] =>
  target.mediaIds?.length ? target.mediaIds : (postMediaIds ?? [])

/** The format that the media make, on the platforms where nobody chooses one. */
export function formatFromMedia(
  platform: string,
  media: readonly (MediaSummary | null | undefined)[],
): PostFormat | null {
  const spec = specOf(platform)
  if (!spec?.formatFromMedia) return null
  if (media.some((one) => one?.kind === 'video')) return 'video'
  const images = media.filter((one) => one?.kind === 'image').length
  return images > 1 && spec.carousel ? 'carousel' : 'post'
}

/** Returns the same map when nothing changes, so that callers can tell by identity. */
export function applyFormatFromMedia<Target extends TargetContent>(
  targets: Targets<Target>,
  postMediaIds: string[],
  mediaById: Record<string, MediaSummary | undefined>,
): Targets<Target> {
  return mapTargets(targets, (target) => {
    const media = mediaIdsOf(target, postMediaIds).map((id) => mediaById[id])
    if (!media.every(Boolean)) return target
    const format = formatFromMedia(target.platform, media)
    return format && format !== target.format ? { ...target, format } : target
  })
}

/** Two targets with the same fingerprint are the same post to their platform. */
export function targetFingerprint(target: TargetContent, post: PostContent): string {
  const media = mediaIdsOf(target, post.mediaIds).join(',')
  const base = [target.platform, media, target.format || 'post']
  if (specOf(target.platform)?.formatFromMedia) return JSON.stringify(base)
  return JSON.stringify([
    ...base,
    target.text || post.baseText || '',
    (target.hashtags ?? []).join(' '),
    target.title || '',
    (target.link ?? post.link) || '',
    target.firstComment || '',
  ])
}

/** These two continue a paused upload whatever the text has become. */
const KEEPS_CONTAINER = ['youtube', 'tiktok']

/** Forgets the half-finished uploads whose content has changed since. */
export function dropStaleContainers<Target extends TargetContent>(
  post: PostContent & { targets: Targets<Target> },
  stored: (PostContent & { targets?: Targets<TargetContent> }) | null,
): Targets<Target> {
  return mapTargets(post.targets, (target, channelId) => {
    if (!target.containerId || KEEPS_CONTAINER.includes(target.platform)) return target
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
