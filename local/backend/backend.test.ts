/*
 * Tests the server's accounts, e-mails and sign-up by calling operations as a client would, then
 * looking at the answer, the outbox and the stored records. All tests share one server, so
 * accounts and mails pile up from test to test. That is why they compare the number of mails with
 * an earlier one, or look only at the newest. People come from `signUp`, and links are read out of
 * the mails by `mailedLink`.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { HOUR_MS } from '../../shared/durations.ts'
import { refusal } from '../testRefusal.ts'
import { openServer } from '../testSalon.ts'

const server = openServer()
/**
 * Gives each person an address of their own, since the accounts of earlier tests are still there.
 */
let count = 0

/**
 * The returned object serves as the caller in `server.call`. Unless asked otherwise, the address
 * is unconfirmed.
 */
function signUp(emailVerified = false) {
  const { uid, email } = server.accounts.add({ email: `saga${++count}@salong.se`, emailVerified })
  return { uid, email }
}

/**
 * Reads the link of the newest mail, which comes first in the outbox, so it has to be called
 * before anything else is sent. Without a link, both values are null.
 */
function mailedLink() {
  const { searchParams } = new URL(server.outbox.list()[0]?.link?.url ?? 'about:blank')
  return { uid: searchParams.get('uid'), token: searchParams.get('token') }
}

test('an unknown operation is refused by its name', async () => {
  expect(await server.call('adminMakeCoffee')).toEqual(refusal('UNIMPLEMENTED', /adminMakeCoffee/))
  // Every plain object inherits a `toString`, so a careless lookup by name would find a function
  // here instead of refusing.
  expect(await server.call('toString')).toEqual(refusal('UNIMPLEMENTED', /toString/))
})

describe('confirming an address', () => {
  test('takes the newest link, once, from its owner', async () => {
    const [saga, other] = [signUp(), signUp()]
    await server.call('sendVerificationEmail', { onlyIfNeverSent: true }, saga)
    const first = mailedLink()
    const sent = server.outbox.list().length
    // With `onlyIfNeverSent`, a second request succeeds without another mail. Without it, as
    // below, a new link is sent.
    await server.call('sendVerificationEmail', { onlyIfNeverSent: true }, saga)
    expect(server.outbox.list()).toHaveLength(sent)
    await server.call('sendVerificationEmail', {}, saga)
    const second = mailedLink()
    expect(second.token).toMatch(/^[0-9a-f]{64}$/)

    // Sending the second link has made the first one useless, although nobody had opened it.
    expect(await server.call('confirmEmail', first, saga)).toEqual(refusal('NOT_FOUND', /newer one/))
    // Neither a stranger nor somebody signed out uses up the link by trying it: it still works for
    // its owner afterwards.
    expect(await server.call('confirmEmail', second, other)).toEqual(refusal('PERMISSION_DENIED', /another/))
    expect(await server.call('confirmEmail', second)).toEqual(refusal('UNAUTHENTICATED', /Sign in/))
    expect(await server.call('confirmEmail', second, saga)).toEqual({ result: null })
    // Looks at the caller behind a newly opened session, not just at the account, because that is
    // what operations get to see.
    expect(server.accounts.callerOfToken(server.accounts.openSession(saga.uid).idToken)?.emailVerified).toBe(
      true,
    )

    // Opening a used link again succeeds as long as the address is confirmed.
    expect(await server.call('confirmEmail', second, saga)).toEqual({ result: null })
    // Takes the confirmation back to show that the success just above came from the confirmed
    // address. The used link itself confirms nothing any more.
    server.accounts.update(saga.uid, { emailVerified: false })
    expect(await server.call('confirmEmail', second, saga)).toEqual(refusal('NOT_FOUND', /already been used/))
    expect(server.accounts.get(saga.uid)?.emailVerified).toBe(false)
  })
})

test("e-mails are in the language of the request, or else in the person's own", async () => {
  const saga = signUp()
  server.records.set(`users/${saga.uid}`, { locale: 'sv' })
  // Each round sends a confirmation and then a password reset. Without a locale, the "sv" stored
  // for the person decides.
  for (const locale of [undefined, 'en', 'sv']) {
    await server.call('sendVerificationEmail', { locale }, saga)
    await server.call('requestPasswordReset', { email: saga.email, locale })
  }
  const subjects = server.outbox.list().map(({ subject }) => subject)
  const [english, swedish] = [
    ['Choose a new password', 'Confirm your email'],
    ['Välj ett nytt lösenord', 'Bekräfta din e-post'],
  ] as const
  // The newest mail comes first, so both the rounds and the two mails within each are in reverse:
  // "sv", "en", then the round without a locale, which is Swedish too.
  expect(subjects.slice(0, 6)).toEqual([...swedish, ...english, ...swedish])
})

test('an e-mail has one recipient, and names cannot inject headers', () => {
  const mail = { text: 'Hej' }
  // The first mail names two recipients and isn't sent at all. The second is sent, but with its
  // run of control characters replaced by one space, so that "Bcc" stays a part of the subject and
  // can't begin a header line.
  server.outbox.sendAll([
    { ...mail, to: 'a@b.se, c@d.se', subject: 'Hej' },
    { ...mail, to: 'a@b.se', subject: 'Saga\0\u{7f}\r\nBcc: c@d.se', from: '"Saga\0" <saga@salong.se>' },
  ])
  // The outbox still has the mails of earlier tests, so only those with this text are compared.
  expect(server.outbox.list().filter(({ text }) => text === 'Hej')).toEqual([
    expect.objectContaining({
      to: 'a@b.se',
      subject: 'Saga Bcc: c@d.se',
      from: '"Saga " <saga@salong.se>',
    }),
  ])
})

describe('a password reset', () => {
  test('answers the same for an address without an account', async () => {
    const { email } = signUp()
    const sent = server.outbox.list().length
    const [known, unknown] = [
      await server.call('requestPasswordReset', { email }),
      await server.call('requestPasswordReset', { email: 'nobody@a.se' }),
    ]
    // A different answer would tell anybody which addresses have an account. Only the outbox shows
    // the difference: one mail for two requests.
    expect(known).toEqual(unknown)
    expect(server.outbox.list()).toHaveLength(sent + 1)
  })

  test('is refused for any number of wrong links, which delay no sign-up', async () => {
    const { uid } = signUp()
    // No reset was requested for this account, so each token is wrong. All 150 are sent at once,
    // and the last must get the same refusal as the first.
    const wrong = Array.from({ length: 150 }, (_, id) => ({ uid, token: `t${id}`, password: 'nyckel' }))
    const answers = await Promise.all(wrong.map((data) => server.call('completePasswordReset', data)))
    expect(answers).toEqual(wrong.map(() => refusal('NOT_FOUND', /already been used/)))
  })

  test('sends a link that lasts an hour, and ends the old sessions', async () => {
    const saga = signUp()
    const { refreshToken } = server.accounts.openSession(saga.uid)
    // The address is found regardless of upper and lower case.
    await server.call('requestPasswordReset', { email: saga.email.toUpperCase() })
    const link = mailedLink()
    // A password that is too short is refused without using up the link, so the person can try
    // again with the same mail.
    const short = await server.call('completePasswordReset', { ...link, password: 'nytt' })
    expect(short).toEqual(refusal('INVALID_ARGUMENT', /6 characters/))
    expect(await server.call('completePasswordReset', { ...link, password: 'nyckel' })).toEqual({
      result: { email: saga.email },
    })
    // The same request again also succeeds, since it may be a retry after a lost answer.
    expect(await server.call('completePasswordReset', { ...link, password: 'nyckel' })).toEqual({
      result: { email: saga.email },
    })
    // The retry above passes because it has the same password. With another one, the used link is
    // refused, or whoever finds the mail later could change the password again.
    expect(await server.call('completePasswordReset', { ...link, password: 'dietrich' })).toEqual(
      refusal('NOT_FOUND', /already been used/),
    )
    // The account began with an unconfirmed address. Opening a link that was mailed there proves
    // that the address is the person's, so the reset confirms it too.
    expect(await server.accounts.authenticate(saga.email, 'nyckel')).toMatchObject({
      uid: saga.uid,
      emailVerified: true,
    })
    // This session was opened before the reset and must not outlive the old password.
    expect(() => server.accounts.refreshSession(refreshToken)).toThrow('TOKEN_EXPIRED')

    await server.call('requestPasswordReset', { email: saga.email })
    // Exactly one hour later is already too late.
    server.clock.advance(HOUR_MS)
    const late = await server.call('completePasswordReset', { ...mailedLink(), password: 'nyckel' })
    expect(late).toEqual(refusal('FAILED_PRECONDITION', /expired/))
  })
})

describe('a workspace', () => {
  // With "approval", a confirmed address isn't enough and somebody has to let the person in. It is
  // set again before each test, since one of them changes it to "open".
  beforeEach(() => server.records.set('config/signup', { mode: 'approval' }))

  // Without a caller, the request comes from somebody who is signed out. The spaces around the
  // name are there to be trimmed.
  const create = (caller?: { uid: string }, data: object = {}) =>
    server.call(
      'createWorkspace',
      { name: ' Salong Saga ', timezone: 'Europe/Oslo', locale: 'sv', ...data },
      caller,
    )

  test('can be created only by people who are let in', async () => {
    // The refusals follow the steps that a newcomer has to take: sign in, confirm the address, ask
    // for access and be approved.
    const [unconfirmed, waiting] = [signUp(), signUp(true)]
    expect(await create()).toEqual(refusal('UNAUTHENTICATED', /Sign in/))
    expect(await create(unconfirmed)).toEqual(refusal('FAILED_PRECONDITION', /Confirm/))
    expect(await create(waiting)).toEqual(refusal('PERMISSION_DENIED', /let in/))
    await server.call('requestAccess', { name: 'Saga', company: '', website: '', reason: '' }, waiting)
    expect(server.records.get(`accessRequests/${waiting.uid}`)).toMatchObject({
      email: waiting.email,
      status: 'pending',
    })
    // Having asked isn't enough: the request is still pending. Only the changed status lets the
    // same person in.
    expect(await create(waiting)).toEqual(refusal('PERMISSION_DENIED', /let in/))
    server.records.merge(`accessRequests/${waiting.uid}`, { status: 'approved' })
    expect(await create(waiting)).toEqual({ result: { wsId: expect.any(String) } })
  })

  test('is stored with its owner before the answer is sent', async () => {
    server.records.set('config/signup', { mode: 'open' })
    const saga = signUp(true)
    const { uid, email } = saga
    // The records are read right after the answer, without waiting, so a workspace that was stored
    // later would fail here.
    const { wsId } = (await create(saga)).result as { wsId: string }
    expect(server.records.get(`workspaces/${wsId}`)).toMatchObject({
      name: 'Salong Saga',
      timezone: 'Europe/Oslo',
      ownerUid: uid,
    })
    expect(server.records.get(`workspaces/${wsId}/members/${uid}`)).toMatchObject({ role: 'owner', email })
    // The membership is stored in two places, below the workspace and in the person's own list,
    // and both must be there.
    expect(server.records.get(`users/${uid}`)).toMatchObject({ email, workspaceIds: [wsId] })
    // The name is measured after trimming, so a single space counts as empty.
    expect(await create(saga, { name: ' ' })).toEqual(refusal('INVALID_ARGUMENT', /2 to 60/))
    expect(await create(saga, { timezone: 'Europe/Umeå' })).toEqual(refusal('INVALID_ARGUMENT', /time zone/))
  })
})

test('a password that a stranger has set for an address ends when its owner signs in with Google', async () => {
  // Anybody can create an account with an address that isn't theirs, as long as nobody has
  // confirmed it. Here that person also has an open session.
  const stranger = await server.accounts.create({ email: 'maja@salong.se' }, 'hemligt')
  const { refreshToken } = server.accounts.openSession(stranger.uid)
  // Signing in with Google shows who owns the address. The account stays the same and becomes
  // confirmed, but the earlier password and session both stop working, or the stranger would keep
  // access to the owner's account.
  server.accounts.linkGoogle(stranger, 'google-maja')
  await expect(server.accounts.authenticate('maja@salong.se', 'hemligt')).rejects.toThrow()
  expect(() => server.accounts.refreshSession(refreshToken)).toThrow()
  expect(server.accounts.get(stranger.uid)).toMatchObject({ emailVerified: true, googleId: 'google-maja' })
})
