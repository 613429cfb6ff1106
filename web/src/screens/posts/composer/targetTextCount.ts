/*
 * Counts a channel's text together with its hashtags, by the measure of its platform. Where the
 * platform weights its text, the link is counted as well; elsewhere the plain string length is
 * used, without the link.
 */
import { formatHashtags } from '../../../../../shared/posts/hashtags.ts'
import type { PostTarget } from '../../../../../shared/posts/post.ts'
import { specOf, targetLink, targetText } from '../../../../../shared/posts/targets.ts'
import { withLink, xLength } from '../../../../../shared/posts/xText.ts'

export function targetTextCount(post: { baseText: string; link: string }, target: PostTarget): number {
  const text = targetText(post, target)
  const hashtags = formatHashtags(target.hashtags)
  if (specOf(target.platform)?.weightedText) {
    // Empty parts are filtered out first, so no blank line is counted beside a missing text or
    // missing hashtags.
    return xLength(withLink([text, hashtags].filter(Boolean).join('\n\n'), targetLink(post, target)))
  }
  // A blank line separates the text from the hashtags.
  return text.length + (hashtags ? hashtags.length + 2 : 0)
}
