import { pathUrl } from '../../outbox/screenUrl.ts'
import { StatusError } from '../../status.ts'
import { type Operations, signedIn, textOf } from '../call.ts'

/** Asking to be let in while the product is in early access. */
export const access: Operations = {
  requestAccess(call) {
    const { uid, email } = signedIn(call)
    const path = `accessRequests/${uid}`
    const name = textOf(call, 'name', { required: true, max: 80 })
    const request = {
      name,
      company: textOf(call, 'company', { max: 100 }),
      website: textOf(call, 'website', { max: 200 }),
      reason: textOf(call, 'reason', { max: 500 }),
    }
    if (call.records.get(path)) throw new StatusError('ALREADY_EXISTS', 'You have already asked for access.')
    call.records.set(path, { ...request, email, createdAt: new Date(call.clock.now()), status: 'pending' })
    const operators = call.records
      .list('platformAdmins')
      .flatMap(({ id }) => call.accounts.get(id)?.email ?? [])
    const isRun = operators.length > 0
    const url = isRun ? pathUrl(call, '/admin') : `${call.origin}/local/access`
    call.outbox.sendAll(
      (isRun ? operators : ['the operator']).map((to) => ({
        to,
        subject: `${name} asks for access`,
        text: [email, request.company, request.website, request.reason].filter(Boolean).join('\n'),
        link: { label: 'Decide', url },
      })),
    )
  },
}
