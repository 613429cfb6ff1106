import { type Handler, readJson, sendJson } from '../http.ts'
import type { Services } from '../services.ts'
import { StatusError } from '../status.ts'
import { access } from './access.ts'
import type { Operations } from './call.ts'
import { emailAddresses } from './emailAddresses.ts'
import { evergreen } from './evergreen.ts'
import { invites } from './invites.ts'
import { media } from './media.ts'
import { members } from './members.ts'
import { myAccount } from './myAccount.ts'
import { plans } from './plans.ts'
import { posts } from './posts.ts'
import { referrals } from './referrals.ts'
import { reviews } from './reviews.ts'
import { workspaces } from './workspaces.ts'
import { writing } from './writing.ts'

/** Every operation of the backend, by its name. */
export const OPERATIONS: Operations = {
  ...access,
  ...emailAddresses,
  ...evergreen,
  ...invites,
  ...media,
  ...members,
  ...myAccount,
  ...plans,
  ...posts,
  ...referrals,
  ...reviews,
  ...workspaces,
  ...writing,
}

export const OPERATION_PATH = /^\/[^/]+\/europe-west1\/(\w+)$/

/** The backend's operations as the official client library calls them. */
export function operationsHandler(services: Services): Handler {
  return async (request, response, url) => {
    const name = OPERATION_PATH.exec(url.pathname)?.[1] ?? ''
    const { data } = await readJson(request)
    const operation = Object.hasOwn(OPERATIONS, name) ? OPERATIONS[name] : undefined
    if (!operation) throw new StatusError('UNIMPLEMENTED', `The local backend has no "${name}" yet.`)
    const caller = services.accounts.callerOf(request.headers.authorization)
    const argument = (data ?? {}) as Record<string, unknown>
    const result = await operation({ ...services, argument, caller })
    sendJson(response, { result: result ?? null })
  }
}
