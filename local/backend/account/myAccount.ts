import type { AccountOperations } from '../../../shared/account/operations.ts'
import type { Services } from '../../services.ts'
import { type OperationsOf, refuseWith, requireSignIn } from '../call.ts'
import { leaveWrites, readWorkspaceIds } from '../workspaces/memberships.ts'
import { revokeTokenWrites } from './oneTimeTokens.ts'
import { deleteReferralWrites } from './referrals.ts'
import { REFUSALS } from './refusals.ts'

/** Collections in which a user's record has the user's id. */
const OWN_RECORDS = [
  'users',
  'accessRequests',
  'academyProgress',
  'academyHolders',
  'platformAdmins',
  'localVerifications',
  'localResets',
]

export const myAccount = {
  deleteMyAccount: (call) => deleteAccount(call, requireSignIn(call).uid),
} satisfies Partial<OperationsOf<AccountOperations>>

/** Deletes an account with all its records in one commit. Throws if a workspace would be left without an owner. */
export function deleteAccount(services: Services, uid: string): void {
  const { documents, records, accounts } = services
  const operators = records.list('platformAdmins')
  if (operators.length === 1 && operators[0]?.id === uid) {
    // Without any operator, any user could become one.
    refuseWith({ records, caller: { uid } }, REFUSALS, 'onlyAdmin')
  }
  const own = OWN_RECORDS.map((collection) => `${collection}/${uid}`)
  const below = own.flatMap((path) => Array.from(documents.below(path), (document) => document.path))
  records.commit([
    ...leaveWrites(services, uid, readWorkspaceIds(records, uid)),
    ...deleteReferralWrites(services, uid),
    ...revokeTokenWrites(services, uid),
    ...accounts.removeWrites(uid),
    // The deletions come last, because `leaveWrites` updates some of these records.
    ...[...own, ...below].map((path) => ({ path, delete: true as const })),
  ])
}
