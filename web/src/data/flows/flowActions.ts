import { serverOperation } from '../../services/serverOperation.ts'

/** A short link for a message of an auto-reply, which counts who opens it. `stepIndex` is the message's place. */
export const createLink = serverOperation<
  { wsId: string; flowId: string; stepIndex: number; url: string },
  { code: string }
>('createLink', { timeout: 30_000 })

/** What is published on the accounts whose comments auto-replies can answer. */
export const listRecentPosts = serverOperation<{ wsId: string }, { posts?: unknown } | undefined>(
  'listRecentPosts',
  { timeout: 20_000 },
)

/** Sends an answer to a comment again. What came of it stands in the failure's record. */
export const resendCommentReply = serverOperation<
  { wsId: string; failureId: string },
  { status?: string; blocked?: boolean; reason?: string } | undefined
>('resendCommentReply')
