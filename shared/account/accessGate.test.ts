/*
 * Checks the gate's reasons one rule at a time, including which rule wins when several apply.
 */
import { expect, test } from 'vitest'
import { accessGateReasonOf, type SignupAccess } from './accessGate.ts'

const confirmed = { emailVerified: true }
const withRequest = (status: string): SignupAccess => ({ mode: 'approval', request: { status } })
const WITHOUT_REQUEST: SignupAccess = { mode: 'approval', request: null }

// The columns are the name, `isAdmin`, the number of workspaces, the user, the sign-up access and
// the expected reason. The first two cases use an unconfirmed user, and the second a refused
// request as well, to show that these don't matter to operators and members. The status "on
// holiday" stands for any value the gate doesn't know.
test.each([
  ['an operator passes unconfirmed', true, 0, {}, WITHOUT_REQUEST, null],
  ['a member passes whatever the request says', false, 1, {}, withRequest('rejected'), null],
  ['an unconfirmed address is reported first', false, 0, {}, withRequest('approved'), 'verify_email'],
  ['a missing user counts as unconfirmed', false, 0, null, WITHOUT_REQUEST, 'verify_email'],
  [
    'open sign-up lets anybody in',
    false,
    0,
    confirmed,
    { mode: 'open', request: { status: 'rejected' } },
    null,
  ],
  ['an approved request gives access', false, 0, confirmed, withRequest('approved'), null],
  ['a refused request', false, 0, confirmed, withRequest('rejected'), 'rejected'],
  [
    'a request with an unknown status counts as pending',
    false,
    0,
    confirmed,
    withRequest('on holiday'),
    'pending',
  ],
  ['no request yet', false, 0, confirmed, WITHOUT_REQUEST, 'request'],
] as const)('%s', (_, isAdmin, count, user, access, reason) => {
  expect(accessGateReasonOf(isAdmin, count, user, access)).toBe(reason)
})
