import type { Post, PostEdit, PostTarget } from '../../../../../shared/posts/post.ts'
import { specOf } from '../../../../../shared/posts/targets.ts'
import { tiktokConsent, tiktokSettings } from '../../../../../shared/posts/tiktok.ts'

export const EMPTY_EDIT: PostEdit = { baseText: '', link: '', mediaIds: [], targets: {}, automation: null }

/** Removes the post's link from a channel that allows none. Otherwise, the link would stop the whole post. */
export const leaveOutLink = (target: PostTarget): PostTarget =>
  specOf(target.platform)?.link === false ? { ...target, link: '' } : target

export const toPostEdit = (post: Partial<Post>): PostEdit => ({
  baseText: post.baseText || '',
  link: post.link || '',
  mediaIds: post.mediaIds ?? [],
  targets: Object.fromEntries(
    Object.entries(post.targets ?? {}).map(([id, target]) => [id, leaveOutLink(target)]),
  ),
  automation: post.automation ?? null,
})

/**
 * By pressing "Schedule" or "Publish now", the member consents to posting on TikTok. Adds this consent to the TikTok
 * targets, except those that only go to the member's TikTok inbox.
 */
export function stampTikTokApprovals(edit: PostEdit): PostEdit {
  const targets = Object.entries(edit.targets).map(([id, target]) => {
    const isDirect = target.platform === 'tiktok' && tiktokSettings(target.tiktok).mode === 'direct'
    return [id, isDirect ? { ...target, tiktokApproval: tiktokConsent(edit, target) } : target] as const
  })
  return { ...edit, targets: Object.fromEntries(targets) }
}
