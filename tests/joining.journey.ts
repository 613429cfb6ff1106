/*
 * Follows people into a workspace, either by creating one or by accepting an invitation.
 * Invitations are requested over HTTP as the owner, and their links are read from the mail that
 * the server has put in its outbox. The browser then opens a link while signed out, signed in or
 * signed in as somebody else, and the final address and role show whether the person joined. The
 * newest link changes with each mail, so a link has to be picked up before the next mail is sent.
 */
import type { LocalServer } from '../local/server.ts'
import { addPerson, addWorkspace, expect, newestLink, signIn, test } from './brindlemark.ts'

/**
 * Can be called several times in one test: the owner and the workspace are created by the first
 * call and reused by later ones. The session is opened on the server, so the browser stays signed
 * out, or signed in as the person being tested.
 */
async function invite(server: LocalServer, email: string, role = 'editor'): Promise<string> {
  const owner = server.accounts.findByEmail('saga@salong.se') ?? addPerson(server, 'saga@salong.se', 'Saga')
  if (!server.records.get<{ name?: string }>('workspaces/w1')?.name)
    addWorkspace(server, 'w1', { owner: { ...owner, password: '' } })
  const { idToken } = server.accounts.openSession(owner.uid)
  const response = await fetch(`${server.origin}/p/europe-west1/inviteMember`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${idToken}` },
    body: JSON.stringify({ data: { wsId: 'w1', email, role } }),
  })
  // Stops here if the request was refused, because the newest link would then belong to an earlier
  // mail.
  expect(response.ok).toBe(true)
  return newestLink(server)
}

test('a new workspace gets the saved replies of its industry, and opens the screen that was linked', async ({
  page,
  server,
}) => {
  // This address is opened while signed out. It has to be remembered through signing in and
  // creating the workspace, which ends on the channels screen.
  await page.goto('/go/channels')
  await expect(page).toHaveURL(/\/login$/)
  await signIn(page, addPerson(server, 'gym@umea.se'))
  await page.getByLabel('Brand name').fill('Umeå Gym')
  await page.getByRole('radio', { name: 'Coach or creator' }).check()
  // Clicking the chosen option again clears it, which plain radio buttons do not do. It has to be
  // click, since check does nothing when the option is already chosen.
  await page.getByRole('radio', { name: 'Coach or creator' }).click()
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0)
  await page.getByRole('radio', { name: 'Gym or fitness studio' }).check()
  await page.getByLabel('Time zone').selectOption('Europe/Helsinki')
  await page.getByRole('button', { name: 'Create workspace' }).click()

  await expect(page).toHaveURL(/\/w\/\w+\/channels$/)
  const workspace = server.records.list<{ name?: string }>('workspaces').find(({ name }) => name)
  expect(workspace).toMatchObject({ name: 'Umeå Gym', timezone: 'Europe/Helsinki' })
  const path = `workspaces/${workspace?.id}`
  // The profile may be written after the new screen has opened, so it is polled. The replies are
  // read once it is there, and sorted so that their stored order does not matter.
  await expect.poll(() => server.records.get(`${path}/brand/profile`)).toMatchObject({ industry: 'gym' })
  const titles = server.records.list<{ title: string }>(`${path}/savedReplies`).map(({ title }) => title)
  expect(titles.sort()).toEqual(['Beginners', 'Find us', 'Free class', 'Prices', 'Schedule'])
})

test('a new user accepts an invitation, and joins after confirming their address', async ({
  page,
  server,
}) => {
  // In this mode, people without an invitation are asked to apply for access. The invitation must
  // get its recipient past that.
  server.records.set('config/signup', { mode: 'approval' })
  await page.goto(await invite(server, 'ny@salong.se'))
  await expect(page.getByLabel('Email')).toHaveValue('ny@salong.se')
  await page.getByLabel('Password').fill('hemligt')
  await page.getByRole('button', { name: 'Create account' }).click()
  await expect(page.getByRole('heading', { name: 'Confirm your email' })).toBeVisible()
  // Waits for the second mail. Until it is there, the newest link is still the invitation.
  await expect.poll(() => server.outbox.list()[0]?.subject).toBe('Confirm your email')

  await page.goto(newestLink(server))
  await page.getByRole('button', { name: 'Confirm my email' }).click()
  // Holds back three Listen calls by 500 ms, so that the joining message stays on screen long
  // enough to be seen.
  server.faults.add({ name: 'Listen', times: 3, delayMs: 500 })
  await page.getByRole('link', { name: 'Continue' }).click()
  await expect(page.getByText('Joining workspace…')).toBeVisible()
  await expect(page).toHaveURL(/\/w\/w1\/dashboard$/)
  await expect(page.getByLabel('Workspace')).toContainText('Salong Saga · Editor')
  // The invitation was kept in the browser during the detour through the mail. A key left behind
  // could make the app try it again later.
  expect(
    await page.evaluate(() => Object.keys(localStorage).filter((key) => key.includes('invite'))),
  ).toEqual([])
})

test('an existing user accepts an invitation, and can open its link again', async ({ page, server }) => {
  const person = addPerson(server, 'eva@salong.se')
  // Eva already has a workspace, so landing in w1 shows that the invitation decided where she
  // went.
  addWorkspace(server, 'w2', { owner: person }, { name: 'Café Fika' })
  const link = await invite(server, person.email, 'viewer')
  await page.goto(link)
  await page.getByRole('link', { name: 'Already have an account? Sign in' }).click()
  await expect(page).toHaveURL(/\/login\?invite=/)
  // Signing in at the current address keeps its invite parameter, which a fresh visit to the login
  // page would lose.
  await signIn(page, person, page.url())
  await expect(page).toHaveURL(/\/w\/w1\/dashboard$/)
  await page.goto(link)
  await expect(page).toHaveURL(/\/w\/w1\/dashboard$/)
  await expect(page.getByLabel('Workspace')).toContainText('Salong Saga · Viewer')
})

test('an invitation is kept while its recipient changes to the right account', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/Failed to load resource/)
  const [eva, ove] = [addPerson(server, 'eva@salong.se'), addPerson(server, 'ove@salong.se')]
  addWorkspace(server, 'w2', { owner: eva }, { name: 'Café Fika' })
  const link = await invite(server, ove.email)
  await signIn(page, eva)
  await page.goto(link)
  await expect(page.getByRole('alert')).toContainText('Sign in with that address')
  await page.getByRole('button', { name: 'Use another account' }).click()
  await expect(page).toHaveURL(/\/login\?invite=/)
  // The address comes from the invitation, not from Eva's session, so Ove has only his password to
  // type.
  await expect(page.getByLabel('Email')).toHaveValue(ove.email)
  await page.getByLabel('Password').fill(ove.password)
  await page.getByRole('button', { name: 'Sign in', exact: true }).click()
  await expect(page).toHaveURL(/\/w\/w1\/dashboard$/)
  await expect(page.getByLabel('Workspace')).toContainText('Salong Saga · Editor')
})

test('a user who has joined on another device is not asked to create a workspace', async ({
  page,
  server,
}) => {
  const person = addPerson(server, 'eva@salong.se')
  await signIn(page, person)
  await expect(page.getByRole('heading', { name: 'Welcome to Brindlemark' })).toBeVisible()
  // Leaves the app before the membership is added, so that the next visit has to find it from a
  // fresh start instead of through a live update.
  await page.goto('about:blank')
  addWorkspace(server, 'w1', { editor: person })
  await page.goto('/')
  await expect(page).toHaveURL(/\/w\/w1\/dashboard$/)
})

test('an invalid invitation shows the reason above the next screen', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/Failed to load resource/)
  server.records.set('config/signup', { mode: 'approval' })
  const person = addPerson(server, 'eva@salong.se')
  // Both links are created while they are valid. The second one expires further down, when the
  // dates of the tokens are changed.
  const othersLink = await invite(server, 'ove@salong.se')
  const expiredLink = await invite(server, person.email)
  await signIn(page, person)

  await page.goto(othersLink)
  await expect(page.getByRole('alert')).toContainText('This invitation is for ove@salong.se.')
  await expect(page.getByRole('heading', { name: 'Ask for early access' })).toBeVisible()

  const refuse = { status: 'INTERNAL', message: 'The server is down.' } as const
  // The refusal has no limit, so repeated attempts fail as well until the faults are cleared.
  server.faults.add({ name: 'acceptInvite', times: Number.POSITIVE_INFINITY, refuse })
  await page.goto(expiredLink)
  await expect(page.getByRole('alert')).toContainText('The server is down.')
  server.faults.clear()
  // The same invitation is now out of date, since new Date(0) lies in 1970.
  for (const { id } of server.records.list('localTokens')) {
    server.records.merge(`localTokens/${id}`, { expiresAt: new Date(0) })
  }
  // No link is opened here, so the message about expiry shows that the invitation was kept after
  // the server error. Being expired is final: it is dropped, and the next visit shows no alert.
  await page.goto('/onboarding')
  await expect(page.getByRole('alert')).toContainText('This invitation has expired.')
  await page.goto('/onboarding')
  // The heading comes first because a missing alert means nothing until the screen has loaded.
  await expect(page.getByRole('heading', { name: 'Ask for early access' })).toBeVisible()
  await expect(page.getByRole('alert')).toBeHidden()
})
