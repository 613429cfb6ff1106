/*
 * Carries out what an editor can do with a single post: publish it, deal with a failure or ask
 * about its TikTok channel. The operations on posts go through `requirePost`, which checks the
 * role and finds the record. The publishing itself is left to the publishing service, which both
 * `publishAtOnce` and the scheduled `publishingJob` call with the path of the post.
 */
import type { PostAddress, PostOperations } from '../../../shared/posts/operations.ts'
import { hasFailed, type Post } from '../../../shared/posts/post.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord, pathPatternOf, workspaceOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { simulateCreatorInfo } from '../../platforms/behaviour.ts'
import { buildPostChange } from '../../publishing/postRecord.ts'
import { resetFailedTargets } from '../../publishing/resetFailedTargets.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { StatusError } from '../../status.ts'
import { type Call, type OperationsOf, refusalText, refuseWith, requireEditor } from '../call.ts'
import { refuseSuspended } from '../refuseSuspended.ts'
import { REFUSALS } from './refusals.ts'

export const posts = {
  publishNow: publishAtOnce,
  retryPost: publishAtOnce,

  resolveFailedPost(call) {
    const { path, post } = requirePost(call)
    const { action } = call.argument
    if (!hasFailed(post)) refuseWith(call, REFUSALS, 'notFailed')
    // Deleting is possible after any failure. Only a post that failed as a whole can become a
    // draft, since a partly published one is already visible somewhere.
    if (action === 'delete') {
      call.records.remove(path)
    } else if (post.status === 'failed') {
      call.records.commit(buildDraftWrites(call, path, post))
    } else {
      throw new StatusError('INVALID_ARGUMENT', refusalText(call, REFUSALS, 'partlyOut'))
    }
  },

  tiktokCreatorInfo(call) {
    const { workspace } = requireEditor(call)
    const channel = call.records.readIn(workspace, 'channels', call.argument.channelId)
    // A missing channel and one on another platform get the same refusal.
    if (channel?.platform !== 'tiktok') {
      throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'noTikTok'))
    }
    return simulateCreatorInfo(channel)
  },
} satisfies Partial<OperationsOf<PostOperations>>

/**
 * Clears the times along with the status, so that no old schedule or retry is left on the draft,
 * and resets the failed targets.
 */
function buildDraftWrites({ clock }: Services, path: string, post: Post): Write[] {
  const draft = { status: 'draft', scheduledAt: null, retryAt: null, waitingSince: null, error: null }
  return [
    mergeRecord(path, { ...draft, updatedAt: new Date(clock.now()) }),
    buildPostChange(path, post, { targets: resetFailedTargets(post.targets ?? {}) }),
  ]
}

async function publishAtOnce(call: Call<PostAddress>): Promise<void> {
  const { path, post } = requirePost(call)
  // Makes a repeated press harmless: a post that is already out isn't published twice, and the
  // caller gets no error.
  if (post.status === 'published') return
  refuseSuspended(call, workspaceOf(path))
  await call.publish(path)
}

/**
 * Checks the role first, so a viewer is refused in the same way whether or not the post exists.
 */
export function requirePost(call: Call<PostAddress>): { path: string; post: Post } {
  const { workspace } = requireEditor(call)
  const path = recordPath(workspace, 'posts', call.argument.postId)
  const post = call.records.read('posts', path)
  if (!post) throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'gone'))
  return { path, post }
}

/** Also resumes publishing that a restart interrupted. */
export const publishingJob = (services: Services): Job => ({
  path: pathPatternOf('posts'),
  dueAt(record) {
    const { status, retryAt, scheduledAt } = record as Partial<Post>
    if (status === 'publishing') return 0
    // A retry time goes before the original one. A missing time becomes `undefined`, because 0
    // would mean that the post is due at once.
    return status === 'scheduled' ? timestampMs(retryAt ?? scheduledAt) || undefined : undefined
  },
  run: (path) => services.publish(path),
})
