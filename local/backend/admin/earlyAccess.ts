import { signupModeOf } from '../../../shared/account/accessGate.ts'
import type { AccessRequest } from '../../../shared/admin/lists.ts'
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { plainTextOf, timeOf } from '../../../shared/stored.ts'
import { mergeRecord } from '../../documents/records.ts'
import { decideAccess, requestPath, SIGNUP } from '../account/letIn.ts'
import { type OperationsOf, refuse, refuseWith, requireOperator } from '../call.ts'
import { REFUSALS } from './refusals.ts'

export const earlyAccess = {
  adminListAccessRequests(call) {
    requireOperator(call)
    const { records } = call
    const items = records.list('accessRequests').map(
      ({ id, createdAt, ...request }): AccessRequest => ({
        uid: id,
        name: plainTextOf(request.name),
        email: plainTextOf(request.email),
        company: plainTextOf(request.company),
        website: plainTextOf(request.website),
        reason: plainTextOf(request.reason),
        createdAt: timeOf(createdAt)?.getTime(),
        status: plainTextOf(request.status),
      }),
    )
    return {
      mode: signupModeOf(records.get(SIGNUP)),
      items: items.sort((a, b) => (b.createdAt ?? 0) - (a.createdAt ?? 0)),
    }
  },

  adminSetSignupMode(call) {
    requireOperator(call)
    call.records.commit([mergeRecord(SIGNUP, { mode: call.argument.mode })])
  },

  adminSetAccess(call) {
    requireOperator(call)
    const { status, email, from } = call.argument
    if (email !== undefined) {
      if (status !== 'approved') refuse('Only "approved" goes with an address.')
      const account = call.accounts.findByEmail(email) ?? refuseWith(call, REFUSALS, 'noAccount')
      decideAccess(call, account.uid, status)
      return
    }
    const uid = call.argument.uid ?? refuseWith(call, REFUSALS, 'noRequest')
    const request = call.records.get(requestPath(uid)) ?? refuseWith(call, REFUSALS, 'noRequest')
    // The button was pressed twice, or another operator has made the same decision.
    if (request.status === status) return
    if (from !== undefined && plainTextOf(request.status) !== from) refuseWith(call, REFUSALS, 'decided')
    decideAccess(call, uid, status)
  },
} satisfies Partial<OperationsOf<AdminOperations>>
