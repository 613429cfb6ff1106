// Measures how fast the page editor is with a page of the maximum length: npm run bench
import { chromium } from '@playwright/test'
import { buildClient } from '../local/buildClient.ts'
import { startLocal } from '../local/server.ts'
import { addPerson, addWorkspace } from '../local/testPeople.ts'
import { normalizePage } from '../shared/pages/document/normalizePage.ts'
import { pageLimits } from '../shared/pages/document/pageDocument.ts'
import { signIn } from '../tests/brindlemark.ts'
import { benchTyping } from './benchTyping.ts'
// @ts-expect-error: this import is plain JavaScript without types.
import { findChromium } from './browsers.mjs'

/**
 * 2,500 characters, from a phrase of 25.
 */
const longText = 'Träna på riktigt i Umeå. '.repeat(100)
const row = { title: longText, text: longText, meta: longText }
const list = { type: 'list', heading: longText, items: Array(pageLimits.items).fill(row) }
/**
 * The input has two blocks more than `pageLimits.blocks`. That's why the printed number of blocks
 * is read from the normalized page and not from the limit.
 */
const content = normalizePage({
  blocks: [
    { type: 'heading', text: longText },
    { type: 'text', text: 'Hej!' },
    ...Array(pageLimits.blocks).fill(list),
  ],
})

// Has to come before `buildClient`, because Vite reads variables with this prefix during the
// build.
process.env.VITE_SERVICES = 'local'
const server = await startLocal({ builtClient: await buildClient() })
const saga = addPerson(server, 'saga@salong.se')
addWorkspace(server, 'w1', { owner: saga })
const fields = { kind: 'landing', name: 'Allt', slug: 'allt', status: 'draft', updatedAt: new Date() }
server.records.set('workspaces/w1/pages/p1', { ...fields, content })

const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 1440, height: 900 }, locale: 'en-GB' })
await signIn(page, saga, `${server.origin}/login`)
await page.goto(`${server.origin}/w/w1/pages/p1`)
/**
 * Counts characters of the JSON, not bytes, in units of 1,024.
 */
const size = Math.round(JSON.stringify(content).length / 1024)
console.log(`A page of ${content.blocks.length} full blocks and ${size} KB, with its preview:`)
// Playwright refuses to click when a locator matches several elements, so `first` picks the top
// one. The pattern is tied to the start of the name, which may go on with other text.
await page
  .getByRole('button', { name: /^Heading/ })
  .first()
  .click()
console.log('A key in a heading:')
// `exact` keeps out fields whose names merely contain the word.
await benchTyping(page.getByRole('textbox', { name: 'Heading', exact: true }))
// Selecting the text block brings up its own field, which the next measurement types into.
await page.getByRole('button', { name: /^Text/ }).first().click()
console.log('A key in a text:')
await benchTyping(page.getByRole('textbox', { name: 'Text', exact: true }))

await browser.close()
await server.stop()
