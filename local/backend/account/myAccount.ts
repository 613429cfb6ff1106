/*
 * Deletes a user's account with everything stored under their id, along with their memberships,
 * referrals and tokens. The writes are all built first and then committed together, so an error
 * while building them leaves the records as they were.
 */
import type { AccountOperations } from '../../../shared/account/operations.ts'
import type { Services } from '../../services.ts'
import { type OperationsOf, refuseWith, requireSignIn } from '../call.ts'
import { buildLeaveWrites, readWorkspaceIds } from '../workspaces/memberships.ts'
import { buildTokenRevocationWrites } from './hashedTokens.ts'
import { buildReferralDeletionWrites } from './referrals.ts'
import { REFUSALS } from './refusals.ts'

/**
 * Collections whose records have the user's id as their own. A new collection of this kind must be
 * added here, or its records would outlive the account.
 */
const USER_COLLECTIONS = [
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

/** Throws if a workspace would be left without an owner, or Brindlemark without an operator. */
export function deleteAccount(services: Services, uid: string): void {
  const { documents, records, accounts } = services
  const operators = records.list('platformAdmins')
  if (operators.length === 1 && operators[0]?.id === uid) {
    // Without any operator, any user could become one.
    refuseWith({ records, caller: { uid } }, REFUSALS, 'onlyAdmin')
  }
  const userPaths = USER_COLLECTIONS.map((collection) => `${collection}/${uid}`)
  // Documents beneath these records get deletes of their own.
  const nestedPaths = userPaths.flatMap((path) =>
    Array.from(documents.descendants(path), (document) => document.path),
  )
  // Without a purpose, `buildTokenRevocationWrites` covers all tokens whose subject is this user.
  records.commit([
    ...buildLeaveWrites(services, uid, readWorkspaceIds(records, uid)),
    ...buildReferralDeletionWrites(services, uid),
    ...buildTokenRevocationWrites(services, uid),
    ...accounts.buildDeletionWrites(uid),
    // Deleted last, because `buildLeaveWrites` updates the user's record.
    ...[...userPaths, ...nestedPaths].map((path) => ({ path, delete: true as const })),
  ])
}
