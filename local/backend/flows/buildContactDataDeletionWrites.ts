import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import type { CollectionName } from '../../../shared/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'
import { byConversation, type Comment } from './comments/comment.ts'
import { buildFailureCountWrites, type StoredFailure } from './comments/failures.ts'
import { buildLinkDetachmentWrites } from './shortLinks.ts'

/**
 * For the deletion of a contact. Deletes their comments on posts and the records of failed private replies to them, and
 * removes their id from the short links that they got. The caller deletes the conversation.
 */
export function buildContactDataDeletionWrites(
  { records }: RecordServices,
  workspace: string,
  conversationId: string,
): Write[] {
  const findRecords = <One extends Pick<Comment, 'conversationId'>>(name: CollectionName) =>
    records.find<One>(collectionPath(workspace, name), byConversation, conversationId)
  return [
    ...findRecords<Comment>('comments').map(({ id }) => ({
      path: recordPath(workspace, 'comments', id),
      delete: true,
    })),
    ...findRecords<StoredFailure>('commentFailures').flatMap((failure) => [
      { path: recordPath(workspace, 'commentFailures', failure.id), delete: true },
      ...buildFailureCountWrites(records, workspace, failure, -1),
    ]),
    ...buildLinkDetachmentWrites(records, workspace, conversationId),
  ]
}
