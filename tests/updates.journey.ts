/*
 * Checks how open tabs move from one build of the app to the next. Each test gets its own copy of
 * the built client and a server for it; deployNext rewrites that copy into a later build and
 * restarts the server. findUpdate then makes the browser look for the new service worker, and the
 * date in the version title tells which build a tab runs. Tabs have to be opened before the
 * deployment, as they must start on the first build.
 */
import { createHash } from 'node:crypto'
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { test as base, CONNECTION_LOST, dashboardHeading, enterWorkspace, expect } from './brindlemark.ts'
import { startRestartableServer } from './restartableServer.ts'

interface Site {
  server: LocalServer
  deployNext(): Promise<void>
}

const test = base.extend<{ site: Site }>({
  // biome-ignore lint/correctness/noEmptyPattern: the test runner reads the names of the needed fixtures from this pattern.
  site: async ({}, use) => {
    const folder = mkdtempSync(join(tmpdir(), 'brindlemark-client-'))
    // Needs a finished build in dist. The tests rename and delete files, so they work on a copy.
    cpSync(join(import.meta.dirname, '../dist'), folder, { recursive: true })
    const { first, restart, end } = await startRestartableServer(folder)
    await use({
      server: first,
      deployNext: async () => void (await restart(() => turnIntoNextBuild(folder))),
    })
    await end()
    rmSync(folder, { recursive: true })
  },
  // Puts the server of the site in place of the usual one, so that helpers such as enterWorkspace
  // use the same server as the test.
  server: async ({ site }, use) => use(site.server),
})

test.use({ serviceWorkers: 'allow' })

test.beforeEach(({ consoleWatch }) => consoleWatch.allow(CONNECTION_LOST))

const NEXT_DATE = '2040-01-02'

/** Turns the build into a newer one, in which every asset has another name. The old assets are gone. */
function turnIntoNextBuild(folder: string): void {
  const read = (name: string) => readFileSync(join(folder, name), 'utf8')
  const revision = () => createHash('md5').update(read('index.html')).digest('hex')
  const assets = new Set(readdirSync(join(folder, 'assets')))
  const { builtAt } = JSON.parse(read('version.json'))
  const before = revision()
  const renew = (name: string, newName = name) => {
    // The pattern takes whole file names, as the slash isn't part of it: /assets/main-1a.js
    // becomes /assets/next-main-1a.js, while the folder's name stays.
    const text = read(name).replace(/[\w.-]+/g, (word) => (assets.has(word) ? `next-${word}` : word))
    rmSync(join(folder, name))
    writeFileSync(join(folder, newName), text.replaceAll(builtAt, `${NEXT_DATE}T12:00:00.000Z`))
  }
  for (const asset of assets) renew(`assets/${asset}`, `assets/next-${asset}`)
  renew('version.json')
  renew('index.html')
  renew('serviceWorker.js')
  // Runs last, when index.html has its final text. The old hash was taken before the renewal,
  // because it is the one that the service worker still contains here.
  writeFileSync(join(folder, 'serviceWorker.js'), read('serviceWorker.js').replace(before, revision()))
}

/** Leaves the page time to reload. */
const patiently = expect.configure({ timeout: 20_000 })
const expectNextBuild = (page: Page) => patiently(page.getByTitle('App version')).toContainText(NEXT_DATE)
const expectFirstBuild = (page: Page) =>
  patiently(page.getByTitle('App version')).not.toContainText(NEXT_DATE)
const updateNotice = (page: Page) => page.getByText('A new version of Brindlemark is ready.')

function countLoads(page: Page): () => number {
  let loads = 0
  page.on('load', () => loads++)
  return () => loads
}

async function beginWork(page: Page, server: LocalServer): Promise<void> {
  await enterWorkspace(page, server)
  // ready resolves only once a service worker is active, so the settings open after that.
  await page.evaluate(async () => void (await navigator.serviceWorker.ready))
  await page.goto('/w/w1/settings')
  // Typed but not saved, so this tab has something to lose in a reload.
  await page.getByLabel('Name', { exact: true }).fill('Salong Siri')
}

/** Makes the browser look for a new service worker, and waits until it is installed. Fails if the page reloads. */
const findUpdate = (page: Page) =>
  page.evaluate(async () => {
    const registration = await navigator.serviceWorker.ready
    await registration.update()
    while (registration.installing) await new Promise((goOn) => setTimeout(goOn, 50))
  })

test('updating one tab leaves the others on their build until they navigate', async ({
  page,
  server,
  site,
}) => {
  await beginWork(page, server)
  const other = await page.context().newPage()
  await other.goto('/w/w1/dashboard')
  // Counts as using the page; an untouched one updates by itself, as the next test shows.
  await dashboardHeading(other).click()
  const loads = countLoads(page)
  const otherLoads = countLoads(other)

  await site.deployNext()
  await findUpdate(other)
  await other.getByRole('button', { name: 'Update' }).click()
  await expectNextBuild(other)
  await expect(updateNotice(other)).toBeHidden()

  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('Salong Siri')
  await expect(updateNotice(page)).toBeVisible()
  await page.getByRole('link', { name: 'Members' }).click()
  await expectNextBuild(page)
  expect([loads(), otherLoads()]).toEqual([1, 1])
})

test('a page that nobody has touched updates at once', async ({ page, server, site }) => {
  await beginWork(page, server)
  const other = await page.context().newPage()
  await other.goto('/w/w1/dashboard')
  // Without this check, a tab that loaded only after the deployment would pass too.
  await expectFirstBuild(other)
  await site.deployNext()
  // The search runs in the tab with unsaved text, since a reload would break it off.
  await findUpdate(page)
  await expectNextBuild(other)
  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('Salong Siri')
})

test('whoever stays on a page with a new API key can still update later', async ({ page, server, site }) => {
  await beginWork(page, server)
  await page.goto('/w/w1/settings/apps')
  await page.getByRole('button', { name: 'Get started: Claude' }).click()
  await page.getByRole('button', { name: 'Make my key' }).click()
  await site.deployNext()
  await findUpdate(page)
  const update = page.getByRole('button', { name: 'Update' })
  page.once('dialog', (question) => question.dismiss())
  // Waits for the question as well as for the click, so a missing question fails the test. After
  // the refusal the button must become usable again.
  await Promise.all([page.waitForEvent('dialog'), update.click()])
  await expect(update).not.toHaveAttribute('aria-busy')
  page.once('dialog', (question) => question.accept())
  await update.click()
  await expectNextBuild(page)
})
