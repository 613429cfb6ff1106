/*
 * Tests of the weekly plan, from the brief to the posts it leaves in the calendar. `plan` asks for
 * a proposal through the calendar screen and `apply` turns the approved part of it into posts;
 * between the two, a test edits and approves single proposals. The phone test writes a finished
 * plan into the records instead, because it needs only the layout.
 */
import type { Page } from '@playwright/test'
import { expect, press, test } from './brindlemark.ts'
import { enterWithChannels, openScreen, posts, postText } from './posting.ts'

async function plan(page: Page, brief: string): Promise<void> {
  await openScreen(page, 'Calendar')
  await press(page, 'Plan next week')
  await page.getByRole('textbox').fill(brief)
  await press(page, 'Propose a week')
}

/**
 * The button and its confirmation carry the same label with the number of approved posts, so
 * `approved` must match what the screen has counted.
 */
async function apply(page: Page, approved: number): Promise<void> {
  await press(page, `Apply ${approved} approved`)
  await press(page.getByRole('alertdialog'), `Apply ${approved} approved`)
}

test('two posts of a proposed week are approved and added to the calendar, and the plan is closed', async ({
  page,
  server,
}) => {
  const urls = { thumb: '/logo.svg', full: '/logo.svg' }
  server.records.set('workspaces/w1/media/m1', {
    kind: 'image',
    status: 'ready',
    name: 'IMG_4711',
    urls,
    createdAt: new Date(),
  })
  await enterWithChannels(page, server, ['instagram1'])
  await plan(page, 'Closed on Thursday')
  await expect(page.getByRole('heading', { name: /^Week plan from/ })).toBeVisible()
  const day = (index: number) => page.getByRole('article').nth(index)

  await day(0).getByLabel('Time').fill('16:45')
  await press(day(0), 'Add media')
  await press(page.getByRole('dialog'), 'IMG_4711')
  await press(page, 'Use 1 selected')
  await press(day(0), 'Approve')
  await day(1).getByLabel('Text').fill('A new colour for spring')
  await press(day(1), 'Approve')
  // Leaving with an unapplied plan asks first. Staying must keep both approvals, or the label
  // 'Apply 2 approved' would not be found next.
  await page.goBack()
  await press(page.getByRole('alertdialog', { name: 'Leave without saving?' }), 'Stay here')
  await apply(page, 2)

  await expect(page.getByRole('button', { name: /^Scheduled/ })).toContainText('16:45')
  await expect(page.getByRole('button', { name: 'Draft. A new colour for spring' })).toBeVisible()
  expect(posts(server)).toHaveLength(2)
  expect(server.records.list('workspaces/w1/plans')).toMatchObject([{ status: 'applied' }])

  await page.goBack()
  // The second post was approved without a picture, so it became a draft, and the plan gives the
  // reason. The third was never approved, yet its text is locked since the plan is closed.
  await expect(day(1)).toContainText(/Draft.*Instagram requires at least one image/)
  await expect(day(2).getByLabel('Text')).toBeDisabled()
  await openScreen(page, 'Calendar')
  await press(page, 'Plan next week')
  await expect(page.getByRole('dialog', { name: 'Plan next week' })).toBeVisible()
})

test('a post with an unfilled placeholder is never published', async ({ page, server }) => {
  await enterWithChannels(page, server, ['facebook1'])
  await plan(page, 'Autumn offer in [town]')
  const offer = page.getByRole('article').filter({ hasText: 'Autumn offer' })
  await expect(offer).toContainText('Fill in [town] in the text.')

  await press(offer, 'Approve')
  await apply(page, 1)
  await page.getByRole('button', { name: /^Draft\. / }).click()

  await press(page, 'Schedule')
  await expect(page.getByRole('alert')).toContainText('Fill in [town] in the text.')
  expect(posts(server)).toMatchObject([{ status: 'draft' }])
  // Brackets alone do not block a post: `[Ask us]` passes where `[town]` was refused.
  await postText(page).fill('Autumn offer in Umeå! [Ask us] about it.')
  await press(page, 'Schedule')
  await expect.poll(() => posts(server)).toMatchObject([{ status: 'scheduled' }])
})

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 700 }, hasTouch: true, isMobile: true })

  test('the bar never covers the typed text', async ({ page, server }) => {
    await enterWithChannels(page, server, ['facebook1'])
    const item = {
      weekday: 'monday',
      date: '2099-01-05',
      time: '10:00',
      channelIds: ['facebook1'],
      text: 'Hi',
    }
    const items = ['a', 'b', 'c'].map((id) => ({ ...item, id }))
    server.records.set('workspaces/w1/plans/p1', { weekStart: '2099-01-05', status: 'proposed', items })
    await page.goto('/w/w1/plans/p1')
    const field = page.getByLabel('Text').nth(1)
    await field.press('Control+End')
    for (let line = 0; line < 12; line++) await page.keyboard.type('\nOne more line')
    const bar = await page.getByRole('button', { name: /^Apply/ }).boundingBox()
    const box = await field.boundingBox()
    // With a bar at y = 640, a field from 300 with a height of 320 ends at 620 and passes. A
    // missing bar counts as 0, so a field in view then fails.
    expect(box && box.y + box.height).toBeLessThan(bar?.y ?? 0)
  })
})
