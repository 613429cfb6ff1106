/*
 * Follows the report of a sent e-mail on a touch screen the size of a phone, from the list of
 * reports to the correction of a link. The numbers are seeded on the server first, and the
 * accessibility scans run on the list and again after the correction.
 */
import AxeBuilder from '@axe-core/playwright'
import { buildTallyWrite } from '../local/backend/mail/sending/tally.ts'
import { enterWorkspace, expect, press, test } from './brindlemark.ts'

// The tap further down needs hasTouch; Playwright refuses to tap without it.
test.use({ viewport: { width: 390, height: 844 }, hasTouch: true })

test('on a phone, the report of a sent e-mail is readable, and a link can be corrected', async ({
  page,
  server,
  consoleWatch,
}) => {
  await enterWorkspace(page, server, { brindlemailSending: true })
  const path = 'workspaces/w1/campaigns/c1'
  server.records.set(path, {
    name: 'Höst i salongen',
    kind: 'sequence',
    status: 'sent',
    content: { subject: 'Höst' },
    startedAt: new Date(server.clock.now()),
    updatedAt: new Date(),
    counts: { total: 40, failed: 0, delivered: 40 },
    links: { l1: { url: 'https://salong.se/gammal' } },
  })
  // These 7 clicks on l1 are the ones that the chart later shows as "First hour: 7".
  server.records.commit([buildTallyWrite(path, 0, { delivered: 40, clicks: 7 }, 'l1')])

  await page.goto('/w/w1/mail/reports')
  const name = page.getByRole('link', { name: 'Höst i salongen' })
  // Scrolling to this column would push the name out of a 390 pixel wide view if it moved along
  // with the numbers.
  await page.getByRole('columnheader', { name: 'Marked as spam' }).scrollIntoViewIfNeeded()
  await expect(name, 'the name stays beside its numbers').toBeInViewport({ ratio: 1 })
  expect((await new AxeBuilder({ page }).analyze()).violations).toEqual([])

  await name.click()
  await expect(page.getByText(/^Numbers from /)).toBeVisible()
  await press(page, 'Clicks')
  // The tap goes to the parent of the slider, found with "..".
  await page.locator('.bm-report-chart').getByRole('slider').locator('..').tap()
  await expect(page.getByText('First hour: 7')).toBeInViewport({ ratio: 1 })

  await press(page, 'Change link: https://salong.se/gammal')
  // The refused address below answers with status 400, which the browser logs as an error.
  consoleWatch.allow(/status of 400/)
  const field = page.getByLabel('New address for this link')
  await field.fill('https://annan.se')
  await press(page, 'Save')
  await expect(page.getByRole('alert')).toContainText('has to be on salong.se')
  await field.fill('https://salong.se/ny')
  await press(page, 'Save')
  await expect(page.getByText(/^Changed .* Before: https:\/\/salong\.se\/gammal$/)).toBeVisible()
  // The button is named after its link, so it is looked up by the new address, and focus must be
  // back on it for keyboard users.
  await expect(page.getByRole('button', { name: 'Change link: https://salong.se/ny' })).toBeFocused()
  expect((await new AxeBuilder({ page }).analyze()).violations).toEqual([])
})
