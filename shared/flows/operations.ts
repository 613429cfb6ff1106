import type { InWorkspace } from '../arguments.ts'
import type { FailureReason, ResendBlock } from './commentFailure.ts'
import type { RecentPost } from './recentPost.ts'

export interface FlowOperations {
  /** A short link for a message of an auto-reply, which counts who opens it. `stepIndex` is the message's place. */
  createLink(argument: InWorkspace & { flowId: string; stepIndex: number; url: string }): { code: string }
  /** What is published on the accounts whose comments auto-replies can answer. */
  listRecentPosts(argument: InWorkspace): { posts: ListedPost[] }
  /** Sends an answer to a comment again. What came of it stands in the failure's record. */
  resendCommentReply(argument: FailureRef): Resent
}

interface ListedPost extends Omit<RecentPost, 'at'> {
  /** As an ISO date. */
  at?: string
}

export interface FailureRef extends InWorkspace {
  failureId: string
}

export interface Resent {
  /** `busy`: it is being sent by itself right now. */
  status?: 'busy'
  /** It did not go out, for this reason. */
  blocked?: true
  reason?: FailureReason | ResendBlock
}
