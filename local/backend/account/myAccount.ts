import type { AccountOperations } from '../../../shared/account/operations.ts'
import type { Services } from '../../services.ts'
import { type OperationsOf, refuseWith, requireSignIn } from '../call.ts'
import { leaveWrites, workspaceIdsOf } from '../workspaces/memberships.ts'
import { dropTokenWrites } from './oneTimeTokens.ts'
import { forgetReferralWrites } from './referrals.ts'
import { REFUSALS } from './refusals.ts'

/** Where a person's own records lie, one each. */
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

/** All of it at once. Refused while a workspace would be left without an owner. */
export function deleteAccount(services: Services, uid: string): void {
  const { documents, records, accounts } = services
  const operators = records.list('platformAdmins')
  if (operators.length === 1 && operators[0]?.id === uid) {
    // Whoever came next could take the seat.
    refuseWith({ records, caller: { uid } }, REFUSALS, 'onlyAdmin')
  }
  const own = OWN_RECORDS.map((collection) => `${collection}/${uid}`)
  const below = own.flatMap((path) => Array.from(documents.below(path), (document) => document.path))
  records.commit([
    ...leaveWrites(services, uid, workspaceIdsOf(records, uid)),
    ...forgetReferralWrites(services, uid),
    ...dropTokenWrites(services, uid),
    ...accounts.removal(uid),
    // Last, since leaving changes their record.
    ...[...own, ...below].map((path) => ({ path, delete: true as const })),
  ])
}
