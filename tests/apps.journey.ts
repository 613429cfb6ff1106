/*
 * Drives the settings for AI, apps and sales in a real browser, next to a local server whose
 * records the tests read and seed directly. A journey connects something on the settings page,
 * uses it from outside (a plain HTTP request, a second tab or a simulated customer), and then
 * checks that the settings page shows the effect. Most end by revoking or disconnecting, because
 * losing access matters as much as gaining it. The last journey is about roles instead: it
 * connects everything through server operations and compares what an editor and a viewer can still
 * use.
 */
import type { Page } from '@playwright/test'
import { SAMPLE_ACCOUNTS } from '../local/platforms/mailchimp/mailchimpAccounts.ts'
import { callOperation } from '../local/testServer.ts'
import { answerWithPrices, InstagramCustomer } from './autoReplies.ts'
import {
  addPerson,
  addWorkspace,
  enterWorkspace,
  expect,
  press,
  signIn,
  signInElsewhere,
  test,
} from './brindlemark.ts'
import { enterWithChannels, openScreen, postText } from './posting.ts'

/**
 * The second press is limited to the alert dialog because its button can have the same name as the
 * one that opened it. With "Disconnect" and "Disconnect", a search of the whole page could match
 * both buttons.
 */
async function confirm(page: Page, name: string, answer: string): Promise<void> {
  await press(page, name)
  await press(page.getByRole('alertdialog'), answer)
}

/**
 * Calls the endpoint from the test process, outside the page, so no browser session goes along and
 * the bearer key alone identifies the caller. The raw response is returned because one caller
 * needs the body and the other the status.
 */
const requestTools = (endpoint: string, key: string): Promise<Response> =>
  fetch(endpoint, {
    method: 'POST',
    headers: {
      Authorization: `Bearer ${key}`,
      'Content-Type': 'application/json',
      Accept: 'application/json, text/event-stream',
    },
    body: JSON.stringify({ jsonrpc: '2.0', id: 1, method: 'tools/list' }),
  })

test('an app works with the key from its guide, until that is revoked', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.goto('/w/w1/settings/apps')
  await press(page, 'Get started: Claude')
  await press(page, 'Claude Code')
  const snippet = page.getByRole('group', { name: 'Text to paste' })
  await expect(snippet).toContainText('bm_live_...')
  await press(page, 'Make my key')
  // This check repeats until the placeholder is gone. Reading the text below happens just once, so
  // without this wait it could pick up the placeholder instead of the new key.
  await expect(snippet).not.toContainText('bm_live_...')

  // The pattern takes the address before `--header` and the key between "Bearer " and the closing
  // quote, which must be the last character. If the snippet has another form, both become empty
  // and the request below fails.
  const [, endpoint = '', key = ''] =
    /(http\S+) --header "Authorization: Bearer (\S+)"$/.exec((await snippet.textContent()) ?? '') ?? []
  const answer = await requestTools(endpoint, key)
  expect(await answer.json()).toMatchObject({ result: { tools: expect.any(Array) } })

  await press(page, 'Done')
  const keys = page.getByRole('region', { name: 'Your keys' })
  await expect(keys).toContainText('Last used')
  await expect(page.getByText(key)).toHaveCount(0)
  // The test never typed a name for the key, so it reads the stored one to find the matching
  // Revoke button.
  const { name } = server.records.list<{ name: string }>('workspaces/w1/apiKeys')[0] ?? { name: '' }
  await confirm(page, `Revoke ${name}`, 'Revoke')
  await expect(keys).toContainText('Revoked')
  // The same address and key got a list of tools above, so the 401 comes from the revocation.
  expect((await requestTools(endpoint, key)).status).toBe(401)
})

const openApps = (page: Page) => page.goto('/w/w1/settings/apps')

/**
 * The tab shares the browser context, and with it the cookies and storage, so the same person is
 * signed in. The first page stays open, which lets a test see it update without a reload.
 */
async function openInNewTab(page: Page, path: string): Promise<Page> {
  const tab = await page.context().newPage()
  await tab.goto(path)
  return tab
}

test("the AI uses the workspace's own key, and the built-in AI when that has no credit left", async ({
  page,
  server,
}) => {
  await enterWorkspace(page, server, { locale: 'en' })
  await page.goto('/w/w1/settings/ai')
  const chatGpt = page.getByRole('group', { name: 'ChatGPT' })
  await chatGpt.getByLabel('API key for ChatGPT').fill('sk-proj-sample-empty-0Lx9')
  await press(chatGpt, 'Connect')
  await expect(chatGpt).toContainText('The key that ends in 0Lx9')
  const active = page.getByLabel('The AI for this workspace')
  await active.selectOption('ChatGPT (your own key)')
  await press(page, 'Use this AI')
  await expect(page.getByText('The AI now runs on ChatGPT with your key.')).toBeVisible()

  // The AI is used in a second tab while the first stays on the AI settings. The call succeeds
  // there although the connected key has no credit, and the first tab must report the missing
  // credit by itself.
  const other = await openInNewTab(page, '/w/w1/settings/brand')
  await other.getByLabel('Website', { exact: true }).fill('norrbogym.example')
  await press(other, 'Fill from my website')
  await expect(other.getByText('AI calls: 1.')).toBeVisible()
  await expect(page.getByText(/has no credit left\. Top it up there\./)).toBeVisible()

  await confirm(page, 'Disconnect', 'Disconnect')
  await expect(chatGpt.getByLabel('API key for ChatGPT')).toHaveValue('')
  await expect(active).toHaveValue('')
})

test('contacts are imported from Mailchimp, and new ones are synced to its list until they are deleted', async ({
  page,
  server,
}) => {
  await enterWithChannels(page, server, ['instagram1'])
  await openApps(page)
  const mailchimp = page.getByRole('group', { name: 'Mailchimp' })
  const key = mailchimp.getByLabel('API key from Mailchimp')
  await key.fill(SAMPLE_ACCOUNTS[0]?.key ?? '')
  await press(mailchimp, 'Connect')
  await mailchimp.getByLabel('Pick your list in Mailchimp').selectOption('newsletter')
  await press(mailchimp, 'Check the list')
  await mailchimp.getByLabel(/^The people who get my emails asked for them/).check()
  await mailchimp.getByRole('button', { name: /^Move \d+ people to Brindlemark$/ }).click()
  // Being in the viewport is stricter than being visible: the result must be on the part of the
  // page that the member sees, without scrolling.
  await expect(mailchimp.getByRole('heading', { name: 'Done!' })).toBeInViewport()
  await mailchimp.getByRole('switch').click()
  await expect(mailchimp.getByText('Saved', { exact: true })).toBeVisible()
  await mailchimp.getByRole('link', { name: 'See your contacts' }).click()
  // The expected number comes from the stored conversations, so the test holds for a sample list
  // of another size. It is read before Anna writes, since she becomes one more contact.
  const moved = server.records.list('workspaces/w1/conversations').length
  await expect(page.getByText(`Contacts: ${moved}.`)).toBeVisible()

  // Anna first writes after the import, so her address can get into the Mailchimp list only
  // through the sync that was switched on above.
  new InstagramCustomer(server, 'Anna Ek').writes('Hello!')
  await press(page, 'Anna Ek')
  await page.getByRole('textbox', { name: 'Email address' }).fill('anna.ek@example.com')
  await press(page, 'Save')
  const list = await openInNewTab(page, '/local/mailchimp')
  const anna = list.getByLabel('anna.ek@example.com')
  // One attempt reloads the list and looks for just 100 ms. The short limit lets toPass reload
  // again soon; with the normal timeout, an attempt would keep waiting on a page that is already
  // out of date.
  const expectCount = async (times: number) => {
    await list.reload()
    await expect(anna).toHaveCount(times, { timeout: 100 })
  }
  await expect(() => expectCount(1)).toPass()
  await press(page, 'Delete contact')
  await press(page, 'Delete for good')
  await expect(() => expectCount(0)).toPass()

  await openApps(page)
  await confirm(page, 'Disconnect Mailchimp', 'Disconnect')
  await expect(key).toHaveValue('')
})

test('bookings and purchases are counted, also for the auto-reply that sent the link', async ({
  page,
  server,
}) => {
  const saga = await enterWithChannels(page, server, ['instagram1'])
  await answerWithPrices(server, saga)
  const anna = new InstagramCustomer(server, 'Anna')
  // The customer goes all the way to the opened link before anything is booked. That is what lets
  // the booking below be credited to the auto-reply "Price list".
  anna.comments('price')
  anna.taps('Yes, please')
  await anna.opensLink()

  await openApps(page)
  await press(page, 'Connect: Calendly')
  await page.getByLabel('Personal token from Calendly').fill('calendly-sample')
  await press(page.getByRole('region', { name: 'Calendly' }), 'Connect')
  await expect(page.getByText('Connected to Kim Lind. New bookings show here.')).toBeVisible()
  const stripe = page.getByLabel('Restricted key from Stripe')
  await stripe.fill('rk_live_sample')
  await stripe.press('Enter')
  await expect(page.getByText('No purchases yet this month.')).toBeVisible()
  // The name in the address is the customer's from above, so the booking and the purchase belong
  // to somebody who opened the auto-reply's link.
  const shop = await openInNewTab(page, '/local/bookings/w1?name=Anna')
  await shop.getByRole('button', { name: /^Klippning/ }).click()
  await shop.getByRole('button', { name: /^Presentkort/ }).click()
  await expect(page.getByText('Bookings this month: 1')).toBeVisible()
  await expect(page.getByText(/^Klippning, .*, from Price list$/)).toBeVisible()
  // Currency formatting can put a non-breaking space between SEK and the amount. `\s` matches that
  // one as well as a normal space.
  await expect(page.getByText(/^This month: SEK\s500 from 1 purchase/)).toBeVisible()

  await press(page, 'Connect: Other booking system')
  await press(page, 'Turn on')
  const urlField = page.getByLabel('Your booking address')
  const oldUrl = await urlField.inputValue()
  // Posts like an outside booking system: no session and no key, just the address. No content type
  // is given, so fetch labels the JSON as plain text, and the server has to accept that.
  const book = (url: string, id: string) =>
    fetch(url, { method: 'POST', body: JSON.stringify({ id, email: 'bo@example.com', class: 'Yoga' }) })
  await book(oldUrl, 'b1')
  // One booking came from Calendly and one from the other system, so the two share one monthly
  // total.
  await expect(page.getByText('Bookings this month: 2')).toBeVisible()
  await confirm(page, 'Make a new address', 'Make a new address')
  await expect(urlField).not.toHaveValue(oldUrl)
  // The booking b2 is refused at the old address and then accepted at the new one. Its id is the
  // same both times, so the address makes the difference.
  expect((await book(oldUrl, 'b2')).status).toBe(404)
  expect((await book(await urlField.inputValue(), 'b2')).status).toBe(200)

  // The wait for the button to disappear lets one disconnection finish before the next dialog is
  // opened.
  for (const name of ['Calendly', 'Other booking system', 'Stripe']) {
    await confirm(page, `Disconnect ${name}`, 'Disconnect')
    await expect(page.getByRole('button', { name: `Disconnect ${name}` })).toBeHidden()
  }
  await shop.reload()
  await expect(shop.getByText('Nothing to book or buy yet.')).toBeVisible()
  await openScreen(page, 'Auto-replies')
  await expect(page.getByRole('listitem').filter({ hasText: /^1 Bookings/ })).toBeVisible()
  await expect(page.getByRole('listitem').filter({ hasText: /^SEK\s500 Sales/ })).toBeVisible()
})

test('a member authorises an app, which works until its access is revoked', async ({ page, server }) => {
  const saga = addPerson(server, 'saga@salong.se')
  // The owner exists but is not signed in yet. The app's request therefore leads to the login page
  // first, and must continue to the question about access after signing in.
  addWorkspace(server, 'w1', { owner: saga })
  await page.goto('/local/agent-app')
  await press(page, 'Connect as an app that Brindlemark does not know')
  await expect(page).toHaveURL('/login')
  await signIn(page, saga)
  await expect(page.getByText('Brindlemark does not know this app.')).toBeVisible()
  await press(page, 'Cancel')
  // A locator searches again at each use, so this one also works after the page has left the
  // sample app and come back.
  const answer = page.getByRole('status')
  await expect(answer).toHaveText('You have not let me in. Nothing is connected.')

  await press(page, 'Connect to Brindlemark')
  await expect(page.getByRole('heading', { name: 'Connect Sample assistant to Brindlemark' })).toBeVisible()
  await press(page, 'Allow')
  await expect(answer).toHaveText('I have a key of my own now. It allows: draft.')
  await page.getByLabel('A draft').fill('Autumn colours are here')
  await press(page, 'Write this draft')
  await answer.getByRole('link').click()
  await expect(postText(page)).toHaveText('Autumn colours are here')

  await openApps(page)
  await confirm(page, 'Revoke Sample assistant', 'Revoke')
  await expect(page.getByText('Revoked', { exact: true })).toBeVisible()
  await page.goto('/local/agent-app')
  await press(page, 'What is in my calendar?')
  await expect(answer).toContainText('I am no longer connected.')
})

test('editors and viewers only see the connections, and editors can change the brand', async ({
  page,
  server,
  browser,
}) => {
  const saga = addPerson(server, 'saga@salong.se')
  const [eva, ove] = [addPerson(server, 'eva@salong.se'), addPerson(server, 'ove@salong.se')]
  addWorkspace(server, 'w1', { owner: saga, editor: eva, viewer: ove })
  // The keys are names of server operations and the values their input. They run in this order, so
  // Mailchimp is connected before its settings are saved.
  const connections = {
    connectAiProvider: { provider: 'openai', apiKey: 'sk-proj-sample-salon-Zk3T' },
    connectMailchimp: { apiKey: SAMPLE_ACCOUNTS[0]?.key },
    saveMailchimpSettings: { audienceId: 'newsletter', status: 'pending', syncTags: true },
    connectCalendly: { token: 'calendly-sample' },
    connectStripeSales: { key: 'rk_live_sample' },
    createApiKey: { name: 'Claude', scope: 'draft' },
  }
  for (const [name, data] of Object.entries(connections)) {
    // A refused operation stops the test here. Otherwise a missing connection would only show up
    // later, as a text that a member can't see.
    expect(await callOperation(server, name, { wsId: 'w1', ...data }, saga)).not.toHaveProperty('error')
  }
  await signIn(page, ove)
  // Eva gets a browser session of her own, so both members are signed in at once and go through
  // the same checks.
  const evasPage = await signInElsewhere(browser, eva, server.origin)
  for (const memberPage of [page, evasPage]) {
    const canEdit = memberPage === evasPage
    // Counts what a member can operate in the main part of the page. Links are left out, so the
    // tabs don't count, and the locator is evaluated anew on every tab.
    const enabledControls = memberPage
      .getByRole('main')
      .locator(':is(button, input, select, textarea):enabled')
    const openTab = (name: string) => memberPage.getByRole('link', { name, exact: true }).click()
    await memberPage.goto('/w/w1/settings/look')
    for (const [tab, field] of [
      ['Brand kit', 'Background'],
      ['Brand voice', 'What you do'],
    ] as const) {
      await openTab(tab)
      // Finding the field first also proves that the tab has loaded. The counts of zero below
      // would pass on a page that is still empty.
      await expect(memberPage.getByLabel(field, { exact: true })).toBeEnabled({ enabled: canEdit })
      await expect(enabledControls.filter({ hasText: /^Save$/ })).toHaveCount(canEdit ? 1 : 0)
      if (!canEdit) await expect(enabledControls).toHaveCount(0)
    }
    await openTab('AI')
    await expect(memberPage.getByText('The key that ends in Zk3T')).toBeVisible()
    await expect(enabledControls).toHaveCount(0)
    await openTab('Apps')
    for (const state of [
      'Connected to Kim Lind',
      'No purchases yet this month.',
      'Send to this Mailchimp list',
    ]) {
      await expect(memberPage.getByText(state)).toBeVisible()
    }
    // An array checks the number of controls as well as their texts: exactly one for the editor,
    // and none for the viewer.
    await expect(enabledControls).toHaveText(canEdit ? ['Send everyone now'] : [])
    await expect(memberPage.getByRole('region', { name: 'Your keys' })).toBeHidden()
  }
})
