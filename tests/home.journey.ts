/*
 * Tests the dashboard as a signed-in person sees it: the first steps of a new owner, the numbers
 * and tasks with their links, what shows while the server does not answer, and the arrangement of
 * the cards. Most tests write records or receive messages on the local server and then expect the
 * open page to follow without a reload. `holdBack` delays the database's answers where a test
 * needs the time before they arrive. The tests of the arrangement compare the card headings in
 * page order, and `tabTo` moves the focus for the one that uses no pointer.
 */
import type { Locator, Page } from '@playwright/test'
import { simulateTrouble } from '../local/platforms/troubles.ts'
import { newTarget, type PostStatus } from '../shared/posts/post.ts'
import {
  addWorkspace,
  enterWorkspace,
  expect,
  newestLink,
  press,
  signInElsewhere,
  test,
} from './brindlemark.ts'
import { openPlatformSignIn } from './openPlatformSignIn.ts'
import {
  dashboardCard,
  enterWithChannels,
  navigateWithState,
  openScreen,
  postText,
  receiveInstagramMessage,
} from './posting.ts'
import { middleOf, swipe } from './touch.ts'

test('the dashboard leads a new owner to the first post, and the account page to the academy', async ({
  page,
  server,
}) => {
  test.slow()
  await page.goto('/signup')
  await page.getByLabel('Name').fill('Saga Lind')
  await page.getByLabel('Email').fill('saga@salong.se')
  await page.getByLabel('Password').fill('hemligt')
  await press(page, 'Create account')
  await expect(page.getByRole('heading', { name: 'Confirm your email' })).toBeVisible()
  // Registration goes on in the background, so the e-mail has to be in the outbox before its link
  // can be read.
  await expect.poll(() => server.outbox.list().length).toBe(1)
  await page.goto(newestLink(server))
  await press(page, 'Confirm my email')
  await page.getByRole('link', { name: 'Continue' }).click()
  await page.getByLabel('Brand name').fill('Salong Saga')
  await page.getByRole('radio', { name: 'Hair' }).check()
  await press(page, 'Create workspace')

  await expect(page.getByRole('heading', { name: /^Good \w+, Saga$/ })).toBeVisible()
  // A locator is looked up again at each use, so this one stays valid through all the visits to
  // other screens below.
  const steps = dashboardCard(page, 'Get started')
  await expect(steps).toContainText('0 of 3 done')
  await steps.getByRole('link', { name: 'Connect' }).click()
  await openPlatformSignIn(page, 'Instagram + Facebook', 'Facebook')
  await press(page, 'Allow')
  await press(page, 'Add 3 selected')
  await expect(page.getByText('Done: 3 accounts connected')).toBeVisible()
  await page.keyboard.press('Escape')

  await openScreen(page, 'Dashboard')
  await expect(steps).toContainText('1 of 3 done')
  await steps.getByRole('link', { name: 'Brand voice' }).click()
  await expect(page.getByLabel('What you do')).toHaveValue(/Salong Saga/)
  await press(page, 'Save')
  await openScreen(page, 'Dashboard')
  await expect(steps).toContainText('2 of 3 done')
  await steps.getByRole('link', { name: 'New post' }).click()
  await page
    .getByRole('region', { name: 'Channels' })
    .getByRole('button', { name: /Facebook/ })
    .first()
    .click()
  await postText(page).fill('Välkommen till Salong Saga!')
  await press(page, 'Publish now')
  await press(page.getByRole('alertdialog'), 'Publish now')
  await expect(page).toHaveURL(/\/queue$/)

  await openScreen(page, 'Dashboard')
  await expect(dashboardCard(page, 'At a glance').getByRole('link', { name: /^1\s*Published/ })).toBeVisible()
  // With the third step done, the card disappears instead of showing "3 of 3".
  await expect(steps).toBeHidden()
  await expect(dashboardCard(page, 'Needs attention')).toContainText('All good')

  await page.goto('/account')
  const academy = page.getByRole('main').locator('section', { hasText: 'My Academy' })
  await expect(academy).toContainText('3 of 5 lessons done')
  await expect(academy).toContainText('Next: Connect your accounts')
  // Starts to listen before the click, because a popup that opens in between would be missed.
  const arriving = page.waitForEvent('popup')
  await academy.getByRole('link', { name: 'Continue learning' }).click()
  const lesson = await arriving
  await expect(lesson.getByRole('heading', { name: 'Connect your accounts' })).toBeVisible()
})

test('each number and each task on the dashboard links to the right screen', async ({ page, server }) => {
  test.slow()
  const inDays = (days: number) => new Date(Date.now() + days * 86_400_000)
  const targets = { facebook1: newTarget({ platform: 'facebook' }) }
  const storePost = (id: string, baseText: string, status: PostStatus, scheduledAt: Date) =>
    server.records.set(`workspaces/w1/posts/${id}`, { baseText, status, scheduledAt, targets })
  // The dates lie on both sides of the dashboard's limits. Of the scheduled posts, the one in 1
  // day falls within the next 7 days and the one in 9 days does not. Of the failures, the partial
  // one from 2 days ago is within 14 days and the one from 20 days ago is not. That is why both
  // numbers below are 1.
  storePost('p1', 'Höstklippning', 'scheduled', inDays(1))
  storePost('p2', 'Julkort', 'scheduled', inDays(9))
  storePost('p3', 'Nya tider', 'partial', inDays(-2))
  storePost('p4', 'Sommar', 'failed', inDays(-20))
  await enterWithChannels(page, server, ['facebook1', 'instagram1'])
  const ida = receiveInstagramMessage(server, 'Ida Ek', 'Kan någon ringa mig?')
  server.records.merge(`workspaces/w1/conversations/${ida}`, { needsHuman: true })
  const bo = receiveInstagramMessage(server, 'Bo Lind', 'Tack!')
  // Bo's message counts as read, so one conversation is unread, while both are open, unassigned
  // and from new contacts.
  server.records.merge(`workspaces/w1/conversations/${bo}`, { unread: 0 })
  simulateTrouble(server, 'w1', 'instagram1', 'runsOut')

  const glance = dashboardCard(page, 'At a glance')
  const attention = dashboardCard(page, 'Needs attention')
  // An array makes the check cover the number of links and their order as well as their texts.
  await expect(glance.getByRole('link')).toHaveText([
    '1Scheduled, next 7 days',
    '1Failed, last 14 days',
    '1Unread conversations',
    '2Open and unassigned',
    '2New contacts this week',
    '0Published this month',
  ])
  // Each row names a card, a part of the link's name, the address it must lead to and a text that
  // must appear there. The loop returns to the dashboard after each row, since the next link is on
  // it.
  for (const [card, link, screen, expectedText] of [
    [dashboardCard(page, 'Inbox'), 'Ida Ek', `inbox?c=${ida}`, 'Kan någon ringa mig?'],
    [glance, 'Scheduled', 'calendar', 'Calendar'],
    [glance, 'Failed', 'queue', 'Nya tider'],
    // The number does not include older failures. The queue lists them under "Earlier".
    [glance, 'Failed', 'queue', 'Earlier'],
    [glance, 'Unread', 'inbox', 'Ida Ek'],
    [glance, 'New contacts', 'contacts', 'Bo Lind'],
    [attention, 'Saga (sample)', 'channels', 'no longer accepts our access'],
    [attention, 'Partially published: Nya tider', 'compose/p3', 'Nya tider'],
    [attention, 'Ida Ek asked for a person', `inbox?c=${ida}`, 'Kan någon ringa mig?'],
    [attention, 'Bo Lind: Waits for an answer', `inbox?c=${bo}`, 'Tack!'],
    [dashboardCard(page, 'Coming up'), 'Höstklippning', 'compose/p1', 'Höstklippning'],
  ] as const) {
    await card.getByRole('link', { name: link }).click()
    await expect(page).toHaveURL(`/w/w1/${screen}`)
    await expect(page.getByRole('main').getByText(expectedText).first()).toBeVisible()
    await openScreen(page, 'Dashboard')
  }
  // The four are the channel, the partial post, Ida and Bo. The failure from 20 days ago is too
  // old to be listed.
  await expect(attention.getByRole('link')).toHaveCount(4)
})

/** Holds back Firestore's `Listen` requests that contain `words`, until the returned function is called. */
async function holdBack(page: Page, words: string): Promise<() => void> {
  // The function given to `Promise` runs at once, so `release` already holds the real `resolve`
  // when it is returned. The empty function is there for the type checker.
  let release = () => {}
  const released = new Promise<void>((resolve) => {
    release = resolve
  })
  // The words are searched for in the decoded body, because the form encoding would hide some of
  // them. A request without a body goes on at once. After the release the promise stays resolved,
  // so later requests pass without waiting.
  await page.route('**/Listen/**', async (route) => {
    if (decodeURIComponent(route.request().postData() ?? '').includes(words)) await released
    await route.continue()
  })
  return release
}

test('a new tab shows the numbers from the cache until the server answers', async ({ page, server }) => {
  await enterWithChannels(page, server, ['instagram1'])
  const [ida] = ['Ida', 'Eva', 'Mia'].map((name) => receiveInstagramMessage(server, name, 'Hej!'))
  server.records.merge(`workspaces/w1/conversations/${ida}`, { needsHuman: true })
  const unread = (tab: Page) => dashboardCard(tab, 'Inbox').getByRole('link', { name: /^\S+ Unread$/ })
  await expect(unread(page)).toHaveText(/^3/)
  // A page of the same context shares the browser's database with the first tab, which has already
  // stored the three conversations there.
  const newTab = await page.context().newPage()
  // Has to be set up before the page loads. The returned function is not called, so the server's
  // answer cannot be the source of the 3.
  await holdBack(newTab, 'addTarget')
  await newTab.goto('/w/w1/dashboard')
  await expect(unread(newTab)).toHaveText(/^3/)
})

test('somebody who asked for a person stays listed until they have an answer', async ({ page, server }) => {
  await enterWithChannels(page, server, ['instagram1'])
  const ida = receiveInstagramMessage(server, 'Ida Ek', 'Har ni bord för åtta?')
  const path = 'workspaces/w1/conversations'
  // Marked as read, so that the conversation is listed because of the request for a person and not
  // because it is unread.
  server.records.merge(`${path}/${ida}`, { unread: 0, needsHuman: true })

  const release = await holdBack(page, 'conversations')
  await page.reload()
  const attention = dashboardCard(page, 'Needs attention')
  const inbox = dashboardCard(page, 'Inbox')
  // Both cards must admit that they do not know yet. Saying "All good" or "No unread
  // conversations" at this point would be wrong. The client takes a while to give up, hence the
  // longer timeout.
  for (const one of [inbox, attention])
    await expect(one).toContainText('We cannot reach the server right now', { timeout: 20_000 })
  release()
  await expect(inbox).toContainText('No unread conversations')
  await attention.getByRole('link', { name: 'Ida Ek asked for a person' }).click()
  await expect(page).toHaveURL(`/w/w1/inbox?c=${ida}`)
  const row = page.getByRole('button', { name: 'Har ni bord för åtta?' })
  await expect(row).toContainText('Waits for an answer')
  await page.getByRole('textbox', { name: 'Write an answer' }).fill('Ja, välkomna!')
  await press(page, 'Send')
  // Sending an answer ends the waiting, and the task then leaves the dashboard as well.
  await expect(page.getByText('Waits for an answer')).toBeHidden()
  await openScreen(page, 'Dashboard')
  await expect(attention).toContainText('All good')

  for (let n = 1; n <= 7; n++) {
    const guest = receiveInstagramMessage(server, `Gäst ${n}`, 'Har ni öppet?')
    server.records.merge(`${path}/${guest}`, { needsHuman: true })
  }
  // Seven people wait, but the card lists five of them. The inbox card still gives the full
  // number.
  await expect(attention.getByRole('link')).toHaveCount(5)
  await expect(inbox.getByRole('link', { name: '7 unread' })).toBeVisible()
})

/**
 * Returns the headings in page order, so comparing them with an array also finds a card that is
 * misplaced, extra or absent.
 */
const titles = (page: Page) => page.getByRole('main').getByRole('heading', { level: 2 })

/**
 * The cards that follow the first three by default. 'Ideas' has to stay last, because a test below
 * removes it with `slice(0, -1)`.
 */
const OTHER_TITLES = ['Coming up', 'Inbox', 'Auto-replies', 'Results', 'Contacts', 'Followers', 'Ideas']

test.describe('arranging the dashboard', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })

  test('by touch on a phone changes it on the desktop too', async ({ page, server, browser }) => {
    // With `onboardingHiddenAt` set, the "Get started" card stays out of the titles expected
    // below.
    const person = await enterWorkspace(page, server, { onboardingHiddenAt: new Date() })
    addWorkspace(server, 'w2', { owner: person }, { name: 'Café Fika', onboardingHiddenAt: new Date() })
    const desktop = await signInElsewhere(browser, person, server.origin)
    await desktop.setViewportSize({ width: 1280, height: 800 })
    const defaultTitles = ['At a glance', 'What I would do next', 'Needs attention', ...OTHER_TITLES]
    await expect(titles(desktop)).toHaveText(defaultTitles)

    await press(page, 'Customize')
    // The first three cards start as glance, next, attention. Moving attention up gives glance,
    // attention, next, and dragging glance onto attention gives attention, glance, next.
    await press(page, 'Move up: Needs attention')
    const bar = (title: string) => page.locator('[data-grip]', { hasText: title })
    // The swipe works with screen coordinates, so the bar has to be in view before its middle is
    // measured.
    await bar('At a glance').scrollIntoViewIfNeeded()
    await swipe(page, await middleOf(bar('At a glance')), await middleOf(bar('Needs attention')))
    await press(page, 'Hide: Ideas')
    await press(page, 'Save layout')
    const arranged = ['Needs attention', 'At a glance', 'What I would do next', ...OTHER_TITLES.slice(0, -1)]
    await expect(titles(page)).toHaveText(arranged)
    // The desktop has not been reloaded, so the saved layout must reach it by itself.
    await expect(titles(desktop)).toHaveText(arranged)

    await press(page, 'Customize')
    // This change is not saved. It must not affect the other workspace, must still be there on
    // return, and must vanish with Cancel.
    await press(page, 'Hide: Inbox')
    await navigateWithState(page, '/w/w2/dashboard', {})
    await expect(titles(page)).toHaveText(defaultTitles)
    await expect(page.getByRole('button', { name: 'Customize' })).toBeVisible()
    await navigateWithState(page, '/w/w1/dashboard', {})
    await expect(titles(page)).toHaveText(arranged.filter((title) => title !== 'Inbox'))
    await press(page, 'Cancel')
    await expect(titles(page)).toHaveText(arranged)
  })
})

test('the dashboard can be arranged with the keyboard alone', async ({ page, server }) => {
  await enterWorkspace(page, server, { onboardingHiddenAt: new Date() })
  const widthOf = async (title: string) => (await dashboardCard(page, title).boundingBox())?.width
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await button('Customize').press('Enter')
  await tabTo(page, button('Make narrow: At a glance'))
  await page.keyboard.press('Enter')
  await tabTo(page, button('Move up: Needs attention'))
  // Pressing Enter twice moves the card up by two places. This works only if the focus stays on
  // the button while its card moves.
  await page.keyboard.press('Enter')
  await page.keyboard.press('Enter')
  // Goes backwards, as the button comes before the cards in the tab order.
  await tabTo(page, button('Save layout'), 'Shift+Tab')
  await page.keyboard.press('Enter')
  await expect(titles(page)).toHaveText([
    'Needs attention',
    'At a glance',
    'What I would do next',
    ...OTHER_TITLES,
  ])
  await expect(button('Customize')).toBeVisible()
  await page.reload()
  await expect(titles(page).first()).toHaveText('Needs attention')
  // Compares with a card that is narrow by default, so the test does not depend on a width in
  // pixels. The reload before it shows that the width was saved too.
  expect(await widthOf('At a glance')).toBe(await widthOf('Ideas'))
})

/**
 * Looks before pressing, so a button that already has the focus needs no key. After 60 steps the
 * loop gives up, and the last line fails the test instead of letting it run on.
 */
async function tabTo(page: Page, button: Locator, key = 'Tab'): Promise<void> {
  const hasFocus = () => button.evaluate((element) => element === document.activeElement)
  for (let steps = 0; steps < 60 && !(await hasFocus()); steps++) await page.keyboard.press(key)
  await expect(button).toBeFocused()
}
