/*
 * Follows an account through the browser: signing up, confirming the address, asking for access,
 * signing in and out, and resetting a password. The tests act as the visitor on the page, and
 * reach past it to the test server for mailed links, changed records, refused calls and the
 * accounts themselves. Several also read what the browser has stored, because cached data must not
 * pass from one account to the next. Order matters within a test: a link can be opened once its
 * mail is in the outbox, and a message the console may show is allowed before it can occur.
 */
import { callOperation } from '../local/testServer.ts'
import {
  addPerson,
  addWorkspace,
  advanceTime,
  dashboardHeading,
  enterWorkspace,
  expect,
  newestLink,
  signIn,
  test,
} from './brindlemark.ts'

test('the sign-in page shows its first text in the chosen language before the scripts have loaded', async ({
  page,
}) => {
  // Runs before any script of the page, so the language is already chosen when the first text is
  // drawn.
  await page.addInitScript(() => localStorage.setItem('bm.locale', 'sv'))
  // The promise calls its function at once, so `release` has been replaced by the time the route
  // is set up. Until it is called, the scripts are held back.
  let release = () => {}
  const released = new Promise<void>((resolve) => {
    release = resolve
  })
  await page.route('**/assets/*.js', async (route) => {
    await released
    await route.continue()
  })
  // Returns as soon as the response starts to arrive. The default waits for the load event, which
  // could not come while the scripts are held.
  await page.goto('/login', { waitUntil: 'commit' })
  const slogan = page.getByText('så är det ute.')
  await expect(slogan).toBeVisible()
  const position = await slogan.boundingBox()

  release()
  // The label shows that the app has taken over from the first text. Comparing positions before
  // that would prove nothing.
  await expect(page.getByLabel('E-post')).toBeVisible()
  expect(await slogan.boundingBox()).toEqual(position)
})

test('signing up, confirming the email address and creating a workspace', async ({ page, server }) => {
  await page.goto('/')
  await page.getByRole('link', { name: 'Create an account' }).click()
  await page.getByLabel('Name').fill('Saga Lind')
  await page.getByLabel('Email').fill('Saga@Salong.se')
  await page.getByLabel('Password').fill('hemligt')
  // Leaves the form and comes back, to see that the typed name is kept. The form is then sent
  // without being filled in again.
  await page.getByRole('link', { name: 'Already have an account? Sign in' }).click()
  await expect(page.getByRole('button', { name: 'Sign in', exact: true })).toBeVisible()
  await page.goBack()
  await expect(page.getByLabel('Name')).toHaveValue('Saga Lind')
  await page.getByRole('button', { name: 'Create account' }).click()

  await expect(page.getByRole('heading', { name: 'Confirm your email' })).toBeVisible()
  // Pressed too early on purpose: the claim alone must not let anyone through.
  await page.getByRole('button', { name: "I've confirmed my email" }).click()
  await expect(page.getByRole('alert')).toContainText('not confirmed yet')

  // The mail is sent in the background of the page, so `newestLink` could find an empty outbox
  // without this wait.
  await expect.poll(() => server.outbox.list().length).toBe(1)
  // The link opens in a second tab of the same browser, while the first stays on its waiting
  // screen and has to find out by the next press.
  const mailPage = await page.context().newPage()
  await mailPage.goto(newestLink(server))
  await mailPage.getByRole('button', { name: 'Confirm my email' }).click()
  await expect(mailPage.getByRole('heading', { name: 'Email confirmed' })).toBeVisible()
  await mailPage.close()

  await page.getByRole('button', { name: "I've confirmed my email" }).click()
  await page.getByRole('link', { name: 'Account' }).click()
  await expect(page.getByRole('heading', { name: 'Account' })).toBeVisible()
  await page.goBack()
  // The spaces around the name are dropped: the menu must show "Salong Saga · Owner". The capitals
  // typed in the address are likewise gone from the stored user below.
  await page.getByLabel('Brand name').fill('  Salong Saga ')
  await page.getByRole('button', { name: 'Create workspace' }).click()
  await expect(page).toHaveURL(/\/w\/\w+\/dashboard$/)
  await expect(page.getByLabel('Workspace')).toContainText('Salong Saga · Owner')
  await expect(page.getByRole('link', { name: /Saga Lind/ })).toBeVisible()

  const [user] = server.records.list<{ displayName: string; email: string }>('users')
  expect(user).toMatchObject({ displayName: 'Saga Lind', email: 'saga@salong.se', locale: 'en' })

  // Opening the link after the address is confirmed must not end in an error, but lead on to the
  // workspace.
  await page.goto(newestLink(server))
  await expect(page.getByRole('heading', { name: 'Email confirmed' })).toBeVisible()
  await page.getByRole('link', { name: 'Continue' }).click()
  await expect(page).toHaveURL(/\/w\/\w+\/dashboard$/)
})

test('the status of an access request is shown live', async ({ page, server }) => {
  server.records.set('config/signup', { mode: 'approval' })
  const person = addPerson(server, 'saga@salong.se', 'Saga')
  await signIn(page, person)

  await expect(page.getByLabel('Your name')).toHaveValue('Saga')
  // Two spaces count as no name, so the request can't be sent.
  await page.getByLabel('Your name').fill('  ')
  await expect(page.getByRole('button', { name: 'Ask for access' })).toBeDisabled()
  await page.getByLabel('Your name').fill('Saga')
  await page.getByRole('button', { name: 'Ask for access' }).click()
  await expect(page.getByRole('heading', { name: "You're on the list" })).toBeVisible()

  const path = `accessRequests/${person.uid}`
  // The page stays open without a reload while the record changes. A rejection isn't final either:
  // the approval after it opens the way to a workspace.
  server.records.merge(path, { status: 'rejected' })
  await expect(page.getByRole('heading', { name: 'Not open for this account yet' })).toBeVisible()
  server.records.merge(path, { status: 'approved' })
  await expect(page.getByRole('heading', { name: 'Welcome to Brindlemark' })).toBeVisible()
})

test('a forgotten password', async ({ page, server }) => {
  const person = addPerson(server, 'saga@salong.se')
  await page.goto('/login')
  await page.getByRole('button', { name: 'Forgot password?' }).click()
  await expect(page.getByRole('alert')).toHaveText('Enter your email first.')
  await page.getByLabel('Email').fill(person.email)
  await page.getByRole('button', { name: 'Forgot password?' }).click()
  await expect(page.getByRole('status')).toContainText('We have sent a password reset link')

  const link = newestLink(server)
  await page.goto(link)
  // Without `exact`, the label would also match "Repeat the new password", and the locator would
  // find two fields.
  await page.getByLabel('New password', { exact: true }).fill('nyckel1')
  await page.getByLabel('Repeat the new password').fill('nyckel2')
  await page.getByRole('button', { name: 'Save and sign in' }).click()
  await expect(page.getByRole('alert')).toHaveText('The two passwords are not the same.')
  await page.getByLabel('Repeat the new password').fill('nyckel1')
  await page.getByRole('button', { name: 'Save and sign in' }).click()
  await expect(page.getByRole('heading', { name: 'Welcome to Brindlemark' })).toBeVisible()

  // Asks the server directly, since the page being signed in doesn't show that the old password
  // has stopped working. The uid tells that the account is still the same one.
  await expect(server.accounts.authenticate(person.email, person.password)).rejects.toThrow()
  expect((await server.accounts.authenticate(person.email, 'nyckel1')).uid).toBe(person.uid)
})

test('when another mail can not be sent, the notice about the last one disappears', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/Failed to load resource/)
  await page.goto('/signup')
  await page.getByLabel('Email').fill('saga@salong.se')
  await page.getByLabel('Password').fill('hemligt')
  await page.getByRole('button', { name: 'Create account' }).click()
  await page.getByRole('button', { name: 'Send the link again' }).click()
  await expect(page.getByRole('status')).toContainText('A new link is on its way')
  // The refusal is used up by one call, as the next press gets its mail.
  server.faults.add({
    name: 'sendVerificationEmail',
    refuse: { status: 'INTERNAL', message: 'Out of order.' },
  })
  await page.getByRole('button', { name: 'Send the link again' }).click()
  await expect(page.getByRole('alert')).toContainText('Out of order.')
  await expect(page.getByRole('status')).toBeHidden()

  const resend = page.getByRole('button', { name: 'Send the link again' })
  const position = await resend.boundingBox()
  // The delay of a second keeps the call under way while the button is measured. If the old alert
  // vanished and moved the button up, a second press would hit something else.
  server.faults.add({ name: 'sendVerificationEmail', delayMs: 1000 })
  await resend.click()
  expect(await resend.boundingBox(), 'a second press meets the same button').toEqual(position)
  await expect(page.getByRole('status')).toContainText('A new link is on its way')
  await expect(page.getByRole('alert')).toBeHidden()
})

test('a session that ended with a password reset says so, and the email address is filled in', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/Failed to load resource|insufficient permissions/)
  const person = await enterWorkspace(page, server)
  await expect(dashboardHeading(page)).toBeVisible()
  // The reset is made by calls from outside the page, as if on another device, so the page isn't
  // told about it.
  await callOperation(server, 'requestPasswordReset', { email: person.email })
  const { uid, token } = Object.fromEntries(new URL(newestLink(server)).searchParams)
  await callOperation(server, 'completePasswordReset', { uid, token, password: 'nyckel1' })
  // That is 61 minutes and 40 seconds, longer than the hour a Firebase ID token lasts. The page
  // has to renew its session, which the reset has ended.
  await advanceTime(page, server, 3_700_000)
  await page.getByRole('link', { name: 'Media' }).click()
  await expect(page.getByText('You have been signed out, as happens after')).toBeVisible({ timeout: 30_000 })
  await expect(page.getByLabel('Email')).toHaveValue(person.email)
})

test('signing in: a wrong password, the right one, and the device is clean after signing out', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/400 \(Bad Request\)/)
  const person = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { owner: person })
  // `next` names a workspace the person doesn't belong to. Signing in must end in `w1` instead of
  // following it.
  await page.goto('/login?next=/w/other/settings')
  await page.getByLabel('Email').fill(person.email)
  await page.getByLabel('Password').fill('something else')
  await page.getByRole('button', { name: 'Sign in', exact: true }).click()
  await expect(page.getByRole('alert')).toHaveText('Wrong email or password.')
  await page.getByLabel('Password').fill(person.password)
  await page.getByRole('button', { name: 'Sign in', exact: true }).click()
  await expect(page).toHaveURL(/\/w\/w1\/dashboard$/)
  expect(await page.evaluate(() => localStorage.getItem('bm.cacheOwner'))).toBe(person.uid)

  await page.getByRole('button', { name: 'Sign out' }).click()
  await expect(page).toHaveURL(/\/login$/)
  await expect(page.getByLabel('Password')).toBeVisible()
  // After a chosen sign-out the address is not filled in and no notice appears, unlike after a
  // session that ended by itself.
  await expect(page.getByLabel('Email')).toHaveValue('')
  await expect(page.getByText('You have been signed out')).toBeHidden()
  // Nothing of the account may stay on a shared device: neither the owner of the cache, nor the
  // mark of an unfinished wipe, nor a Firestore database.
  const remainingData = await page.evaluate(async () => ({
    owner: localStorage.getItem('bm.cacheOwner'),
    pending: localStorage.getItem('bm.wipePending'),
    databases: (await indexedDB.databases())
      .map(({ name }) => name)
      .filter((name) => name?.startsWith('firestore')),
  }))
  expect(remainingData).toEqual({ owner: null, pending: null, databases: [] })
})

test('cached records of another account are deleted', async ({ page, server }) => {
  const person = await enterWorkspace(page, server)
  const stored = (key: string) => page.evaluate((name) => localStorage.getItem(name), key)

  // Makes the cache look like it belongs to someone else. On the next load the app has to notice
  // that the uid differs and put its own in place.
  await page.evaluate(() => localStorage.setItem('bm.cacheOwner', 'somebody else'))
  await page.reload()
  // The app reloads the page once more, which may interrupt `stored`.
  await expect(async () => expect(await stored('bm.cacheOwner')).toBe(person.uid)).toPass()
  await expect(dashboardHeading(page)).toBeVisible()

  // Simulates that the previous page was closed while it deleted the cached data.
  await page.evaluate(() => localStorage.setItem('bm.wipePending', '1'))
  await page.reload()
  // The dashboard has to be there before the mark is read, or the wipe might still be under way.
  await expect(dashboardHeading(page)).toBeVisible()
  expect(await stored('bm.wipePending')).toBeNull()
})

test('signing up with a registered address leads to signing in', async ({ page, server, consoleWatch }) => {
  consoleWatch.allow(/400 \(Bad Request\)/)
  const { email } = addPerson(server, 'saga@salong.se')
  await page.goto('/signup?ref=abcd2345')
  await expect(page.getByText('A friend sent you this link')).toBeVisible()
  await page.getByLabel('Email').fill(email)
  await page.getByLabel('Password').fill('hemligt')
  await page.getByRole('button', { name: 'Create account' }).click()
  await expect(page.getByRole('alert')).toHaveText('That email is already in use. Sign in instead.')
  // The address typed while signing up goes along, so it needn't be typed twice.
  await page.getByRole('link', { name: 'Sign in with this email instead' }).click()
  await expect(page.getByLabel('Email')).toHaveValue(email)
})

test('signing in with the local Google account chooser', async ({ page, server }) => {
  await page.goto('/login')
  await page.getByRole('button', { name: 'Continue with Google' }).click()
  await page.getByRole('button', { name: 'Cancel' }).click()
  // Cancelling is a choice and no error, so it is announced as a status and not as an alert.
  await expect(page.getByRole('status')).toHaveText('Sign-in was cancelled.')
  await page.getByRole('button', { name: 'Continue with Google' }).click()
  // Without `exact`, "Continue with Google" would match too.
  await page.getByRole('button', { name: 'Continue', exact: true }).click()
  await expect(page.getByRole('heading', { name: 'Welcome to Brindlemark' })).toBeVisible()
  expect(server.accounts.findByEmail('maja.berg@gmail.example')?.displayName).toBe('Maja Berg')
})
