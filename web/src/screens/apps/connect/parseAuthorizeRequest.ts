/*
 * Turns the query string of an OAuth authorization request into typed values, or null if a
 * required value is missing or wrong. A missing parameter is read as an empty string, so absent
 * and empty count the same.
 */
import { API_SCOPES, type ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { parseOption } from '../../../../../shared/stored.ts'

const MAX_STATE = 500

export interface ConsentRequest {
  clientId: string
  redirectUri: string
  codeChallenge: string
  codeChallengeMethod: 'S256'
  state: string
  scope: ApiScope
}

export function parseAuthorizeRequest(search: string): ConsentRequest | null {
  const query = new URLSearchParams(search)
  const read = (name: string) => query.get(name) ?? ''
  const clientId = read('client_id')
  const redirectUri = read('redirect_uri')
  const codeChallenge = read('code_challenge')
  const codeChallengeMethod = read('code_challenge_method')
  const state = read('state')
  const isComplete = read('response_type') === 'code' && clientId && redirectUri && codeChallenge
  if (!isComplete || codeChallengeMethod !== 'S256' || state.length > MAX_STATE) return null
  // An unknown scope never rejects the request: unknown words are skipped, and without a known one
  // the scope is `draft`.
  const scope = read('scope')
    .split(/\s+/)
    .map((word) => parseOption(word, API_SCOPES))
    .find(Boolean)
  return { clientId, redirectUri, codeChallenge, codeChallengeMethod, state, scope: scope ?? 'draft' }
}
