import { collectionIn, pathIn } from '../../../../shared/recordPath.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { newId } from '../../../documents/records.ts'
import type { RecordServices } from '../../../services.ts'

/** What somebody has written under a post, and what they got for it. */
export interface Comment {
  postId: string
  channelId: string
  /** Its person's, also before they have one. */
  conversationId: string
  author: { name?: string; username?: string }
  text: string
  at: Date
  /** Its person has removed it. */
  deleted?: boolean
  /** The auto-reply that answers it. */
  flowId?: string
  /** What stands under it, in the account's name. */
  publicReply?: string
  /** The account likes it. */
  liked?: boolean
}

/** It ends in the post's id, so that a post's comments are found among many. */
export const newCommentId = (postId: string): string => `${newId()}-${postId}`

const postIdOf = (commentId: string) => commentId.slice(commentId.indexOf('-') + 1)

export const commentPath = (workspace: string, commentId: string): string =>
  pathIn(workspace, 'comments', commentId)

/** Finds what somebody has written, or what came of it. */
export const byPerson: KeyOf = ({ conversationId }) => conversationId?.stringValue

/** How many comments under a post have an answer that everybody can read. */
export const answersUnder = ({ records }: RecordServices, workspace: string, postId: string): number =>
  records.ids(
    collectionIn(workspace, 'comments'),
    (id, { publicReply }) => publicReply?.stringValue && postIdOf(id) === postId,
  ).length

/** The comments under a post, the oldest first. */
export const commentsUnder = (
  { records }: RecordServices,
  workspace: string,
  postId: string,
): (Comment & { id: string })[] =>
  records
    .list<Comment>(collectionIn(workspace, 'comments'), (id) => postIdOf(id) === postId)
    .sort((a, b) => a.at.getTime() - b.at.getTime())
