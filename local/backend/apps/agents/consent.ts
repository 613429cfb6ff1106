/*
 * Handles a person's answer to an app that asks for access: it describes the app, then approves or
 * denies the request. Each operation checks the person first and the app second. Both answers
 * return an address for the browser to go to, which carries either a code or an error. An approval
 * ties the code to the app's challenge, which `redeemCode` later compares with the hash of the
 * app's verifier.
 */
import type { AppOperations, OAuthClientRequest } from '../../../../shared/apps/operations.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'
import {
  type Call,
  type OperationsOf,
  refusalText,
  refuseWith,
  requireOwner,
  requireSignIn,
} from '../../call.ts'
import { REFUSALS } from '../refusals.ts'
import { findClient, isVerified, storeClient } from './appClients.ts'
import { issueCode } from './authorizationCodes.ts'

/** A PKCE challenge: a SHA-256 hash in base64url. */
const CHALLENGE = /^[\w-]{43}$/

export const agentConsent = {
  mcpOAuthClient(call) {
    requireSignIn(call)
    const { clientId, redirectUri, name } = requireKnownApp(call)
    return { name, redirectHost: new URL(redirectUri).host, verified: isVerified(clientId) }
  },

  mcpOAuthApprove(call) {
    const { wsId, caller } = requireOwner(call)
    const app = requireKnownApp(call)
    const { codeChallenge, codeChallengeMethod } = call.argument
    // Only S256 can work, since `redeemCode` compares the challenge with a SHA-256 hash.
    if (codeChallengeMethod !== 'S256' || !CHALLENGE.test(codeChallenge)) {
      refuseWith(call, REFUSALS, 'unsafeApp')
    }
    const { scope, state } = call.argument
    const approval = { ...app, wsId, uid: caller.uid, codeChallenge, scope }
    storeClient(call, app.clientId)
    return { redirect: buildRedirectUrl(call, app.redirectUri, { code: issueCode(call, approval), state }) }
  },

  mcpOAuthDeny(call) {
    requireSignIn(call)
    const { redirectUri } = requireKnownApp(call)
    const { state } = call.argument
    return { redirect: buildRedirectUrl(call, redirectUri, { error: 'access_denied', state }) }
  },
} satisfies Partial<OperationsOf<AppOperations>>

/**
 * The id and the redirect address both come from the request, so they are looked up together on
 * each call.
 */
function requireKnownApp(call: Call<OAuthClientRequest>) {
  const { clientId, redirectUri } = call.argument
  const client = findClient(call, clientId, redirectUri)
  if (!client) throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'unknownApp'))
  return { clientId, redirectUri, name: client.name }
}

function buildRedirectUrl(
  { origin }: Services,
  redirectUri: string,
  parameters: Record<string, string>,
): string {
  const url = new URL(redirectUri)
  // `iss` comes last, so no parameter can replace it, and an empty `state` is left out. Other
  // query parameters that the app's address already has are kept.
  for (const [name, value] of Object.entries({ ...parameters, iss: origin })) {
    if (value) url.searchParams.set(name, value)
  }
  return url.href
}
