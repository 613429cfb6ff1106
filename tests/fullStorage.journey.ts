/*
 * Checks that the app opens and still shows changes from the server when local storage is full,
 * and that it does not make room by deleting unsaved texts.
 */
import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { dashboardHeading, enterWorkspace, expect, test } from './brindlemark.ts'

async function enterWithFullStorage(page: Page, server: LocalServer): Promise<void> {
  const { uid } = await enterWorkspace(page, server)
  // A plain image has the same origin, and so the same storage, but does not run the app.
  await page.goto('/logo.svg')
  await page.evaluate((start) => {
    // Repeats a length while it fits and halves it when it does not, from 8,000,000 down to 1, so
    // that hardly a character is left free.
    for (let length = 8_000_000; length >= 1; ) {
      try {
        localStorage.setItem(`${start}${localStorage.length}`, `"${'a'.repeat(length)}"`)
      } catch {
        length = Math.floor(length / 2)
      }
    }
  }, `bm.unsaved.${uid}.old`)
  await page.goto('/w/w1/dashboard')
}

const unsavedTextSize = (page: Page) =>
  page.evaluate(
    () =>
      Object.entries(localStorage)
        .filter(([key]) => key.startsWith('bm.unsaved.'))
        .join('').length,
  )

test('the app opens with a full local storage, and deletes no unsaved text', async ({ page, server }) => {
  await enterWithFullStorage(page, server)
  await expect(dashboardHeading(page)).toBeVisible()
  server.records.merge('workspaces/w1', { name: 'Salong Siri' })
  await expect(page.getByLabel('Workspace')).toContainText('Salong Siri')
  expect(await unsavedTextSize(page)).toBeGreaterThan(5_000_000)
})
