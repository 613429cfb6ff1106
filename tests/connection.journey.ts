/*
 * Drives the app in a real browser through lost connections, expired sessions, a service worker
 * and several tabs, and checks what the user sees and what ends up stored. The tests write or read
 * `server.records` directly, so a change can arrive without the page having made it. They cause
 * trouble through `server.faults`, `page.route`, `setOffline` or by advancing `server.clock`.
 * Order matters: a test first waits until a screen has loaded, then breaks something, because a
 * fault that comes too early would test the loading instead. Console messages that a step may
 * provoke are allowed before that step.
 */
import type { Page } from '@playwright/test'
import { MINUTE_MS } from '../shared/durations.ts'
import {
  addPerson,
  addWorkspace,
  CONNECTION_LOST,
  enterWorkspace,
  expect,
  press,
  signIn,
  test,
} from './brindlemark.ts'
import { delayDatabaseUpdates } from './delays.ts'
import {
  enterWithChannels,
  navigateWithState,
  openScreen,
  posts,
  postText,
  receiveInstagramMessage,
} from './posting.ts'

/** The server accepts the old ID tokens for this long after a password change. */
const OLD_SESSION_MS = 120_000

/**
 * `ready` never rejects, so without a worker this waits until the test times out. `void` drops the
 * registration, which is of no use outside the page.
 */
const waitForServiceWorker = (page: Page) =>
  page.evaluate(async () => void (await navigator.serviceWorker.ready))

/**
 * First segments of paths that the worker must leave alone. Each is opened with `/x` behind it, so
 * `api` becomes `/api/x`.
 */
const SERVER_PATHS = ['oauth', 'api', '.well-known', 'connect', 'l', 'b', 'r', 'm', 'f', 'c', 'o', 'local']

test.describe('a service worker', () => {
  // Applies to this block only. Tests further down depend on `page.route`, which does not see
  // requests that a service worker handles.
  test.use({ serviceWorkers: 'allow' })

  test('leaves the paths of the server to the server', async ({ page, server, consoleWatch }) => {
    consoleWatch.allow(/Failed to load resource/)
    await enterWorkspace(page, server)
    // A navigation is only handed to a worker that is already active, so without this wait the
    // next checks would depend on timing.
    await waitForServiceWorker(page)
    // If `goto` returns null, the result is undefined, which satisfies neither `toBe(true)` nor
    // `toBe(false)`. An absent answer therefore cannot pass.
    const isFromServiceWorker = async (path: string) => (await page.goto(path))?.fromServiceWorker()
    // Proves that the worker is at work. Without this check, the loop below would also pass if
    // there were no worker at all.
    expect(await isFromServiceWorker('/w/w1/calendar')).toBe(true)
    for (const path of SERVER_PATHS) expect(await isFromServiceWorker(`/${path}/x`), path).toBe(false)
  })

  test('opens the app offline, with its fonts and what the device has', async ({
    page,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(CONNECTION_LOST)
    const post = {
      baseText: 'Wash and cut',
      status: 'scheduled',
      scheduledAt: new Date(Date.now() + MINUTE_MS),
    }
    server.records.set('workspaces/w1/posts/p1', post)
    receiveInstagramMessage(server, 'Ida', 'Hej!')
    await enterWithChannels(page, server)
    await waitForServiceWorker(page)
    // Maps the last path segment of a screen to a text that shows up only if the records of that
    // screen were loaded. An empty frame of the app is not enough.
    const screens = {
      dashboard: 'Ida',
      calendar: 'Wash and cut',
      queue: 'Wash and cut',
      inbox: 'Ida',
      contacts: 'Ida',
    }
    // Uses full page loads instead of links, so that offline the page, its scripts and its records
    // all have to come from the device.
    const openAll = async () => {
      for (const [name, record] of Object.entries(screens)) {
        await page.goto(`/w/w1/${name}`)
        // Less than the time for which an answer of the cache may be held back.
        await expect(page.getByRole('main').getByText(record).first(), name).toBeVisible({ timeout: 3000 })
      }
    }
    // This round runs online and leaves on the device what the same round needs after
    // `setOffline`.
    await openAll()
    await page.context().setOffline(true)
    await openAll()
    // A font that is declared but not used, or that failed, has another status than `loaded`. The
    // count is polled because fonts may finish after the text is visible.
    const fonts = () =>
      page.evaluate(() => [...document.fonts].filter(({ status }) => status === 'loaded').length)
    await expect.poll(fonts).toBeGreaterThan(0)

    await page.context().setOffline(false)
    // The page is not reloaded, so the new name can only show up if the app connects again by
    // itself.
    server.records.merge('workspaces/w1', { name: 'Salong Siri' })
    await expect(page.getByLabel('Workspace')).toContainText('Salong Siri', { timeout: 30_000 })
  })
})

test('an unreachable server is reported, and the screen loads once it answers', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  const person = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { owner: person })
  // Added before signing in, so that the first load of the data already meets it. As `times` is
  // infinite, it stays until `clear`.
  server.faults.add({ name: 'google.firestore', times: Number.POSITIVE_INFINITY, drop: true })
  await signIn(page, person)
  await expect(page.getByRole('status')).toContainText('We cannot reach the server right now', {
    timeout: 20_000,
  })
  // Nothing is clicked or reloaded after this. The waiting screen has to go on by itself.
  server.faults.clear()
  await expect(page).toHaveURL(/\/w\/w1\/dashboard$/, { timeout: 30_000 })
})

const unreachable = (page: Page) =>
  page.getByRole('status').filter({ hasText: 'We cannot reach the server right now' })
/**
 * A string as `name` matches a part of the label, so `Ida` also finds a row whose label goes on
 * with her message.
 */
const row = (page: Page, name: string) => page.getByRole('listitem').getByRole('button', { name })

test('a slow server is not reported as unreachable', async ({ page, server }) => {
  for (const name of ['Ida', 'Eva']) receiveInstagramMessage(server, name, 'Hej!')
  await enterWithChannels(page, server)
  await expect(page.getByRole('link', { name: 'Eva Hej!' })).toBeVisible()
  // Added only after the list was visible, so that the delay hits the inbox and not the start of
  // the app.
  delayDatabaseUpdates(server, 3000)
  await navigateWithState(page, '/w/w1/inbox', {})
  const waitOptions = { timeout: 30_000 }
  const message = page.getByRole('region', { name: 'Eva' }).getByText('Hej!')
  // The order decides: a warning that shows only briefly before the message still wins the race.
  // Checking afterwards that it is hidden would miss that. If neither appears within 30 seconds,
  // the race rejects and the test fails. The later timeout of the loser is ignored.
  const first = await Promise.race([
    message.waitFor(waitOptions).then(() => 'the answer'),
    unreachable(page)
      .waitFor(waitOptions)
      .then(() => 'the warning'),
  ])
  expect(first).toBe('the answer')
})

for (const width of [390, 1280]) {
  test(`the warning about an unreachable server moves no content, ${width} pixels wide`, async ({
    page,
    server,
    consoleWatch,
  }) => {
    consoleWatch.allow(CONNECTION_LOST)
    await page.setViewportSize({ width, height: 800 })
    for (const name of ['Ida', 'Eva']) receiveInstagramMessage(server, name, 'Hej!')
    await enterWithChannels(page, server)
    await expect(page.getByRole('link', { name: 'Eva Hej!' })).toBeVisible()
    server.faults.setOffline(true)
    await navigateWithState(page, '/w/w1/inbox', {})
    await expect(row(page, 'Ida')).toBeVisible()
    // Has to be measured before the warning appears, or both boxes would already contain its
    // effect and agree. Position and size are compared, so a shift by one pixel fails too.
    const position = await row(page, 'Ida').boundingBox()
    await expect(unreachable(page)).toBeVisible({ timeout: 20_000 })
    expect(await row(page, 'Ida').boundingBox()).toEqual(position)

    // A click closes the warning, but only once it was visible for a moment.
    await page.waitForTimeout(1000)
    // Playwright clicks only if the row itself would receive the click, so this also shows that
    // the warning does not cover it.
    await row(page, 'Ida').click()
    await expect(page.getByRole('region', { name: 'Ida' })).toBeVisible()
    await expect(unreachable(page)).toBeHidden()
  })
}

test('a connection that is lost while the workspace loads delays the member only', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  const person = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { owner: person })
  // Stays true once set. Requests pass until one names the workspace, and from then on every
  // `Listen` request is aborted, including later ones for other records.
  let isLost = false
  await page.route('**/Listen/**', async (route) => {
    // The body is URL-encoded, so the path is in it as `documents%2Fworkspaces%2Fw1` and is found
    // only after decoding.
    isLost ||= decodeURIComponent(route.request().postData() ?? '').includes('documents/workspaces/w1')
    await (isLost ? route.abort() : route.continue())
  })
  await signIn(page, person)
  await expect(page.getByRole('status')).toContainText('We cannot reach the server right now', {
    timeout: 20_000,
  })
  // Removing the handler brings the connection back. The page has to notice this without a reload.
  await page.unroute('**/Listen/**')
  await expect(page).toHaveURL(/\/w\/w1\/dashboard$/, { timeout: 30_000 })
})

test('a form keeps its text when the connection is lost, and can be sent again', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  server.records.set('config/signup', { mode: 'approval' })
  await signIn(page, addPerson(server, 'saga@salong.se', 'Saga'))
  await page.getByLabel('Brand or company').fill('Salong Saga')
  server.faults.setOffline(true)
  await page.getByRole('button', { name: 'Ask for access' }).click()
  await expect(page.getByRole('alert')).toHaveText(/The server did not answer/)
  server.faults.clear()
  // The field is not filled again, so the company in the stored request proves that the form kept
  // its text.
  await page.getByRole('button', { name: 'Ask for access' }).click()
  await expect(page.getByRole('heading', { name: "You're on the list" })).toBeVisible({ timeout: 20_000 })
  // `toMatchObject` also compares the length of an array, so the failed first attempt must not
  // have left a second request.
  expect(server.records.list('accessRequests')).toMatchObject([{ name: 'Saga', company: 'Salong Saga' }])
})

test('text that was written while the server was unreachable is saved later by itself', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  consoleWatch.allow(/\[academy\]/)
  await enterWorkspace(page, server)
  server.records.set('workspaces/w1/posts/p1', { baseText: 'Balayage', status: 'draft', targets: {} })
  await page.goto('/w/w1/compose/p1')
  await expect(postText(page)).toHaveValue('Balayage')
  // Unlike after `context().setOffline`, `navigator.onLine` stays true.
  server.faults.setOffline(true)
  // Two cases are covered: a change to a stored post, and a new post that the server has never
  // seen.
  await postText(page).fill('Balayage till jul')
  // Leaves the editor while its text is still unsaved, so saving must not depend on the editor
  // staying open.
  await openScreen(page, 'New post')
  await postText(page).fill('Toning till jul')
  await openScreen(page, 'Media')
  server.faults.clear()
  // Sorted, because the order in which the two posts are listed does not matter. The exact
  // comparison also rules out a new post that is stored twice by repeated attempts.
  const texts = () =>
    posts(server)
      .map(({ baseText }) => baseText)
      .sort()
  await expect.poll(texts, { timeout: 30_000 }).toEqual(['Balayage till jul', 'Toning till jul'])
})

test('text that was typed when the session ended is saved after signing in again', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/Failed to load resource|\[editing\] autosave/)
  const saga = await enterWorkspace(page, server)
  server.records.set('workspaces/w1/posts/p1', { baseText: 'Balayage', status: 'draft' })
  await page.goto('/w/w1/compose/p1')
  await expect(postText(page)).toHaveValue('Balayage')
  await server.accounts.setPassword(saga.uid, 'rödräv99')
  // Changing the password is not enough, as the old token still works for a while. The clock has
  // to pass that time before the text is typed.
  server.clock.advance(OLD_SESSION_MS)
  await postText(page).fill('Balayage till jul')
  await expect(page).toHaveURL(/\/login/, { timeout: 30_000 })
  // The spread keeps the address but replaces the password, since the old one no longer works.
  await signIn(page, { ...saga, password: 'rödräv99' })
  // The text is not typed again after signing in. A single matching entry also means that the text
  // went into the existing post and not into a new one.
  await expect.poll(() => posts(server)).toMatchObject([{ baseText: 'Balayage till jul' }])
})

test('an expired token is renewed silently, until the password changes', async ({
  page,
  server,
  consoleWatch,
}) => {
  // The database library logs this before it renews the token and retries.
  consoleWatch.allow(/"unauthenticated"/)
  const { uid } = await enterWorkspace(page, server)
  // One millisecond more than an hour, so that a token that is valid for an hour has expired after
  // each `advance`.
  const HOUR = 3_600_001
  await page.goto('/w/w1/settings/general')
  const name = page.getByLabel('Name', { exact: true })
  const rename = async (text: string) => {
    await name.fill(text)
    await page.getByRole('button', { name: 'Save' }).first().click()
  }
  await rename('Salong Siri')
  await expect.poll(() => server.records.get('workspaces/w1')).toMatchObject({ name: 'Salong Siri' })

  // Each round tests both directions with an expired token: a typed name has to reach the server,
  // and a name stored there has to reach the page. The second round shows that a renewed token can
  // be renewed as well.
  for (const [typedName, receivedName] of [
    ['Salong Sol', 'Salong Sigrid'],
    ['Salong Sten', 'Salong Svea'],
  ] as const) {
    server.clock.advance(HOUR)
    await rename(typedName)
    await expect
      .poll(() => server.records.get('workspaces/w1'), { timeout: 20_000 })
      .toMatchObject({ name: typedName })
    // Only after the typed name has arrived, as a late save would otherwise overwrite this name.
    server.records.merge('workspaces/w1', { name: receivedName })
    await expect(page.getByLabel('Workspace', { exact: true })).toContainText(receivedName, {
      timeout: 20_000,
    })
  }

  // Allowed only from here on, because the renewals above have to work without a failed request.
  consoleWatch.allow(/Failed to load resource/)
  await server.accounts.setPassword(uid, 'rödräv99')
  server.clock.advance(OLD_SESSION_MS)
  await expect(page).toHaveURL(/\/login/, { timeout: 30_000 })
})

test('changing the password signs out no other tab of the same browser', async ({
  page,
  server,
  consoleWatch,
}) => {
  const { password } = await enterWorkspace(page, server)
  // A page of the same context shares cookies and storage with the first one, as a second tab
  // does.
  const otherTab = await page.context().newPage()
  await otherTab.goto('/w/w1/media')
  await expect(otherTab.getByRole('heading', { name: 'Media', exact: true })).toBeVisible()
  await page.goto('/account')
  await page.getByLabel('Current password').fill(password)
  await page.getByLabel('New password', { exact: true }).fill('nyckel1')
  await page.getByLabel('New password again').fill('nyckel1')
  await page.getByRole('button', { name: 'Change password' }).click()
  await expect(page.getByText('Password changed')).toBeVisible()

  consoleWatch.allow(/Failed to load resource/)
  // Past this time the old tokens are refused, so both tabs can only go on with tokens from after
  // the change.
  server.clock.advance(OLD_SESSION_MS)
  // Follows a link instead of loading the page, so the tab has to go on with the session it holds
  // in memory.
  await otherTab.getByRole('link', { name: 'Calendar', exact: true }).click()
  server.records.merge('workspaces/w1', { name: 'Salong Siri' })
  server.records.set('workspaces/w1/posts/p1', { baseText: 'Balayage', status: 'draft', scheduledAt: null })
  await expect(otherTab.getByRole('button', { name: /Balayage/ })).toBeVisible({ timeout: 20_000 })
  const workspace = page.getByLabel('Workspace', { exact: true })
  await expect(workspace).toContainText('Salong Siri', { timeout: 20_000 })
})

test('signing out in one tab signs out the other', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await expect(page.getByText('No ideas saved yet.')).toBeVisible()
  const other = await page.context().newPage()
  await other.goto('/w/w1/media')
  await expect(other.getByRole('heading', { name: 'Media', exact: true })).toBeVisible()
  await page.getByRole('button', { name: 'Sign out' }).click()
  await expect(page).toHaveURL(/\/login$/)
  // The other tab is neither clicked nor reloaded, so it has to learn of the sign-out by itself.
  await expect(other).toHaveURL(/\/login$/)
})

test('a tab receives every change, also while it opens another list', async ({ page, server }) => {
  await enterWorkspace(page, server)
  const other = await page.context().newPage()
  for (const tab of [page, other]) {
    await tab.goto('/w/w1/calendar')
    await expect(tab.getByRole('button', { name: 'Next', exact: true })).toBeVisible()
  }
  // Only the first tab moves on to the period of the planned posts. The other one opens it at the
  // end, right after being blocked.
  await page.getByRole('button', { name: 'Next', exact: true }).click()
  const storePost = (baseText: string, post: object) =>
    server.records.set(`workspaces/w1/posts/${baseText}`, { baseText, ...post })
  const post = (tab: Page, name: string) => tab.getByRole('button', { name: new RegExp(name) })
  // Seeing this post in both tabs proves that both are receiving changes before one is blocked.
  storePost('Gloss', { status: 'draft', scheduledAt: null })
  for (const tab of [page, other]) await expect(post(tab, 'Gloss')).toBeVisible()

  // Blocks the other tab until the first one has received two new posts. The first one receives nothing if the blocked
  // tab has locked the cache that both share. In that case, the other tab is released for a moment and blocked again.
  let round = 0
  // Reads `round` at each call, so after the loop it names the posts of the last round, such as
  // `Balayage 1` and `Toning 1`.
  const names = () => [`Balayage ${round}`, `Toning ${round}`] as const
  // The other tab stands still until this handler answers. New names in each round keep a late
  // arrival of an earlier post from counting.
  await other.route('**/hold', async (route) => {
    round++
    const [draft, planned] = names()
    storePost(draft, { status: 'draft', scheduledAt: null })
    storePost(planned, { status: 'scheduled', scheduledAt: new Date(Date.now() + 7 * 24 * 3600 * 1000) })
    const arrivals = names().map((name) => post(page, name).waitFor({ timeout: 3000 }))
    const result = await Promise.all(arrivals).then(
      () => 'seen',
      () => '',
    )
    // An empty body is falsy and starts another round, while `seen` ends the loop in the other
    // tab.
    await route.fulfill({ body: result })
  })
  await other.getByRole('button', { name: 'Next', exact: true }).evaluate(async (button: HTMLElement) => {
    const blockPage = () => {
      const request = new XMLHttpRequest()
      // `false` makes the request synchronous, which stops all scripts of the tab until the answer
      // is there.
      request.open('GET', '/hold', false)
      request.send()
      return request.responseText
    }
    while (!blockPage()) await new Promise((resolve) => setTimeout(resolve, 500))
    // Runs without a pause after the last blocking request, so the tab opens the next list before
    // it can handle what arrived meanwhile.
    button.click()
  })
  for (const name of names()) await expect(post(other, name)).toBeVisible()
})

test('the app does not start inside another page', async ({ page, server }) => {
  await page.goto('/local/outbox')
  await page.evaluate(() => {
    document.body.innerHTML = '<iframe src="/login" style="width: 600px; height: 400px"></iframe>'
  })
  const frame = page.frameLocator('iframe')
  await expect(frame.getByText('For your safety Brindlemark does not run inside another page.')).toBeVisible()
  // Without any button, nobody can be led to click something in the framed app.
  await expect(frame.getByRole('button')).toHaveCount(0)
  expect(server.records.list('users')).toEqual([])
})

test('a list that the database refuses is not shown as empty, and loads when it is opened again', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/^\[posts\] listener/)
  server.records.set('workspaces/w1/posts/p1', {
    baseText: 'Nya öppettider',
    status: 'failed',
    scheduledAt: new Date(),
  })
  await enterWorkspace(page, server)
  // Makes the query for failed posts sort by a field without an index, which the database refuses.
  await page.route('**/Listen/**', (route) => {
    const requestBody = route.request().postData()
    // Only the query for failed posts is changed. For other requests `postData` is undefined,
    // which leaves their body as it is.
    const isForFailedPosts = requestBody?.includes('failed') && !requestBody.includes('draft')
    return route.continue({
      postData: isForFailedPosts ? requestBody?.replaceAll('scheduledAt', 'nothing') : undefined,
    })
  })
  await page.goto('/w/w1/queue')
  await press(page, 'Failed')
  await expect(page.getByText(/^This could not be loaded/)).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Nothing here' })).toBeHidden()
  await page.unroute('**/Listen/**')
  // Switches to another list and back, so that the failed posts are requested anew, now with an
  // unchanged query.
  await press(page, 'Drafts')
  await press(page, 'Failed')
  await expect(page.getByText('Nya öppettider')).toBeVisible()
})
