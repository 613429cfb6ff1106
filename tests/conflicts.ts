import type { Locator, Page } from '@playwright/test'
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

export const conflictMessage = (page: Page): Locator => page.getByText(/changed somewhere else/i)

/** Returns an empty text if there is no such field. */
export const readField = (field: Locator): Promise<string> =>
  field.evaluateAll(([element]) =>
    element && 'value' in element ? String(element.value) : (element?.textContent ?? ''),
  )

/** After each commit, adds the texts at `path` that contain `words` to the returned set. Replaced texts stay in it. */
export function collectTexts(words: string, { documents, records }: LocalServer, path: string): Set<string> {
  const texts = new Set<string>()
  documents.onCommit(() => {
    const found = JSON.stringify(records.get(path) ?? '').match(new RegExp(`"[^"]*${words}[^"]*"`, 'g'))
    for (const text of found ?? []) texts.add(text)
  })
  return texts
}
