import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { newId } from '../../../documents/records.ts'
import type { RecordServices } from '../../../services.ts'

export interface Comment {
  postId: string
  channelId: string
  /** The author's conversation. There may be no record of it yet. */
  conversationId: string
  author: { name?: string; username?: string }
  text: string
  at: Date
  /** The author has deleted the comment on the platform. */
  deleted?: boolean
  flowId?: string
  publicReply?: string
  /** The business has liked the comment. */
  liked?: boolean
}

/** Ends with the post's id, so that a post's comments can be found by their ids alone. */
export const newCommentId = (postId: string): string => `${newId()}-${postId}`

const postIdOf = (commentId: string) => commentId.slice(commentId.indexOf('-') + 1)

export const commentPath = (workspace: string, commentId: string): string =>
  recordPath(workspace, 'comments', commentId)

export const byConversation: KeyOf = ({ conversationId }) => conversationId?.stringValue

export const countPublicReplies = ({ records }: RecordServices, workspace: string, postId: string): number =>
  records.ids(
    collectionPath(workspace, 'comments'),
    (id, { publicReply }) => publicReply?.stringValue && postIdOf(id) === postId,
  ).length

export const listPostComments = (
  { records }: RecordServices,
  workspace: string,
  postId: string,
): (Comment & { id: string })[] =>
  records
    .list<Comment>(collectionPath(workspace, 'comments'), (id) => postIdOf(id) === postId)
    .sort((a, b) => a.at.getTime() - b.at.getTime())
