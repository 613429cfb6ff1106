/*
 * Suspends and reactivates a workspace for an operator. Each direction first collects its writes
 * and then stores them in one commit with the flag and a log entry, so that the flag and the posts
 * don't get out of step. Suspending holds scheduled posts, and reactivating looks up the held ones
 * to release them. The owners are told about drafts only after that commit.
 */
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import type { Post } from '../../../shared/posts/post.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord } from '../../documents/records.ts'
import { buildHoldWrites, canBeHeld, heldPostKey, releaseHeldPost } from '../../publishing/heldPosts.ts'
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
   * time and unedited.
   */
  adminSetWorkspaceSuspended(call) {
    const { records } = call
    const { workspace, buildLogWrite } = requireWorkspace(call)
    const { suspended } = call.argument
    // Repeating a call has no effect: a workspace that is already in the requested state gets no
    // writes, no log entry and no e-mail.
    const isChanged = getWorkspaceFlags(records, workspace).isSuspended !== suspended
    if (suspended) {
      if (isChanged) {
        // A scheduled post that `canBeHeld` refuses is left as it is.
        const holdWrites = listPosts(call, workspace, byScheduled, 'scheduled').flatMap(([path, post]) =>
          canBeHeld(post) ? buildHoldWrites(call, path, post) : [],
        )
        records.commit([mergeRecord(workspace, { suspended }), ...holdWrites, buildLogWrite('suspended')])
      }
      return {}
    }
    if (!isChanged) return { drafted: 0 }
    const released = listPosts(call, workspace, heldPostKey, 'held').map(([path, post]) =>
      releaseHeldPost(call, path, post),
    )
    // Suspending doesn't touch campaigns. The late ones become drafts only here, in the same
    // commit as the flag.
    const lateCampaigns = listLateCampaigns(call, workspace)
    records.commit([
      mergeRecord(workspace, { suspended }),
      ...released.map(({ write }) => write),
      ...lateCampaigns.flatMap((path) => [buildDraftWrite(path), ...buildWaitingDeletionWrites(call, path)]),
      buildLogWrite('reactivated'),
    ])
    const hasDrafts = released.some(({ isLate, isEdited }) => isLate || isEdited)
    // The page of draft posts wins if both posts and campaigns became drafts.
    if (hasDrafts || lateCampaigns.length > 0)
      mailOwnersAboutDrafts(call, workspace, hasDrafts ? 'queue?status=draft' : 'mail')
    // Counts late posts only: two late posts and one that was edited but is on time give 2.
    return { drafted: released.filter(({ isLate }) => isLate).length }
  },
} satisfies Partial<OperationsOf<AdminOperations>>

/**
 * Other posts get no key, so a search for `scheduled` doesn't return them.
 */
const byScheduled: KeyOf = ({ status }) => (status?.stringValue === 'scheduled' ? 'scheduled' : undefined)

const listPosts = ({ records }: Services, workspace: string, keyOf: KeyOf, key: string): [string, Post][] => {
  const posts = collectionPath(workspace, 'posts')
  return records.findIds(posts, keyOf, key).map((id) => {
    const path = `${posts}/${id}`
    return [path, records.readOrEmpty('posts', path)]
  })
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
      // `total` has to be exactly 0, so a campaign that can't be read is left out. A missing
      // `scheduledAt` counts as 0 and therefore as late.
      const { counts, scheduledAt } = campaignAt(records, path) ?? {}
      return counts?.total === 0 && (scheduledAt?.getTime() ?? 0) <= clock.now()
    })
