// Part of `npm run bench`. Measures how long it takes to check and render a full page, and to list 50 landing pages.
import { chromium } from '@playwright/test'
import { buildClient } from '../local/buildClient.ts'
import { setRecord } from '../local/documents/records.ts'
import { startLocal } from '../local/server.ts'
import { addPerson, addWorkspace } from '../local/testPeople.ts'
import { checkPage } from '../shared/pages/check/checkPage.ts'
import { normalizePage } from '../shared/pages/document/normalizePage.ts'
import { pageLimits } from '../shared/pages/document/pageDocument.ts'
import { renderPage } from '../shared/pages/render/renderPage.ts'
import { buildTemplatePage } from '../shared/pages/templates/buildTemplatePage.ts'
import { pageTemplates } from '../shared/pages/templates/pageTemplates.ts'
import { signIn } from '../tests/brindlemark.ts'
// @ts-expect-error: this import is plain JavaScript without types.
import { findChromium } from './browsers.mjs'

/**
 * Used for the number of stored pages and for the number of cards that the browser waits for, so
 * the two can't differ.
 */
const PAGES = 50
/**
 * Has to be divisible by 4: the later 100 times are sorted and index 50 is read as the median. A
 * fractional index would find nothing and give 0.
 */
const ROUNDS = 200

/**
 * `repeat` drops a fraction of its count. For a length of 60, three copies of the 25 characters
 * give 75, which are cut to 60.
 */
const buildText = (length: number) => 'Boka din första träning, '.repeat(length / 20).slice(0, length)

/**
 * Normalized once, outside the timed rounds, so the result covers checking and rendering alone.
 */
const fullPage = normalizePage({
  blocks: Array.from({ length: pageLimits.blocks }, () => ({
    type: 'list',
    heading: buildText(pageLimits.heading),
    items: Array.from({ length: pageLimits.items }, () => ({
      title: buildText(pageLimits.line),
      text: buildText(pageLimits.lede),
      meta: buildText(pageLimits.meta),
    })),
  })),
})
const urls = {
  domain: 'brindlemark.page',
  origin: 'https://app.brindlemark.com',
  site: 'https://brindlemark.com',
  supportEmail: 'hello@brindlemark.com',
}
/**
 * These rounds run before the server and the browser start, so neither competes with them for the
 * processor.
 */
const times = Array.from({ length: ROUNDS }, () => {
  const started = performance.now()
  checkPage(fullPage, { urls })
  renderPage(fullPage, { urls })
  return performance.now() - started
})
// The first half of the rounds is for warming up.
const median = times.slice(ROUNDS / 2).sort((a, b) => a - b)[ROUNDS / 4] ?? 0
const size = Math.round(renderPage(fullPage, { urls }).html.length / 1024)
console.log(
  `A page with ${pageLimits.blocks} full blocks, ${size} KB, is checked and drawn in ${median.toFixed(1)} ms`,
)

// Vite takes this variable into the client while building, so it must be set before the next line.
process.env.VITE_SERVICES = 'local'
const server = await startLocal({ builtClient: await buildClient() })
const saga = addPerson(server, 'saga@gym.se')
addWorkspace(server, 'w1', { owner: saga }, { pagesHandle: 'gym-goliat' })
const landing = pageTemplates.filter(({ kind }) => kind === 'landing')
server.records.commit(
  Array.from({ length: PAGES }, (_, n) => {
    // Goes through the landing templates in a circle: with 3 templates, page 7 would get index 1.
    // If there were none, the index would be NaN and the id undefined.
    const page = buildTemplatePage(landing[n % landing.length]?.id, { lang: 'sv' })
    // Page 0 is the newest, and each following one is an hour older, so no two share a creation
    // time by design.
    const createdAt = new Date(Date.now() - n * 3_600_000)
    // The slug stands after the spread and replaces that of the template. Templates repeat among
    // the 50 pages, and their slugs would repeat with them.
    return setRecord(`workspaces/w1/pages/p${n}`, { ...page, slug: `sida-${n}`, status: 'draft', createdAt })
  }),
)
const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 1440, height: 900 }, locale: 'en-GB' })
await signIn(page, saga, `${server.origin}/login`)

// The second visit shows what the client gains from having opened the list before, as the app
// isn't reloaded in between.
for (const visit of ['first', 'again']) {
  const link = page.getByRole('complementary').getByRole('link', { name: 'Landing pages' })
  await link.waitFor()
  const started = performance.now()
  await link.click()
  // Done when the 50 cards exist and at least one has its preview frame; the other previews may
  // still be missing. The function runs in the browser and can't see `PAGES`, so the number is
  // passed as an argument.
  await page.waitForFunction(
    (count) =>
      document.querySelectorAll('.bm-page-card').length === count &&
      document.querySelectorAll('.bm-page-card iframe').length > 0,
    PAGES,
  )
  console.log(`${PAGES} landing pages, ${visit}: ${Math.round(performance.now() - started)} ms`)
  // Leaves the list, so that the next click has to draw it again.
  await page.getByRole('complementary').getByRole('link', { name: 'Dashboard' }).click()
}
await browser.close()
await server.stop()
