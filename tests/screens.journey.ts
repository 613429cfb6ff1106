/*
 * Checks that the app stays usable when one of its screens breaks, when the code of a screen
 * cannot be fetched, and when the connection is lost. Failures are staged in the browser, by
 * answering or aborting the request for the script of the settings screen or by taking the context
 * offline. Each test declares the console errors it provokes before it causes them.
 */
import { enterWorkspace, expect, test } from './brindlemark.ts'

test.describe('a screen that fails', () => {
  const SETTINGS = '**/assets/SettingsScreen-*.js'

  test('leaves the navigation and the other screens working', async ({ page, server, consoleWatch }) => {
    consoleWatch.allow(/Nothing to draw/)
    // The route is set before the app opens, so that no earlier request can bring in the real
    // screen. The replacement throws while it renders until `isMended` is set.
    await page.route(SETTINGS, (route) =>
      route.fulfill({
        contentType: 'text/javascript',
        body: `export function SettingsScreen() {
          if (!window.isMended) throw new Error('Nothing to draw')
          return 'Here again'
        }`,
      }),
    )
    await enterWorkspace(page, server)
    await page.getByRole('link', { name: 'Settings' }).click()
    await expect(page.getByRole('alert')).toContainText('This screen has stopped')
    await page.getByRole('link', { name: 'Calendar' }).click()
    await expect(page.getByRole('heading', { name: 'Calendar' })).toBeVisible()
    await expect(page.getByRole('alert')).toBeHidden()

    await page.goBack()
    // The flag lives on `window` and would be lost with a reload, so `Try again` has to recover
    // within the same document.
    await page.evaluate(() => Object.assign(window, { isMended: true }))
    await page.getByRole('button', { name: 'Try again' }).click()
    await expect(page.getByText('Here again')).toBeVisible()
  })

  test('to load can be requested again', async ({ page, server, consoleWatch }) => {
    consoleWatch.allow(/Failed to load resource|could not be fetched/)
    await page.route(SETTINGS, (route) => route.abort())
    await enterWorkspace(page, server)
    await page.getByRole('link', { name: 'Settings' }).click()
    await expect(page.getByRole('alert')).toContainText('This screen did not load')
    await page.getByRole('link', { name: 'Media' }).click()
    await expect(page.getByRole('heading', { name: 'Media', exact: true })).toBeVisible()

    // A second visit while requests are still aborted must show the same message again, not an
    // empty screen. Once the route is gone, the button has to request the script anew to get the
    // real screen.
    await page.getByRole('link', { name: 'Settings' }).click()
    await expect(page.getByRole('alert')).toContainText('This screen did not load')
    await page.unroute(SETTINGS)
    await page.getByRole('button', { name: 'Try again' }).click()
    await expect(page.getByLabel('Time zone')).toBeVisible()
  })
})

test('what is saved offline reaches the server later by itself', async ({ page, server, consoleWatch }) => {
  consoleWatch.allow(/Failed to load resource|transport errored|Could not reach|client is offline/)
  const person = await enterWorkspace(page, server)
  const queuedNotice = page.getByText('This is kept on your device')
  await page.goto('/account')
  const summary = page.getByLabel('Weekly summary')
  await expect(summary).toBeChecked()
  await page.goto('/w/w1/settings')
  await page.getByLabel('Name').fill('Salong Siri')

  await page.context().setOffline(true)
  await page.getByRole('button', { name: 'Save' }).click()
  await expect(queuedNotice).toBeVisible()
  // A link inside the app is used here, because `goto` would load a new document while there is no
  // connection.
  await page.getByRole('link', { name: /saga/ }).click()
  await summary.uncheck()
  await expect(queuedNotice).toBeVisible()
  await expect(summary).not.toBeChecked()

  await page.context().setOffline(false)
  // Nothing is clicked after the connection returns, so both changes have to be sent without help.
  // The preference was changed last, so the name is read without polling once the preference has
  // arrived and the notice is gone.
  await expect
    .poll(() => server.records.get(`users/${person.uid}`), { timeout: 30_000 })
    .toMatchObject({ emailPrefs: { weeklySummary: false } })
  await expect(queuedNotice).toBeHidden()
  expect(server.records.get('workspaces/w1')).toMatchObject({ name: 'Salong Siri' })
})
