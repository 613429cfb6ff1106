import type { InWorkspace } from '../arguments.ts'
import type { FailureReason, ResendBlock } from './commentFailure.ts'
import type { RecentPost } from './recentPost.ts'

export interface FlowOperations {
  /** Creates a short link to `url`. */
  createLink(argument: InWorkspace & { flowId: string; stepIndex: number; url: string }): { code: string }
  listRecentPosts(argument: InWorkspace): { posts: ListedPost[] }
  resendCommentReply(argument: FailureRef): ResendResult
}

interface ListedPost extends Omit<RecentPost, 'at'> {
  at?: string
}

export interface FailureRef extends InWorkspace {
  failureId: string
}

export interface ResendResult {
  /** `busy` means that an automatic retry is due at this moment, so nothing was resent. */
  status?: 'busy'
  /** The answer was not sent. `reason` says why. */
  blocked?: true
  reason?: FailureReason | ResendBlock
}
