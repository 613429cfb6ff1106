import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { collectionIn } from '../../../shared/recordPath.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord } from '../../documents/records.ts'
import { pauses } from '../../pauses.ts'
import { byHeld, canBeHeld, holdWrites, type Released, release } from '../../publishing/heldPosts.ts'
import type { Services } from '../../services.ts'
import { standingOf } from '../../standing.ts'
import type { OperationsOf } from '../call.ts'
import { campaignAt } from '../mail/sending/campaignRecord.ts'
import { draftWrite, waitingWrites } from '../mail/sending/steering.ts'
import { requireWorkspace } from './requireWorkspace.ts'
import { tellOfDrafts } from './tellOfDrafts.ts'

export const suspending = {
  /** Idempotent: a second call also finishes the work of one that was interrupted. */
  async adminSetWorkspaceSuspended(call) {
    const { records } = call
    const { workspace, done } = requireWorkspace(call)
    const { suspended } = call.argument
    const isSo = () => standingOf(records, workspace).isSuspended === suspended
    if (suspended) {
      if (!isSo()) records.commit([mergeRecord(workspace, { suspended }), done('suspended')])
      await holdPosts(call, workspace)
      return {}
    }
    // Posts are rescheduled before the workspace is reactivated. If the server stops in between, the operator can
    // simply try again.
    await releasePosts(call, workspace, ({ goesOn }) => goesOn)
    const isOpen = isSo()
    const mails = isOpen
      ? []
      : lateCampaigns(call, workspace).flatMap((path) => [
          draftWrite(call, path),
          ...waitingWrites(call, path),
        ])
    if (!isOpen) records.commit([mergeRecord(workspace, { suspended }), ...mails, done('reactivated')])
    // Posts that missed their time, or were edited, keep `heldAt` until here, so that an interrupted call doesn't lose
    // the e-mail about them.
    const { late, drafts } = await releasePosts(call, workspace)
    if (drafts + mails.length > 0) tellOfDrafts(call, workspace, drafts > 0 ? 'queue?status=draft' : 'mail')
    return { drafted: late }
  },
} satisfies Partial<OperationsOf<AdminOperations>>

const byScheduled: KeyOf = ({ status }) => (status?.stringValue === 'scheduled' ? 'scheduled' : undefined)

/** Turns scheduled posts into drafts. The publisher does the same for posts that fall due meanwhile. */
async function holdPosts(services: Services, workspace: string): Promise<void> {
  const { documents, records } = services
  const pause = pauses()
  for (const { path } of documents.find(collectionIn(workspace, 'posts'), byScheduled, 'scheduled')) {
    await pause()
    const post = records.read('posts', path)
    // Another operator may have reactivated the workspace meanwhile.
    if (!standingOf(records, workspace).isSuspended) return
    if (post && canBeHeld(post)) records.commit(holdWrites(services, path, post))
  }
}

/** `late` counts the posts that missed their time, `drafts` all that stay drafts. */
async function releasePosts(
  services: Services,
  workspace: string,
  isWanted: (released: Released) => boolean = () => true,
): Promise<{ late: number; drafts: number }> {
  const { documents, records } = services
  const pause = pauses()
  const left = { late: 0, drafts: 0 }
  for (const { path } of documents.find(collectionIn(workspace, 'posts'), byHeld, 'held')) {
    await pause()
    const post = records.read('posts', path)
    if (!post?.heldAt) continue
    const released = release(services, path, post)
    if (!isWanted(released)) continue
    records.commit([released.write])
    if (released.isLate) left.late++
    if (released.isLate || released.isChanged) left.drafts++
  }
  return left
}

/**
 * E-mails whose time passed during the suspension and that nobody has received. They become drafts, because a text such
 * as "today only" may be outdated.
 */
const lateCampaigns = ({ records, documents, clock }: Services, workspace: string): string[] =>
  Array.from(documents.collection(collectionIn(workspace, 'campaigns')))
    .filter(({ fields }) =>
      ['scheduled', 'review', 'preparing', 'sending'].includes(fields.status?.stringValue ?? ''),
    )
    .map(({ path }) => path)
    .filter((path) => {
      const { counts, scheduledAt } = campaignAt(records, path) ?? {}
      return counts?.total === 0 && (scheduledAt?.getTime() ?? 0) <= clock.now()
    })
