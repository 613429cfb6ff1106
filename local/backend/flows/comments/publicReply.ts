import { mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RunContext } from '../runContext.ts'
import { answersUnder, type Comment, commentPath } from './comment.ts'

/** Says under the comment that its person has a message, now that this is true. */
export function publicReplyWrites({ services, workspace, run, flow, conversation }: RunContext): Write[] {
  const path = commentPath(workspace, run.commentId ?? '')
  const comment = services.records.get<Comment>(path)
  if (!comment || !flow) return []
  const { publicReplies, likeComment } = flow
  const others = answersUnder(services, workspace, comment.postId)
  return [
    mergeRecord(path, {
      // They take turns, so that a post's readers don't see the same words under every comment.
      publicReply: publicReplies[others % publicReplies.length],
      liked: likeComment && conversation.platform === 'facebook',
    }),
  ]
}
