// A random test of the editors: each simulated person works alone, and the server answers slowly. The test fails if a
// word gets lost, if the browser logs an error, or if a screen tells of somebody else. Forms may only lose what was
// typed without pressing Save.
// npx tsx scripts/randomTest.ts --seed 1 --actions 1000 --tabs 1
import { createHash } from 'node:crypto'
import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import { type BrowserContext, chromium, type Page } from '@playwright/test'
import { buildClient } from '../local/buildClient.ts'
import { type LocalServer, startLocal } from '../local/server.ts'
import { dashboardHeading } from '../tests/brindlemark.ts'
import { readField } from '../tests/editableFields.ts'
import { enterWithChannels, navigateWithState } from '../tests/posting.ts'
import { editing } from '../web/src/i18n/en/editing.ts'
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

const MAX_DELAY_MS = 3000
const MAX_WAIT_MS = 30_000
const SCREENSHOT_FOLDER = join(import.meta.dirname, '../test-results/random-use')

/** These are wrong here, as each person works alone and deletes nothing. */
const WRONG_TEXTS = [
  editing['editing.unsavable'],
  composer['composer.notFound'],
  pageEditor['pages.editor.notFound'],
]

/** A fault of the client, as opposed to an error of Playwright. */
class FoundError extends Error {}

function createRandom(seed: string) {
  let count = 0
  return () => createHash('md5').update(`${seed} ${count++}`).digest().readUInt32BE() / 2 ** 32
}

/** More words could exceed the maximum length of a field. */
const MAX_WORDS = 4

const findTestWords = (text: unknown) => JSON.stringify(text ?? '').match(/ord\d+/g) ?? []

interface Tab {
  page: Page
  testField: RandomTestField
}

async function simulatePerson(
  number: number,
  random: () => number,
  context: BrowserContext,
  server: LocalServer,
  maxActions: number,
) {
  const pick = <One>(list: readonly One[]) => list[Math.floor(random() * list.length)] as One
  const testFields = createTestFields(server).filter(
    ({ name }) =>
      name.includes(values.places) &&
      // This field saves when people leave it, which a reload by a script doesn't do.
      name !== 'what a picture shows' &&
      // The other tabs show a person's new name only after a reload.
      (TABS === 1 || name !== 'their own name'),
  )
  /** Many test posts have fields with the same name. Of these, only the first one that isn't published yet is used. */
  const listOpenFields = () => {
    const open = testFields.filter(({ isPublished }) => !isPublished?.())
    return open.filter((one) => open.find(({ name }) => name === one.name) === one)
  }

  const wordsByField = new Map(testFields.map((testField) => [testField, [] as string[]]))
  const everTyped = new Map(testFields.map((testField) => [testField, new Set<string>()]))
  const log: string[] = []
  let wordCount = 0
  let changedAt = 0
  /** What a form showed when Save was pressed. */
  let sentWords: string[] | null = null

  const errors = await collectErrors(context)
  const firstPage = await context.newPage()
  await enterWithChannels(firstPage, server, ['facebook1', 'linkedin1'])
  let tab: Tab = { page: firstPage, testField: pick(listOpenFields()) }
  const tabs = [tab]
  for (let n = 1; n < TABS; n++) {
    const page = await context.newPage()
    await page.goto('/w/w1/dashboard', { waitUntil: 'commit' })
    tabs.push({ page, testField: pick(listOpenFields()) })
  }
  await firstPage.bringToFront()

  const typedWords = () => wordsByField.get(tab.testField) as string[]
  async function prepareToLeave() {
    // A new post that has an id in its URL is being saved. Until it is stored, another screen would begin a second one.
    const isNewPost = () => tab.testField.path() === 'compose/' && /compose\/\w/.test(tab.page.url())
    if (isNewPost()) await waitUntil('not saved', async () => !isNewPost())
    // A form loses what was not saved when its screen is left.
    if (!tab.testField.isForm()) return
    wordsByField.set(tab.testField, sentWords ?? stored())
    await waitUntil('not saved', async () => isAsTyped(stored()))
    // The next field may be on the same screen, which would then stay open. A dialog may cover the link.
    await tab.page.getByRole('link', { name: 'Dashboard', exact: true }).dispatchEvent('click')
    const leave = tab.page.getByRole('alertdialog').getByRole('button', { name: composer['composer.leave'] })
    await waitUntil('still open', async () => {
      if (await leave.isVisible()) await leave.click()
      return dashboardHeading(tab.page).isVisible()
    })
  }
  const isAsTyped = (found: string[]) => found.join() === typedWords().join()
  const stored = () =>
    findTestWords(tab.testField.readStored()).filter((word) => everTyped.get(tab.testField)?.has(word))
  const visible = async () => findTestWords(await readField(tab.testField.field(tab.page)))
  /** Also closes a dialog in front of the field. */
  async function isOpen() {
    const { page, testField } = tab
    const question = findQuestion(page)
    if (await question.isVisible()) {
      const leave = question.getByRole('button', { name: /^(Close|Cancel)$/ })
      await leave.click({ timeout: 1000 }).catch(() => {})
    }
    const field = testField.field(page)
    const canType = await field.isEditable({ timeout: 100 }).catch(() => false)
    return canType && field.evaluate((element) => !element.closest('[inert]'), undefined, { timeout: 1000 })
  }

  async function waitUntil(problem: string, condition: () => Promise<boolean>) {
    const deadline = Date.now() + MAX_WAIT_MS
    const ignoreOtherErrors = (error: unknown) => {
      if (error instanceof FoundError) throw error
      return false
    }
    while (!(await condition().catch(ignoreOtherErrors))) {
      if (errors.length > 0) throw new FoundError(errors.join(', '))
      if (Date.now() > deadline) {
        const seen = await visible().catch(String)
        throw new FoundError(
          `${problem} in ${tab.testField.name}: typed ${typedWords()}, shown ${seen}, stored ${stored()}, at ${tab.page.url()}`,
        )
      }
      await wait(200)
    }
  }

  async function open() {
    const { page } = tab
    const isAtUrl = () => {
      const [shown = '', path] = [page.url().split('/w/w1/')[1], tab.testField.path()]
      // A new post gets its id, and so its URL, with its first save.
      return shown.startsWith(path) || (shown === 'compose/' && path.startsWith(shown))
    }
    if (!isAtUrl() && tab.testField.path() === 'compose/' && typedWords().length > 0)
      await waitUntil('not saved', async () => tab.testField.path() !== 'compose/')
    await waitUntil('closed', async () => {
      if (tab.testField.isPublished?.()) {
        await waitUntil('not sent', async () => isAsTyped(stored()))
        tab.testField = pick(listOpenFields())
        sentWords = null
        await navigateWithState(page, `/w/w1/${tab.testField.path()}`, {})
      }
      if (!isAtUrl()) await navigateWithState(page, `/w/w1/${tab.testField.path()}`, {})
      if (await isOpen()) return true
      const entry = tab.testField.opener?.(page)
      if (await entry?.isVisible()) await entry?.click({ timeout: 1000 })
      return false
    })
  }

  async function expectSaved() {
    await open()
    // Some fields save on blur.
    await tab.testField
      .field(tab.page)
      .blur({ timeout: 1000 })
      .catch(() => {})
    await waitUntil('lost', async () => {
      // After saving, the field may no longer be open.
      if (!(await isOpen())) {
        if (isAsTyped(stored())) return true
        await open()
      }
      if (!isAsTyped(await visible())) return false
      if (isAsTyped(stored())) return true
      if (tab.testField.isForm()) return !sentWords || !isAsTyped(sentWords)
      return tab.page.getByText(composer['composer.notSaved']).first().isVisible()
    })
  }

  async function type(keys: string) {
    await open()
    const field = tab.testField.field(tab.page)
    await field.press('Control+End')
    await field.pressSequentially(keys, { delay: 15 })
    changedAt = Date.now()
  }

  async function typeWord() {
    await open()
    if (typedWords().length >= MAX_WORDS) return `nothing more, deletes ${await deleteWord()}`
    const word = `ord${++wordCount}`
    everTyped.get(tab.testField)?.add(word)
    typedWords().push(word)
    await type(` ${word}`)
    return word
  }

  async function deleteWord() {
    await open()
    const word = typedWords().pop()
    if (!word) return 'nothing'
    for (let keys = 0; keys < 5 && (await visible()).some((one) => one === word); keys++) {
      await tab.testField.field(tab.page).press('Control+End')
      changedAt = Date.now()
      await tab.testField.field(tab.page).press('Control+Backspace')
    }
    return word
  }

  async function press() {
    const { page, testField } = tab
    const name = pick(testField.buttons)
    if (!name) return 'nothing'
    const button = page.getByRole('button', { name, exact: true }).last()
    await wait(Math.max(0, changedAt + 1500 + random() * 1000 - Date.now()))
    if (!(await button.isEnabled({ timeout: 500 }).catch(() => false))) return `${name}, but cannot`
    // An earlier click may navigate away meanwhile.
    const clickResult = await button.click({ timeout: 3000 }).catch(() => 'no')
    if (clickResult === 'no') return `${name}, but too late`
    if (testField.isForm()) sentWords = [...typedWords()]
    const question = findQuestion(page)
    await wait(random() * 500)
    if (await question.isVisible()) {
      const yes = question.getByRole('button', { name, exact: true })
      if (await yes.isVisible()) await yes.click()
      else await page.keyboard.press('Escape')
      if (name === 'Save draft') {
        // A scheduled post becomes a draft, which saves itself.
        await waitUntil('still scheduled', async () => !testField.isForm())
        sentWords = null
      }
    }
    // The row of a tag or a saved reply closes once it is saved, also while somebody types in it.
    if (testField.path() === 'chat/settings') await waitUntil('not closed', async () => !(await isOpen()))
    return name
  }

  async function doOtherAction() {
    const otherActions = Object.entries(tab.testField.otherActions ?? {})
    if (otherActions.length === 0) return typeWord()
    const [name, act] = pick(otherActions)
    await act(tab.page, random)
    changedAt = Date.now()
    return name
  }

  async function goTo() {
    const testField = pick(listOpenFields())
    await prepareToLeave()
    sentWords = null
    tab.testField = testField
    await navigateWithState(tab.page, `/w/w1/${testField.path()}`, {})
    await expectSaved()
    return testField.name
  }

  async function changeTab() {
    const other = pick(tabs.filter((one) => one !== tab))
    if (other.testField === tab.testField && !tab.testField.isForm() && !isAsTyped(stored())) return 'not yet'
    await prepareToLeave()
    // The form of a hidden tab would keep its unsaved text.
    if (tab.testField.isForm()) await reload()
    await setPageVisible(tab.page, false)
    await other.page.bringToFront()
    await setPageVisible(other.page, true)
    tab = other
    sentWords = null
    await expectSaved()
    return tab.testField.name
  }

  async function openTwice() {
    const other = pick(tabs.filter((one) => one !== tab))
    other.testField = tab.testField
    if (tab.testField.path() !== 'compose/')
      await navigateWithState(other.page, `/w/w1/${tab.testField.path()}`, {})
  }

  async function reload() {
    await prepareToLeave()
    sentWords = null
    await tab.page.reload()
    // The client hears of a change of the URL only after its first rendering.
    await tab.page.getByRole('main').waitFor()
    await expectSaved()
  }

  async function goBack() {
    await prepareToLeave()
    sentWords = null
    await tab.page.goBack()
    await wait(500)
    const shown = tab.page.url().split('/w/w1/')[1]
    tab.testField = testFields.find((testField) => testField.path() === shown) ?? tab.testField
    await expectSaved()
    return tab.testField.name
  }

  const weighted: [weight: number, name: string, act: () => Promise<unknown>][] = [
    [10, 'types', typeWord],
    [1, 'types a blank', () => type(' ')],
    [3, 'deletes', deleteWord],
    [4, 'presses', press],
    [3, 'presses and types on', async () => `${await press()}, ${await typeWord()}`],
    [2, 'beside it', doOtherAction],
    [2, 'goes to', goTo],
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
      log.push(`${count} ${tab.testField.name}: ${name}`)
      const result = await act()
      log[log.length - 1] += ` ${result ?? ''} (${((began - started) / 1000).toFixed(1)} s)`
      if (errors.length > 0) throw new FoundError(errors.join(', '))
      await wait(random() * 500)
    } catch (error) {
      process.exitCode = 1
      mkdirSync(SCREENSHOT_FOLDER, { recursive: true })
      const picture = join(SCREENSHOT_FOLDER, `${values.seed}-${number}-${count}.png`)
      await tab.page.screenshot({ path: picture }).catch(() => {})
      const what = error instanceof FoundError ? error.message : error
      console.log(`\nSeed ${values.seed}, person ${number}, action ${count} of ${maxActions}: ${what}`)
      console.log(`  ${log.slice(-20).join('\n  ')}\n  ${picture}`)
      return count
    }
  }
  return maxActions
}

const findQuestion = (page: Page) =>
  page.getByRole('dialog', { name: 'Send this email' }).or(page.getByRole('alertdialog'))

/** Playwright doesn't change `document.hidden` when it switches tabs. */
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

/** Harmless console errors when two tabs compete for Firestore's lease or write the same record. */
const TAB_CONFLICT_ERRORS = /Failed to obtain primary lease|400 \(Bad Request\).*documents:commit/

async function collectErrors(context: BrowserContext): Promise<string[]> {
  const errors: string[] = []
  await context.exposeFunction('reportWarning', (text: string) => errors.push(`says ${text}`))
  context.on('console', (message) => {
    const text = `console: ${message.text()} ${message.location().url}`
    if (message.type() === 'error' && !TAB_CONFLICT_ERRORS.test(text)) errors.push(text)
  })
  context.on('weberror', (error) => errors.push(`error: ${error.error()}`))
  await context.addInitScript((texts) => {
    if (window !== window.top) return
    const timer = setInterval(() => {
      const shown = document.body?.textContent ?? ''
      for (const text of texts) {
        if (!shown.includes(text)) continue
        clearInterval(timer)
        ;(window as unknown as { reportWarning(text: string): void }).reportWarning(text)
      }
    }, 300)
  }, WRONG_TEXTS)
  return errors
}

process.env.VITE_SERVICES = 'local'
const builtClient = await buildClient()
const browser = await chromium.launch({ executablePath: findChromium() })
const started = Date.now()

async function runPerson(number: number) {
  const random = createRandom(`${values.seed} ${number}`)
  let actionsLeft = Math.ceil(ACTIONS / PEOPLE)
  while (actionsLeft > 0) {
    const server = await startLocal({ builtClient, publishStepMs: 120 })
    const proxy = await startSlowProxy(
      MAX_DELAY_MS,
      createRandom(`line ${values.seed} ${number} ${actionsLeft}`),
    )
    const context = await browser.newContext({
      baseURL: server.origin,
      locale: 'en-GB',
      timezoneId: 'Europe/Stockholm',
      viewport: { width: 1280, height: 800 },
      serviceWorkers: 'block',
      proxy: { server: proxy.url },
    })
    actionsLeft -= await simulatePerson(number, random, context, server, actionsLeft)
    await context.close()
    proxy.stop()
    await server.stop()
  }
}
await Promise.all(Array.from({ length: PEOPLE }, (_, number) => runPerson(number + 1)))
console.log(`${Math.round((Date.now() - started) / 1000)} s`)
await browser.close()
