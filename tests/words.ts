import type { Locator, Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'

/** What the database has to tell takes seconds from now on. */
export const slowDown = ({ faults }: LocalServer, delayMs = 1200): void =>
  faults.add({ name: 'Listen', times: Number.POSITIVE_INFINITY, delayMs })

/** What this tab has the server do is done long before the tab hears of it. Other tabs hear of it at once. */
export const answerLate = (page: Page, delayMs = 1500) =>
  page.route(/:commit|\/europe-west1\//, async (route) => {
    const response = await route.fetch()
    await page.waitForTimeout(delayMs)
    await route.fulfill({ response })
  })

/** Leaves it to the person whose words count, where somebody else has written the same since. */
export const question = (page: Page): Locator => page.getByText(/changed somewhere else/i)

/** What stands in a field; nothing while there is none. */
export const wordsIn = (field: Locator): Promise<string> =>
  field.evaluateAll(([element]) =>
    element && 'value' in element ? String(element.value) : (element?.textContent ?? ''),
  )

/** The texts with these words that a record holds at any time from now on. */
export function textsWith(words: string, { documents, records }: LocalServer, path: string): Set<string> {
  const texts = new Set<string>()
  documents.onCommit(() => {
    const found = JSON.stringify(records.get(path) ?? '').match(new RegExp(`"[^"]*${words}[^"]*"`, 'g'))
    for (const text of found ?? []) texts.add(text)
  })
  return texts
}
