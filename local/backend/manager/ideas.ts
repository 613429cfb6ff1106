/*
 * Lists the ideas that can still become posts, and builds the write that marks an idea as used
 * once a post is made from it.
 */
import type { Idea } from '../../../shared/manager/idea.ts'
import type { Post } from '../../../shared/posts/post.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { truncate } from '../../../shared/truncate.ts'
import { mergeRecord, type Records } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'

const MAX_LENGTH = 10_000

export function listUnusedIdeas(records: Records, workspace: string): Idea[] {
  // An idea that a post refers to counts as used, even if its own status is still open.
  const usedIds = new Set(
    records.newestIn(workspace, 'posts', (_, post) => post.ideaId).map(({ ideaId }) => ideaId),
  )
  return records
    .newestIn(workspace, 'ideas', (_, idea) => idea.status?.stringValue !== 'used')
    .map((idea) => ({ ...idea, text: truncate(idea.text, MAX_LENGTH) }))
    .filter(({ id, status, text }) => status === 'open' && text.trim() && !usedIds.has(id))
    .sort((a, b) => timestampMs(a.createdAt) - timestampMs(b.createdAt))
}

export function buildIdeaUsedWrites(
  { records, clock }: RecordServices,
  workspace: string,
  { id, ideaId }: Post,
): Write[] {
  const path = recordPath(workspace, 'ideas', ideaId)
  const idea = ideaId && records.get(path)
  // A used idea gets no second write, so `usedPostId` keeps naming the first post. A post without
  // an idea gives no writes either.
  if (!idea || idea.status === 'used') return []
  return [mergeRecord(path, { status: 'used', usedPostId: id, updatedAt: new Date(clock.now()) })]
}
