import { expect, test } from './brindlemark.ts'
import { enterWithChannels, open, posts, text } from './posting.ts'

test('a week is proposed, looked through, and stands in the calendar', async ({ page, server }) => {
  const urls = { thumb: '/logo.svg', full: '/logo.svg' }
  server.records.set('workspaces/w1/media/m1', {
    kind: 'image',
    status: 'ready',
    name: 'IMG_4711',
    urls,
    createdAt: new Date(),
  })
  await enterWithChannels(page, server, ['instagram1'])
  await open(page, 'Calendar')
  await page.getByRole('button', { name: 'Plan next week' }).click()
  await page.getByRole('textbox').fill('Closed on Thursday')
  await page.getByRole('button', { name: 'Propose a week' }).click()
  await expect(page.getByRole('heading', { name: /^Week plan from/ })).toBeVisible()
  const day = (index: number) => page.getByRole('article').nth(index)

  await day(0).getByLabel('At').fill('16:45')
  await day(0).getByRole('button', { name: 'Add media' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'IMG_4711' }).click()
  await page.getByRole('button', { name: 'Use 1 selected' }).click()
  await day(0).getByRole('button', { name: 'Approve' }).click()
  await day(1).getByLabel('Text').fill('A new colour for spring')
  await day(1).getByRole('button', { name: 'Approve' }).click()
  await day(2).getByRole('button', { name: 'Skip' }).click()
  await page.getByRole('button', { name: 'Apply 2 approved' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Apply 2 approved' }).click()

  // One lacks its picture, so the plan stays open and says so.
  await expect(day(1)).toContainText('Instagram kräver minst en bild')
  expect(posts(server)).toHaveLength(2)
  await page.getByRole('link', { name: 'Calendar' }).last().click()
  await expect(page.getByRole('button', { name: /^Scheduled/ })).toContainText('16:45')
  await expect(page.getByRole('button', { name: 'Draft. A new colour for spring' })).toBeVisible()
})

test('a price that nobody has filled in never goes out', async ({ page, server }) => {
  await enterWithChannels(page, server, ['facebook1'])
  await open(page, 'Calendar')
  await page.getByRole('button', { name: 'Plan next week' }).click()
  await page.getByRole('textbox').fill('Autumn offer on colour')
  await page.getByRole('button', { name: 'Propose a week' }).click()
  const offer = page.getByRole('article').filter({ hasText: 'Autumn offer' })
  await expect(offer).toContainText('Fill in [Pris eller rabatt] in the text.')

  // Whoever leaves finds the way back.
  await open(page, 'Calendar')
  await page.getByRole('link', { name: 'Go on with your week plan' }).click()
  await offer.getByRole('button', { name: 'Approve' }).click()
  await page.getByRole('button', { name: 'Apply 1 approved' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Apply 1 approved' }).click()
  await offer.getByRole('link', { name: 'Open' }).click()

  await page.getByRole('button', { name: 'Schedule', exact: true }).click()
  await expect(page.getByRole('alert')).toContainText('Fill in [Pris eller rabatt] in the text.')
  expect(posts(server)).toMatchObject([{ status: 'draft' }])
  await text(page).fill('Autumn offer on colour! [Ask us] about it.')
  await page.getByRole('button', { name: 'Schedule', exact: true }).click()
  await expect.poll(() => posts(server)).toMatchObject([{ status: 'scheduled' }])
})
