/*
 * Drives WebKit through its own page object instead of Playwright's, against a local server that
 * each test starts and stops itself. What the browser shows is read by evaluating strings of code
 * in the page, polled until they give the expected value, while stored data is read straight from
 * the server. Within a test the steps share one page and one server, so later steps depend on what
 * earlier ones wrote. Both are closed in a finally block, also after a failure.
 */
import { join } from 'node:path'
import { expect, test } from '@playwright/test'
import { startLocal } from '../local/server.ts'
import { addPerson, addWorkspace } from '../local/testPeople.ts'
// @ts-expect-error: this import is plain JavaScript without types.
import { hasSafariEngine } from '../scripts/browsers.mjs'
import { posts } from './posting.ts'
import { openSafariEngine } from './safariEngine.ts'

/** The code of the Enter key in the WebDriver protocol. */
const ENTER = '\uE007'

test("in Safari's engine, pages open one after the other, and typed text is kept", async () => {
  test.skip(!hasSafariEngine(), 'WebKitWebDriver and Xvfb are not installed.')
  // Each wait may take up to 20 seconds, and this test has many of them in a row.
  test.setTimeout(120_000)
  const server = await startLocal({ builtClient: join(import.meta.dirname, '../dist') })
  const person = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { owner: person })
  const page = await openSafariEngine()
  // The expression is a string because it runs in the page. `toBe` compares by identity, so the
  // expected value must be a primitive.
  const waitFor = (expression: string, value: unknown) =>
    expect.poll(() => page.read(expression), { timeout: 20_000 }).toBe(value)
  const heading = 'document.querySelector("h1")?.innerText'
  const text = '[placeholder^="Write the post"]'
  // While the box is missing this gives no string, so waiting for '' proves that an empty box is
  // there.
  const written = `document.querySelector('${text}')?.value`
  /**
   * If `expectStored` fails, the error shows the value of this expression: the typed text, the status lines and the
   * keys of the unsaved changes.
   */
  const progress = `[${written},
    ...Array.from(document.querySelectorAll('.bm-composer [role=status]'), (one) => one.innerText),
    ...Object.keys(localStorage).filter((key) => /^bm.unsaved|^firestore_mutations/.test(key))]`
  // Joins the texts of all posts, so a duplicate fails too: two copies would give 'Höstens
  // färger,Höstens färger'.
  const expectStored = (baseText: string) =>
    expect
      .poll(
        () =>
          posts(server)
            .map((post) => post.baseText)
            .join() === baseText
            ? baseText
            : page.read(progress),
        { timeout: 20_000 },
      )
      .toBe(baseText)
  // Finds and clicks the button in one expression. Polling ends at the first true, so the button
  // is clicked once, as soon as it exists.
  const press = (name: string) =>
    waitFor(
      `(() => {
        const button = [...document.querySelectorAll('button')].find((one) => one.innerText === '${name}')
        button?.click()
        return button !== undefined
      })()`,
      true,
    )

  try {
    await page.goto(`${server.origin}/login`)
    await waitFor('document.querySelectorAll("[name=password]").length', 1)
    await page.type('[name=email]', person.email)
    await page.type('[name=password]', person.password + ENTER)
    await waitFor(`${heading}?.startsWith('Good ')`, true)

    await page.goto(`${server.origin}/w/w1/compose`)
    await waitFor(written, '')
    await page.type(text, 'Höstens färger')
    await expectStored('Höstens färger')
    // The pattern needs a character after the slash, so the address names the post by now. Without
    // this wait, the reload could open the empty compose page.
    await waitFor('/compose\\/./.test(location.pathname)', true)
    await page.reload()
    await waitFor(written, 'Höstens färger')

    await page.type(text, ' är här')
    // Marks this window object. A freshly loaded page lacks the mark, which tells it from the old
    // one.
    await page.read('(window.isLeft = true)')
    // Leaves without waiting for the server, so the last words must survive the change of page and
    // be stored later.
    await page.goto(`${server.origin}/w/w1/calendar`)
    await waitFor(heading, 'Calendar')
    await page.back()
    // The old page, which has `isLeft`, may appear for a moment before it reloads.
    await waitFor(`!window.isLeft && ${written}`, 'Höstens färger är här')
    await expectStored('Höstens färger är här')

    await page.goto(`${server.origin}/w/w1/compose`)
    await waitFor(written, '')
    await page.type(text, 'Sagt i farten')
    await page.read(`document.querySelector('a[href$="/calendar"]').click()`)
    // A full page load follows the click on the link at once. The server then holds two posts,
    // which is why the check looks for one text in the list instead of using `expectStored`.
    await page.goto(`${server.origin}/w/w1/queue`)
    await expect
      .poll(() => posts(server).map(({ baseText }) => baseText), { timeout: 20_000 })
      .toContain('Sagt i farten')

    // The preview of a landing page is scaled down to the width of its card.
    server.records.set('workspaces/w1/pages/spring', { kind: 'landing', name: 'Spring', content: {} })
    await page.goto(`${server.origin}/w/w1/pages`)
    const previewFrame = 'document.querySelector(".bm-page-preview iframe")'
    // The rectangle includes the scaling and `clientWidth` is the plain layout width, so they can
    // be compared. With no iframe, the width is undefined, the first comparison is false and the
    // rest is not evaluated.
    await waitFor(
      `(({ width }) => width > 100 && width - ${previewFrame}.parentElement.clientWidth < 2)(${previewFrame}?.getBoundingClientRect() ?? {})`,
      true,
    )

    await page.goto(`${server.origin}/w/w1/pages/spring`)
    await waitFor(heading, 'Spring')
    await press('Add a block')
    await page.read(`[...document.querySelectorAll('.bm-page-types button')][1].click()`)
    const field = '.bm-page-fields label + input[maxlength="160"]'
    await waitFor(`document.querySelector('${field}')?.value`, '')
    await page.read(`document.querySelector('${field}').focus()`)
    // Collects errors from here on, so the later check covers the typing and the redrawing of the
    // preview.
    await page.read(`(() => {
      window.errors = []
      addEventListener('error', ({ message }) => errors.push(message))
    })()`)
    // The spread sends the text as 11 separate keys to the focused field.
    await page.press(...'Vårens pass')
    await expect
      .poll(() => JSON.stringify(server.records.get('workspaces/w1/pages/spring')), { timeout: 20_000 })
      .toContain('Vårens pass')
    // The joined result equals 'true' only if there is exactly one preview; two would give
    // 'true,true'.
    await waitFor(
      `[...document.querySelectorAll('.bm-page-preview iframe')].map((one) => one.srcdoc.includes('Vårens pass')).join()`,
      'true',
    )
    expect(await page.read('errors')).toEqual([])

    await page.goto(`${server.origin}/w/w1/channels`)
    await press('Connect')
    await press('Continue to Facebook')
    await waitFor(heading, 'Test sign-in for Facebook')
    // The mark is on the sign-in page here, so the condition below can only be met after leaving
    // it.
    await page.read('(window.isLeft = true)')
    await page.back()
    await waitFor('!window.isLeft && /closed before it was finished/.test(document.body.innerText)', true)
  } finally {
    await page.close()
    await server.stop()
  }
})

test("in Safari's engine, a page that is left while it creates a database does not block the next one", async () => {
  test.skip(!hasSafariEngine(), 'WebKitWebDriver and Xvfb are not installed.')
  const server = await startLocal({ builtClient: join(import.meta.dirname, '../dist') })
  const page = await openSafariEngine()
  const waitFor = (expression: string) =>
    expect.poll(() => page.read(expression), { timeout: 20_000 }).toBe(true)
  try {
    await page.goto(`${server.origin}/login`)
    await waitFor('document.querySelectorAll("[name=password]").length === 1')
    // Creates a database in a transaction that never ends.
    await page.read(`(() => {
      const opening = indexedDB.open('slow')
      opening.onupgradeneeded = () => {
        const store = opening.result.createObjectStore('store')
        const goOn = () => { store.put(0, 0).onsuccess = goOn }
        goOn()
        window.isCreating = true
      }
    })()`)
    // The flag is set inside the upgrade handler, so the transaction is open when the page is
    // left.
    await waitFor('window.isCreating')
    await page.goto(`${server.origin}/signup`)
    // IndexedDB holds back a second opening while an upgrade of the same database runs. Success
    // here means that leaving the first page ended its transaction.
    await page.read(`(() => { indexedDB.open('slow').onsuccess = () => { window.isOpen = true } })()`)
    await waitFor('window.isOpen')
  } finally {
    await page.close()
    await server.stop()
  }
})

test("in Safari's engine, an e-mail is edited, reordered and reloaded", async () => {
  test.skip(!hasSafariEngine(), 'WebKitWebDriver and Xvfb are not installed.')
  test.setTimeout(120_000)
  const server = await startLocal({ builtClient: join(import.meta.dirname, '../dist') })
  const person = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { owner: person })
  const blocks = ['Ett', 'Två'].map((t, index) => ({
    id: `text${index}`,
    type: 'text',
    paras: [{ runs: [{ t }] }],
  }))
  const mail = { name: 'Höst', status: 'draft', content: { blocks }, updatedAt: new Date() }
  server.records.set('workspaces/w1/campaigns/m1', mail)
  const page = await openSafariEngine()
  const waitFor = (expression: string) =>
    expect.poll(() => page.read(expression), { timeout: 20_000 }).toBe(true)
  // Takes each non-empty value of a key `t` from the stored JSON, in order. The first state gives
  // 'Ett/Två'.
  const words = () =>
    JSON.stringify(server.records.get('workspaces/w1/campaigns/m1'))
      .match(/(?<="t":")[^"]+/g)
      ?.join('/')
  // The rows must exist before the frame is entered. From then on, `page.read` and `waitFor` work
  // inside the frame.
  const openCanvas = async () => {
    await waitFor('document.querySelector("iframe")?.contentDocument.querySelector("[data-row]") != null')
    await page.enterFrame('iframe')
  }
  const openText = async (id: string) => {
    await page.click(`[data-row=${id}]`)
    // Keys go to the focused element, so typing must wait until the editable text of this row has
    // the focus.
    await waitFor(`document.activeElement.matches("[data-row=${id}] [contenteditable=true]")`)
  }
  try {
    await page.goto(`${server.origin}/login`)
    await waitFor('document.querySelectorAll("[name=password]").length === 1')
    await page.type('[name=email]', person.email)
    await page.type('[name=password]', person.password + ENTER)
    await waitFor('location.pathname !== "/login"')
    await page.goto(`${server.origin}/w/w1/mail/m1`)
    await openCanvas()
    await openText('text0')
    await page.press(...' till', ENTER, ...'Rad')
    // True once an ancestor of the second row is shifted upwards, which shows that it has made
    // room for the dragged one.
    const isAbove =
      'document.querySelector("[data-row=text1]").closest("[style*=\'translate3d(0px, -\']") != null'
    await page.drag('.bm-mail-toolbar-float > button', 0, 150, isAbove)
    // The second block now comes first, followed by the two lines typed into the first block.
    await expect.poll(words, { timeout: 20_000 }).toBe('Två/Ett till/Rad')

    await openText('text1')
    await page.press(...'! {{first_name|du}} ser')
    // The canvas shows the placeholder as 'du', the part after its bar.
    await waitFor('document.body.innerText.includes("Två! du ser")')
    // Goes back to the top page, where `openCanvas` looks for the iframe after the reload.
    await page.enterFrame()
    await page.reload()
    await openCanvas()
    await waitFor('document.body.innerText.includes("Två! du ser")')
  } finally {
    await page.close()
    await server.stop()
  }
})
