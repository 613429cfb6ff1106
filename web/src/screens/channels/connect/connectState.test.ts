/*
 * Checks the connect dialog's state transitions by running lists of actions through the reducer,
 * without React or requests. The helpers build accounts and action lists, and each list starts
 * from a closed dialog. The tests cover which accounts are preselected, what a closed dialog
 * ignores, where a retry leads, which accounts are reported as unable to publish, and how a
 * returned error is classified.
 */
import { expect, test } from 'vitest'
import type { PendingAccount } from '../../../../../shared/channels/connect.ts'
import {
  type ConnectAction,
  type ConnectState,
  connectErrorFromReturn,
  connectRecovery,
  connectReducer,
  connectStepState,
  publishDeniedAccounts,
} from './connectState.ts'

const account = (channelId: string, more: Partial<PendingAccount> = {}): PendingAccount => ({
  channelId,
  name: channelId,
  platform: 'instagram',
  ...more,
})

/**
 * Starts from null, the closed dialog, so a list has to begin with an action that opens it.
 * Otherwise the result stays null.
 */
const reduceAll = (...actions: ConnectAction[]): ConnectState | null =>
  actions.reduce<ConnectState | null>(connectReducer, null)

/**
 * The accounts are typed as unknown so that a test can pass null, as a malformed answer might.
 */
const returnWithAccounts = (provider: string, accounts: unknown): ConnectAction[] => [
  { type: 'returned', provider, pendingId: 'p1' },
  { type: 'accounts', accounts },
]

// Each row holds the test's title, the provider, the offered accounts, and the phase and selection
// expected afterwards.
test.each([
  ['Facebook always asks which accounts to connect', 'meta', [account('a')], 'pick', ['a']],
  [
    'a single account of another platform is connected without asking',
    'linkedin',
    [account('a')],
    'saving',
    ['a'],
  ],
  [
    'a single account of another workspace is not connected without asking',
    'linkedin',
    [account('a', { elsewhere: true })],
    'pick',
    [],
  ],
  [
    'accounts that are connected are preselected',
    'meta',
    [account('new'), account('a', { connected: true }), account('b', { connected: true })],
    'pick',
    ['a', 'b'],
  ],
  ['an answer without accounts', 'linkedin', null, 'error', []],
])('%s', (_, provider, accounts, phase, selected) => {
  expect(reduceAll(...returnWithAccounts(provider, accounts))).toMatchObject({ phase, selected })
})

test('a closed dialog opens only when a person returns from the platform', () => {
  // Neither action opens a dialog, so an answer that arrives after closing has no effect.
  expect(
    reduceAll({ type: 'accounts', accounts: [account('a')] }, { type: 'saved', connected: 1 }),
  ).toBeNull()
  expect(reduceAll({ type: 'resumeClosed', provider: 'x' })).toMatchObject({ phase: 'closed', provider: 'x' })
  expect(
    reduceAll({ type: 'open', provider: 'x' }, { type: 'resumeClosed', provider: 'meta' })?.provider,
  ).toBe('x')
  // An empty provider keeps the known one, x, while the new pending id replaces p1 and the
  // accounts of the first return are dropped.
  expect(
    reduceAll(...returnWithAccounts('x', [account('a')]), {
      type: 'returned',
      provider: '',
      pendingId: 'p2',
    }),
  ).toMatchObject({
    provider: 'x',
    phase: 'connecting',
    pendingId: 'p2',
    accounts: [],
  })
})

test('"Try again" returns to the phase that failed', () => {
  const fail: ConnectAction = { type: 'fail', message: 'No.' }
  // Each case lists the actions up to the failure, the expected recovery and the phase after the
  // retry. In the first one the failure happens while saving, with a pending id and an account at
  // hand, so the person gets back to the list.
  const cases: [ConnectAction[], string, string][] = [
    [[...returnWithAccounts('meta', [account('a')]), { type: 'save' }, fail], 'pick', 'pick'],
    [[{ type: 'returned', provider: 'meta', pendingId: 'p1' }, fail], 'load', 'connecting'],
    [[{ type: 'open', provider: 'meta' }, { type: 'start' }, fail], 'start', 'starting'],
  ]
  for (const [actions, recovery, phase] of cases) {
    const failed = reduceAll(...actions) as ConnectState
    expect(connectRecovery(failed)).toBe(recovery)
    // toMatchObject with `error: undefined` also checks that the retry has removed the old error.
    expect(connectReducer(failed, { type: 'retry' })).toMatchObject({ phase, error: undefined })
  }
})

test('accounts without permission to publish are named once they are connected', () => {
  const offered = [account('a'), account('b', { publishDenied: true }), account('c', { publishDenied: true })]
  // All three accounts start out selected, so the toggle takes c out again.
  const picked = [
    ...returnWithAccounts('meta', offered),
    { type: 'toggle', id: 'c' },
    { type: 'save' },
  ] as ConnectAction[]
  // The count is a string, as it would be in a URL. Account a is reported by the answer and b by
  // its own flag; c has the flag too, but isn't selected and must not be named.
  const done = reduceAll(...picked, { type: 'saved', connected: '2', publishDenied: ['a'] }) as ConnectState
  expect(done.connected).toBe(2)
  expect(publishDeniedAccounts(done).map(({ channelId }) => channelId)).toEqual(['a', 'b'])
  expect([1, 2, 3].map((n) => connectStepState(done, n))).toEqual(['done', 'done', 'done'])
})

// The rows cover the order of the checks and their indifference to case. "Out of order" matches no
// rule and an empty return has no error at all, so both fall through to the general platform
// error.
test.each([
  [{ error: 'access_denied' }, 'denied'],
  [{ error: 'whatever', errorCode: 'user_CANCELLED' }, 'denied'],
  [{ error: 'no_accounts' }, 'noAccounts'],
  [{ error: 'The State has expired' }, 'expired'],
  [{ error: 'Out of order' }, 'platform'],
  [{}, 'platform'],
])('%j is explained', (returned, key) => {
  expect(connectErrorFromReturn(returned).key).toBe(`connect.err.${key}`)
})
