import type { Post } from '../../../shared/posts/post.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'

/** Marks the idea that a post was made from, so that no other post is. */
export function ideaUsed(
  { records, clock }: RecordServices,
  workspace: string,
  { id, ideaId }: Post,
): Write[] {
  const path = `${workspace}/ideas/${ideaId}`
  const idea = ideaId && records.get(path)
  if (!idea || idea.status === 'used') return []
  return [mergeRecord(path, { status: 'used', usedPostId: id, updatedAt: new Date(clock.now()) })]
}
