/*
 * Binds three named server operations, two of them with explicit timeouts, for other modules to
 * call.
 */
import { serverOperation } from '../../services/serverOperation.ts'

export const createLink = serverOperation('createLink', { timeout: 30_000 })
export const listRecentPosts = serverOperation('listRecentPosts', { timeout: 20_000 })
export const resendCommentReply = serverOperation('resendCommentReply')
