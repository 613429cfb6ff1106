/*
 * Checks how an OAuth authorization query is parsed and when it gives null. Cases start from one
 * valid query and replace single parameters, so a failure points to the replaced one.
 */
import { expect, test } from 'vitest'
import { parseAuthorizeRequest } from './parseAuthorizeRequest.ts'

const QUERY = {
  response_type: 'code',
  client_id: 'app',
  redirect_uri: 'https://app.se/back?a=1',
  code_challenge: 'abc',
  code_challenge_method: 'S256',
}

const parse = (changes: Record<string, string>) =>
  parseAuthorizeRequest(`?${new URLSearchParams({ ...QUERY, ...changes })}`)

test('a valid authorization request is parsed without changes', () => {
  // A state of 500 characters is the longest accepted; 501 is rejected below.
  expect(parse({ state: 's'.repeat(500), scope: 'read' })).toEqual({
    clientId: 'app',
    redirectUri: 'https://app.se/back?a=1',
    codeChallenge: 'abc',
    codeChallengeMethod: 'S256',
    state: 's'.repeat(500),
    scope: 'read',
  })
})

// The first known word wins: the last case has two spaces and an unknown word before `publish`.
test.each([
  ['', 'draft'],
  ['openid profile', 'draft'],
  ['openid  publish read', 'publish'],
])('the scope %j is read as %s', (scope, expected) => {
  expect(parse({ scope })).toMatchObject({ scope: expected, state: '' })
})

test.each([
  ['response_type', 'token'],
  ['client_id', ''],
  ['redirect_uri', ''],
  ['code_challenge', ''],
  ['code_challenge_method', 'plain'],
  ['state', 's'.repeat(501)],
])('a request whose %s is "%s" is rejected', (name, value) => {
  expect(parse({ [name]: value })).toBeNull()
})
