// A random test of all editors: each simulated person works alone, and the server answers slowly. The test fails if a
// word gets lost, or if a screen warns of somebody else's changes.
// npx tsx scripts/randomTest.ts --seed 1 --actions 1000 --tabs 1
import { createHash } from 'node:crypto'
import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import { type BrowserContext, chromium, type Page } from '@playwright/test'
import { buildClient } from '../local/buildClient.ts'
import { type LocalServer, startLocal } from '../local/server.ts'
import { readField } from '../tests/conflicts.ts'
import { enterWithChannels, navigateWithState } from '../tests/posting.ts'
import { editing } from '../web/src/i18n/en/editing.ts'
import { mailEditor } from '../web/src/i18n/en/mail/mailEditor.ts'
import { plan } from '../web/src/i18n/en/manager/plan.ts'
import { pageEditor } from '../web/src/i18n/en/pages/pageEditor.ts'
import { composer } from '../web/src/i18n/en/posts/composer.ts'
import { wait } from '../web/src/utils/wait.ts'
// @ts-expect-error: this import is plain JavaScript without types.
import { findChromium } from './browsers.mjs'
import { createTestFields, type RandomTestField } from './randomTestFields.ts'
import { startSlowProxy } from './startSlowProxy.ts'

const { values } = parseArgs({
  options: {
    seed: { type: 'string', default: '1' },
    actions: { type: 'string', default: '1000' },
    tabs: { type: 'string', default: '1' },
    people: { type: 'string', default: '4' },
    // Tests only fields whose name contains this text.
    places: { type: 'string', default: '' },
  },
})
const [ACTIONS, TABS, PEOPLE] = [values.actions, values.tabs, values.people].map(Number) as [
  number,
  number,
  number,
]

const LONGEST_ANSWER_MS = 3000
const SETTLED_AFTER_MS = 30_000
const PICTURES = join(import.meta.dirname, '../test-results/random-use')

/** Warnings about somebody else's changes. They are wrong here, as each person works alone. */
const TEXTS = { ...editing, ...composer, ...mailEditor, ...pageEditor, ...plan }
const CONFLICT_WARNINGS: (keyof typeof TEXTS)[] = [
  'editing.overtaken',
  'editing.overwrite',
  'composer.lost.contested',
  'composer.lost.gone',
  'composer.lost.out',
  'mail.editor.lost.contested',
  'mail.editor.lost.gone',
  'pages.editor.lost.contested',
  'pages.editor.lost.gone',
  'plan.contested',
]

/** A fault of the client, as opposed to an error of Playwright. */
class FoundError extends Error {}

/** A random number generator that repeats its numbers for the same seed. */
function createRandom(seed: string) {
  let count = 0
  return () => createHash('md5').update(`${seed} ${count++}`).digest().readUInt32BE() / 2 ** 32
}

/** The limit keeps the text short enough for every field. */
const MAX_WORDS = 4

const findTestWords = (text: unknown) => JSON.stringify(text ?? '').match(/ord\d+/g) ?? []

interface Tab {
  page: Page
  place: RandomTestField
}

/** Simulates a person in a new workspace until something goes wrong. Returns the number of actions. */
async function simulatePerson(
  number: number,
  random: () => number,
  context: BrowserContext,
  server: LocalServer,
  maxActions: number,
) {
  const pick = <One>(list: readonly One[]) => list[Math.floor(random() * list.length)] as One
  const places = createTestFields(server).filter(({ name }) => name.includes(values.places))
  /** Posts have several fields with the same name. Of these, only the first that is not published yet is used. */
  const inUse = () => {
    const open = places.filter(({ isPublished }) => !isPublished?.())
    return open.filter((one) => open.find(({ name }) => name === one.name) === one)
  }

  const typed = new Map(places.map((place) => [place, [] as string[]]))
  const known = new Map(places.map((place) => [place, new Set<string>()]))
  const log: string[] = []
  let words = 0
  let changedAt = 0
  /** Whether the save button of the form was pressed since the last change. */
  let isPressed = false

  const errors = await collectErrors(context)
  const first = await context.newPage()
  await enterWithChannels(first, server, ['facebook1', 'linkedin1'])
  let tab: Tab = { page: first, place: pick(inUse()) }
  const tabs = [tab]
  for (let n = 1; n < TABS; n++) {
    const page = await context.newPage()
    await page.goto('/w/w1/dashboard', { waitUntil: 'commit' })
    tabs.push({ page, place: pick(inUse()) })
  }
  await first.bringToFront()

  const mine = () => typed.get(tab.place) as string[]
  const isMine = (found: string[]) => found.join() === mine().join()
  const stored = () => findTestWords(tab.place.stored()).filter((word) => known.get(tab.place)?.has(word))
  const visible = async () => findTestWords(await readField(tab.place.field(tab.page)))
  /** Whether the field can be edited now. Closes a dialog in front of it. */
  async function isOpen() {
    const { page, place } = tab
    // The dialog for sending an e-mail, or a confirmation that appeared late.
    const inFront = page.getByRole('dialog', { name: 'Send this email' }).or(page.getByRole('alertdialog'))
    if (await inFront.isVisible()) {
      const leave = inFront.getByRole('button', { name: /^(Close|Cancel)$/ })
      await leave.click({ timeout: 1000 }).catch(() => {})
    }
    const field = place.field(page)
    const canType = await field.isEditable({ timeout: 100 }).catch(() => false)
    return canType && field.evaluate((element) => !element.closest('[inert]'))
  }

  async function until(what: string, isSo: () => Promise<boolean>) {
    const end = Date.now() + SETTLED_AFTER_MS
    const missed = (error: unknown) => {
      if (error instanceof FoundError) throw error
      return false
    }
    while (!(await isSo().catch(missed))) {
      if (errors.length > 0) throw new FoundError(errors.join(', '))
      if (Date.now() > end) {
        const seen = await visible().catch(String)
        throw new FoundError(
          `${what} in ${tab.place.name}: typed ${mine()}, shown ${seen}, stored ${stored()}, at ${tab.page.url()}`,
        )
      }
      await wait(200)
    }
  }

  /** Opens the field, or waits while a save blocks it. */
  async function open() {
    const { page } = tab
    const isThere = () => {
      const [shown = '', address] = [page.url().split('/w/w1/')[1], tab.place.address()]
      // A new post gets its id, and so its URL, with its first save.
      return shown.startsWith(address) || (shown === 'compose/' && address.startsWith(shown))
    }
    // The post can only be opened again once it has its id.
    if (!isThere() && tab.place.address() === 'compose/' && mine().length > 0)
      await until('not saved', async () => tab.place.address() !== 'compose/')
    await until('closed', async () => {
      if (tab.place.isPublished?.()) {
        await until('not sent', async () => isMine(stored()))
        tab.place = pick(inUse())
        await navigateWithState(page, `/w/w1/${tab.place.address()}`, {})
      }
      if (!isThere()) await navigateWithState(page, `/w/w1/${tab.place.address()}`, {})
      if (await isOpen()) return true
      const entry = tab.place.opener?.(page)
      if (await entry?.isVisible()) await entry?.click({ timeout: 1000 })
      return false
    })
  }

  /** Waits until all typed words are visible, and either saved or reported as not saved. */
  async function expectSaved() {
    await open()
    // Some fields save on blur.
    await tab.place.field(tab.page).blur()
    await until('lost', async () => {
      // A form may close or navigate away after saving.
      if (!(await isOpen())) {
        if (isMine(stored())) return true
        await open()
      }
      if (!isMine(await visible())) return false
      if (isMine(stored())) return true
      if (tab.place.isForm) return !isPressed
      return tab.page.getByText(composer['composer.notSaved']).first().isVisible()
    })
  }

  async function type(keys: string) {
    await open()
    const field = tab.place.field(tab.page)
    await field.press('Control+End')
    await field.pressSequentially(keys, { delay: 15 })
    changedAt = Date.now()
    isPressed = false
  }

  async function typeWord() {
    await open()
    if (mine().length >= MAX_WORDS) return `nothing more, deletes ${await deleteWord()}`
    const word = `ord${++words}`
    known.get(tab.place)?.add(word)
    mine().push(word)
    await type(` ${word}`)
    return word
  }

  async function deleteWord() {
    await open()
    const word = mine().pop()
    if (!word) return 'nothing'
    for (let keys = 0; keys < 5 && (await visible()).some((one) => one === word); keys++) {
      await tab.place.field(tab.page).press('Control+End')
      changedAt = Date.now()
      isPressed = false
      await tab.place.field(tab.page).press('Control+Backspace')
    }
    return word
  }

  async function press() {
    const { page, place } = tab
    const name = pick(place.buttons)
    if (!name) return 'nothing'
    const button = page.getByRole('button', { name, exact: true }).last()
    await wait(Math.max(0, changedAt + 1500 + random() * 1000 - Date.now()))
    if (!(await button.isEnabled({ timeout: 500 }).catch(() => false))) return `${name}, but cannot`
    // The click before may navigate away at this moment.
    const isDone = await button.click({ timeout: 3000 }).catch(() => 'no')
    if (isDone === 'no') return `${name}, but too late`
    isPressed = place.isForm === true
    const question = page.getByRole('alertdialog').or(page.getByRole('dialog'))
    await wait(random() * 500)
    if (await question.isVisible()) {
      const yes = question.getByRole('button', { name, exact: true })
      if (await yes.isVisible()) await yes.click()
      else await page.keyboard.press('Escape')
    }
    return name
  }

  async function aside() {
    const asides = Object.entries(tab.place.otherActions ?? {})
    if (asides.length === 0) return typeWord()
    const [name, act] = pick(asides)
    await act(tab.page, random)
    changedAt = Date.now()
    return name
  }

  async function goTo(place = pick(inUse())) {
    isPressed = false
    tab.place = place
    await navigateWithState(tab.page, `/w/w1/${place.address()}`, {})
    await expectSaved()
    return place.name
  }

  async function changeTab() {
    const other = pick(tabs.filter((one) => one !== tab))
    // Another tab can't show a text that has not been saved yet.
    if (other.place === tab.place && !tab.place.isForm && !isMine(stored())) return 'not yet'
    await setPageVisible(tab.page, false)
    await other.page.bringToFront()
    await setPageVisible(other.page, true)
    tab = other
    isPressed = false
    await expectSaved()
    return tab.place.name
  }

  /** Opens the same field in another tab, without changing to that tab. */
  async function openTwice() {
    const other = pick(tabs.filter((one) => one !== tab))
    other.place = tab.place
    if (tab.place.address() !== 'compose/')
      await navigateWithState(other.page, `/w/w1/${tab.place.address()}`, {})
  }

  async function reload() {
    isPressed = false
    await tab.page.reload()
    await expectSaved()
  }

  async function goBack() {
    isPressed = false
    await tab.page.goBack()
    await wait(500)
    const shown = tab.page.url().split('/w/w1/')[1]
    tab.place = inUse().find((place) => place.address() === shown) ?? tab.place
    await expectSaved()
    return tab.place.name
  }

  const weighted: [weight: number, name: string, act: () => Promise<unknown>][] = [
    [10, 'types', typeWord],
    [1, 'types a blank', () => type(' ')],
    [3, 'deletes', deleteWord],
    [4, 'presses', press],
    [3, 'presses and types on', async () => `${await press()}, ${await typeWord()}`],
    [2, 'beside it', aside],
    [2, 'goes to', () => goTo()],
    [1, 'goes back to', goBack],
    [1, 'reloads', reload],
    [1, 'looks', expectSaved],
    [TABS > 1 ? 3 : 0, 'changes the tab to', changeTab],
    [TABS > 1 ? 2 : 0, 'opens the same in the other tab', openTwice],
  ]
  const actions = weighted.flatMap(([weight, ...action]) => Array<typeof action>(weight).fill(action))

  for (let count = 1; count <= maxActions; count++) {
    try {
      await open()
      const [name, act] = pick(actions)
      const began = Date.now()
      log.push(`${count} ${tab.place.name}: ${name}`)
      const result = await act()
      log[log.length - 1] += ` ${result ?? ''} (${((began - started) / 1000).toFixed(1)} s)`
      if (errors.length > 0) throw new FoundError(errors.join(', '))
      await wait(random() * 500)
    } catch (error) {
      process.exitCode = 1
      mkdirSync(PICTURES, { recursive: true })
      const picture = join(PICTURES, `${values.seed}-${number}-${count}.png`)
      await tab.page.screenshot({ path: picture }).catch(() => {})
      const what = error instanceof FoundError ? error.message : error
      console.log(`\nSeed ${values.seed}, person ${number}, action ${count} of ${maxActions}: ${what}`)
      console.log(`  ${log.slice(-20).join('\n  ')}\n  ${picture}`)
      return count
    }
  }
  return maxActions
}

/** Playwright doesn't hide a page when its tab is left. This does it as a browser window would. */
const setPageVisible = (page: Page, isShown: boolean) =>
  page.evaluate((isHidden) => {
    if (isHidden) {
      Object.defineProperty(document, 'hidden', { configurable: true, value: true })
      Object.defineProperty(document, 'visibilityState', { configurable: true, value: 'hidden' })
    } else {
      for (const name of ['hidden', 'visibilityState']) Reflect.deleteProperty(document, name)
    }
    document.dispatchEvent(new Event('visibilitychange'))
  }, !isShown)

/**
 * Errors that the Firestore library logs when two tabs compete for its lease or write the same record. It retries by
 * itself.
 */
const TAB_CONFLICT_ERRORS = /Failed to obtain primary lease|400 \(Bad Request\).*documents:commit/

/** Collects the errors of all pages, and the warnings about somebody else's changes that they show. */
async function collectErrors(context: BrowserContext): Promise<string[]> {
  const heard: string[] = []
  await context.exposeFunction('hear', (key: string) => heard.push(`says ${key}`))
  context.on('console', (message) => {
    const text = `console: ${message.text()} ${message.location().url}`
    if (message.type() === 'error' && !TAB_CONFLICT_ERRORS.test(text)) heard.push(text)
  })
  context.on('weberror', (error) => heard.push(`error: ${error.error()}`))
  await context.addInitScript(
    (texts) => {
      if (window !== window.top) return
      const look = setInterval(() => {
        const shown = document.body?.textContent ?? ''
        for (const [key, text] of texts) {
          if (!shown.includes(text)) continue
          clearInterval(look)
          ;(window as unknown as { hear(key: string): void }).hear(key)
        }
      }, 300)
    },
    CONFLICT_WARNINGS.map((key) => [key, TEXTS[key]] as const),
  )
  return heard
}

process.env.VITE_SERVICES = 'local'
const builtClient = await buildClient()
const browser = await chromium.launch({ executablePath: findChromium() })
const started = Date.now()

async function person(number: number) {
  const random = createRandom(`${values.seed} ${number}`)
  let left = Math.ceil(ACTIONS / PEOPLE)
  while (left > 0) {
    const server = await startLocal({ builtClient, stepMs: 120 })
    const line = await startSlowProxy(
      LONGEST_ANSWER_MS,
      createRandom(`line ${values.seed} ${number} ${left}`),
    )
    const context = await browser.newContext({
      baseURL: server.origin,
      locale: 'en-GB',
      timezoneId: 'Europe/Stockholm',
      viewport: { width: 1280, height: 800 },
      serviceWorkers: 'block',
      proxy: { server: line.address },
    })
    left -= await simulatePerson(number, random, context, server, left)
    await context.close()
    line.stop()
    await server.stop()
  }
}
await Promise.all(Array.from({ length: PEOPLE }, (_, number) => person(number + 1)))
console.log(`${Math.round((Date.now() - started) / 1000)} s`)
await browser.close()
