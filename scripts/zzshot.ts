/*
 * Takes screenshots of the mail automation screens in four combinations of width, colour scheme
 * and language. It starts a local server, fills it with a sample workspace, and signs in as the
 * owner in a separate browser context for each combination. Console errors, missing elements and
 * pages that are too wide are only printed, and the run goes on. The pictures land in /tmp/shots.
 */
import { join } from 'node:path'
import { chromium } from '/work/h/a/node_modules/playwright-core/index.mjs'
import { startLocal } from '/work/h/a/local/server.ts'
import { addPerson, addWorkspace } from '/work/h/a/local/testPeople.ts'
import { buildStarter } from '/work/h/a/shared/mail/starters/buildStarter.ts'
const server = await startLocal({ builtClient: '/work/h/a/dist', stepMs: 120 })
const saga = addPerson(server, 'saga@salong.se')
addWorkspace(server, 'w1', { owner: saga })
/**
 * The creation times count back from this one moment, so their order is fixed: s1 is about 17
 * minutes old, s2 33 and s3 50.
 */
const now = Date.now()
const set = (p: string, d: object) => server.records.set('workspaces/w1/' + p, d)
set('mailForms/f1', { name: 'Sajten', createdAt: new Date(now - 9e6), code: 'abcdefghijkl' })
set('tags/t1', { name: 'Bokat' })
set('segments/g1', { name: 'Stamkunder', filters: {} })
/**
 * The subject comes after the spread, so it replaces the one of the starter content.
 */
const mail = (id: string, seq: string, subject: string) => set('campaigns/' + id, { kind: 'sequence', sequenceId: seq, status: 'draft', name: subject, updatedAt: new Date(), content: { ...buildStarter('welcome', { lang: 'sv', workspaceName: 'Salong Saga' }), subject } })
mail('m1', 's1', 'Välkommen till Salong Saga'); mail('m2', 's1', 'Så sköter du håret hemma mellan dina besök hos oss i salongen'); mail('m3','s2','Hej')
// The fullest case: a sending window that passes midnight, a reason for waiting, and numbers for
// step a but none for step b.
set('mailSequences/s1', { name: 'Välkomna nya kunder', status: 'active', createdAt: new Date(now - 1e6), trigger: { type: 'form', formId: 'f1' }, stopTagId: 't1', window: { from: 22, to: 6, days: [1, 2, 3] }, waiting: { reason: 'no_sender' },
  steps: [{ id: 'a', mailId: 'm1', delay: { n: 0, unit: 'hours' } }, { id: 'b', mailId: 'm2', delay: { n: 7, unit: 'days' } }], stats: { enrolled: 1234, sent: 2101, steps: { a: { total: 1234, delivered: 1200, hard: 4, unsubs: 3, complained: 0 } } } })
// An unnamed, paused sequence that names its form directly instead of through a trigger.
set('mailSequences/s2', { name: '', kind: 'welcome', formId: 'f1', status: 'paused', pauseReason: 'complaints', createdAt: new Date(now - 2e6), steps: [{ id: 'a', mailId: 'm3', delay: { n: 1, unit: 'days' } }] })
set('mailSequences/s3', { name: 'Gammalt', status: 'archived', createdAt: new Date(now - 3e6), trigger: { type: 'tag', tagId: 'x' }, steps: [] })
const browser = await chromium.launch({ executablePath: '/usr/lib/chromium/chromium', args: ['--no-sandbox'] })
// Widths below 500 are treated as phones, with touch.
for (const [name, width, scheme, locale] of [['desk', 1280, 'light', 'en'], ['phone', 390, 'dark', 'sv'], ['phonel', 390, 'light', 'en'], ['deskd', 1280, 'dark', 'sv']] as const) {
  const ctx = await browser.newContext({ baseURL: server.origin, viewport: { width, height: 844 }, colorScheme: scheme, hasTouch: width < 500, isMobile: width < 500 })
  const page = await ctx.newPage()
  page.on('console', (m) => ['error', 'warning'].includes(m.type()) && console.log(name, m.text()))
  page.on('pageerror', (e) => console.log(name, String(e)))
  await page.goto('/login')
  await page.getByLabel('Email').fill(saga.email)
  await page.getByLabel('Password', { exact: true }).fill(saga.password)
  await page.getByRole('button', { name: 'Sign in', exact: true }).click()
  // Opening the next page before the sign-in has finished could interrupt it.
  await page.waitForURL((u) => u.pathname !== '/login')
  // Set only now, because the steps above look for English labels. The next page load reads it.
  await page.evaluate((l) => localStorage.setItem('bm.locale', l), locale)
  for (const [path, file] of [['', 'list'], ['/s1', 's1'], ['/s2', 's2']] as const) {
    await page.goto('/w/w1/mail/automations' + path)
    // Counts from 0, so the list waits for its second automation. A timeout is only logged, and
    // the picture is taken anyway.
    await page.locator(file === 'list' ? '.bm-automation >> nth=1' : '.bm-seq-thumb iframe >> nth=0').waitFor({ timeout: 20000 }).catch(() => console.log('none', name, file)); await page.waitForTimeout(1200)
    // Types 9 into the second wait field for an extra picture. The full-page picture after it is
    // taken with that entry still made.
    if (file === 's1') { await page.locator('.bm-seq-wait input').nth(1).fill('9'); await page.waitForTimeout(200); await page.screenshot({ path: `/tmp/shots/${name}-s1v.png` }) }
    await page.screenshot({ path: `/tmp/shots/${name}-${file}.png`, fullPage: true })
    // Content of 420 pixels on a 390 pixel screen would scroll sideways and be reported.
    const wide = await page.evaluate(() => document.documentElement.scrollWidth > innerWidth)
    if (wide) console.log('too wide', name, file)
  }
  await ctx.close()
}
await browser.close(); await server.stop(); process.exit(0)
