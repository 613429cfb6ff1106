/*
 * Sends sign-in requests over HTTP and checks the error codes that come back, while sessions,
 * stored accounts and the clock are reached directly through `server`. Together the tests cover
 * the limit on wrong passwords, the checks on new addresses, the end of old sessions and the rules
 * for sensitive changes. They rely on the exact limits in `Accounts`: ten attempts, two minutes of
 * grace and five minutes for a recent sign-in.
 */
import { describe, expect, test } from 'vitest'
import { addPerson, addWorkspace } from '../testPeople.ts'
import { openServer } from '../testSalon.ts'

const TOO_MANY_ATTEMPTS = /^TOO_MANY_ATTEMPTS_TRY_LATER : /
const WRONG_PASSWORD = /^INVALID_LOGIN_CREDENTIALS$/

const server = openServer()

/**
 * Resolves to the error message of the answer, or to an empty string if it has none, so `''`
 * stands for success in these tests.
 */
async function callAccounts(action: string, body: object): Promise<string> {
  const response = await fetch(`${server.origin}/identitytoolkit.googleapis.com/v1/accounts:${action}`, {
    method: 'POST',
    body: JSON.stringify(body),
  })
  const { error } = (await response.json()) as { error?: { message: string } }
  return error?.message ?? ''
}

const signIn = (email: string, password: string) => callAccounts('signInWithPassword', { email, password })

test('wrong passwords are limited per account, and a few typos lock nobody out', async () => {
  const [saga, maja] = ['saga', 'maja'].map((name) => addPerson(server, `${name}@salong.se`))
  if (!saga || !maja) return
  for (let tries = 0; tries < 6; tries++) expect(await signIn(saga.email, 'fjällrav')).toMatch(WRONG_PASSWORD)
  // The right password clears the six failures counted so far. Without that, only four of the
  // guesses below would be checked instead of ten. The space and the capitals must lead to the
  // same account.
  expect(await signIn(` ${saga.email.toUpperCase()}`, saga.password)).toBe('')

  const answers = await Promise.all(Array.from({ length: 12 }, (_, n) => signIn(saga.email, `gissning${n}`)))
  expect(answers.filter((answer) => WRONG_PASSWORD.test(answer))).toHaveLength(10)
  expect(answers.filter((answer) => TOO_MANY_ATTEMPTS.test(answer))).toHaveLength(2)
  // The limit is checked before the password, so the right one is refused too. Attempts count by
  // account, which is why the other person still gets in.
  expect(await signIn(saga.email, saga.password)).toMatch(TOO_MANY_ATTEMPTS)
  expect(await signIn(maja.email, maja.password)).toBe('')

  await server.call('requestPasswordReset', { email: saga.email })
  const link = new URL(server.outbox.list()[0]?.link?.url ?? 'about:blank').searchParams
  const reset = { uid: link.get('uid'), token: link.get('token'), password: 'nyckel' }
  expect(await server.call('completePasswordReset', reset)).toEqual({ result: { email: saga.email } })
  // Far less than 15 minutes have passed, so this works only if the reset has also cleared the
  // counted attempts.
  expect(await signIn(saga.email, 'nyckel')).toBe('')
}, 20_000)

test('two sign-ups for an address at the same moment make one account', async () => {
  const answers = await Promise.all(
    ['hemligt', 'hemligt2'].map((password) => callAccounts('signUp', { email: 'ny@salong.se', password })),
  )
  // Both requests can pass the first check while the passwords are being hashed. `add` then looks
  // the address up again just before it stores the account, so the later one fails.
  expect(answers.sort()).toEqual(['', 'EMAIL_EXISTS'])
  expect(server.accounts.list().filter(({ email }) => email === 'ny@salong.se')).toHaveLength(1)
})

test('invalid addresses cannot sign up, and each spelling of an address has the same attempts', async () => {
  const { accounts } = server
  for (const email of ['a@b.se,', '<a@b.se>', 'a,b@c.se']) {
    expect(await callAccounts('signUp', { email, password: 'hemligt' })).toBe('INVALID_EMAIL')
  }
  // The second spelling has a full-width "s".
  await accounts.create({ email: 'lo@salong.se' }, 'hemligt')
  for (let tries = 0; tries < 10; tries++) await signIn('lo@salong.se', 'fel')
  expect(await signIn('lo@ｓalong.se', 'hemligt')).toMatch(TOO_MANY_ATTEMPTS)
})

describe('all older sessions end when the owner of the account', () => {
  const resetPassword = async ({ email }: { email: string }) => {
    await server.call('requestPasswordReset', { email })
    const link = new URL(server.outbox.list()[0]?.link?.url ?? 'about:blank').searchParams
    const reset = { uid: link.get('uid'), token: link.get('token'), password: 'nyckel' }
    expect(await server.call('completePasswordReset', reset)).toEqual({ result: { email } })
  }
  const changePassword = async ({ uid }: { uid: string }) => {
    const { idToken } = server.accounts.openSession(uid)
    expect(await callAccounts('update', { idToken, password: 'nyckel' })).toBe('')
  }
  const signInWithGoogle = async ({ email }: { email: string }) => {
    const postBody = `${new URLSearchParams({ id_token: JSON.stringify({ sub: email, email }) })}`
    expect(await callAccounts('signInWithIdp', { postBody })).toBe('')
  }

  test.each([
    ['resets the password', resetPassword],
    ['changes the password', changePassword],
    ['signs in with Google, after a stranger had signed up with the address', signInWithGoogle],
  ])('%s', async (name, recoverAccount) => {
    const { accounts, clock, documents } = server
    // The address stays unverified, which is the case in which linking Google removes the
    // password. `password` here is the stored hash, not the typed text.
    const { uid, email, password } = await accounts.create({ email: `${name.length}@salong.se` }, 'hemligt')
    const thief = accounts.openSession(uid)
    const isThiefSignedIn = () => {
      try {
        return accounts.refreshSession(thief.refreshToken).uid === uid
      } catch {
        return false
      }
    }
    // The password must change and the thief's session must end in the same commit.
    const halfDoneCommits: boolean[] = []
    // After a complete commit, the thief's session and the old hash are either both there or both
    // gone. A session that has ended beside an unchanged hash gives `false !== true`, and the
    // commit is recorded as half done.
    const stop = documents.onCommit(() =>
      halfDoneCommits.push(isThiefSignedIn() !== (accounts.get(uid)?.password === password)),
    )
    await recoverAccount({ uid, email })
    stop()
    expect([isThiefSignedIn(), halfDoneCommits.includes(true)]).toEqual([false, false])

    const { idToken } = thief
    for (const [action, more] of [
      ['update', { returnSecureToken: true }],
      ['update', { password: 'tjuvens' }],
      ['lookup', {}],
      ['delete', {}],
    ] as const) {
      // These actions allow no grace period, so the token fails at once although its own hour
      // isn't over.
      expect(await callAccounts(action, { idToken, ...more }), action).toBe('TOKEN_EXPIRED')
    }

    // `callerOf` accepts tokens of ended sessions for two more minutes.
    const ownerToken = accounts.openSession(uid).idToken
    const areAccepted = () =>
      [idToken, ownerToken].map((token) => accounts.callerOf(`Bearer ${token}`) !== undefined)
    expect(areAccepted()).toEqual([true, true])
    // The grace period ends at exactly two minutes. The owner's token carries the newer end time
    // of the sessions and isn't affected.
    clock.advance(120_000)
    expect(areAccepted()).toEqual([false, true])
    expect(await callAccounts('lookup', { idToken: ownerToken })).toBe('')
  })
})

test('changing the password and deleting the account need a recent sign-in', async () => {
  const { accounts, clock } = server
  const { uid } = await accounts.create({ email: 'recent@salong.se' }, 'hemligt')
  const { refreshToken } = accounts.openSession(uid)
  // One second more than the five minutes for which a sign-in counts as recent.
  clock.advance(301_000)
  // Neither a refreshed token nor a sign-in on another device counts as a new sign-in.
  accounts.openSession(uid)
  const { idToken } = accounts.refreshSession(refreshToken)
  expect(await callAccounts('update', { idToken, displayName: 'Saga', returnSecureToken: true })).toBe('')
  for (const [action, more] of [
    ['update', { password: 'nyckel' }],
    ['delete', {}],
  ] as const) {
    expect(await callAccounts(action, { idToken, ...more })).toBe('CREDENTIAL_TOO_OLD_LOGIN_AGAIN')
  }
  expect(await signIn('recent@salong.se', 'hemligt')).toBe('')
})

test('deleting an account removes all its records, but is refused to the only owner of a workspace', async () => {
  const [owner, editor] = ['owner', 'editor'].map((name) => addPerson(server, `${name}@salong.se`))
  if (!owner || !editor) return
  addWorkspace(server, 'w1', { owner, editor })
  // A session opened just now passes the check for a recent sign-in, so the owner's refusal below
  // comes from the workspace alone.
  const remove = ({ uid }: { uid: string }) =>
    callAccounts('delete', { idToken: server.accounts.openSession(uid).idToken })

  expect(await remove(owner)).toMatch(/^OPERATION_NOT_ALLOWED : Salong Saga has no other owner/)
  expect(server.accounts.get(owner.uid)).toBeDefined()
  await server.call('sendVerificationEmail', {}, editor)
  await server.call('myReferral', {}, editor)
  expect(await remove(editor)).toBe('')
  // Searching the JSON of whole documents finds the uid in any field, whatever the two calls above
  // have stored.
  const leftovers = [...server.documents.all()].filter((one) => JSON.stringify(one).includes(editor.uid))
  expect(leftovers).toEqual([])
})
