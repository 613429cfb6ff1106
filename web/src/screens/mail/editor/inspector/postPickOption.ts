/*
 * Turns a post into an option for the picker, or into null if no target suits. The chosen target
 * supplies the permalink and decides which text and media are used.
 */
import type { Post, PostTarget } from '../../../../../../shared/posts/post.ts'
import { targetMediaIds, targetText } from '../../../../../../shared/posts/targets.ts'

export const POST_PICK_SKIPPED_PLATFORMS = ['youtube']

export interface PostPickOption {
  id: string
  caption: string
  mediaIds: string[]
  permalink: string
}

type PublishedTarget = PostTarget & { permalink: string }

/**
 * Takes the first match in the property order of `targets`. Missing targets count as none, and an
 * empty permalink counts as missing.
 */
export const publishedPostTarget = ({ targets = {} }: Post): PublishedTarget | null =>
  Object.values(targets).find(
    (target): target is PublishedTarget =>
      target.status === 'published' &&
      Boolean(target.permalink) &&
      !POST_PICK_SKIPPED_PLATFORMS.includes(target.platform),
  ) ?? null

export function postPickOption(post: Post): PostPickOption | null {
  const target = publishedPostTarget(post)
  return (
    target && {
      id: post.id,
      caption: targetText(post, target).trim(),
      mediaIds: targetMediaIds(post, target),
      permalink: target.permalink,
    }
  )
}
