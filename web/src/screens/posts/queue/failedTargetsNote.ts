import { type TargetNote, targetNote } from '../../../../../shared/channels/platform.ts'
import { enabledTargets, type Post, type PostTarget } from '../../../../../shared/posts/post.ts'

/**
 * The end of an i18n key, such as `queue.note.heldX`. An `X` at the end means that all failed channels are on the
 * platform X.
 */
type FailedTargetsNote = `${TargetNote}${'' | 'X'}` | 'uploadingTiktok'

/**
 * A post has the status `failed` on a channel even if it is only delayed or paused there. Returns the note to show
 * instead of an error if the post is only delayed or paused on all failed channels, otherwise null.
 */
export function failedTargetsNote(post: Pick<Post, 'status' | 'targets'>): FailedTargetsNote | null {
  const targets = enabledTargets(post).map(([, target]) => target)
  const failed = targets.filter(({ status }) => status === 'failed')
  const notes = failed.map((target) => targetNote(post, target))
  if (failed.length === 0 || notes.includes(null)) return null
  const areAll = (platform: PostTarget['platform']) => failed.every((target) => target.platform === platform)
  const suffix = areAll('x') ? 'X' : ''
  if (notes.includes('held')) return `held${suffix}`
  if (notes.includes('waiting')) return `waiting${suffix}`
  return areAll('tiktok') ? 'uploadingTiktok' : `uploading${suffix}`
}
