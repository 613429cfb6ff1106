/*
 * Walks through connecting accounts as a person would: start, answer the consent page over HTTP,
 * read the offered accounts, and select some. The helpers build on each other, `answerConsentPage`
 * inside `loadOfferedAccounts` inside `connect`, so a test can stop at the stage it examines. Two
 * workspaces owned by the same person show what happens when an account is used in both.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Channel } from '../../../shared/channels/channelHealth.ts'
import type { PendingAccount } from '../../../shared/channels/connect.ts'
import { simulateTrouble } from '../../platforms/troubles.ts'
import { addWorkspace, type Person } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

const { server, saga, kim, viewer } = openSalon(
  { owner: 'saga', editor: 'kim', viewer: 'viewer' },
  { wsId: 'salon' },
)

beforeEach(() => {
  // Only saga belongs to this workspace. The refusals about membership below rely on kim being
  // left out.
  addWorkspace(server, 'cafe', { owner: saga }, { name: 'Café Nord' })
})

const call = (person: Person, name: string, data: object, workspace = 'salon') =>
  server.call(name, { wsId: workspace, ...data }, person)

const channelsOf = (workspace = 'salon') => server.records.list<Channel>(`workspaces/${workspace}/channels`)

/**
 * Returns the query parameters of the redirect that follows the consent page. They hold either the
 * id of the pending grant or an error.
 */
async function answerConsentPage(person: Person, provider: string, answer = 'allow', workspace = 'salon') {
  const { result } = (await call(person, 'oauthStart', { provider }, workspace)) as {
    result: { url: string }
  }
  const page = await (await fetch(result.url)).text()
  const form = new URLSearchParams({ answer })
  // Ticks all the accounts found on the page, so a test that wants fewer has to choose among them
  // afterwards.
  for (const [, id = ''] of page.matchAll(/name="account" value="(\w+)"/g)) form.append('account', id)
  // Browsers add this header themselves. It is set by hand here so that the request looks like a
  // form sent from the page itself.
  const headers = { 'Sec-Fetch-Site': 'same-origin' }
  // Following the redirect would lose the `location` header, which carries the outcome.
  const response = await fetch(result.url, { method: 'POST', body: form, headers, redirect: 'manual' })
  // The origin serves as the base for a relative address. If the header is missing, the parameters
  // are simply empty and `get` returns null.
  return new URL(response.headers.get('location') ?? '', server.origin).searchParams
}

async function loadOfferedAccounts(person: Person, provider: string, answer?: string, workspace?: string) {
  const pendingId = (await answerConsentPage(person, provider, answer, workspace)).get('pending')
  const { result } = (await call(person, 'oauthPendingAccounts', { pendingId }, workspace)) as {
    result: { accounts: PendingAccount[] }
  }
  return { pendingId, accounts: result.accounts }
}

async function connect(person: Person, provider: string, answer?: string, workspace?: string) {
  const { pendingId, accounts } = await loadOfferedAccounts(person, provider, answer, workspace)
  // Accounts in use in another workspace are skipped, so this helper never moves a channel. If
  // none remain, the selection is empty and gets refused.
  const channelIds = accounts.filter(({ elsewhere }) => !elsewhere).map(({ channelId }) => channelId)
  return call(person, 'oauthSelectAccounts', { pendingId, channelIds }, workspace)
}

test('Facebook offers the accounts of every business, and only the chosen ones are connected', async () => {
  const { pendingId, accounts } = await loadOfferedAccounts(saga, 'meta')
  expect(accounts.map(({ platform, name }) => `${platform}: ${name}`)).toEqual([
    'facebook: Salong Saga (exempel)',
    'instagram: Salong Saga (exempel)',
    'instagram: Salong Saga Shop (exempel)',
    'facebook: Café Nord (exempel)',
    'instagram: Café Nord (exempel)',
    'instagram: Café Nord Shop (exempel)',
  ])
  // An id that was not offered is ignored instead of failing the call, so one account is connected
  // and not two.
  const channelIds = [accounts[0]?.channelId, 'no account of hers']
  expect(await call(saga, 'oauthSelectAccounts', { pendingId, channelIds })).toEqual({
    result: { connected: 1, publishDenied: [] },
  })
  const [page] = channelsOf()
  expect(page).toMatchObject({ platform: 'facebook', provider: 'meta', status: 'active' })
  expect(page?.meta?.pageId).toBe(page?.externalId)
})

test('reconnecting an account keeps its id and its settings', async () => {
  await connect(saga, 'pinterest', 'noPosting')
  // The fallback only keeps the destructuring valid when no channel was stored; the next
  // expectation then fails.
  const [{ id, publishDenied } = { id: '' }] = channelsOf()
  expect(publishDenied).toBe(true)
  const path = `workspaces/salon/channels/${id}`
  server.records.merge(path, { messengerProfile: { greeting: 'Hej' } })
  // The channel gets into trouble first, because otherwise an active status at the end would prove
  // nothing about reconnecting.
  simulateTrouble(server, 'salon', id, 'runsOut')
  await connect(saga, 'pinterest')
  // A channel has the same id as its account, so reconnecting has to overwrite the record and must
  // not add a second one.
  const [channel, ...others] = channelsOf()
  expect(others).toEqual([])
  expect(channel).toMatchObject({ id, status: 'active', messengerProfile: { greeting: 'Hej' } })
  expect(channel).not.toHaveProperty('lastError')
  // The second consent allows posting, so the flag from the first one must be gone.
  expect(channel).not.toHaveProperty('publishDenied')
})

test('connecting an account in a second workspace marks it as moved in the first', async () => {
  await connect(saga, 'linkedin')
  const { pendingId, accounts } = await loadOfferedAccounts(saga, 'linkedin', 'allow', 'cafe')
  expect(accounts).toMatchObject([{ connected: false, elsewhere: true }])
  // Selects the account directly, because `connect` would leave out one that is marked
  // `elsewhere`.
  await call(saga, 'oauthSelectAccounts', { pendingId, channelIds: [accounts[0]?.channelId] }, 'cafe')
  expect(channelsOf()).toMatchObject([{ status: 'moved', lastErrorCode: 'moved' }])
  expect(channelsOf('cafe')).toMatchObject([{ status: 'active' }])
  // Seen from the first workspace, the roles are now swapped: its own record still exists, but a
  // moved channel doesn't count as connected.
  expect((await loadOfferedAccounts(saga, 'linkedin')).accounts).toMatchObject([
    { connected: false, elsewhere: true },
  ])
})

test('a grant is valid for one person in one workspace, for 30 minutes', async () => {
  const pendingId = (await answerConsentPage(saga, 'x')).get('pending')
  const gone = refusal('NOT_FOUND', /too long/)
  // Another person and another workspace get the same answer as for an expired grant, so the
  // answer doesn't tell that the grant exists.
  expect(await call(kim, 'oauthPendingAccounts', { pendingId })).toEqual(gone)
  expect(await call(saga, 'oauthPendingAccounts', { pendingId }, 'cafe')).toEqual(gone)
  // The pending id belongs to saga, yet the others are refused for their role or membership and
  // not for the grant. This shows that the role is checked first.
  for (const [name, data] of [
    ['oauthStart', { provider: 'x' }],
    ['oauthPendingAccounts', { pendingId }],
    ['oauthSelectAccounts', { pendingId, channelIds: ['a'] }],
    ['disconnectChannel', { channelId: 'a' }],
  ] as const) {
    expect(await call(viewer, name, data), name).toEqual(refusal('PERMISSION_DENIED', /role/))
    expect(await call(kim, name, data, 'cafe'), name).toEqual(refusal('PERMISSION_DENIED', /member/))
  }
  // The limit is exclusive: a grant that is exactly 30 minutes old is already gone.
  server.clock.advance(30 * 60_000)
  expect(await call(saga, 'oauthPendingAccounts', { pendingId })).toEqual(gone)
  // Cancelling, or allowing no account, comes back as an error in the redirect.
  expect((await answerConsentPage(saga, 'x', 'cancel')).get('error')).toBe('access_denied')
  expect((await answerConsentPage(saga, 'x', 'none')).get('error')).toBe('no_accounts')
})
