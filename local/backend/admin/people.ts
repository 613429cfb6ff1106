/*
 * Answers the operators' calls about accounts, other operators and the waitlist. Each function
 * calls `requireOperator` before it reads or changes anything. Requests whose result is already in
 * place return quietly, so they can be repeated, while those that break a rule end in
 * `refuseWith`, which doesn't return. Removing an operator also takes them out of the workspaces
 * where they are support members.
 */
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { parseDate } from '../../../shared/stored.ts'
import { memberPath } from '../../documents/membership.ts'
import { type RecordData, setRecord } from '../../documents/records.ts'
import { deleteAccount } from '../account/myAccount.ts'
import { listWaitlist } from '../account/waitlist.ts'
import { type Call, isOperator, type OperationsOf, refuseWith, requireOperator } from '../call.ts'
import { buildLeaveWrites, isOnlyOwner, readWorkspaceIds } from '../workspaces/memberships.ts'
import { REFUSALS } from './refusals.ts'

export const people = {
  adminListUsers(call) {
    requireOperator(call)
    const { records, accounts } = call
    return {
      items: accounts
        .list()
        .sort((a, b) => +b.createdAt - +a.createdAt)
        .map(({ uid, email, displayName, createdAt }) => ({
          uid,
          email,
          displayName,
          workspaceIds: readWorkspaceIds(records, uid),
          createdAt: +createdAt,
          isAdmin: isOperator(call, uid),
        })),
    }
  },

  adminDeleteUser(call) {
    requireOperator(call)
    const { records, accounts } = call
    const { uid } = call.argument
    // A repeated deletion ends here without an error.
    if (!accounts.get(uid)) return
    // Stops at the first workspace that would be left without an owner, so the refusal names one
    // even if there are several.
    const ownedWsId = readWorkspaceIds(records, uid).find((wsId) => isOnlyOwner(records, wsId, uid))
    if (ownedWsId)
      refuseWith(call, REFUSALS, 'ownsWorkspace', {
        name: records.get(`workspaces/${ownedWsId}`)?.name || ownedWsId,
      })
    deleteAccount(call, uid)
  },

  adminListAdmins(call) {
    requireOperator(call)
    // An entry without a readable `createdAt` counts as 0 and so comes last.
    const timeOfEntry = ({ createdAt }: RecordData) => parseDate(createdAt)?.getTime() ?? 0
    const operators = call.records.list('platformAdmins').sort((a, b) => timeOfEntry(b) - timeOfEntry(a))
    return { items: operators.map(({ id: uid }) => ({ uid, email: call.accounts.get(uid)?.email })) }
  },

  adminAddAdmin(call) {
    requireOperator(call)
    const { records, clock } = call
    const account = call.accounts.findByEmail(call.argument.email)
    if (!account) refuseWith(call, REFUSALS, 'noAccount')
    // An unconfirmed address may belong to somebody else.
    if (!account.emailVerified) refuseWith(call, REFUSALS, 'notConfirmed')
    const { uid, email } = account
    // Keeps the existing entry, and with it the original `createdAt`.
    if (isOperator(call, uid)) return
    records.commit([setRecord(`platformAdmins/${uid}`, { email, createdAt: new Date(clock.now()) })])
  },

  adminRemoveAdmin(call) {
    requireOperator(call)
    const { records } = call
    const { uid } = call.argument
    // Must come before the count below: otherwise, with one operator left, naming somebody who
    // isn't one would be refused.
    if (!isOperator(call, uid)) return
    // Without any operator, the next person to call `adminBootstrap` would become one.
    if (records.list('platformAdmins').length === 1) refuseWith(call, REFUSALS, 'lastAdmin')
    // The role and the support memberships go in the same commit. Memberships that the person has
    // in their own right are filtered out and stay.
    records.commit([
      { path: `platformAdmins/${uid}`, delete: true },
      ...buildLeaveWrites(
        call,
        uid,
        readWorkspaceIds(records, uid).filter((wsId) => isSupportMember(call, wsId, uid)),
      ),
    ])
  },

  adminListWaitlist(call) {
    requireOperator(call)
    return { items: listWaitlist(call.records) }
  },
} satisfies Partial<OperationsOf<AdminOperations>>

/**
 * A missing member record or any value other than `true` counts as an ordinary membership, which
 * is kept.
 */
const isSupportMember = ({ records }: Call, wsId: string, uid: string): boolean =>
  records.readOrEmpty('members', memberPath(wsId, uid)).support === true
