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
    call.outbox.send({
      to: 'the operator',
      subject: `${name} asks for access`,
      text: [email, request.company, request.website, request.reason].filter(Boolean).join('\n'),
      link: { label: 'Decide', url: `${call.origin}/local/access` },
    })
  },
}
