/*
 * Covers the settings of a workspace, its members and invitations, the creation and deletion of
 * workspaces, and the account page. Most tests prepare people and workspaces in the server's
 * records, act through the page, and check both the screen and the stored result. Several delay or
 * refuse a single operation to see what happens if a person goes on working before the answer
 * comes. Where two people are involved, the second one acts in a browser of their own or directly
 * on the server.
 */
import { callOperation } from '../local/testServer.ts'
import {
  addPerson,
  addWorkspace,
  dashboardHeading,
  enterWorkspace,
  expect,
  signIn,
  signInElsewhere,
  test,
} from './brindlemark.ts'

test('an owner renames the workspace, and a time zone that is not in the list is kept', async ({
  page,
  server,
}) => {
  // The select does not offer this zone, so saving only the name could easily replace it with one
  // from the list. The record is checked for it below.
  await enterWorkspace(page, server, { timezone: 'Asia/Tokyo' })
  await page.getByRole('link', { name: 'Settings' }).click()
  await expect(page.getByRole('link', { name: 'General' })).toHaveAttribute('aria-current', 'page')
  const name = page.getByLabel('Name')
  // Without their outer spaces these have 0, 0 and 1 characters. The last one is three characters
  // long as typed, so a plain minimum length of two would let it through. The value is passed to
  // `expect` as well, to name the one that fails.
  for (const wrong of ['', '  ', ' S ']) {
    await name.fill(wrong)
    await page.getByRole('button', { name: 'Save' }).click()
    expect(await name.evaluate((input: HTMLInputElement) => input.checkValidity()), wrong).toBe(false)
  }
  await name.fill('  Salong Siri ')
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByText('Saved', { exact: true })).toBeVisible()
  expect(server.records.get('workspaces/w1')).toMatchObject({ name: 'Salong Siri', timezone: 'Asia/Tokyo' })

  // Addresses of former pages must lead to the pages that took their place, one of them outside
  // the settings.
  for (const [old, path] of [
    ['api', 'settings/apps'],
    ['ruvo', 'manager/how'],
  ]) {
    await page.goto(`/w/w1/settings/${old}`)
    await expect(page).toHaveURL(`/w/w1/${path}`)
  }
})

test('a viewer sees the settings and can change nothing', async ({ page, server }) => {
  const [owner, viewer] = [addPerson(server, 'saga@salong.se'), addPerson(server, 'ove@salong.se')]
  addWorkspace(server, 'w1', { owner, viewer })
  await signIn(page, viewer)
  await page.goto('/w/w1/settings')
  await expect(page.getByLabel('Name')).toBeDisabled()
  await expect(page.getByLabel('Time zone')).toBeDisabled()
  // The disabled fields above prove that the screen has loaded. Before that, a count of zero would
  // pass at once and prove nothing.
  await expect(page.getByRole('button', { name: /Save|Delete/ })).toHaveCount(0)
  await page.getByRole('link', { name: 'Members' }).click()
  // Both members have to be listed before the missing role selects and the missing invitation form
  // mean anything.
  await expect(page.getByRole('main').getByRole('listitem')).toHaveCount(2)
  await expect(page.getByRole('main').getByRole('combobox')).toHaveCount(0)
  await expect(page.getByRole('heading', { name: 'Invite' })).toBeHidden()
})

test('invitations are sent, sent again and revoked', async ({ page, server, context, consoleWatch }) => {
  consoleWatch.allow(/Failed to load resource/)
  // The test reads the clipboard back to see what `Copy link` put there, which the browser only
  // allows with these permissions.
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  const owner = await enterWorkspace(page, server)
  await page.goto('/w/w1/settings/members')
  const invite = async (email: string) => {
    await page.getByLabel('Email').fill(email)
    await page.getByRole('button', { name: 'Send invitation' }).click()
  }
  await invite(owner.email)
  await expect(page.getByRole('alert')).toHaveText(`${owner.email} is already a member.`)
  // A refused address stays in the field so that it can be corrected, while a successful
  // invitation empties the field.
  await expect(page.getByLabel('Email')).toHaveValue(owner.email)

  // The capitals are deliberate: the message and the outbox must both show the address in lower
  // case, and exactly one e-mail may go out.
  await invite('Eva@Salong.se')
  await expect(page.getByText('We have emailed the invitation to eva@salong.se.')).toBeVisible()
  await expect(page.getByLabel('Email')).toHaveValue('')
  expect(server.outbox.list().filter(({ to }) => to === 'eva@salong.se')).toHaveLength(1)
  await expect(page.getByRole('alert')).toBeHidden()
  await page.getByRole('button', { name: 'Copy link' }).click()
  await expect(page.getByRole('button', { name: 'Copied' })).toBeVisible()
  const copied = await page.evaluate(() => navigator.clipboard.readText())
  expect(copied).toMatch(/\/signup\?invite=\w+$/)

  // The request still reaches the server and really renews the invitation. Only `emailed` is
  // changed in the answer, so the page has to report a failed e-mail for an invitation that is
  // valid.
  await page.route('**/resendInvite', async (route) => {
    const answer = await (await route.fetch()).json()
    await route.fulfill({ json: { result: { ...answer.result, emailed: false } } })
  })
  await page.getByRole('button', { name: 'Send again' }).click()
  await expect(page.getByRole('status')).toContainText('we could not email it')
  await page.getByRole('button', { name: 'Copy link' }).click()
  await page.getByRole('button', { name: 'Revoke' }).click()
  const question = page.getByRole('alertdialog')
  await expect(question).toContainText('Revoke the invitation to eva@salong.se?')
  // The dialog has a button with the same name as the list, so the search is limited to the
  // dialog.
  await question.getByRole('button', { name: 'Revoke' }).click()
  await expect(page.getByRole('heading', { name: 'Pending invitations' })).toBeHidden()
  // The message about the failed e-mail belongs to the revoked invitation and has to go with it.
  await expect(page.getByRole('status')).toBeHidden()

  // For 700 ms the first invitation has no answer, and the next address is typed in that time. The
  // answer may report success but must not empty the field, which no longer holds the address it
  // is about.
  server.faults.add({ name: 'inviteMember', delayMs: 700 })
  await invite('kim@salong.se')
  await page.getByLabel('Email').fill('bo@salong.se')
  await expect(page.getByRole('status')).toContainText('kim@salong.se')
  await expect(page.getByLabel('Email')).toHaveValue('bo@salong.se')
})

test('a refused invitation names its address, and hides the last success message', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/Failed to load resource/)
  await enterWorkspace(page, server)
  await page.goto('/w/w1/settings/members')
  // Two invitations are pending, so an error message without an address would leave open which one
  // it means.
  for (const email of ['lo@salong.se', 'mo@salong.se']) {
    await page.getByLabel('Email').fill(email)
    await page.getByRole('button', { name: 'Send invitation' }).click()
    await expect(page.getByText(`We have emailed the invitation to ${email}`)).toBeVisible()
  }
  server.faults.add({ name: 'resendInvite', refuse: { status: 'INTERNAL', message: 'Out of order.' } })
  const lo = page.getByRole('listitem').filter({ hasText: 'lo@salong.se' })
  await lo.getByRole('button', { name: 'Send again' }).click()
  await expect(page.getByRole('alert')).toContainText('lo@salong.se: Out of order.')
  // The success message for the second address must not stay next to the error, as the two
  // together would contradict each other.
  await expect(page.getByText('We have emailed')).toBeHidden()
})

test('an owner makes somebody else owner, is removed and deletes their account', async ({
  page,
  server,
  browser,
  consoleWatch,
}) => {
  // Removing a member ends their live queries with errors.
  consoleWatch.allow(/Failed to load resource|insufficient permissions/)
  const [saga, eva] = [addPerson(server, 'saga@salong.se'), addPerson(server, 'eva@salong.se')]
  addWorkspace(server, 'w1', { owner: saga, editor: eva }, { ownerUid: saga.uid })
  await signIn(page, saga)
  // Presses the button on the page and then the one with the same name in the question. It does
  // not wait for the outcome, which is a refusal the first time and a deletion the second time.
  const deleteAccount = async () => {
    await page.getByRole('button', { name: 'Delete my account' }).click()
    await page.getByRole('alertdialog').getByRole('button', { name: 'Delete my account' }).click()
  }
  await page.goto('/account')
  await deleteAccount()
  await expect(page.getByRole('alert')).toContainText('Salong Saga has no other owner.')

  await page.goto('/w/w1/settings/members')
  await page.getByLabel(`Role: ${eva.email}`).selectOption('Owner')
  // The role is saved as soon as it is selected. The test waits until it is stored, because the
  // new owner needs it to remove the old one in the next step.
  await expect
    .poll(() => server.records.get(`workspaces/w1/members/${eva.uid}`))
    .toMatchObject({ role: 'owner' })

  const evasPage = await signInElsewhere(browser, eva, server.origin)
  await evasPage.goto('/w/w1/settings/members')
  await evasPage.getByRole('button', { name: `Remove: ${saga.email}` }).click()
  await evasPage.getByRole('alertdialog').getByRole('button', { name: 'Remove' }).click()
  await expect(evasPage.getByText(saga.email)).toBeHidden()
  // The removed person still has the members page open. It has to give way to the welcome screen,
  // as they belong to no other workspace.
  await expect(page.getByRole('heading', { name: 'Welcome to Brindlemark' })).toBeVisible()

  await page.getByRole('link', { name: 'Account' }).click()
  // The deletion that was refused above now succeeds, since this person no longer owns a
  // workspace.
  await deleteAccount()
  await expect(page).toHaveURL(/\/login$/, { timeout: 3000 })
  expect(server.accounts.findByEmail(saga.email)).toBeUndefined()
  await evasPage.context().close()
})

test('a workspace is deleted only after its name was typed, and the next one opens', async ({
  page,
  server,
}) => {
  const owner = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { owner })
  addWorkspace(server, 'w2', { owner }, { name: 'Café Fika' })
  await signIn(page, owner)
  await page.goto('/w/w1/settings')
  const button = page.getByRole('main').getByRole('button', { name: 'Delete workspace' })
  // Capitals must match but outer spaces are ignored: “salong saga” keeps the button disabled, and
  // “ Salong Saga ” with spaces around it enables it.
  await page.getByLabel('Type “Salong Saga”').fill('salong saga')
  await expect(button).toBeDisabled()
  await page.getByLabel('Type “Salong Saga”').fill(' Salong Saga ')
  await button.click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click()
  expect(server.records.get('workspaces/w1')).toBeDefined()
  // Cancelling leaves the typed name in place, so the button can be pressed again without filling
  // in the field.
  await button.click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete workspace' }).click()
  await expect(page).toHaveURL(/\/w\/w2\/dashboard$/)
  await expect(page.getByRole('alert')).toBeHidden()
  expect(server.records.get('workspaces/w1')).toBeUndefined()
})

test('a colleague whose workspace is deleted lands in another one without errors', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/\[academy\] lessons not ticked/)
  const [owner, editor] = [addPerson(server, 'saga@salong.se'), addPerson(server, 'eva@salong.se')]
  addWorkspace(server, 'w1', { owner, editor })
  addWorkspace(server, 'w2', { owner: editor }, { name: 'Café Fika' })
  await signIn(page, editor)
  await page.goto('/w/w1/dashboard')
  await expect(dashboardHeading(page)).toBeVisible()
  // The owner deletes the workspace directly on the server, so the page of the editor learns of it
  // only through its own connection.
  await callOperation(server, 'deleteWorkspace', { wsId: 'w1', confirmName: 'Salong Saga' }, owner)
  await expect(page).toHaveURL(/\/w\/w2\//)
  // The whole list is compared, which proves that the deleted workspace is gone and that the role
  // shown is the one in the remaining workspace.
  await expect(page.getByLabel('Workspace').locator('option')).toHaveText([
    'Café Fika · Owner',
    '+ New workspace',
  ])
  // Errors from queries that were still running can come late. The page stays open for another 1.5
  // seconds so that they show up within this test.
  await page.waitForTimeout(1500)
})

test('creating or deleting a workspace does not navigate if its owner has opened another screen', async ({
  page,
  server,
}) => {
  const owner = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { owner })
  addWorkspace(server, 'w2', { owner }, { name: 'Café Fika' })
  await signIn(page, owner)
  const switcher = page.getByLabel('Workspace')
  // The answer takes 1.5 seconds, long enough to leave the form and open another screen before the
  // workspace exists.
  server.faults.add({ name: 'createWorkspace', delayMs: 1500 })
  await page.goto('/onboarding?new=1')
  await page.getByLabel('Brand name').fill('Umeå Gym')
  await page.getByRole('button', { name: 'Create workspace' }).click()
  await page.getByRole('link', { name: 'Cancel' }).click()
  await page.getByRole('link', { name: 'Media' }).click()
  // The new option shows that the answer has arrived. It is checked for being attached, because
  // options of a closed select do not count as visible.
  await expect(switcher.getByRole('option', { name: 'Umeå Gym' })).toBeAttached()
  // An unwanted navigation would follow the answer shortly. Without this pause the address would
  // be compared before it had a chance to change.
  await page.waitForTimeout(500)
  await expect(page).toHaveURL(/\/w\/w1\/media$/)

  server.faults.add({ name: 'deleteWorkspace', delayMs: 1500 })
  await page.getByRole('link', { name: 'Settings' }).click()
  await page.getByLabel('Type “Salong Saga”').fill('Salong Saga')
  await page.getByRole('main').getByRole('button', { name: 'Delete workspace' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete workspace' }).click()
  await switcher.focus()
  // The other workspace is chosen while the deletion is still under way, so its end must not move
  // the person away from the calendar they have opened by then.
  await switcher.selectOption('Café Fika · Owner')
  // In the switcher, the next key would choose another workspace.
  await expect(page.getByRole('heading', { name: 'Calendar' })).toBeFocused()
  await expect(switcher.getByRole('option', { name: 'Salong Saga' })).toHaveCount(0)
  await page.waitForTimeout(500)
  await expect(page).toHaveURL(/\/w\/w2\/calendar$/)
})

test('a new workspace opens even if its records load slowly', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.goto('/onboarding?new=1')
  await page.getByLabel('Brand name').fill('Umeå Gym')
  // Set only after the form has loaded, so the delay hits the next two `Listen` requests, those
  // for the new workspace. Even one after the other they take 12 seconds, which the limit of 20
  // seconds below allows for.
  server.faults.add({ name: 'Listen', times: 2, delayMs: 6000 })
  await page.getByLabel('Brand name').press('Enter')
  await expect(page.getByLabel('Workspace').locator('option:checked')).toHaveText('Umeå Gym · Owner', {
    timeout: 20_000,
  })
})

test('the account page changes the password and the e-mail settings, and shares the referral link', async ({
  page,
  server,
  context,
  consoleWatch,
}) => {
  consoleWatch.allow(/400 \(Bad Request\)|Failed to load resource/)
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  const person = await enterWorkspace(page, server)
  await page.goto('/account')
  // `again` repeats the new password unless a test passes something else, so only the mismatch
  // needs a third argument.
  const change = async (current: string, next: string, again = next) => {
    await page.getByLabel('Current password').fill(current)
    await page.getByLabel('New password', { exact: true }).fill(next)
    await page.getByLabel('New password again').fill(again)
    await page.getByRole('button', { name: 'Change password' }).click()
  }
  await change(person.password, 'nyckel1', 'nyckel2')
  await expect(page.getByRole('alert')).toHaveText('The two new passwords do not match.')
  await change('wrong one', 'nyckel1')
  await expect(page.getByRole('alert')).toHaveText('The current password is wrong.')
  // Works with the original password only if the two failed attempts before it have changed
  // nothing.
  await change(person.password, 'nyckel1')
  await expect(page.getByText('Password changed')).toBeVisible()
  await expect(page.getByLabel('Current password')).toHaveValue('')
  // Asks the server directly, since the message on the page alone would not prove that the new
  // password is accepted.
  expect((await server.accounts.authenticate(person.email, 'nyckel1')).uid).toBe(person.uid)

  await page.getByLabel('Weekly summary').uncheck()
  // The three other settings are listed to show that switching one off leaves them as they were.
  const emailPrefs = { inbox: true, productUpdates: true, weeklySummary: false, publishFailures: true }
  await expect.poll(() => server.records.get(`users/${person.uid}`)).toMatchObject({ emailPrefs })

  // A browser without a share sheet copies instead.
  await page.evaluate(() => Reflect.deleteProperty(Navigator.prototype, 'share'))
  await page.getByRole('button', { name: 'Share' }).click()
  await expect(page.getByRole('button', { name: 'Copied' })).toBeVisible()
  const link = await page.evaluate(() => navigator.clipboard.readText())
  // The part before the first `=` is compared, because the code after `?ref=` differs from person
  // to person.
  expect(link.split('=')[0]).toBe(`${server.origin}/signup?ref`)

  // Without a link there is nothing to share, so the button has to disappear along with the failed
  // request.
  server.faults.add({ name: 'myReferral', refuse: { status: 'INTERNAL', message: 'Down' } })
  await page.reload()
  await expect(page.getByText('Your link did not load.')).toBeVisible()
  await expect(page.getByRole('button', { name: 'Share' })).toBeHidden()

  // The form is opened again before the new name is saved.
  server.faults.add({ name: 'accounts:update', delayMs: 3000 })
  // The two delays of three and six seconds are far longer than the way to the other screen and
  // back. The field therefore has to show the new name while the old one is still stored.
  server.faults.add({ name: 'Write', times: Number.POSITIVE_INFINITY, delayMs: 6000 })
  const name = page.getByLabel('Name', { exact: true })
  await name.fill('Saga Lind')
  await page.getByRole('button', { name: 'Save' }).click()
  await page.getByRole('link', { name: 'Media', exact: true }).click()
  // Makes sure that the form was really left, as the value would otherwise come from the field
  // that was just filled in.
  await expect(name).toBeHidden()
  await page.goBack()
  await expect(name).toHaveValue('Saga Lind')
})
