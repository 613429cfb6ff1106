/*
 * Turns parts of a post into short texts for people to read: its accounts, hashtags, channel texts
 * and media. Channels count only if their target is enabled. Hashtags and channel texts come as
 * lists, empty when there is nothing to show, so a caller can spread them into the lines of a
 * card.
 */
import { channelLabel } from '../../../../shared/channels/channelSpecs.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { enabledTargets, type Post } from '../../../../shared/posts/post.ts'
import type { Services } from '../../../services.ts'

/**
 * Adds an account's name only if the post goes to several accounts on that platform: "Facebook, Instagram (Saga),
 * Instagram (Saga Shop)".
 */
export function formatAccounts(
  { records }: Services,
  workspace: string,
  post: Pick<Post, 'targets'>,
): string {
  const accounts = enabledTargets(post).map(([id, { platform }]) => ({ id, label: channelLabel(platform) }))
  const labels = accounts.map(({ label }) => label)
  // A label is unique if its first and last positions are the same.
  const isOnly = (label: string) => labels.indexOf(label) === labels.lastIndexOf(label)
  const nameOf = (id: string) => records.readIn(workspace, 'channels', id)?.name ?? ''
  return accounts.map(({ id, label }) => (isOnly(label) ? label : `${label} (${nameOf(id)})`)).join(', ')
}

export function formatHashtags(post: Pick<Post, 'targets'>): string[] {
  // The set keeps a hashtag once, even if several channels use it.
  const hashtags = new Set(enabledTargets(post).flatMap(([, target]) => target.hashtags ?? []))
  return hashtags.size > 0 ? [Array.from(hashtags, (tag) => `#${tag}`).join(' ')] : []
}

export const formatChannelTexts = (post: Post): string[] =>
  enabledTargets(post).flatMap(([, { platform, text }]) => (text ? `${channelLabel(platform)}: ${text}` : []))

const MEDIA_TEXTS: Record<MainLanguage, { pictures(count: number): string; video: string }> = {
  en: { pictures: (count) => (count === 1 ? '1 picture' : `${count} pictures`), video: 'video' },
  sv: { pictures: (count) => (count === 1 ? '1 bild' : `${count} bilder`), video: 'video' },
}

export function describeMedia(
  { records }: Services,
  workspace: string,
  { mediaIds = [] }: Post,
  lang: MainLanguage,
) {
  // Ids without a stored record are skipped, so the count covers only media that still exist.
  const media = mediaIds.flatMap((id) => records.readIn(workspace, 'media', id) ?? [])
  if (media.length === 0) return ''
  // One video is enough for the whole set to be described as "video", without a count.
  const isVideo = media.some(({ kind }) => kind === 'video')
  // Media without either name are left out: two pictures of which one is named "a.jpg" give "2
  // pictures (a.jpg)".
  const names = media.flatMap(({ name, originalName }) => name || originalName || []).join(', ')
  const description = isVideo ? MEDIA_TEXTS[lang].video : MEDIA_TEXTS[lang].pictures(media.length)
  return names ? `${description} (${names})` : description
}
