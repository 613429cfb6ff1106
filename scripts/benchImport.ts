// Measures how fast a long contact file is read, and whether the page stays responsive meanwhile: npm run bench
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { parse } from 'csv-parse/sync'
import { buildClient } from '../local/buildClient.ts'
import { startLocal } from '../local/server.ts'
import { addPerson, addWorkspace } from '../local/testPeople.ts'
import { buildImport } from '../shared/inbox/contactImport/buildImport.ts'
import { autoMapColumns, detectSource } from '../shared/inbox/contactImport/columnMapping.ts'
import { newFieldTargets } from '../shared/inbox/contactImport/importTargets.ts'
import { decodeText, IMPORT_LIMITS, parseCsv } from '../shared/inbox/contactImport/parseCsv.ts'
import { signIn } from '../tests/brindlemark.ts'
// @ts-expect-error: this import is plain JavaScript without types.
import { findChromium } from './browsers.mjs'

const ROUNDS = 8
const DOMAINS = ['gmail.com', 'hotmail.com', 'telia.com', 'icloud.com', 'outlook.com', 'spray.se']
const HEADERS =
  'Email Address,First Name,Last Name,Phone Number,Birthday,MEMBER_RATING,OPTIN_TIME,OPTIN_IP,CONFIRM_TIME,CONFIRM_IP,NOTES,TAGS'

/**
 * Makes a CSV file with the largest number of rows that an import may have, with quotes, commas
 * and letters outside ASCII.
 */
function contactFile(): string {
  const rows = Array.from({ length: IMPORT_LIMITS.maxRows }, (_, n) => {
    // Every twentieth row has a domain of its own, such as `foretag20.se` for 20. The others take
    // turns: 21 % 6 is 3, which gives `icloud.com`.
    const domain = n % 20 ? DOMAINS[n % DOMAINS.length] : `foretag${n}.se`
    // Each row is ten minutes older than the one before: row 6 has `2025-12-31 23:00:00`. The
    // slice cuts off the milliseconds and the `Z`.
    const time = new Date(Date.UTC(2026, 0, 1) - n * 600_000).toISOString().slice(0, 19).replace('T', ' ')
    // The four strings hold 1, 5, 4 and 2 columns, which must match the 12 in `HEADERS`. In the
    // last one, commas inside quotes and doubled quotes belong to the value.
    return [
      `kund.${n}@${domain}`,
      `Åsa ${n % 100},Öberg,'+46 70 123 ${n % 90},${(n % 12) + 1}/${(n % 28) + 1},${n % 6}`,
      `${time},192.168.${n % 250}.7,${time},10.0.${n % 250}.7`,
      `"Klipp, färg och ""toning"" var ${n % 9}:e vecka","VIP,Nyhetsbrev"`,
    ].join()
  })
  return [HEADERS, ...rows].join('\r\n')
}

function measureTime(action: () => unknown): number {
  const started = performance.now()
  action()
  return performance.now() - started
}

const bytes = Buffer.from(contactFile())
/**
 * The fastest round counts, since it is the one least disturbed by other work on the machine.
 * Infinity lets the first round replace it.
 */
const fastest = { csvParse: Number.POSITIVE_INFINITY, ours: Number.POSITIVE_INFINITY }
for (let round = 0; round < ROUNDS; round++) {
  const csvParse = measureTime(() => parse(bytes))
  // This includes decoding, mapping the columns and building the import, while `csv-parse` only
  // parses.
  const ours = measureTime(() => {
    const { headers, rows } = parseCsv(decodeText(bytes))
    // Columns that would be ignored become new contact fields, so that every column is imported.
    const mapping = autoMapColumns(headers, [], rows.slice(0, 50)).map((target) =>
      target === 'ignore' ? 'new' : target,
    )
    const fields = newFieldTargets(headers, mapping, [])
    buildImport({ headers, rows, mapping, fields, platform: detectSource(headers) })
  })
  fastest.csvParse = Math.min(fastest.csvParse, csvParse)
  fastest.ours = Math.min(fastest.ours, ours)
}
console.log(`A file of ${IMPORT_LIMITS.maxRows} contacts:`)
console.log(`csv-parse reads its bytes, and takes it apart: ${Math.round(fastest.csvParse)} ms`)
console.log(`Brindlemark does, and judges every column of every row: ${Math.round(fastest.ours)} ms`)

// Vite passes variables that begin with `VITE_` on to the client, so this has to be set before the
// build.
process.env.VITE_SERVICES = 'local'
const server = await startLocal({ builtClient: await buildClient() })
const saga = addPerson(server, 'saga@salong.se')
addWorkspace(server, 'w1', { owner: saga })
const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 1440, height: 900 }, locale: 'en-GB' })
await signIn(page, saga, `${server.origin}/login`)
await page.goto(`${server.origin}/w/w1/contacts/import`)
const chooseButton = page.getByRole('button', { name: 'Choose a CSV file' })
await chooseButton.waitFor()

// Installed after `goto`, because loading a page discards what was put on `window`, and before the
// file is chosen, so that no long task is missed. Browsers report a task as long from 50 ms.
await page.evaluate(() => {
  const tasks: number[] = []
  Object.assign(window, { tasks })
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) tasks.push(duration)
  }).observe({ type: 'longtask' })
})
/**
 * `splice(0)` empties the list, so each call covers only the time since the last one. The 0 is the
 * answer when there was no long task; without it, `Math.max` would give minus infinity.
 */
const longestTask = () =>
  page.evaluate(() => Math.round(Math.max(0, ...(window as unknown as { tasks: number[] }).tasks.splice(0))))

const folder = mkdtempSync(join(tmpdir(), 'brindlemark-bench-'))
const file = join(folder, 'contacts.csv')
writeFileSync(file, bytes)
/**
 * The wait begins before the click, since the event could otherwise pass unnoticed.
 */
const fileChooser = page.waitForEvent('filechooser')
await chooseButton.click()
await (await fileChooser).setFiles(file)
/**
 * The number is that of `IMPORT_LIMITS.maxRows`, written out. If the limit changes, this text has
 * to change too, or the wait times out.
 */
const summary = page.getByText(/^50,000 rows: /)
await summary.waitFor()
console.log(`The page's longest task while the file is read and judged: ${await longestTask()} ms`)

const notesColumn = page.getByRole('combobox', { name: 'NOTES' })
// Even rounds choose `new` and odd ones `ignore`, so each round changes the column. Nothing waits
// for the result in between.
for (let round = 0; round < ROUNDS; round++) await notesColumn.selectOption(round % 2 ? 'ignore' : 'new')
// Leaves three seconds for work that the last changes have started, so that its long tasks count
// too.
await page.waitForTimeout(3000)
console.log(`While a column is changed again and again: ${await longestTask()} ms`)
await browser.close()
await server.stop()
rmSync(folder, { recursive: true })
