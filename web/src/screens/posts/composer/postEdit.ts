/*
 * Holds the changes that a member or the AI makes to a post in the composer: picking channels,
 * replacing media, adjusting one channel and taking over written texts. The functions leave the
 * given edit untouched and return the one to use next. Targets are keyed by channel id, and a
 * target whose text is null follows the shared `baseText`. Media ids are looked up in `byId` where
 * a format has to suit the media.
 */
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { CHANNEL_SPECS, type Platform } from '../../../../../shared/channels/channelSpecs.ts'
import type { ComposeResult } from '../../../../../shared/posts/operations.ts'
import {
  newTarget,
  type PostEdit,
  type PostTarget,
  type PostTargets,
} from '../../../../../shared/posts/post.ts'
import { mediaFormatFor } from '../../../../../shared/posts/targets.ts'
import { leaveOutLink } from '../../../components/posts/merging/postRules.ts'
import type { MediaById } from '../../../data/media/media.ts'

/**
 * An id that `byId` does not know is skipped, since flatMap drops the empty array.
 */
const mediaOf = (mediaIds: string[], byId: MediaById) => mediaIds.flatMap((id) => byId[id] ?? [])

/** A channel on a platform that posts can be published to. */
export type PostChannel = Channel & { platform: Platform }

/**
 * Removing a channel discards its target with all that was written in it. Adding it again starts
 * from a new one.
 */
export function toggleChannel(edit: PostEdit, channel: PostChannel, byId: MediaById): PostEdit {
  const { [channel.id]: picked, ...others } = edit.targets
  if (picked) return { ...edit, targets: others }
  const target = leaveOutLink(newTarget(channel, { media: mediaOf(edit.mediaIds, byId) }))
  return { ...edit, targets: { ...others, [channel.id]: target } }
}

/** Adapts each channel's format to the media, but keeps reels and stories. */
export function setMedia(edit: PostEdit, mediaIds: string[], byId: MediaById): PostEdit {
  const targets = Object.entries(edit.targets).map(([id, target]) => {
    const { platform, format = 'post' } = target
    // A missing format counts as 'post'. Post and carousel follow the media on each platform,
    // other formats only where the platform's spec says so.
    const followsMedia =
      format === 'post' || format === 'carousel' || CHANNEL_SPECS[platform].formatFromMedia === true
    // Null means that the format stays. On Instagram, going from two images to one turns carousel
    // into post.
    const next = followsMedia ? mediaFormatFor(platform, mediaOf(mediaIds, byId)) : null
    return [id, next && next !== format ? { ...target, format: next } : target] as const
  })
  return { ...edit, mediaIds, targets: Object.fromEntries(targets) }
}

/**
 * An unknown channel returns the edit unchanged, so a patch that comes after the channel was
 * removed does not bring back half a target.
 */
export function patchTarget(edit: PostEdit, channelId: string, patch: Partial<PostTarget>): PostEdit {
  const target = edit.targets[channelId]
  if (!target) return edit
  return { ...edit, targets: { ...edit.targets, [channelId]: { ...target, ...patch } } }
}

/** A channel whose text equals the shared one gets no text of its own, so that it follows later changes. */
export const findOwnText = (text: string, baseText: string): string | null =>
  text.trim() === baseText.trim() ? null : text

/**
 * Goes through the post's own targets, so answers for other channels are ignored and a channel
 * without an answer keeps its target. With the shared text 'Hej', the answer ' Hej ' is stored as
 * null. A missing or empty first comment leaves the old one in place, whereas missing hashtags
 * empty the list.
 */
export function applyAiTexts(
  edit: PostEdit,
  { baseText = '', targets: written = {} }: ComposeResult,
): PostEdit {
  const targets: PostTargets = Object.fromEntries(
    Object.entries(edit.targets).map(([id, target]) => {
      const answer = written[id]
      if (!answer) return [id, target]
      const { text = '', hashtags = [], firstComment } = answer
      return [
        id,
        {
          ...target,
          text: findOwnText(text, baseText),
          hashtags,
          firstComment: firstComment || target.firstComment || '',
        },
      ]
    }),
  )
  return { ...edit, baseText, targets }
}
