import { join } from 'node:path'
import { type Browser, test as base, expect, type Locator, type Page } from '@playwright/test'
import { type LocalServer, startLocal } from '../local/server.ts'
import { addPerson, addWorkspace, type Person } from '../local/testPeople.ts'

export { addPerson, addWorkspace, expect, type Person }

interface Fixtures {
  /** Brindlemark with an empty database of its own, and the production build in front of it. */
  server: LocalServer
  /** Anything the browser's console warns of that the test did not ask for. */
  consoleWatch: { allow(text: RegExp): void }
}

/** Who a gym's e-mails come from. Without a sender its forms are closed. */
export const GYM_SENDER = {
  companyName: 'Gym Goliat AB',
  postalAddress: 'Storgatan 1, Umeå',
  fromName: 'Gym Goliat',
  handle: 'goliat',
  replyTo: 'hej@gym.se',
  tenantName: 'w1',
  status: 'active',
}

/** What the browser and the services' library say of a lost connection. */
export const CONNECTION_LOST =
  /Failed to load resource|transport errored|RestConnection RPC|Could not reach|client is offline|\[whatsNew\]|\[manager\] suggestions|fetching the script/

/** What records a journey also tries its script in frames that let none run, as those that show an e-mail. */
const RECORDER = /^Blocked script execution in 'about:srcdoc/

/** What is said where a journey runs without the service worker. */
const NO_WORKER = /^Service Worker registration blocked/

export const test = base.extend<Fixtures>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of the fixtures from here.
  server: async ({}, use) => {
    const server = await startLocal({ builtClient: join(import.meta.dirname, '../dist'), stepMs: 120 })
    // Journeys fill it before its owner comes.
    server.records.set('workspaces/w1', {})
    await use(server)
    await server.stop()
  },

  baseURL: async ({ server }, use) => use(server.origin),

  consoleWatch: [
    async ({ page }, use) => {
      const allowed = [RECORDER, NO_WORKER]
      const complaints: string[] = []
      page.on('console', (message) => {
        if (['error', 'warning'].includes(message.type())) complaints.push(message.text())
      })
      page.on('pageerror', (error) => complaints.push(String(error)))
      await use({ allow: (text) => allowed.push(text) })
      expect(complaints.filter((text) => !allowed.some((pattern) => pattern.test(text)))).toEqual([])
    },
    { auto: true },
  ],
})

export const press = (within: Page | Locator, name: string): Promise<void> =>
  within.getByRole('button', { name, exact: true }).click()

/** Where the button of the last mail leads. */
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

/** What the dashboard begins with. */
export const greeting = (page: Page): Locator => page.getByRole('heading', { name: /^Good / })

/** The owner of a workspace `w1`, signed in and looking at it. */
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

/** Somebody else at their own device. */
export async function pageOf(browser: Browser, person: Person, baseURL: string): Promise<Page> {
  const page = await (await browser.newContext({ baseURL })).newPage()
  await signIn(page, person)
  return page
}

/** The first operator, at their desk. */
export async function openDesk(page: Page, server: LocalServer) {
  const olle = addPerson(server, 'olle@brindlemark.com')
  await signIn(page, olle, '/login?next=/admin')
  await press(page, 'Become admin')
  await expect(page.getByRole('navigation', { name: 'Platform admin' })).toBeVisible()
  return olle
}

/** Time passes for everybody, or the browser's sign-in runs out without its knowing. */
export async function pass(page: Page, server: LocalServer, milliseconds: number): Promise<void> {
  await page.route(
    '**/local/time',
    async (route) => {
      server.clock.advance(milliseconds)
      await route.fulfill()
    },
    { times: 1 },
  )
  await page.evaluate((ahead) => {
    // The page stands still meanwhile: else it would ask for something with a sign-in that has run out at the server.
    const request = new XMLHttpRequest()
    request.open('GET', '/local/time', false)
    request.send()
    const { now } = Date
    Date.now = () => now() + ahead
  }, milliseconds)
}
