import { mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RunContext } from '../runContext.ts'
import { type Comment, commentPath, countPublicReplies } from './comment.ts'

/**
 * Replies publicly to a comment, and may like it. Store these writes in the same commit as the private message to the
 * comment's author. Otherwise, a crash could leave the message without the public reply.
 */
export function buildCommentReactionWrites({
  services,
  workspace,
  run,
  flow,
  conversation,
}: RunContext): Write[] {
  const path = commentPath(workspace, run.commentId ?? '')
  const comment = services.records.get<Comment>(path)
  if (!comment || !flow) return []
  const { publicReplies, likeComment } = flow
  const earlierReplies = countPublicReplies(services, workspace, comment.postId)
  return [
    mergeRecord(path, {
      publicReply: publicReplies[earlierReplies % publicReplies.length],
      // Instagram doesn't let apps like comments.
      liked: likeComment && conversation.platform === 'facebook',
    }),
  ]
}
