import { startOf } from '../../../shared/cutText.ts'
import type { Idea } from '../../../shared/manager/idea.ts'
import type { Post } from '../../../shared/posts/post.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord, type Records } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'

/** No post takes more of one. */
const LONGEST = 10_000

/** The ideas that wait for their post, and have no draft either. The oldest first: they have waited longest. */
export function waitingIdeas(records: Records, workspace: string): Idea[] {
  const begun = new Set(
    records.newestIn(workspace, 'posts', (_, post) => post.ideaId).map(({ ideaId }) => ideaId),
  )
  return records
    .newestIn(workspace, 'ideas', (_, idea) => idea.status?.stringValue !== 'used')
    .map((idea) => ({ ...idea, text: startOf(idea.text, LONGEST) }))
    .filter(({ id, status, text }) => status === 'open' && text.trim() && !begun.has(id))
    .sort((a, b) => timestampMs(a.createdAt) - timestampMs(b.createdAt))
}

/** Marks the idea that a post was made from, so that no other post is. */
export function ideaUsed(
  { records, clock }: RecordServices,
  workspace: string,
  { id, ideaId }: Post,
): Write[] {
  const path = pathIn(workspace, 'ideas', ideaId)
  const idea = ideaId && records.get(path)
  if (!idea || idea.status === 'used') return []
  return [mergeRecord(path, { status: 'used', usedPostId: id, updatedAt: new Date(clock.now()) })]
}
