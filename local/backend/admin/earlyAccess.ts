import { signupModeOf } from '../../../shared/account/accessGate.ts'
import type { AccessRequest } from '../../../shared/admin/lists.ts'
import { oneOf, plainTextOf, timeOf } from '../../../shared/stored.ts'
import { mergeRecord } from '../../documents/records.ts'
import { StatusError } from '../../status.ts'
import { decideAccess, REQUEST_STATUSES, requestPath, SIGNUP } from '../account/letIn.ts'
import { givenId, givenText, type Operations, refuse, refuseWith, requireOperator } from '../call.ts'
import { REFUSALS } from './refusals.ts'

/** Who may create a workspace. */
export const earlyAccess: Operations = {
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
    const mode = oneOf(call.argument.mode, ['approval', 'open'])
    if (!mode) throw new StatusError('INVALID_ARGUMENT', '"mode" is not known.')
    call.records.commit([mergeRecord(SIGNUP, { mode })])
  },

  /** `from`: what the operator has seen of the request. Another may have decided since. */
  adminSetAccess(call) {
    requireOperator(call)
    const { records, accounts, argument } = call
    const status = oneOf(argument.status, REQUEST_STATUSES)
    if (!status) throw new StatusError('INVALID_ARGUMENT', '"status" is not known.')
    if (argument.email !== undefined) {
      if (status !== 'approved') refuse('Only "approved" goes with an address.')
      const account =
        accounts.findByEmail(givenText(call, 'email', { required: true })) ??
        refuseWith(call, REFUSALS, 'noAccount')
      decideAccess(call, account.uid, status)
      return
    }
    const uid = givenId(call, 'uid')
    const request = records.get(requestPath(uid)) ?? refuseWith(call, REFUSALS, 'noRequest')
    // Pressed again, or by another who has decided the same.
    if (request.status === status) return
    if (argument.from !== undefined && plainTextOf(request.status) !== argument.from)
      refuseWith(call, REFUSALS, 'decided')
    decideAccess(call, uid, status)
  },
}
