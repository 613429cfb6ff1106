import type { Page } from '@playwright/test'
import type { WeekPlan } from '../shared/manager/weekPlan.ts'
import {
  addPerson,
  addWorkspace,
  CONNECTION_LOST,
  expect,
  press,
  signInElsewhere,
  test,
} from './brindlemark.ts'
import { enterWithChannels, openScreen, posts, postText } from './posting.ts'

async function plan(page: Page, brief: string): Promise<void> {
  await openScreen(page, 'Calendar')
  await press(page, 'Plan next week')
  await page.getByRole('textbox').fill(brief)
  await press(page, 'Propose a week')
}

async function apply(page: Page, approved: number): Promise<void> {
  await press(page, `Apply ${approved} approved`)
  await press(page.getByRole('alertdialog'), `Apply ${approved} approved`)
}

test('a week is proposed, reviewed and added to the calendar', async ({ page, server, consoleWatch }) => {
  consoleWatch.allow(/blocked by CORS policy|Failed to load resource/)
  const urls = { thumb: '/logo.svg', full: '/logo.svg' }
  server.records.set('workspaces/w1/media/m1', {
    kind: 'image',
    status: 'ready',
    name: 'IMG_4711',
    urls,
    createdAt: new Date(),
  })
  await enterWithChannels(page, server, ['instagram1'])
  server.faults.add({ name: 'proposePlan', abort: 'after', times: 2 })
  await plan(page, 'Closed on Thursday')
  await expect(page.getByRole('alert')).toContainText('The server did not answer')
  await plan(page, 'Closed on Thursday')
  await expect(page.getByRole('heading', { name: /^Week plan from/ })).toBeVisible()
  expect(server.records.list('workspaces/w1/plans')).toHaveLength(1)
  const day = (index: number) => page.getByRole('article').nth(index)

  await day(0).getByLabel('Time').fill('16:45')
  await press(day(0), 'Add media')
  await press(page.getByRole('dialog'), 'IMG_4711')
  await press(page, 'Use 1 selected')
  await press(day(0), 'Approve')
  await day(1).getByLabel('Text').fill('A new colour for spring')
  await press(day(1), 'Approve')
  await press(day(2), 'Skip')
  await apply(page, 2)

  await expect(day(1)).toContainText(/Draft.*Instagram requires at least one image/)
  expect(posts(server)).toHaveLength(2)
  await page.getByRole('link', { name: 'Calendar' }).last().click()
  await expect(page.getByRole('button', { name: /^Scheduled/ })).toContainText('16:45')
  await expect(page.getByRole('button', { name: 'Draft. A new colour for spring' })).toBeVisible()
})

test('decisions about a week plan appear in the chat and for colleagues', async ({
  page,
  server,
  browser,
}) => {
  test.setTimeout(120_000)
  const eva = addPerson(server, 'eva@salong.se')
  await enterWithChannels(page, server, ['facebook1'])
  addWorkspace(server, 'w1', { editor: eva })
  await openScreen(page, 'Ruvo')
  await page.getByRole('textbox', { name: 'Ask for a post' }).fill('Plan next week')
  await press(page, 'Send')
  const card = page.getByRole('log').getByRole('article')
  await card.getByRole('link', { name: 'Open' }).click()
  const day = (index: number, on = page) => on.getByRole('article').nth(index)
  await press(day(0), 'Skip')
  await day(1).getByLabel('Text').fill('In our own words')
  await openScreen(page, 'Ruvo')
  await expect(card).toContainText('(skipped)')
  await expect(card).toContainText('In our own words')

  const evasPage = await signInElsewhere(browser, eva, server.origin)
  await openScreen(evasPage, 'Calendar')
  await evasPage.getByRole('link', { name: 'Go on with your week plan' }).click()
  await expect(day(0, evasPage).getByRole('button', { name: 'Skip' })).toHaveAttribute('aria-pressed', 'true')
  await expect(day(1, evasPage).getByLabel('Text')).toHaveValue('In our own words')
  await day(2, evasPage).getByLabel('Text').fill('And in hers')
  await expect(card).toContainText('And in hers')

  await press(card, 'Schedule the week')
  await expect(card).toContainText('In our own words (Scheduled)')
  expect(
    posts(server)
      .map(({ baseText }) => baseText)
      .sort(),
  ).toEqual(['And in hers', 'In our own words'])

  const idOf = (words: string) => posts(server).find(({ baseText }) => baseText === words)?.id
  server.records.merge(`workspaces/w1/posts/${idOf('In our own words')}`, { status: 'cancelled' })
  server.records.remove(`workspaces/w1/posts/${idOf('And in hers')}`)
  await expect(card).toContainText('In our own words (Cancelled)')
  await expect(card).toContainText('And in hers (Deleted)')
  await card.getByRole('link', { name: 'Open' }).click()
  await expect(day(1)).toContainText('Cancelled')
  await expect(day(1).getByRole('link', { name: 'Open' })).toBeVisible()
  await expect(day(2)).toContainText('Deleted')
  await expect(day(2).getByRole('link')).toHaveCount(0)
})

test('changes made offline, or just before a reload, are saved in the plan', async ({
  page,
  server,
  consoleWatch,
}) => {
  test.setTimeout(120_000)
  consoleWatch.allow(CONNECTION_LOST)
  await enterWithChannels(page, server, ['facebook1'])
  await plan(page, '')
  const day = (index: number) => page.getByRole('article').nth(index)
  await day(0).getByLabel('Text').fill('Just before')
  await page.reload()
  await expect(day(0).getByLabel('Text')).toHaveValue('Just before')

  await page.context().setOffline(true)
  await day(1).getByLabel('Text').fill('In the cellar')
  await press(day(1), 'Approve')
  await expect(page.getByText('Saved on this device')).toBeVisible()
  await openScreen(page, 'Calendar')
  await page.context().setOffline(false)
  const stored = () =>
    server.records
      .list<WeekPlan>('workspaces/w1/plans')
      .map(({ items, edits }) => items.map(({ id }) => edits?.[id]))
  await expect
    .poll(stored, { timeout: 30_000 })
    .toEqual([[{ text: 'Just before' }, { text: 'In the cellar', decision: 'approved' }, undefined]])

  await page.getByRole('link', { name: 'Go on with your week plan' }).click()
  await press(page, 'Apply 1 approved')
  const question = page.getByRole('alertdialog')
  await expect(question).toContainText('2 not decided yet')
  await press(question, 'Apply 1 approved')
  await expect(day(1)).toContainText('Scheduled')
  await expect(day(1).getByLabel('Text')).toBeDisabled()
  await press(day(0), 'Approve')
  await press(day(2), 'Skip')
  await apply(page, 1)
  await expect(page.getByRole('heading', { name: 'Calendar' })).toBeVisible()
  expect(posts(server)).toHaveLength(2)
})

test('a post whose price is not filled in is never published', async ({ page, server }) => {
  await enterWithChannels(page, server, ['facebook1'])
  await plan(page, 'Autumn offer on colour')
  const offer = page.getByRole('article').filter({ hasText: 'Autumn offer' })
  await expect(offer).toContainText('Fill in [Price or discount] in the text.')

  await openScreen(page, 'Calendar')
  await page.getByRole('link', { name: 'Go on with your week plan' }).click()
  await press(offer, 'Approve')
  // The plan is marked as begun, so that no new proposal replaces it.
  await expect.poll(() => server.records.list('workspaces/w1/plans')).toMatchObject([{ begun: true }])
  await apply(page, 1)
  await offer.getByRole('link', { name: 'Open' }).click()

  await press(page, 'Schedule')
  await expect(page.getByRole('alert')).toContainText('Fill in [Price or discount] in the text.')
  expect(posts(server)).toMatchObject([{ status: 'draft' }])
  await postText(page).fill('Autumn offer on colour! [Ask us] about it.')
  await press(page, 'Schedule')
  await expect.poll(() => posts(server)).toMatchObject([{ status: 'scheduled' }])
})

test('on a phone, the bar never covers the typed text', async ({ page, server }) => {
  await enterWithChannels(page, server, ['facebook1'])
  const item = { weekday: 'monday', date: '2099-01-05', time: '10:00', channelIds: ['facebook1'], text: 'Hi' }
  const items = ['a', 'b', 'c'].map((id) => ({ ...item, id }))
  server.records.set('workspaces/w1/plans/p1', { weekStart: '2099-01-05', status: 'proposed', items })
  await page.setViewportSize({ width: 390, height: 700 })
  await page.goto('/w/w1/plans/p1')
  const field = page.getByLabel('Text').nth(1)
  await field.press('Control+End')
  for (let line = 0; line < 12; line++) await page.keyboard.type('\nOne more line')
  const bar = await page.getByRole('button', { name: /^Apply/ }).boundingBox()
  const box = await field.boundingBox()
  expect(box && box.y + box.height).toBeLessThan(bar?.y ?? 0)
})
