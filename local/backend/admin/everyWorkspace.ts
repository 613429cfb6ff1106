/*
 * Lists all workspaces for operators and changes single ones: their owner, their pages or whether
 * they exist at all. The list is built one workspace at a time with a pause before each, so the
 * data can change while it runs. Changes of owner and pages skip the write if nothing would
 * change, and otherwise commit the change together with its log entry.
 */
import type { AdminWorkspaceRow } from '../../../shared/admin/lists.ts'
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { isGone } from '../../../shared/channels/channelHealth.ts'
import { collectionIn } from '../../../shared/recordPath.ts'
import { timeOf } from '../../../shared/stored.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { roleIn } from '../../documents/membership.ts'
import { mergeRecord } from '../../documents/records.ts'
import { pauses } from '../../pauses.ts'
import type { Services } from '../../services.ts'
import { standingOf } from '../../standing.ts'
import { type OperationsOf, refuseWith, requireOperator } from '../call.ts'
import { endWorkspace } from '../workspaces/deletion.ts'
import { transferWrites } from '../workspaces/memberships.ts'
import { workspacesIn } from './lookAt.ts'
import { REFUSALS } from './refusals.ts'
import { requireWorkspace } from './requireWorkspace.ts'

export const everyWorkspace = {
  async adminListWorkspaces(call) {
    requireOperator(call)
    const pause = pauses()
    const items: AdminWorkspaceRow[] = []
    for (const wsId of workspacesIn(call)) {
      await pause()
      // Other calls can run during the pause, so a workspace from the list may be gone by now. Its
      // row is undefined and is left out.
      const row = rowOf(call, wsId)
      if (row) items.push(row)
    }
    return { items: items.sort((a, b) => (b.createdAt ?? 0) - (a.createdAt ?? 0)) }
  },

  adminTransferOwnership(call) {
    const { wsId, record, done } = requireWorkspace(call)
    const account = call.accounts.findByEmail(call.argument.email)
    // The new owner needs an account and must already be a member. Both cases give the same
    // refusal.
    if (!account || !roleIn(call.documents, wsId, account.uid)) refuseWith(call, REFUSALS, 'notMember')
    const { uid, email } = account
    // Returning here keeps the log free of transfers that didn't change the owner.
    if (record.ownerUid === uid) return
    // One commit for both, so the log can't show a transfer that wasn't stored, or the other way
    // round.
    call.records.commit([...transferWrites(call, wsId, uid), done('transferred', { email })])
  },

  adminSetWorkspacePages(call) {
    const { workspace, done } = requireWorkspace(call)
    const { on: pages } = call.argument
    // Compares with the pages setting in the workspace's standing, so switching to the value that
    // already holds adds no log entry.
    if (standingOf(call.records, workspace).hasPages === pages) return
    call.records.commit([mergeRecord(workspace, { pages }), done(pages ? 'pages_on' : 'pages_off')])
  },

  /** Succeeds too if the workspace is already deleted. */
  adminDeleteWorkspace(call) {
    requireOperator(call)
    const { wsId } = call.argument
    if (call.records.get(`workspaces/${wsId}`)) endWorkspace(call, wsId)
  },
} satisfies Partial<OperationsOf<AdminOperations>>

/**
 * Counts documents without decoding them, which is enough for members and posts. Channels are read
 * as records in `rowOf` because `isGone` has to look at their contents.
 */
const countIn = ({ documents }: Services, collection: string): number =>
  Array.from(documents.collection(collection)).length

function rowOf(services: Services, wsId: string): AdminWorkspaceRow | undefined {
  const { records, accounts } = services
  const workspace = `workspaces/${wsId}`
  const stored = records.get(workspace)
  // Deleted while the list was being built.
  if (!stored) return undefined
  const { name, ownerUid = '', storageBytes, ...record } = normalizeWorkspace(stored, wsId)
  const channels = records.listIn(workspace, 'channels')
  return {
    id: wsId,
    name: name ?? '',
    ownerEmail: accounts.get(ownerUid)?.email,
    ownerUid,
    memberCount: countIn(services, collectionIn(workspace, 'members')),
    channelCount: channels.filter((channel) => !isGone(channel)).length,
    postCount: countIn(services, collectionIn(workspace, 'posts')),
    storageBytes,
    createdAt: timeOf(stored.createdAt)?.getTime(),
    suspended: record.suspended === true,
    brindlemail: record.brindlemail === true,
    pages: record.pages === true,
  }
}
