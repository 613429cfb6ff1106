// How fast the e-mail editor is with a full e-mail: npm run bench
import { type CDPSession, chromium } from '@playwright/test'
import { buildClient } from '../local/buildClient.ts'
import { startLocal } from '../local/server.ts'
import { addPerson, addWorkspace } from '../local/testPeople.ts'
import { prepareStoredMail } from '../shared/mail/campaign.ts'
import { MAIL_LIMITS } from '../shared/mail/document/mailDocument.ts'
import { signIn } from '../tests/brindlemark.ts'
// @ts-expect-error: a plain script, which runs before anything is installed.
import { findChromium } from './browsers.mjs'

const KILOBYTE = 1024
const SIZE = 90 * KILOBYTE
const KEYS = 100
/** Longer than anything that a key press sets off at once. */
const PAUSE_MS = 60

const textOfLength = (length: number) => 'Nya tider på salongen. '.repeat(length).slice(0, length)
const mailOf = (length: number) =>
  prepareStoredMail({
    subject: 'Månadens brev',
    blocks: Array.from({ length: MAIL_LIMITS.blocks }, (_, index) => ({
      id: `block${index}`,
      type: index % 10 ? 'text' : 'button',
      label: 'Boka tid',
      paras: [[{ t: textOfLength(length) }], [{ t: 'Boka här', b: true, href: 'https://salong.example/' }]],
    })),
  })
let length = 0
while (JSON.stringify(mailOf(length).content).length < SIZE) length += 10

process.env.VITE_SERVICES = 'local'
const server = await startLocal({ builtClient: await buildClient() })
const saga = addPerson(server, 'saga@salong.se')
addWorkspace(server, 'w1', { owner: saga })
const fields = { name: 'Brevet', kind: 'campaign', status: 'draft', updatedAt: new Date() }
server.records.set('workspaces/w1/campaigns/m1', { ...fields, ...mailOf(length) })

const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 1440, height: 900 }, locale: 'en-GB' })
await signIn(page, saga, `${server.origin}/login`)
await page.goto(`${server.origin}/w/w1/mail`)

const canvas = page.frameLocator('iframe[title="mail-canvas"]')
const started = performance.now()
await page.getByRole('link', { name: 'Brevet', exact: true }).click()
await canvas.locator('[data-row="block59"]').waitFor()
console.log(
  `An e-mail of ${MAIL_LIMITS.blocks} blocks and ${SIZE / KILOBYTE} KB opens in ${Math.round(performance.now() - started)} ms`,
)

/** All that the page's own thread has done so far, in milliseconds. */
async function workDone(devtools: CDPSession): Promise<number> {
  const { metrics } = await devtools.send('Performance.getMetrics')
  return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0) * 1000
}

async function timeKeys(name: string): Promise<void> {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Performance.enable')
  const times: number[] = []
  for (let key = 0; key < KEYS; key++) {
    const before = await workDone(devtools)
    await page.keyboard.press('abcdefghij'[key % 10] as string)
    await page.waitForTimeout(PAUSE_MS)
    times.push((await workDone(devtools)) - before)
  }
  times.sort((a, b) => a - b)
  const at = (share: number) => (times[Math.ceil(times.length * share) - 1] ?? 0).toFixed(1)
  console.log(`A key in ${name}: half of them under ${at(0.5)} ms, 95 % under ${at(0.95)} ms`)
}

await canvas.locator('[data-row="block1"]').click()
await canvas.getByRole('textbox', { name: 'Text' }).waitFor()
await timeKeys('the text')
await page.getByLabel('Subject').click()
await page.getByLabel('Subject').fill('')
await timeKeys('the subject')
await canvas.locator('[data-row="block0"]').click()
await page.getByLabel('Button text').fill('')
await page.getByLabel('Button text').click()
await timeKeys('the inspector')

await browser.close()
await server.stop()
