/*
 * Drives the channels screen in a browser and checks the outcome on the page and, in places, in
 * the records of the test server. Each test first enters a workspace; most then start a platform's
 * sign-in and answer it with buttons such as Allow, Cancel or No accounts. Trouble comes from the
 * server side: simulateTrouble alters one stored channel, and server.faults delays or refuses a
 * named call. A fault has to be added before the press that leads to that call.
 */
import type { Page } from '@playwright/test'
import { simulateTrouble } from '../local/platforms/troubles.ts'
import type { Channel } from '../shared/channels/channelHealth.ts'
import { addPerson, addWorkspace, enterWorkspace, expect, press, signIn, test } from './brindlemark.ts'
import { openPlatformSignIn } from './openPlatformSignIn.ts'
import { enterWithChannels, openScreen } from './posting.ts'

/**
 * Without exact, Playwright accepts any button whose name contains the words in any case, and a
 * click fails as soon as two buttons match.
 */
const pressButton = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

/**
 * Takes the last match, because a dialog with two buttons named Close would make the click fail.
 */
const close = (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'Close' }).last().click()

test.describe('channels', () => {
  test.use({ viewport: { width: 390, height: 844 } })

  test('are connected, expire, are reconnected and disconnected', async ({ page, server }) => {
    await enterWorkspace(page, server)
    await page.goto('/w/w1/channels')
    await expect(page.getByText('No accounts connected yet')).toBeVisible()

    await openPlatformSignIn(page, 'Instagram + Facebook', 'Facebook')
    await pressButton(page, 'Allow')
    // The boxes start ticked: three accounts less this one give the 2 in the name of the next
    // button.
    await page.getByRole('checkbox', { name: /Shop/ }).uncheck()
    await pressButton(page, 'Add 2 selected')
    await expect(page.getByText('Done: 2 accounts connected')).toBeVisible()
    await close(page)
    // A function, so that each check reads the records anew.
    const channels = () => server.records.list<Channel>('workspaces/w1/channels')
    // toEqual also compares the order, so the list has to give Facebook first.
    expect(channels().map(({ platform }) => platform)).toEqual(['facebook', 'instagram'])

    const instagram = channels().find(({ platform }) => platform === 'instagram') as Channel
    simulateTrouble(server, 'w1', instagram.id, 'runsOut')
    await page.goto('/w/w1/calendar')
    await page.getByRole('link', { name: 'Open Channels' }).click()
    await expect(page.getByText('Facebook no longer accepts our access')).toBeVisible()
    await openPlatformSignIn(page, 'Instagram + Facebook', 'Facebook')
    await pressButton(page, 'Allow')
    // The two accounts connected before are ticked already, and the one left out is not, so the
    // button says 2 again without a click.
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2)
    await pressButton(page, 'Add 2 selected')
    await close(page)
    await expect(page.getByText('Facebook no longer accepts')).toBeHidden()
    // Looks for the old id: reconnecting has to renew the same record. The record is read once, so
    // this must follow the wait for the message to go away.
    expect(channels().find(({ id }) => id === instagram.id)).toMatchObject({ status: 'active' })

    const row = page
      .getByRole('listitem')
      .filter({ hasText: instagram.name ?? '' })
      .last()
    await row.getByRole('button', { name: 'Disconnect' }).click()
    await page.getByRole('alertdialog').getByRole('button', { name: 'Disconnect' }).click()
    await expect(page.getByText('1 connected')).toBeVisible()
  })

  test('explain what to do when the platform returns no account', async ({ page, server, consoleWatch }) => {
    consoleWatch.allow(/status of 500/)
    await enterWorkspace(page, server)
    await page.goto('/w/w1/channels')
    await openPlatformSignIn(page, 'Threads', 'Threads')
    await pressButton(page, 'Cancel')
    await expect(page.getByRole('alert')).toContainText('Press Try again and allow Brindlemark')
    await pressButton(page, 'Try again')
    await pressButton(page, 'No accounts')
    await expect(page.getByRole('alert')).toContainText('did not give Brindlemark any account')
    await pressButton(page, 'Try again')

    // Going back before the sign-in page has opened would leave a different page.
    await expect(page.getByRole('heading', { name: 'Test sign-in for Threads' })).toBeVisible()
    await page.goBack()
    await expect(page.getByText('closed before it was finished')).toBeVisible()
    await pressButton(page, 'Start again')
    // One refusal only: the next Try again succeeds without another pass through the sign-in.
    server.faults.add({
      name: 'oauthPendingAccounts',
      refuse: { status: 'INTERNAL', message: 'Out of order.' },
    })
    await pressButton(page, 'Allow')
    await expect(page.getByRole('alert')).toContainText('Out of order.')
    await pressButton(page, 'Try again')
    await expect(page.getByText('Done: 1 account connected')).toBeVisible()
    // A string has to match the whole address, so leftover query parameters would fail here.
    await expect(page).toHaveURL('/w/w1/channels')
  })

  test('never navigate away from another screen', async ({ page, server }) => {
    await page.setViewportSize({ width: 1280, height: 800 })
    await enterWorkspace(page, server)
    // The late answer leaves time to go back while the sign-in is still being started.
    server.faults.add({ name: 'oauthStart', delayMs: 1500 })
    await openScreen(page, 'Media')
    await expect(page.getByRole('heading', { name: 'Media', level: 1 })).toBeVisible()
    await openScreen(page, 'Channels')
    await page.getByRole('region', { name: 'Threads' }).getByRole('button').click()
    await pressButton(page, 'Continue to Threads')
    await page.goBack()
    // A late redirect could only follow this answer, so the address is checked after it.
    await page.waitForResponse(/oauthStart/)
    await expect(page).toHaveURL('/w/w1/media')
    await expect(page.getByRole('heading', { name: 'Media', level: 1 })).toBeVisible()
  })
})

test('an unfinished connection is not shown to a colleague at the same computer', async ({
  page,
  server,
}) => {
  const owner = await enterWorkspace(page, server)
  const kaj = addPerson(server, 'kaj@salong.se')
  addWorkspace(server, 'w1', { owner, editor: kaj })
  await page.goto('/w/w1/channels')
  // The sign-in is left unanswered, which for the same person leads to the message about a closed
  // sign-in.
  await openPlatformSignIn(page, 'Threads', 'Threads')
  await page.goto('/w/w1/media')
  await press(page, 'Sign out')
  await expect(page).toHaveURL(/\/login$/)
  await signIn(page, kaj)
  await page.goto('/w/w1/channels')
  // Waits for the loaded screen first, since toBeHidden also passes on a page that is still empty.
  await expect(page.getByRole('region', { name: 'Threads' }).getByRole('button')).toBeVisible()
  await expect(page.getByText('closed before it was finished')).toBeHidden()
})

test('a popup for a sign-in passes its result to the page that opened it', async ({
  page,
  context,
  server,
}) => {
  await enterWorkspace(page, server)
  // Simulates a browser that doesn't let a page close its own window.
  await context.addInitScript(() => Object.assign(window, { close() {} }))
  // Starts listening before window.open runs and is awaited later; otherwise the event could be
  // missed.
  const popupPromise = page.waitForEvent('popup')
  await page.evaluate(() => {
    // The title makes the received message visible to the test: error arrives as "Out of order",
    // with %20 decoded.
    window.addEventListener('message', ({ data }) => Object.assign(document, { title: data.error }))
    window.open('/oauth-done?wsId=w1&provider=x&error=Out%20of%20order')
  })
  const popup = await popupPromise
  await expect(page).toHaveTitle('Out of order')
  await popup.getByRole('link', { name: 'Go to channels' }).click()
  await expect(popup.getByText('X said: Out of order')).toBeVisible()
})

test('a choice in the chat menu opens a link that was typed without https://', async ({ page, server }) => {
  await enterWithChannels(page, server, ['instagram1'])
  await page.goto('/w/w1/channels')
  await page.getByRole('button', { name: /^Chat menu/ }).click()
  await press(page, 'Add choice')
  await page.getByRole('textbox', { name: 'Choice 1' }).fill('Boka')
  await page.getByLabel('What it does').selectOption('Open a link')
  await page.getByRole('textbox', { name: 'Open a link' }).fill('salong.se/boka')
  await press(page, 'Save to Meta')
  await expect(page.getByText('Saved to Meta', { exact: true })).toBeVisible()
  await expect(page.getByRole('textbox', { name: 'Open a link' })).toHaveValue('https://salong.se/boka')
})
