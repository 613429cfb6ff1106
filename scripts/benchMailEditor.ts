// Measures how fast the e-mail editor is with a very long e-mail: npm run bench
import { chromium } from '@playwright/test'
import { buildClient } from '../local/buildClient.ts'
import { startLocal } from '../local/server.ts'
import { addPerson, addWorkspace } from '../local/testPeople.ts'
import { prepareStoredMail } from '../shared/mail/campaign.ts'
import { MAIL_LIMITS } from '../shared/mail/document/mailDocument.ts'
import { signIn } from '../tests/brindlemark.ts'
import { benchTyping } from './benchTyping.ts'
// @ts-expect-error: this import is plain JavaScript without types.
import { findChromium } from './browsers.mjs'

const KILOBYTE = 1024
/**
 * 92,160, compared with the length of a JSON string. That counts UTF-16 units, so a letter such as
 * "å" counts once.
 */
const SIZE = 90 * KILOBYTE

/**
 * One copy of the phrase per wanted character is more than enough, and the cut gives the exact
 * length. A length of 0 gives an empty string.
 */
const textOfLength = (length: number) => 'Nya tider på salongen. '.repeat(length).slice(0, length)
/**
 * Blocks 0, 10, 20 and so on are buttons and the others are texts. The clicks on block0 and block1
 * below depend on this.
 */
const buildMail = (length: number) =>
  prepareStoredMail({
    subject: 'Månadens brev',
    blocks: Array.from({ length: MAIL_LIMITS.blocks }, (_, index) => ({
      id: `block${index}`,
      type: index % 10 ? 'text' : 'button',
      label: 'Boka tid',
      paras: [
        { runs: [{ t: textOfLength(length) }] },
        { runs: [{ t: 'Boka här', b: true, href: 'https://salong.example/' }] },
      ],
    })),
  })
let length = 0
// Lengthens the text of each block by 10 characters per turn, so the final size is the first one
// at or above SIZE.
while (JSON.stringify(buildMail(length).content).length < SIZE) length += 10

// Vite reads variables with this prefix while it builds, so this must be set before `buildClient`
// runs.
process.env.VITE_SERVICES = 'local'
const server = await startLocal({ builtClient: await buildClient() })
const saga = addPerson(server, 'saga@salong.se')
addWorkspace(server, 'w1', { owner: saga })
const fields = { name: 'Brevet', kind: 'campaign', status: 'draft', updatedAt: new Date() }
const { content, mediaIds } = buildMail(length)
server.records.set('workspaces/w1/campaigns/m1', { ...fields, content, mediaIds })

const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 1440, height: 900 }, locale: 'en-GB' })
await signIn(page, saga, `${server.origin}/login`)
await page.goto(`${server.origin}/w/w1/mail`)

/**
 * A frame locator is looked up at each use, so it may be created before the editor and its iframe
 * exist.
 */
const canvas = page.frameLocator('iframe[title="mail-canvas"]')
const link = page.getByRole('link', { name: 'Brevet', exact: true })
await link.waitFor()
/**
 * The clock starts when the list already shows the link, which keeps the loading of the app out of
 * the result.
 */
const started = performance.now()
await link.click()
// `waitForFunction` checks at every frame. A locator may wait half a second between two checks.
await page.waitForFunction(
  () => document.querySelector('iframe')?.contentDocument?.querySelector('[data-row="block59"]') != null,
)
console.log(
  `An e-mail of ${MAIL_LIMITS.blocks} blocks and ${SIZE / KILOBYTE} KB opens in ${Math.round(performance.now() - started)} ms`,
)

await canvas.locator('[data-row="block1"]').click()
console.log('A key in the text:')
await benchTyping(canvas.getByRole('textbox', { name: 'Text' }))
console.log('A key in the subject:')
await benchTyping(page.getByLabel('Subject'))
// block0 is a button, so the inspector now offers the field "Button text".
await canvas.locator('[data-row="block0"]').click()
console.log('A key in the inspector:')
await benchTyping(page.getByLabel('Button text'))

await browser.close()
await server.stop()
