import { dashboardHeading, enterWorkspace, expect, test } from './brindlemark.ts'

test('the app works with a full local storage', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.goto('/logo.svg')
  await page.evaluate(() => {
    for (let length = 8_000_000; length >= 1; ) {
      try {
        localStorage.setItem(`full${localStorage.length}`, 'a'.repeat(length))
      } catch {
        length = Math.floor(length / 2)
      }
    }
  })
  await page.goto('/w/w1/dashboard')
  await expect(dashboardHeading(page)).toBeVisible()
  server.records.merge('workspaces/w1', { name: 'Salong Siri' })
  await expect(page.getByLabel('Workspace')).toContainText('Salong Siri')
})
