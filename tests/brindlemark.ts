import { join } from 'node:path'
import { type Browser, test as base, expect, type Locator, type Page } from '@playwright/test'
import { type LocalServer, startLocal } from '../local/server.ts'
import { addPerson, addWorkspace, type Person } from '../local/testPeople.ts'

export { addPerson, addWorkspace, expect, type Person }

interface Fixtures {
  /** A new server for each test. It serves the production build. */
  server: LocalServer
  /** Fails the test if `page` logs a warning or an error that was not allowed. */
  consoleWatch: { allow(text: RegExp): void }
}

export const GYM_SENDER = {
  companyName: 'Gym Goliat AB',
  postalAddress: 'Storgatan 1, Umeå',
  fromName: 'Gym Goliat',
  handle: 'goliat',
  replyTo: 'hej@gym.se',
  tenantName: 'w1',
  status: 'active',
}

export const CONNECTION_LOST =
  /Failed to load resource|transport errored|RestConnection RPC|Could not reach|client is offline|\[whatsNew\]|\[manager\] suggestions|fetching the script/

/** Playwright's trace recorder causes this error in frames that allow no scripts. */
const RECORDER_ERROR = /^Blocked script execution in 'about:srcdoc/

const NO_WORKER_WARNING = /^Service Worker registration blocked/

export const test = base.extend<Fixtures>({
  // biome-ignore lint/correctness/noEmptyPattern: the test runner reads the names of the needed fixtures from this pattern.
  server: async ({}, use) => {
    const server = await startLocal({ builtClient: join(import.meta.dirname, '../dist'), publishStepMs: 120 })
    // The workspace exists from the start, so that a test can fill it before its owner signs in.
    server.records.set('workspaces/w1', {})
    await use(server)
    await server.stop()
  },

  baseURL: async ({ server }, use) => use(server.origin),

  consoleWatch: [
    async ({ page }, use) => {
      const allowed = [RECORDER_ERROR, NO_WORKER_WARNING]
      const problems: string[] = []
      page.on('console', (message) => {
        if (['error', 'warning'].includes(message.type())) problems.push(message.text())
      })
      page.on('pageerror', (error) => problems.push(String(error)))
      await use({ allow: (text) => allowed.push(text) })
      expect(problems.filter((text) => !allowed.some((pattern) => pattern.test(text)))).toEqual([])
    },
    { auto: true },
  ],
})

export const press = (within: Page | Locator, name: string): Promise<void> =>
  within.getByRole('button', { name, exact: true }).click()

/** `button` opens the media library. */
export async function choosePicture(page: Page, button: string, name: string): Promise<void> {
  await press(page, button)
  await press(page.getByRole('dialog'), name)
  await press(page.getByRole('dialog'), 'Use 1 selected')
}

export function newestLink({ outbox }: LocalServer): string {
  return outbox.list()[0]?.link?.url ?? 'about:blank'
}

export async function signIn(page: Page, { email, password }: Person, path = '/login'): Promise<void> {
  await page.goto(path)
  await page.getByLabel('Email').fill(email)
  await page.getByLabel('Password', { exact: true }).fill(password)
  await page.getByRole('button', { name: 'Sign in', exact: true }).click()
  await page.waitForURL((url) => url.pathname !== '/login')
}

export const dashboardHeading = (page: Page): Locator => page.getByRole('heading', { name: /^Good / })

export async function enterWorkspace(
  page: Page,
  server: LocalServer,
  data?: Record<string, unknown>,
): Promise<Person> {
  const person = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { owner: person }, data)
  await signIn(page, person)
  return person
}

export async function signInElsewhere(browser: Browser, person: Person, baseURL: string): Promise<Page> {
  const page = await (await browser.newContext({ baseURL })).newPage()
  await signIn(page, person)
  return page
}

export async function openAdmin(page: Page, server: LocalServer) {
  const operator = addPerson(server, 'olle@brindlemark.com')
  await signIn(page, operator, '/login?next=/admin')
  await press(page, 'Become admin')
  await expect(page.getByRole('navigation', { name: 'Platform admin' })).toBeVisible()
  return operator
}

export async function advanceTime(page: Page, server: LocalServer, milliseconds: number): Promise<void> {
  await page.route(
    '**/local/time',
    async (route) => {
      server.clock.advance(milliseconds)
      await route.fulfill()
    },
    { times: 1 },
  )
  await page.evaluate((ahead) => {
    // The page's clock must change together with the server's. In between, the page would send tokens that have expired
    // by the server's new time. A synchronous request prevents this, because it blocks the page.
    const request = new XMLHttpRequest()
    request.open('GET', '/local/time', false)
    request.send()
    const { now } = Date
    Date.now = () => now() + ahead
  }, milliseconds)
}
