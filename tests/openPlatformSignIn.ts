/*
 * Starts connecting a platform from its card and returns once the test sign-in for that platform
 * is on the screen.
 */
import { expect, type Page } from '@playwright/test'

export async function openPlatformSignIn(page: Page, card: string, name: string): Promise<void> {
  await page
    .getByRole('region', { name: card })
    .getByRole('button', { name: /connect/i })
    .first()
    .click()
  await page.getByRole('button', { name: `Continue to ${name}` }).click()
  await expect(page.getByRole('heading', { name: `Test sign-in for ${name}` })).toBeVisible()
}
