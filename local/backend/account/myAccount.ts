import { type Operations, signedIn } from '../call.ts'
import { leaveWrites, workspaceIdsOf } from '../workspaces/memberships.ts'
import { dropTokens } from './oneTimeTokens.ts'
import { forgetReferral } from './referrals.ts'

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

export const myAccount: Operations = {
  /** Refused while a workspace would be left without an owner. */
  deleteMyAccount(call) {
    const { uid } = signedIn(call)
    const { records, accounts } = call
    records.commit(workspaceIdsOf(records, uid).flatMap((wsId) => leaveWrites(call, wsId, uid)))
    for (const collection of OWN_RECORDS) records.removeTree(`${collection}/${uid}`)
    forgetReferral(call, uid)
    dropTokens(call, uid)
    accounts.remove(uid)
  },
}
