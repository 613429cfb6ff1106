/*
 * Takes the statistics page from having no channel to a full refresh, a report and a lost
 * connection. Channels are written straight to the server's records, and the open page has to
 * follow without a reload.
 */
import AxeBuilder from '@axe-core/playwright'
import { sampleChannelWrites } from '../local/testChannels.ts'
import { CONNECTION_LOST, enterWorkspace, expect, test } from './brindlemark.ts'

test('refreshing loads the statistics of all channels, which can be exported as a report', async ({
  page,
  server,
  consoleWatch,
}) => {
  await enterWorkspace(page, server)
  await page.goto('/w/w1/analytics')
  await expect(page.getByText('Connect a channel first')).toBeVisible()
  const refresh = page.getByRole('button', { name: 'Refresh' }).first()
  await expect(refresh).toBeDisabled()

  server.records.commit(sampleChannelWrites('workspaces/w1', 'Salong Saga', 'en', Date.now()))
  // The name contains "sample", so a row for this channel counts among the row headers matched
  // below.
  const moved = { platform: 'instagram', name: 'Moved (sample)', status: 'moved' }
  server.records.set('workspaces/w1/channels/moved', moved)
  await expect(page.getByText('No snapshots yet')).toBeVisible()
  await refresh.click()
  await expect(page.getByText('Channels updated: 5, 0 failed.')).toBeVisible()
  await expect(page.getByText('On 5 channels')).toBeVisible()
  await expect(page.getByRole('rowheader', { name: /sample/ })).toHaveCount(11)
  await page.getByRole('button', { name: '365 days' }).click()
  // The sign is required, so a change such as "+1,204 in 365 days" matches and a bare number
  // doesn't.
  await expect(page.getByText(/^[+-][\d,]+ in 365 days$/).first()).toBeVisible()

  await page.getByRole('button', { name: /^TikTok/ }).click()
  await expect(page.getByText('TikTok numbers need a permission')).toBeVisible()
  await page.getByRole('button', { name: 'PDF report' }).click()
  // Fetches the report to see that the link works. A missing `href` becomes an empty string.
  const report = await page.getByRole('link', { name: 'Open the report' }).getAttribute('href')
  expect((await page.request.get(report ?? '')).ok()).toBe(true)
  expect((await new AxeBuilder({ page }).analyze()).violations).toEqual([])

  // Allowed before the connection is cut, as the messages can appear from then on.
  consoleWatch.allow(CONNECTION_LOST)
  await page.context().setOffline(true)
  await refresh.click()
  await expect(page.getByRole('alert')).toContainText('cannot reach the server')
})
