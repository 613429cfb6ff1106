/*
 * Lets operators see the requests for access, choose how signing up works and decide about a
 * person. The list reads the same request records that `adminSetAccess` later checks, and the
 * decision itself is left to `decideAccess`.
 */
import { signupModeOf } from '../../../shared/account/accessGate.ts'
import type { AccessRequest } from '../../../shared/admin/lists.ts'
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { parseDate, parseTextOrEmpty } from '../../../shared/stored.ts'
import { mergeRecord } from '../../documents/records.ts'
import { accessRequestPath, decideAccess, SIGNUP_CONFIG_PATH } from '../account/decideAccess.ts'
import { type OperationsOf, refuse, refuseWith, requireOperator } from '../call.ts'
import { REFUSALS } from './refusals.ts'

export const earlyAccess = {
  adminListAccessRequests(call) {
    requireOperator(call)
    const { records } = call
    const items = records.list('accessRequests').map(
      ({ id, createdAt, ...request }): AccessRequest => ({
        uid: id,
        name: parseTextOrEmpty(request.name),
        email: parseTextOrEmpty(request.email),
        company: parseTextOrEmpty(request.company),
        website: parseTextOrEmpty(request.website),
        reason: parseTextOrEmpty(request.reason),
        createdAt: parseDate(createdAt)?.getTime(),
        status: parseTextOrEmpty(request.status),
      }),
    )
    // Newest first. Requests without a readable creation time count as 0 and end up last.
    return {
      mode: signupModeOf(records.get(SIGNUP_CONFIG_PATH)),
      items: items.sort((a, b) => (b.createdAt ?? 0) - (a.createdAt ?? 0)),
    }
  },

  adminSetSignupMode(call) {
    requireOperator(call)
    call.records.commit([mergeRecord(SIGNUP_CONFIG_PATH, { mode: call.argument.mode })])
  },

  adminSetAccess(call) {
    requireOperator(call)
    const { status, email, from } = call.argument
    // An address leads to an account directly, with no need for a request, so this way can only
    // approve. `uid` and `from` are ignored here.
    if (email !== undefined) {
      if (status !== 'approved') refuse('Only "approved" goes with an address.')
      const account = call.accounts.findByEmail(email) ?? refuseWith(call, REFUSALS, 'noAccount')
      decideAccess(call, account.uid, status)
      return
    }
    const uid = call.argument.uid ?? refuseWith(call, REFUSALS, 'noRequest')
    const request = call.records.get(accessRequestPath(uid)) ?? refuseWith(call, REFUSALS, 'noRequest')
    // Comes before the check of `from`, so repeating a decision succeeds quietly. If two operators
    // both approve from the same old screen, the second call changes nothing. If the second one
    // picks another status instead, the stored status no longer equals `from`, and the call is
    // refused.
    if (request.status === status) return
    if (from !== undefined && parseTextOrEmpty(request.status) !== from) refuseWith(call, REFUSALS, 'decided')
    decideAccess(call, uid, status)
  },
} satisfies Partial<OperationsOf<AdminOperations>>
