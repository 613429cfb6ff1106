/*
 * Gives operators handlers to list workspaces, hand one to another member, switch its pages on or
 * off, and start its deletion. Listing builds one row per workspace from its record, the owner's
 * account and counts of its collections. The two handlers that change a setting get their
 * workspace from `requireWorkspace` and pass the change and its log entry to a single commit. They
 * return before that commit if the workspace is already as asked.
 */
import type { AdminWorkspaceRow } from '../../../shared/admin/lists.ts'
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { isDisconnected } from '../../../shared/channels/channelHealth.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { parseDate } from '../../../shared/stored.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { roleIn } from '../../documents/membership.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { type OperationsOf, refuseWith, requireOperator } from '../call.ts'
import { startWorkspaceDeletion } from '../workspaces/deletion.ts'
import { buildTransferWrites } from '../workspaces/memberships.ts'
import { listWorkspaceIds } from './readWorkspaceSnapshot.ts'
import { REFUSALS } from './refusals.ts'
import { requireWorkspace } from './requireWorkspace.ts'

export const workspaceOperations = {
  adminListWorkspaces(call) {
    requireOperator(call)
    const items = listWorkspaceIds(call).map((wsId) => buildWorkspaceRow(call, wsId))
    // Newest first. A missing date counts as 0, which puts the row after those with a date. `map`
    // has made a new array, so sorting in place changes nothing else.
    return { items: items.sort((a, b) => (b.createdAt ?? 0) - (a.createdAt ?? 0)) }
  },

  adminTransferOwnership(call) {
    const { wsId, record, buildLogWrite } = requireWorkspace(call)
    const account = call.accounts.findByEmail(call.argument.email)
    // An unknown e-mail address and an account without a role here get the same refusal. The lines
    // below rely on `refuseWith` not returning.
    if (!account || !roleIn(call.documents, wsId, account.uid)) refuseWith(call, REFUSALS, 'notMember')
    const { uid, email } = account
    // Without this, naming the present owner would log a transfer that changed nothing.
    if (record.ownerUid === uid) return
    call.records.commit([...buildTransferWrites(call, wsId, uid), buildLogWrite('transferred', { email })])
  },

  adminSetWorkspacePages(call) {
    const { workspace, buildLogWrite } = requireWorkspace(call)
    const { on: pages } = call.argument
    if (getWorkspaceFlags(call.records, workspace).hasPages === pages) return
    call.records.commit([mergeRecord(workspace, { pages }), buildLogWrite(pages ? 'pages_on' : 'pages_off')])
  },

  adminDeleteWorkspace(call) {
    requireOperator(call)
    const { wsId } = call.argument
    // An id without a record is no error: the call ends quietly and starts nothing.
    if (call.records.get(`workspaces/${wsId}`)) startWorkspaceDeletion(call, wsId)
  },
} satisfies Partial<OperationsOf<AdminOperations>>

/**
 * Walks through the whole collection to count it, so the time for a list grows with the members
 * and posts of each workspace.
 */
const countRecords = ({ documents }: Services, collection: string): number =>
  Array.from(documents.collection(collection)).length

function buildWorkspaceRow(services: Services, wsId: string): AdminWorkspaceRow {
  const { records, accounts } = services
  const workspace = `workspaces/${wsId}`
  // Kept beside the normalized record because `createdAt` is read from it below. It may be
  // missing, hence the `?.` there.
  const stored = records.get(workspace)
  const { name, ownerUid = '', storageBytes, ...record } = normalizeWorkspace(stored, wsId)
  const channels = records.listIn(workspace, 'channels')
  return {
    id: wsId,
    name: name ?? '',
    ownerEmail: accounts.get(ownerUid)?.email,
    ownerUid,
    memberCount: countRecords(services, collectionPath(workspace, 'members')),
    channelCount: channels.filter((channel) => !isDisconnected(channel)).length,
    postCount: countRecords(services, collectionPath(workspace, 'posts')),
    storageBytes,
    createdAt: parseDate(stored?.createdAt)?.getTime(),
    suspended: record.suspended === true,
    brindlemail: record.brindlemail === true,
    pages: record.pages === true,
  }
}
