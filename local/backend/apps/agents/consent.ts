import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'
import { type Call, givenText, type Operations, refuse, requireOwner, requireSignIn } from '../../call.ts'
import { scopeOf } from './apiKeys.ts'
import { findClient, isVerified, keepClient } from './appClients.ts'
import { issueCode } from './authorizationCodes.ts'

/** SHA-256 in base64url. */
const CHALLENGE = /^[\w-]{43}$/

/** Letting an app in that has sent its user here. */
export const agentConsent: Operations = {
  mcpOAuthClient(call) {
    requireSignIn(call)
    const { clientId, redirectUri, name } = askingClient(call)
    return { name, redirectHost: new URL(redirectUri).host, verified: isVerified(clientId) }
  },

  mcpOAuthApprove(call) {
    const { wsId, caller } = requireOwner(call)
    const app = askingClient(call)
    const codeChallenge = givenText(call, 'codeChallenge')
    if (call.argument.codeChallengeMethod !== 'S256' || !CHALLENGE.test(codeChallenge)) {
      refuse('The app has asked in a way that is not safe. Start the connection again from the app.')
    }
    const approval = { ...app, wsId, uid: caller.uid, codeChallenge, scope: scopeOf(call) }
    const state = stateOf(call)
    keepClient(call, app.clientId)
    return { redirect: returnAddress(call, app.redirectUri, { code: issueCode(call, approval), state }) }
  },

  mcpOAuthDeny(call) {
    requireSignIn(call)
    const { redirectUri } = askingClient(call)
    return { redirect: returnAddress(call, redirectUri, { error: 'access_denied', state: stateOf(call) }) }
  },
}

/** The ids as they came: what is only nearly the registered address is another. */
function askingClient(call: Call) {
  const { clientId, redirectUri } = call.argument
  const isText = typeof clientId === 'string' && typeof redirectUri === 'string'
  const client = isText ? findClient(call, clientId, redirectUri) : undefined
  if (!isText || !client) {
    throw new StatusError(
      'NOT_FOUND',
      'Brindlemark does not know this app, or the address that it wants you to come back to. Remove the connection in the app and add it again.',
    )
  }
  return { clientId, redirectUri, name: client.name }
}

/** The app knows its own request by it, to the letter. */
function stateOf({ argument }: Call): string {
  const { state = '' } = argument
  if (typeof state === 'string' && state.length <= 500) return state
  throw new StatusError('INVALID_ARGUMENT', '"state" is too long.')
}

function returnAddress({ origin }: Services, redirectUri: string, answer: Record<string, string>): string {
  const address = new URL(redirectUri)
  for (const [name, value] of Object.entries({ ...answer, iss: origin })) {
    if (value) address.searchParams.set(name, value)
  }
  return address.href
}
