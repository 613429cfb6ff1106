/*
 * Collects the writes that erase a contact's comments and comment failures and detach their links,
 * all looked up by one conversation id. It only reads and returns a list, so nothing changes until
 * the caller commits it.
 */
import { collectionIn, pathIn } from '../../../shared/recordPath.ts'
import type { CollectionName } from '../../../shared/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'
import { byPerson, type Comment } from './comments/comment.ts'
import { countFailureWrites, type StoredFailure } from './comments/failures.ts'
import { disownLinks } from './shortLinks.ts'

/** Deletes what auto-replies store about a contact outside of the conversation. */
export function forgetPersonWrites(
  { records }: RecordServices,
  workspace: string,
  conversationId: string,
): Write[] {
  // The type argument is not checked against `name`, so each call must pair the right record type
  // with its collection.
  const theirs = <One extends Pick<Comment, 'conversationId'>>(name: CollectionName) =>
    records.find<One>(collectionIn(workspace, name), byPerson, conversationId)
  // Each failure's delete travels with count writes of -1, so the totals drop together with the
  // record they counted.
  return [
    ...theirs<Comment>('comments').map(({ id }) => ({
      path: pathIn(workspace, 'comments', id),
      delete: true,
    })),
    ...theirs<StoredFailure>('commentFailures').flatMap((failure) => [
      { path: pathIn(workspace, 'commentFailures', failure.id), delete: true },
      ...countFailureWrites(records, workspace, failure, -1),
    ]),
    ...disownLinks(records, workspace, conversationId),
  ]
}
