/*
 * Drives the client in a browser against a local server and checks navigation, the choice of
 * workspace, live updates, saved preferences and redirects. The tests put people and workspaces
 * into the server's records, sign in, and then look at the page or poll the records. Polling is
 * needed where a click leads to a write, since that write reaches the records some time later.
 */
import { addPerson, addWorkspace, enterWorkspace, expect, press, signIn, test } from './brindlemark.ts'

test.describe('on a wide screen', () => {
  test('the sidebar leads to every screen', async ({ page, server }) => {
    await enterWorkspace(page, server, { brindlemail: true, pages: true })
    const sidebar = page.getByRole('complementary').getByRole('navigation')
    await expect(sidebar.getByRole('link')).toHaveCount(14)
    // The two heights are equal when nothing overflows, so 0 means that all 14 links fit without
    // scrolling.
    expect(await sidebar.evaluate((list) => list.scrollHeight - list.clientHeight)).toBe(0)
    // `all()` takes the links that are there at this moment and does not wait for more. The count
    // checked above makes sure that the list is complete.
    for (const link of await sidebar.getByRole('link').all()) {
      await link.click()
      await expect(link).toHaveAttribute('aria-current', 'page')
      await expect(sidebar.locator('[aria-current]')).toHaveCount(1)
      await expect(page.getByRole('heading', { level: 1 })).toBeVisible()
    }
  })

  test('the workspace that was chosen last opens first', async ({ page, server }) => {
    const person = addPerson(server, 'saga@salong.se')
    addWorkspace(server, 'w1', { owner: person })
    addWorkspace(server, 'w2', { viewer: person }, { name: 'Café Fika' })
    // An expired channel causes a notice about lost access, as the test of live changes shows for
    // an editor. A viewer must not see it.
    server.records.set('workspaces/w2/channels/c1', { platform: 'x', name: 'Fika', status: 'expired' })
    await signIn(page, person)
    await expect(page).toHaveURL(/\/w\/w1\/dashboard$/)
    await expect(page.getByRole('link', { name: 'New post' })).toBeVisible()

    await page.getByLabel('Workspace').selectOption('Café Fika · Viewer')
    await expect(page).toHaveURL(/\/w\/w2\/calendar$/)
    await expect(page.getByRole('link', { name: 'New post' })).toBeHidden()
    await expect(page.getByText('lost access')).toBeHidden()
    // The choice has to be in the record before the page is loaded anew, or the old workspace
    // could open.
    await expect
      .poll(() => server.records.get(`users/${person.uid}`))
      .toMatchObject({ defaultWorkspaceId: 'w2' })
    await page.goto('/')
    await expect(page).toHaveURL(/\/w\/w2\/dashboard$/)

    // The arrow key changes only the value of the field. The page stays in w2 until Enter confirms
    // the choice, so that somebody using the keyboard can pass by other workspaces.
    await page.getByLabel('Workspace').press('ArrowUp')
    await expect(page.getByLabel('Workspace')).toHaveValue('w1')
    await expect(page).toHaveURL(/\/w\/w2\/dashboard$/)
    await page.getByLabel('Workspace').press('Enter')
    await expect(page).toHaveURL(/\/w\/w1\/calendar$/)
  })

  test('changes on the server appear at once', async ({ page, server }) => {
    const person = addPerson(server, 'saga@salong.se')
    addWorkspace(server, 'w1', { editor: person }, { suspended: true })
    await signIn(page, person)
    await expect(page.getByRole('alert')).toContainText('This workspace is suspended.')
    server.records.merge('workspaces/w1', { suspended: false })
    await expect(page.getByRole('alert')).toBeHidden()

    // These records are written past the client and nothing is reloaded, so the page can only know
    // them from what the server tells it.
    server.records.set('workspaces/w1/channels/c1', {
      platform: 'instagram',
      name: 'Saga',
      status: 'expired',
    })
    server.records.set('workspaces/w1/conversations/c1', { unread: 2 })
    server.records.set('workspaces/w1/brand/profile', { managerName: 'Bella', managerAvatar: 'stone' })
    await expect(page.getByText('lost access to Saga')).toBeVisible()
    await expect(page.getByRole('link', { name: 'Channels 1 to fix' })).toBeVisible()
    await expect(page.getByRole('link', { name: 'Inbox New messages' })).toBeVisible()
    await expect(page.getByRole('link', { name: 'Bella' })).toBeVisible()
  })

  test('language, theme and name are remembered', async ({ page, server }) => {
    const person = addPerson(server, 'saga@salong.se', 'Saga')
    addWorkspace(server, 'w1', { owner: person })
    await signIn(page, person)
    await page.getByRole('link', { name: /^Saga/ }).click()
    await page.getByLabel('Name').fill('Saga Lind')
    await page.getByRole('button', { name: 'Save' }).click()
    // Waits for the name to be stored, because the reload below could otherwise cut off the write.
    await expect
      .poll(() => server.records.get(`users/${person.uid}`))
      .toMatchObject({ displayName: 'Saga Lind' })
    await page.getByLabel('Language').selectOption('Svenska')
    // From here on the labels are Swedish, as the language changes without a reload.
    await page.getByRole('radio', { name: 'Mörkt' }).click()
    await page.reload()
    await expect(page.getByRole('heading', { name: 'Konto' })).toBeVisible()
    await expect(page.getByLabel('Namn')).toHaveValue('Saga Lind')
    await expect(page.locator('html')).toHaveAttribute('lang', 'sv')
    await expect(page.locator('html')).toHaveAttribute('data-theme', 'dark')
    await expect(page.locator('meta[name="theme-color"]')).toHaveAttribute('content', '#0a1c28')
  })
})

test.describe('on a phone', () => {
  // The height is used again below, where the menu has to end at 844.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true })

  test('favourites are in the bar, and all other screens in the menu', async ({ page, server }) => {
    await enterWorkspace(page, server)
    const bar = page.getByRole('navigation', { name: 'Favourites' })
    // A list of texts checks the number and the order of the links too.
    await expect(bar.getByRole('link')).toHaveText(['Dashboard', 'Calendar', 'Ruvo', 'Auto-replies'])

    await page.getByRole('button', { name: 'Menu' }).click()
    const menu = page.getByRole('dialog', { name: 'Menu' })
    await expect(menu.getByRole('button', { name: 'Close' })).toBeFocused()
    const lowerEdge = () => menu.evaluate((element) => Math.round(element.getBoundingClientRect().bottom))
    // Polls because the menu may still be moving when it has the focus.
    await expect.poll(lowerEdge).toBe(844)
    await menu.getByRole('link', { name: 'Media' }).click()
    await expect(menu).toBeHidden()
    await expect(page.getByRole('heading', { name: 'Media', exact: true })).toBeVisible()

    await page.getByRole('button', { name: 'Menu' }).click()
    await menu.getByRole('button', { name: "What's new" }).click()
    // Escape may close only the upper dialog. The menu below it has to stay open.
    await page.keyboard.press('Escape')
    await expect(page.getByRole('dialog', { name: "What's new" })).toBeHidden()
    await expect(page.locator('.bm-news-dot')).toHaveCount(0)
    await expect(menu).toBeVisible()

    await menu.getByRole('button', { name: 'Choose favourites' }).click()
    // With four favourites chosen, a fifth cannot be added. Taking out Dashboard makes room, and
    // Inbox then goes to the end of the bar instead of the free first place.
    await expect(menu.getByRole('button', { name: 'Inbox' })).toBeDisabled()
    await menu.getByRole('button', { name: 'Dashboard' }).click()
    await menu.getByRole('button', { name: 'Inbox' }).click()
    await menu.getByRole('button', { name: 'Save' }).click()
    await expect(bar.getByRole('link')).toHaveText(['Calendar', 'Ruvo', 'Auto-replies', 'Inbox'])
    await page.goBack()
    await expect(menu).toBeHidden()
  })

  test('Enter after the name of a new workspace closes only the keyboard', async ({ page, server }) => {
    await signIn(page, addPerson(server, 'gym@umea.se'))
    const name = page.getByLabel('Brand name')
    await name.fill('Umeå Gym')
    // Enter takes the focus from the field but must not send the form, as the kind of business is
    // still to be chosen.
    await name.press('Enter')
    await expect(name).not.toBeFocused()
    await page.getByText('Gym or fitness studio').tap()
    await press(page, 'Create workspace')
    await expect(page).toHaveURL(/dashboard$/)
    // The test does not know the new id, so it looks for a workspace with a name. If there is
    // none, the path contains "undefined" and the check of the five replies fails.
    const { id } = server.records.list<{ name?: string }>('workspaces').find((one) => one.name) ?? {}
    await expect.poll(() => server.records.list(`workspaces/${id}/savedReplies`)).toHaveLength(5)
  })
})

test('URLs redirect to the right screen', async ({ page, server }) => {
  const person = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { owner: person })
  // The address asked for before signing in is kept through the login. Of its parameters, `brief`
  // is passed on and `x` is dropped.
  await page.goto('/go/compose?brief=Plan+a+post&x=1')
  await expect(page).toHaveURL(/\/login$/)
  await signIn(page, person)
  await expect(page).toHaveURL(/\/w\/w1\/compose\?brief=Plan\+a\+post$/)

  for (const [path, target] of [
    ['/go/ruvo', '/w/w1/manager'],
    ['/go/settings', '/w/w1/dashboard'],
    ['/w/w1', '/w/w1/dashboard'],
    ['/w/w1/ideas', '/w/w1/manager'],
    ['/w/w1/nothing', '/w/w1/dashboard'],
    ['/account', '/w/w1/account'],
    ['/signup', '/w/w1/dashboard'],
    ['/w/another/calendar', '/w/w1/dashboard'],
  ] as const) {
    await page.goto(path)
    // The path as second argument names the failing case. The address is compared as a whole,
    // including the origin.
    await expect(page, path).toHaveURL(server.origin + target)
  }
})
