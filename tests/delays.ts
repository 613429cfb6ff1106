import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'

export const delayDatabaseUpdates = ({ faults }: LocalServer, delayMs = 1200): void =>
  faults.add({ name: 'Listen', times: Number.POSITIVE_INFINITY, delayMs })

/** The server handles the requests at once. Only their answers are delayed. */
export const delayAnswers = (page: Page, delayMs = 1500) =>
  page.route(/:commit|\/europe-west1\//, async (route) => {
    const response = await route.fetch()
    await page.waitForTimeout(delayMs)
    await route.fulfill({ response })
  })
