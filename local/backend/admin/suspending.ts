import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord } from '../../documents/records.ts'
import {
  buildHoldWrites,
  canBeHeld,
  heldPostKey,
  type ReleasedPost,
  releaseHeldPost,
} from '../../publishing/heldPosts.ts'
import type { Services } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import type { OperationsOf } from '../call.ts'
import { buildDraftWrite, buildWaitingDeletionWrites } from '../mail/sending/campaignControl.ts'
import { campaignAt } from '../mail/sending/campaignRecord.ts'
import { mailOwnersAboutDrafts } from './mailOwnersAboutDrafts.ts'
import { requireWorkspace } from './requireWorkspace.ts'

export const suspending = {
  /**
   * Suspending turns the workspace's scheduled posts into drafts. Reactivating schedules those again that are still on
   * time and unedited. If the server stops halfway, repeat the call for the remaining posts.
   */
  adminSetWorkspaceSuspended(call) {
    const { records } = call
    const { workspace, buildLogWrite } = requireWorkspace(call)
    const { suspended } = call.argument
    const isAlreadySet = () => getWorkspaceFlags(records, workspace).isSuspended === suspended
    if (suspended) {
      if (!isAlreadySet()) records.commit([mergeRecord(workspace, { suspended }), buildLogWrite('suspended')])
      holdPosts(call, workspace)
      return {}
    }
    // Posts are rescheduled first. If the server stops halfway, the workspace is still suspended, and the operator can
    // simply try again.
    releasePosts(call, workspace, ({ isRescheduled }) => isRescheduled)
    const isReactivated = isAlreadySet()
    const mails = isReactivated
      ? []
      : listLateCampaigns(call, workspace).flatMap((path) => [
          buildDraftWrite(path),
          ...buildWaitingDeletionWrites(call, path),
        ])
    if (!isReactivated)
      records.commit([mergeRecord(workspace, { suspended }), ...mails, buildLogWrite('reactivated')])
    // The other held posts stay drafts, because they missed their time or were edited. They lose `heldAt` only now, so
    // that a repeated call still finds and counts them.
    const { late, drafts } = releasePosts(call, workspace)
    if (drafts + mails.length > 0)
      mailOwnersAboutDrafts(call, workspace, drafts > 0 ? 'queue?status=draft' : 'mail')
    return { drafted: late }
  },
} satisfies Partial<OperationsOf<AdminOperations>>

const byScheduled: KeyOf = ({ status }) => (status?.stringValue === 'scheduled' ? 'scheduled' : undefined)

/** Turns scheduled posts into drafts, with `heldAt` as the mark by which `releasePosts` finds them. */
function holdPosts(services: Services, workspace: string): void {
  const { documents, records } = services
  for (const { path } of documents.find(collectionPath(workspace, 'posts'), byScheduled, 'scheduled')) {
    const post = records.read('posts', path)
    if (post && canBeHeld(post)) records.commit(buildHoldWrites(services, path, post))
  }
}

/** Reschedules the held posts. Those that missed their time, or were edited meanwhile, stay drafts. */
function releasePosts(
  services: Services,
  workspace: string,
  isIncluded: (released: ReleasedPost) => boolean = () => true,
): { late: number; drafts: number } {
  const { documents, records } = services
  const counts = { late: 0, drafts: 0 }
  for (const { path } of documents.find(collectionPath(workspace, 'posts'), heldPostKey, 'held')) {
    const post = records.read('posts', path)
    if (!post?.heldAt) continue
    const released = releaseHeldPost(services, path, post)
    if (!isIncluded(released)) continue
    records.commit([released.write])
    if (released.isLate) counts.late++
    if (released.isLate || released.isEdited) counts.drafts++
  }
  return counts
}

/**
 * E-mails whose time has passed and that nobody has received. When the workspace is reactivated, they become drafts,
 * because a text such as "today only" may be outdated.
 */
const listLateCampaigns = ({ records, documents, clock }: Services, workspace: string): string[] =>
  Array.from(documents.collection(collectionPath(workspace, 'campaigns')))
    .filter(({ fields }) =>
      ['scheduled', 'review', 'preparing', 'sending'].includes(fields.status?.stringValue ?? ''),
    )
    .map(({ path }) => path)
    .filter((path) => {
      const { counts, scheduledAt } = campaignAt(records, path) ?? {}
      return counts?.total === 0 && (scheduledAt?.getTime() ?? 0) <= clock.now()
    })
