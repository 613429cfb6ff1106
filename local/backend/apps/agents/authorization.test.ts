/*
 * Takes an AI app through the OAuth code flow over the server's real endpoints: it registers, an
 * owner approves it, the redirect carries a code, and the code is exchanged for an API key.
 * `register` and `exchange` play the app's part with plain HTTP requests, while `call` and
 * `approve` play the signed-in user's. Each test starts with a newly registered client in
 * `clientId`, which the helpers read when they are called. The helpers send valid values unless a
 * test overrides them, so a refusal can be traced to the one value that was changed.
 */
import { beforeEach, expect, test } from 'vitest'
import type { ApiKey } from '../../../../shared/apps/apiKey.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'

/**
 * The address has a query of its own, so the tests can see that the answer is appended with `&`.
 * Nothing needs to listen on the port, because the redirect is read and not followed.
 */
const REDIRECT_URI = 'http://localhost:7777/callback?app=1'
const VERIFIER = 'a-verifier-of-at-least-forty-three-characters'
/**
 * The S256 challenge of `VERIFIER`, which is its SHA-256 hash in base64url. Change one and the
 * other must follow, or no exchange succeeds.
 */
const CHALLENGE = 'mg3QoZgnRJxQy_jYdfW7D8wJkoziCuM8Yhos7PwVvsI'

const { server, saga, ove } = openSalon({ owner: 'saga', editor: 'ove' })
let clientId: string | undefined

beforeEach(async () => {
  clientId = (await register({ client_name: 'Claude\u202e ', redirect_uris: [REDIRECT_URI] })).client_id
})

async function register(asked: object | null): Promise<Record<string, string>> {
  const body = JSON.stringify(asked)
  return (await fetch(`${server.origin}/api/oauth/register`, { method: 'POST', body })).json()
}

async function call(name: string, data: object = {}, caller = saga): Promise<Record<string, never>> {
  const asked = { clientId, redirectUri: REDIRECT_URI, state: 's&t=1', codeChallenge: CHALLENGE, ...data }
  // The method comes before `asked`, so `data` can override it as well, for example with `plain`.
  // A refused call has no result, and what remains of the answer is returned for comparison.
  const { result, ...others } = await server.call(name, { codeChallengeMethod: 'S256', ...asked }, caller)
  return (result ?? others) as Record<string, never>
}

const approve = (data: object = {}, caller = saga) =>
  call('mcpOAuthApprove', { wsId: 'w1', scope: 'draft', ...data }, caller)

async function approvedCode(): Promise<string> {
  const { redirect } = await approve()
  // If the approval was refused there is no redirect, and `new URL('')` throws here instead of
  // passing on an empty code.
  return new URL(redirect ?? '').searchParams.get('code') as string
}

async function exchange(code: string, changes: Record<string, string> = {}): Promise<Record<string, string>> {
  const asked = {
    client_id: clientId ?? '',
    redirect_uri: REDIRECT_URI,
    code_verifier: VERIFIER,
    code,
    ...changes,
  }
  // `grant_type` comes first so that `changes` can replace it too. A `URLSearchParams` body makes
  // `fetch` send the request as a form.
  const body = new URLSearchParams({ grant_type: 'authorization_code', ...asked })
  return (await fetch(`${server.origin}/api/oauth/token`, { method: 'POST', body })).json()
}

test('an app that the owner approves gets its own key, once', async () => {
  expect(await call('mcpOAuthClient')).toEqual({
    name: 'Claude',
    redirectHost: 'localhost:7777',
    verified: false,
  })
  const { redirect = '' } = await approve()
  const { searchParams } = new URL(redirect)
  expect(redirect.startsWith('http://localhost:7777/callback?app=1&code=')).toBe(true)
  expect([searchParams.get('state'), searchParams.get('iss')]).toEqual(['s&t=1', server.origin])
  // Approval alone creates no key. The key is made when the app exchanges its code.
  expect(server.records.list('workspaces/w1/apiKeys')).toEqual([])

  const code = searchParams.get('code') as string
  const answer = await exchange(code)
  expect(answer).toEqual({
    access_token: expect.stringMatching(/^bm_live_/),
    token_type: 'Bearer',
    scope: 'draft',
  })
  const keys = server.records.list<ApiKey>('workspaces/w1/apiKeys')
  expect(keys).toMatchObject([{ name: 'Claude', scope: 'draft' }])
  // The same request worked a moment ago, so what fails here is the second use of the code.
  expect(await exchange(code)).toMatchObject({ error: 'invalid_grant' })
})

test.each([
  ['code_verifier', 'another-verifier-of-at-least-forty-three-chars'],
  ['redirect_uri', 'http://localhost:7777/callback'],
  ['client_id', 'sample-assistant'],
  ['grant_type', 'refresh_token'],
])('a code does not work with another %s', async (name, value) => {
  // Each row gets a fresh code and changes one field. The other verifier is also longer than 43
  // characters, so it fails for not matching and not for its length.
  expect(await exchange(await approvedCode(), { [name]: value })).toEqual({
    error: expect.any(String),
    error_description: expect.any(String),
  })
})

test('a code expires after minutes, or when its user no longer owns the workspace', async () => {
  const late = await approvedCode()
  server.clock.advance(6 * 60_000)
  expect(await exchange(late)).toMatchObject({ error: 'invalid_grant' })

  // Both codes are for the same user and app, and the second approval makes the first code
  // invalid. The newer one is still good until the role changes below.
  const [replaced, orphaned] = [await approvedCode(), await approvedCode()]
  expect(await exchange(replaced)).toMatchObject({ error: 'invalid_grant' })
  server.records.merge(`workspaces/w1/members/${saga.uid}`, { role: 'editor' })
  expect(await exchange(orphaned)).toMatchObject({ error: 'invalid_grant' })
  // The server is shared, and later tests need Saga as an owner to approve apps.
  server.records.merge(`workspaces/w1/members/${saga.uid}`, { role: 'owner' })
})

test('a refusal is sent back to the app', async () => {
  // Ove is an editor: refusing an app doesn't take the owner role that approving does. The `&` and
  // `=` in the state must arrive encoded, or they would split it into separate parameters.
  const { redirect } = await call('mcpOAuthDeny', {}, ove)
  expect(redirect).toContain('callback?app=1&error=access_denied&state=s%26t%3D1')
})

test('only a registered redirect address is accepted, and only an owner can approve an app', async () => {
  const unknown = refusal('NOT_FOUND', /does not know this app/)
  // Addresses are compared in full, so an extra `&x` is enough to fail. The id `a/b` has a slash,
  // which would act as a separator in a record path.
  for (const wrong of [
    { redirectUri: `${REDIRECT_URI}&x` },
    { redirectUri: 'javascript:alert(1)' },
    { clientId: 'a/b' },
    { clientId: 'nobody' },
    { clientId: 'sample-assistant' },
  ]) {
    for (const name of ['mcpOAuthClient', 'mcpOAuthDeny']) expect(await call(name, wrong)).toEqual(unknown)
    expect(await approve(wrong)).toEqual(unknown)
  }
  expect(await approve({}, ove)).toEqual(refusal('PERMISSION_DENIED', /role/))
  expect(await approve({ codeChallengeMethod: 'plain' })).toEqual(refusal('FAILED_PRECONDITION', /not safe/))
  expect(await approve({ codeChallenge: 'short' })).toEqual(refusal('FAILED_PRECONDITION', /not safe/))
  expect(await approve({ scope: 'admin' })).toEqual(refusal('INVALID_ARGUMENT', /scope/))
  expect(await approve({ state: 's'.repeat(501) })).toEqual(refusal('INVALID_ARGUMENT', /state/))
})

test('an app is stored only when it is approved', async () => {
  // Clients approved in earlier tests may still be stored, so the test compares counts before and
  // after.
  const stored = () => server.records.list('localAppClients').length
  const before = stored()
  clientId = (await register({ redirect_uris: [REDIRECT_URI] })).client_id
  expect(stored()).toBe(before)
  await approve()
  expect(stored()).toBe(before + 1)
})

test('an invalid name or body causes no internal error', async () => {
  // Turning this object into a string would throw, since its `toString` is not a function. The
  // name falls back to the host of the first address.
  expect(await register({ client_name: { toString: 1 }, redirect_uris: [REDIRECT_URI] })).toMatchObject({
    client_name: 'localhost:7777',
  })
  // The body `null` is valid JSON but has no fields to read.
  expect(await register(null)).toMatchObject({ error: { status: 'INVALID_ARGUMENT' } })
})

test.each([
  [['https://claude.ai/api/callback'], true],
  [['http://127.0.0.1:33418', 'http://[::1]/cb'], true],
  [['http://claude.ai/callback'], false],
  [['http://localhost.evil.se/'], false],
  [['https://a:b@claude.ai/'], false],
  [['https://claude.ai/#a'], false],
  [['javascript:alert(1)'], false],
  [['data:text/html,hi'], false],
  [['https://claude.ai/', 'cursor://callback'], false],
  [[], false],
])('an app with the redirect addresses %j is registered: %s', async (redirect_uris, isAccepted) => {
  // Plain HTTP is accepted for loopback hosts, which are compared whole, so `localhost.evil.se`
  // doesn't count as `localhost`. One bad address refuses the entire list, as does an empty list.
  const { client_id, client_name, error } = await register({ redirect_uris })
  expect([client_id !== undefined, error]).toEqual([
    isAccepted,
    isAccepted ? undefined : 'invalid_redirect_uri',
  ])
  if (isAccepted) expect(client_name).toBe(new URL(redirect_uris[0] as string).host)
})
