/*
 * Tests the e-mail editor with mouse, keyboard and touch, and compares the stored blocks with what
 * was done. The e-mail itself is shown in an iframe, the canvas, while settings and most general
 * buttons belong to the page around it. Tests usually store a mail, open it, edit it and then poll
 * a short summary of its blocks, because the editor saves with a delay. Several tests depend on
 * where the focus is, so the order of clicks and keys in them matters.
 */
import type { Page } from '@playwright/test'
import sharp from 'sharp'
import type { LocalServer } from '../local/server.ts'
import { toList, toRecord } from '../shared/stored.ts'
import { CONNECTION_LOST, choosePicture, enterWorkspace, expect, press, test } from './brindlemark.ts'
import { middleOf } from './touch.ts'

/**
 * Leaves out "/mail/new", the address that creates an e-mail and then leads to the page of that
 * e-mail.
 */
const MAIL_PAGE = /\/w\/w1\/mail\/(?!new)\w+$/

/**
 * Locators of the page don't look into iframes, so everything inside the e-mail has to be found
 * through this one. It is resolved at each use and therefore still works after a reload.
 */
const canvasOf = (page: Page) => page.frameLocator('iframe[title="mail-canvas"]')
const block = (page: Page, id: string) => canvasOf(page).locator(`[data-row="${id}"]`)
/**
 * Fits a text or heading that is open for writing. It names no block, so it relies on a single one
 * being open at a time.
 */
const textBoxOf = (page: Page) => canvasOf(page).getByRole('textbox', { name: /^(Text|Heading)$/ })

const mails = ({ records }: LocalServer) => records.list<Record<string, unknown>>('workspaces/w1/campaigns')

/** Summarises stored blocks, such as "Hej [button|] image": a text, two columns and an image. */
function summarizeBlocks(blocks: unknown): string {
  // Each block becomes one entry. All its "t" values are joined with slashes, so a new paragraph
  // and a change of format look the same. Inserted fields have no "t" and are left out.
  const words = toList(blocks).map((entry) => {
    const block = toRecord(entry)
    // Columns are summarised by the same function. An empty column gives an empty string, so a
    // button beside an empty column becomes "[button|]".
    if (block.type === 'columns')
      return `[${toList(block.cols)
        .map((column) => summarizeBlocks(toRecord(column).blocks))
        .join('|')}]`
    // A block without text, such as a button or an image, is represented by its type. The label of
    // a button isn't stored under "t", so it doesn't show up here.
    const texts = JSON.stringify([block.runs, block.paras]).matchAll(/"t":"([^"]*)"/g)
    return [...texts].map(([, text]) => text).join('/') || block.type
  })
  return words.join(' ')
}

/**
 * Returns a function, so that expect.poll can read the first mail again at each attempt.
 */
const summaryReader = (server: LocalServer) => () =>
  summarizeBlocks(toRecord(mails(server)[0]?.content).blocks)

/**
 * Each text becomes a block with one paragraph, and the ids count from 0: "Ett" and "Två" give
 * text0 and text1.
 */
function addMail({ records }: LocalServer, texts: string[]) {
  const blocks = texts.map((t, index) => ({ id: `text${index}`, type: 'text', paras: [{ runs: [{ t }] }] }))
  const content = { subject: 'Höst', lang: 'sv', blocks }
  records.set('workspaces/w1/campaigns/m1', { name: 'Höst', status: 'draft', content, updatedAt: new Date() })
}

test('an e-mail is built from scratch, and every step can be undone and redone', async ({ page, server }) => {
  // Triples the time limit, since this test goes through the whole editor and then undoes and
  // redoes each step.
  test.slow()
  await page.setViewportSize({ width: 1400, height: 1000 })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail/new')
  await expect(page).toHaveURL(MAIL_PAGE)
  const canvas = canvasOf(page)
  await page.getByLabel('Subject').fill('Höstens färger')
  await page.getByLabel('Preheader').fill('Boka din tid')

  await press(page, 'Heading')
  // The forced click skips Playwright's check that nothing covers the heading. The last one is
  // taken because the new heading comes after any that exist.
  await canvas.getByRole('button', { name: 'Heading', exact: true }).last().click({ force: true })
  await textBoxOf(page).pressSequentially('Hej')
  await press(page, 'Text')
  await page.keyboard.press('Enter')
  await textBoxOf(page).pressSequentially('Nytt hos oss:')
  await textBoxOf(page).press('Enter')
  await canvas.getByRole('button', { name: 'Bulleted list' }).click()
  await textBoxOf(page).pressSequentially('Klippning')
  await textBoxOf(page).press('Enter')
  await textBoxOf(page).pressSequentially('{{')
  // The two braces have opened the suggestions. Enter in this field inserts the first name.
  await canvas.getByLabel('First name: If it is missing, write').press('Enter')
  await expect(canvas.locator('.bm-mail-tag')).toHaveText('{{first_name}}')

  await press(page, 'Columns')
  await canvas.locator('.bm-mail-col').first().getByRole('button', { name: 'Add a block here' }).click()
  await canvas.getByRole('menuitem', { name: 'Button' }).click()
  await page.getByLabel('Button text').fill('Boka')
  await page.getByLabel('Link', { exact: true }).fill('saga.se')
  await press(page, 'Image')
  await press(page, 'Choose image')
  const buffer = await sharp({ create: { width: 900, height: 600, channels: 3, background: '#884422' } })
    .jpeg()
    .toBuffer()
  await page.locator('input[type=file]').setInputFiles({ name: 'host.jpg', mimeType: 'image/jpeg', buffer })
  await press(page, 'Use 1 selected')
  await expect(page.getByRole('button', { name: 'Replace' })).toBeVisible()

  // The pattern is fixed only at its end, so blocks that a new e-mail brings along before "Hej"
  // don't matter. The field after "Klippning" has no text of its own and is not seen here.
  const expectedBlocks = /Hej Nytt hos oss:\/Klippning \[button\|\] image$/
  await expect.poll(summaryReader(server), { timeout: 10_000 }).toMatch(expectedBlocks)
  // The visit to "/mail/new" must have created one e-mail only.
  expect(mails(server)).toHaveLength(1)
  await expect
    .poll(() => mails(server)[0])
    .toMatchObject({
      content: { subject: 'Höstens färger', preheader: 'Boka din tid' },
      mediaIds: [expect.any(String)],
    })
  // Kept for the comparison after everything was undone, redone and reloaded.
  const fullSummary = summaryReader(server)()

  const undo = page.getByRole('button', { name: 'Undo', exact: true })
  // Goes back until the button says that nothing is left. The limit of 40 ends the loop even if
  // that never happens.
  for (
    let steps = 0;
    steps < 40 && (await undo.isEnabled()) && (await undo.getAttribute('aria-disabled')) !== 'true';
    steps++
  )
    await undo.click()
  await expect(page.getByLabel('Subject')).not.toHaveValue('Höstens färger')
  const redo = page.getByRole('button', { name: 'Redo', exact: true })
  while ((await redo.getAttribute('aria-disabled')) !== 'true') await redo.click()
  await page.reload()
  await expect(page.getByLabel('Subject')).toHaveValue('Höstens färger')
  // The reload makes sure that the redone state was saved, and not only shown.
  await expect.poll(summaryReader(server)).toBe(fullSummary)
})

test('two tabs edit the same e-mail, and no text gets lost offline', async ({
  page,
  context,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  addMail(server, ['Ett', 'Två'])
  await enterWorkspace(page, server)
  const other = await context.newPage()
  for (const tab of [page, other]) await tab.goto('/w/w1/mail/m1')
  await block(page, 'text0').click()
  await textBoxOf(page).pressSequentially(' till')
  await expect(canvasOf(other).getByText('Ett till')).toBeVisible()

  // From here on, each tab has a different text open.
  await block(other, 'text1').click()
  await textBoxOf(other).pressSequentially('!')
  await expect(canvasOf(page).getByText('Två!')).toBeVisible()
  // Typed without another click: the change that came from the other tab must neither close this
  // text nor move its caret.
  await textBoxOf(page).pressSequentially(' igen')
  await expect.poll(summaryReader(server)).toBe('Ett till igen Två!')
  await other.close()

  await context.setOffline(true)
  await textBoxOf(page).pressSequentially(' utan nät')
  // Leaves the editor while the last words can't be sent yet. They have to reach the server later,
  // from the list.
  await page.getByRole('button', { name: 'Back to campaigns' }).click()
  await expect(page).toHaveURL(/\/mail$/)
  await context.setOffline(false)
  await expect.poll(summaryReader(server), { timeout: 20_000 }).toBe('Ett till igen utan nät Två!')
})

test('on a slow line, a reload keeps what was just typed, and what was just deleted stays deleted', async ({
  page,
  server,
}) => {
  addMail(server, ['Ett'])
  await enterWorkspace(page, server)
  // Every write now takes 2 s longer, until the faults are cleared.
  server.faults.add({ name: 'Write', times: Number.POSITIVE_INFINITY, delayMs: 2000 })
  await page.goto('/w/w1/mail/m1')
  await block(page, 'text0').click()
  await textBoxOf(page).pressSequentially(' sista ord')
  // The reload comes before the slow write can be done, so the text has to come from what the
  // browser has kept.
  await page.reload()
  await expect(canvasOf(page).getByText('Ett sista ord')).toBeVisible()

  await block(page, 'text0').click()
  await textBoxOf(page).pressSequentially(' FEL')
  // Saving begins 1.5 s after the text was committed.
  await page.waitForTimeout(2200)
  // Four presses remove the space and "FEL". The write that contains them began after 1.5 s and
  // takes 2 s, so after 2.2 s it is still on its way.
  for (let key = 0; key < 4; key++) await textBoxOf(page).press('Backspace')
  await page.reload()
  // The exact match is needed, because "Ett sista ord FEL" would otherwise fit too.
  await expect(canvasOf(page).getByText('Ett sista ord', { exact: true })).toBeVisible()
  server.faults.clear()
  // Gives late writes time to arrive. A poll could succeed early, before an old write brings the
  // deleted word back.
  await page.waitForTimeout(5000)
  expect(summaryReader(server)()).toBe('Ett sista ord')
})

/**
 * Returns the stored paragraphs of the first block as they are, because the summary would hide
 * inserted fields.
 */
const paragraphReader = (server: LocalServer) => () =>
  toRecord(toList(toRecord(mails(server)[0]?.content).blocks)[0]).paras

test('suggestions that open while typing never change the typed text', async ({ page, server }) => {
  addMail(server, ['Ett'])
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail/m1')
  const canvas = canvasOf(page)
  await block(page, 'text0').click()
  const field = { tag: 'first_name', fb: 'there' }
  // Without a delay the keys come faster than suggestions can open, and with 80 ms the suggestions
  // can open between two keys. The result must be the same.
  for (const delay of [0, 80]) {
    await page.keyboard.press('Control+a')
    await page.keyboard.type('Hi {{first_name|there}}, news', { delay })
    // The typed braces become a field between two pieces of text, with "there" as its fallback.
    await expect.poll(paragraphReader(server)).toEqual([{ runs: [{ t: 'Hi ' }, field, { t: ', news' }] }])
    await page.keyboard.press('Control+a')
    // A slash at the start can open the menu of blocks, but the text that follows shows that it
    // was meant as text.
    await page.keyboard.type('/ 20 % off', { delay })
    await expect.poll(paragraphReader(server)).toEqual([{ runs: [{ t: '/ 20 % off' }] }])
  }

  // The Tab key moves to the field's fallback text, and Enter inserts the field.
  await page.keyboard.type(' {{')
  await expect(canvas.getByRole('group', { name: 'Insert a field' })).toBeVisible()
  await page.keyboard.press('Tab')
  await page.keyboard.type('you')
  await page.keyboard.press('Enter')
  await page.keyboard.type('!')
  await expect
    .poll(paragraphReader(server))
    .toEqual([{ runs: [{ t: '/ 20 % off ' }, { ...field, fb: 'you' }, { t: '!' }] }])
  await page.keyboard.press('Control+a')
  await page.keyboard.type('/')
  await expect(canvas.getByRole('menu')).toBeVisible()
  // The slash that has opened the menu is not saved as text.
  await expect.poll(paragraphReader(server)).toEqual([{ runs: [] }])
  await page.keyboard.press('Escape')
  await expect(canvas.getByRole('menu')).toBeHidden()
  await expect(canvas.getByRole('textbox')).toHaveText('')
  // The first slash opens the menu, the second closes it, and Backspace opens it again.
  await page.keyboard.type('//', { delay: 200 })
  await page.keyboard.press('Backspace')
  await expect(canvas.getByRole('menu')).toBeVisible()
  // The two arrow keys move to the heading in the menu, and Enter turns the empty text into one.
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('Enter')
  await expect(canvas.getByRole('button', { name: 'Heading', exact: true })).toBeVisible()
})

test('a button beside an open text never takes the next letters', async ({ page, server }) => {
  addMail(server, ['Ett', 'Två'])
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail/m1')
  const canvas = canvasOf(page)
  await block(page, 'text0').click()
  await page.keyboard.type(' a')
  // The button must leave the focus in the text, since the next letters are typed without a click.
  await press(page, 'Center')
  await page.keyboard.type('bc')
  await page.keyboard.press('Backspace')
  await press(canvas.getByRole('toolbar'), 'Move down')
  await page.keyboard.type('d')
  // The letters add up to " a", "bc" without the "c", and "d", which gives "Ett abd". "Move down"
  // has put the block below "Två".
  await expect.poll(summaryReader(server)).toBe('Två Ett abd')

  await press(page, 'Preview')
  // Closing the preview has to return the focus to the text that was open before.
  await press(page.getByRole('dialog'), 'Close')
  await page.keyboard.type(' e')
  // This button takes the focus. Backspace returns it to the text, and doesn't delete the block.
  await page.getByRole('button', { name: /^Checks: / }).click()
  await page.keyboard.press('Backspace')
  await page.keyboard.type('f')
  // After "abd" come " e" and "f". Had Backspace also deleted a letter, the "e" would be gone.
  await expect.poll(summaryReader(server)).toBe('Två Ett abd ef')
})

test('a long e-mail scrolls while a block is dragged, and a moved block keeps its buttons under the mouse', async ({
  page,
  server,
}) => {
  const texts = Array.from({ length: 20 }, (_, row) => `Rad${row}`)
  addMail(server, texts)
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail/m1')
  const canvas = canvasOf(page)
  await block(page, 'text0').click()
  const { x, y } = await middleOf(canvas.getByRole('button', { name: 'Drag to reorder' }))
  // The mouse moves in coordinates of the page, so the edge of the canvas is measured at the
  // iframe element.
  const frame = await page.locator('iframe[title="mail-canvas"]').boundingBox()
  await page.mouse.move(x, y)
  await page.mouse.down()
  // The farther past the edge, the faster the canvas scrolls.
  await page.mouse.move(x, (frame?.y ?? 0) + (frame?.height ?? 0) + 60, { steps: 5 })
  const scroller = canvas.locator('#bm-mail-root')
  // The distance that is left to scroll. The check allows almost 2 pixels, because scroll
  // positions can be fractions.
  const measureRest = () => scroller.evaluate((box) => box.scrollHeight - box.scrollTop - box.clientHeight)
  await expect.poll(measureRest).toBeLessThan(2)
  await page.mouse.up()
  // Rad0 was dropped below all others, so it is now the last.
  const moved = [...texts.slice(1), 'Rad0'].join(' ')
  await expect.poll(summaryReader(server)).toBe(moved)

  for (const [button, order] of [
    ['Move up', moved.replace('Rad18 Rad19 Rad0', 'Rad0 Rad18 Rad19')],
    ['Move down', moved],
  ] as const) {
    // The place is measured once for both clicks. The second one works only if the button has
    // followed the block to the same spot. Two steps up bring Rad0 before Rad18, and two steps
    // down bring it back.
    const place = await middleOf(canvas.getByRole('button', { name: button }))
    for (let presses = 0; presses < 2; presses++) await page.mouse.click(place.x, place.y)
    await expect.poll(summaryReader(server)).toBe(order)
  }

  // Near the lower edge, a short drag passes only one neighbour.
  const row = block(page, 'text9')
  // Puts the row at the lower edge and then 60 pixels higher, close to where a drag makes the
  // canvas scroll.
  await row.evaluate((element) => element.scrollIntoView({ block: 'end' }))
  await scroller.evaluate((box) => box.scrollBy(0, 60))
  await row.click()
  const handle = await middleOf(canvas.getByRole('button', { name: 'Drag to reorder' }))
  await page.mouse.move(handle.x, handle.y)
  await page.mouse.down()
  // Moves by the height of one row, so Rad9 may pass only Rad10.
  await page.mouse.move(handle.x, handle.y + ((await row.boundingBox())?.height ?? 0), { steps: 8 })
  // Holds the block still for a moment, in which the canvas must not scroll on and carry it past
  // more rows.
  await page.waitForTimeout(300)
  await page.mouse.up()
  await expect.poll(summaryReader(server)).toBe(moved.replace('Rad9 Rad10', 'Rad10 Rad9'))

  await block(page, 'text0').click()
  // The text grows past the lower edge, and the canvas has to follow the caret.
  for (let line = 0; line < 20; line++) await page.keyboard.press('Enter')
  await page.keyboard.type('Slut')
  await expect(canvas.getByText('Slut')).toBeInViewport()
})

test('a press in a text puts the caret there, and a double or triple click selects', async ({
  page,
  server,
}) => {
  // The bold "12" becomes an element of its own, which gives the clicks below an exact target.
  const visit = [{ t: 'Vi ses den ' }, { t: '12', b: true }, { t: ' januari klockan tio' }]
  const text = (id: string) => ({
    id,
    type: 'text',
    paras: [{ runs: visit }, { runs: [{ t: 'Välkommen' }] }],
  })
  // Each place has three texts, one for each number of clicks, so every click meets a text that
  // hasn't been changed yet.
  const cols = ['left', 'right'].map((side) => ({ blocks: [1, 2, 3].map((n) => text(`${side}${n}`)) }))
  const blocks = [text('text1'), text('text2'), text('text3'), { id: 'cols', type: 'columns', cols }]
  const content = { subject: 'Höst', lang: 'sv', blocks }
  server.records.set('workspaces/w1/campaigns/m1', { status: 'draft', content, updatedAt: new Date() })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail/m1')
  for (const place of ['text', 'left', 'right']) {
    for (const [clickCount, expected] of [
      [1, 'Vi ses den 120 januari klockan tioVälkommen'],
      [2, 'Vi ses den 0 januari klockan tioVälkommen'],
      [3, '0Välkommen'],
    ] as const) {
      const date = block(page, `${place}${clickCount}`).locator('strong')
      await date.scrollIntoViewIfNeeded()
      const { x = 0, y = 0, width = 0, height = 0 } = (await date.boundingBox()) ?? {}
      // Hits the right half of the "2". One click puts the caret after it, so "0" makes "120". Two
      // clicks select "12", and "0" replaces it. Three select the whole paragraph, which leaves
      // "0" and the second paragraph.
      await page.mouse.click(x + width - 1, y + height / 2, { clickCount })
      await page.keyboard.type('0')
      await expect(textBoxOf(page)).toHaveText(expected)
    }
  }
  // With the keyboard, writing begins at the end.
  await page.keyboard.press('Escape')
  // The text that is still open is right3. Closing and opening it with the keyboard must put the
  // caret at the end, not where the mouse was.
  await page.keyboard.press('Enter')
  await page.keyboard.type('!')
  await expect(textBoxOf(page)).toHaveText('0Välkommen!')
})

test('the toolbar of a text makes lists and links', async ({ page, server }) => {
  addMail(server, ['Ett', 'Två'])
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail/m1')
  const canvas = canvasOf(page)
  await block(page, 'text1').click()
  await page.keyboard.press('Enter')
  await page.keyboard.type('Tre')
  // Switches the list on, off and on again, with both paragraphs selected each time.
  for (const list of ['bullet', 'none', 'bullet']) {
    await page.keyboard.press('Control+a')
    // The invisible button between two blocks must not cover the toolbar.
    await canvas.getByRole('button', { name: 'Bulleted list' }).click({ position: { x: 12, y: 20 } })
    await expect(canvas.locator('li')).toHaveCount(list === 'bullet' ? 2 : 0)
  }

  // Drops the selection, so that the numbered list is chosen with only a caret in the last line.
  // Both lines still have to change.
  await page.keyboard.press('End')
  await canvas.getByRole('button', { name: 'Numbered list' }).click()
  await page.keyboard.type('!')
  await expect(canvas.locator('ol li')).toHaveText(['Två', 'Tre!'])
  await page.keyboard.press('Backspace')
  // Selects the word "Tre", after the exclamation mark was deleted.
  await page.keyboard.press('Control+Shift+ArrowLeft')
  await canvas.getByRole('button', { name: 'Link', exact: true }).click()
  await page.keyboard.type('saga.se')
  await page.keyboard.press('Enter')
  // Enter has closed the field of the link and returned to the text. What is typed now must not
  // become part of the link.
  await page.keyboard.type(' och fyra')
  await expect(textBoxOf(page).getByRole('link')).toHaveText('Tre')
  // The first slash stands for the new paragraph, the second for the end of the link.
  await expect.poll(summaryReader(server)).toBe('Ett Två/Tre/ och fyra')
})

test('a refused link takes no press from the next button, and stays in its own e-mail', async ({
  page,
  server,
}) => {
  await page.setViewportSize({ width: 1400, height: 1000 })
  // Blocks of two e-mails often have the same id, since both begin as the same template.
  for (const name of ['Höst', 'Vinter']) {
    const content = { subject: name, lang: 'sv', blocks: [{ id: 'st01', type: 'button', label: 'Boka' }] }
    const mail = { name, status: 'draft', content, updatedAt: new Date() }
    server.records.set(`workspaces/w1/campaigns/${name}`, mail)
  }
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail')
  // Opens an e-mail from the list and returns the link field of its button, so it needs the list
  // to be on the screen.
  const openLink = async (name: string) => {
    await page.getByRole('link', { name, exact: true }).click()
    await block(page, 'st01').click()
    return page.getByLabel('Link', { exact: true })
  }
  const link = await openLink('Höst')
  // This is no complete address, so the page shows a notice when it is refused.
  await link.pressSequentially('bokning')
  await expect(page.getByText(/^That is no address/)).toBeVisible()
  const outline = page.getByRole('button', { name: 'Outline' })
  await outline.hover()
  // The press takes the focus from the link field. If the layout changed in the pause before the
  // release, the button would no longer be under the mouse, and no click would follow.
  await page.mouse.down()
  await page.waitForTimeout(150)
  await page.mouse.up()
  await expect(outline).toHaveAttribute('aria-pressed', 'true')

  await press(page, 'Back to campaigns')
  // The block has the same id as in the other e-mail, but must not show the text that was refused
  // there.
  await expect(await openLink('Vinter')).toHaveValue('')
  await press(page, 'Back to campaigns')
  // The refused text is still there on return, so that it can be completed.
  await expect(await openLink('Höst')).toHaveValue('bokning')
})

test('a social link that was typed before its network was chosen leads to that network', async ({
  page,
  server,
}) => {
  const content = { subject: 'Höst', blocks: [{ id: 'social', type: 'social' }] }
  server.records.set('workspaces/w1/campaigns/m1', { status: 'draft', content, updatedAt: new Date() })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail/m1')
  await block(page, 'social').click()
  for (const [typed, keys] of [
    ['salongsaga.se', ['w']],
    // The arrow keys choose each network on the way, also LinkedIn, which has no profile address.
    ['salong.saga', Array(5).fill('ArrowDown')],
  ] as const) {
    // A new link begins with Instagram, hence the label of the field in the next line.
    await press(page, 'Add a link')
    await page.getByLabel('Link: Instagram').fill(typed)
    await page.getByLabel('Network').last().focus()
    for (const key of keys) await page.keyboard.press(key)
  }
  const links = [
    { net: 'website', href: 'https://salongsaga.se' },
    { net: 'x', href: 'https://x.com/salong.saga' },
  ]
  await expect.poll(() => mails(server)[0]?.content).toMatchObject({ blocks: [{ links }] })
})

test('another picture brings its own description, and a typed one stays with its picture', async ({
  page,
  server,
}) => {
  const drawn = sharp({ create: { width: 300, height: 200, channels: 3, background: '#884422' } })
  const file = await drawn.png().toBuffer()
  // One picture has a description and the other has none, so both cases of a change can be seen.
  for (const [id, altText] of Object.entries({ buns: 'Fresh buns', terrace: '' })) {
    const storagePath = `workspaces/w1/media/${id}/original.png`
    // The file and the record belong together: the record points to the path under which the file
    // is stored.
    server.files.write(storagePath, file, 'image/png')
    const picture = { kind: 'image', status: 'ready', name: id, altText, storagePath, createdAt: new Date() }
    server.records.set(`workspaces/w1/media/${id}`, picture)
  }
  const blocks = [
    { id: 'logo', type: 'logo', alt: 'Gym Goliat' },
    { id: 'image', type: 'image', alt: 'A morning class on the mats' },
    { id: 'second', type: 'image' },
  ]
  const content = { subject: 'Höst', blocks }
  server.records.set('workspaces/w1/campaigns/m1', { status: 'draft', content, updatedAt: new Date() })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail/m1')
  await block(page, 'image').click()
  const description = page.getByRole('textbox', { name: 'Alt text' })
  await choosePicture(page, 'Choose image', 'buns')
  await expect(description).toHaveValue('Fresh buns')
  await choosePicture(page, 'Replace', 'terrace')
  // The new picture has no description, so the field becomes empty. The words about the buns would
  // be wrong for it.
  await expect(description).toHaveValue('')

  // Typed while the next picture is being prepared.
  server.faults.add({ name: 'ensureMailImage', delayMs: 1500 })
  await choosePicture(page, 'Replace', 'buns')
  // Leaves the block and returns while the picture is still being prepared, so the typed
  // description meets an answer that comes later.
  await block(page, 'logo').click()
  await block(page, 'image').click()
  await description.fill('Buns on a tray')
  await expect(page.getByRole('button', { name: 'Replace' })).toBeVisible()
  // Choosing the same picture again must not put "Fresh buns" in place of the typed words.
  await choosePicture(page, 'Replace', 'buns')
  await expect(page.getByRole('button', { name: 'Replace' })).toBeVisible()

  await block(page, 'second').click()
  // Typed before the block has any picture, so it belongs to the first one that is chosen.
  await description.fill('Our terrace')
  await choosePicture(page, 'Choose image', 'terrace')
  await expect(page.getByRole('button', { name: 'Replace' })).toBeVisible()

  // A logo keeps the name of the business.
  await block(page, 'logo').click()
  await choosePicture(page, 'Choose image', 'buns')
  await expect
    .poll(() => mails(server)[0]?.content)
    .toMatchObject({
      blocks: [
        { mediaId: 'buns', alt: 'Gym Goliat' },
        { mediaId: 'buns', alt: 'Buns on a tray' },
        { mediaId: 'terrace', alt: 'Our terrace' },
      ],
    })
})

// The two widths have different layouts. On the narrower one, the settings of a block have to be
// opened with "Style" first.
for (const width of [1280, 900]) {
  test(`on a screen ${width} pixels wide, Ctrl+Z undoes a tick, and no typing elsewhere`, async ({
    page,
    server,
  }) => {
    const content = { subject: 'Höst', lang: 'sv', blocks: [{ id: 'button', type: 'button', label: 'Boka' }] }
    server.records.set('workspaces/w1/campaigns/m1', { status: 'draft', content, updatedAt: new Date() })
    await page.setViewportSize({ width, height: 800 })
    await enterWorkspace(page, server)
    await page.goto('/w/w1/mail/m1')
    const subject = page.getByLabel('Subject')
    await subject.press('End')
    await page.keyboard.type('ens färger')
    // Quick changes in a row are one step.
    await page.waitForTimeout(700)
    await block(page, 'button').click()
    if (width < 1280) await press(page, 'Style')
    const tick = page.getByRole('checkbox', { name: 'Full width' })
    await tick.click()
    // The focus is on the checkbox now. The shortcut has to undo the tick, and must not reach back
    // to the typing in the subject.
    await page.keyboard.press('Control+z')
    await expect(tick).not.toBeChecked()
    await page.keyboard.press('Control+Shift+z')
    await expect(tick).toBeChecked()
    // "Höst" and the typed "ens färger" are still complete after undoing and redoing.
    await expect(subject).toHaveValue('Höstens färger')
  })
}

test('an e-mail is built with the keyboard alone', async ({ page, server }) => {
  addMail(server, ['Ett', 'Två'])
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail/m1')
  const canvas = canvasOf(page)
  await canvas.getByRole('button', { name: /^Text/ }).first().focus()
  // From a focused block, it takes two presses of Enter until its text can be written.
  await page.keyboard.press('Enter')
  await page.keyboard.press('Enter')
  await page.keyboard.type(' skrivet')
  await page.keyboard.press('Escape')
  // Escape has closed the text but left the block selected, so this shortcut moves the block.
  await page.keyboard.press('Alt+ArrowDown')
  await expect.poll(summaryReader(server)).toBe('Två Ett skrivet')

  await page.keyboard.press('Tab')
  await expect(canvas.getByRole('button', { name: 'Drag to reorder' })).toBeFocused()
  // Space picks the block up, an arrow key moves it, and Space drops it. The pauses give the drag
  // time to react before the next key.
  await page.keyboard.press('Space')
  await page.waitForTimeout(300)
  await page.keyboard.press('ArrowUp')
  await page.waitForTimeout(300)
  await page.keyboard.press('Space')
  await expect.poll(summaryReader(server)).toBe('Ett skrivet Två')

  // The first of these buttons lies above the first block, so the heading comes to the top.
  await canvas.getByRole('button', { name: 'Add a block here' }).first().focus()
  await page.keyboard.press('Enter')
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('Enter')
  await page.keyboard.press('Enter')
  await page.keyboard.type('Rubrik')
  // Ends the writing in the heading, so that the next shortcut copies the whole block.
  await page.keyboard.press('Enter')
  await page.keyboard.press('Control+d')
  await expect.poll(summaryReader(server)).toBe('Rubrik Rubrik Ett skrivet Två')
  await page.keyboard.press('Delete')
  // The first undo brings back the deleted copy, the second takes back the copying. One "Rubrik"
  // is left.
  await page.keyboard.press('Control+z')
  await page.keyboard.press('Control+z')
  await expect.poll(summaryReader(server)).toBe('Rubrik Ett skrivet Två')
})

const SCREENS = {
  large: { width: 1280, height: 720 },
  // A screen of 720 x 450 pixels at 200 %.
  small: { width: 360, height: 225 },
}

for (const [size, viewport] of Object.entries(SCREENS)) {
  test(`on a ${size} screen, typing writes the text of a new button`, async ({ page, server }) => {
    addMail(server, ['Ett'])
    await page.setViewportSize(viewport)
    await enterWorkspace(page, server)
    await page.goto('/w/w1/mail/m1')
    // On the small screen, the list of blocks is hidden behind this button.
    if (size === 'small') await page.getByRole('button', { name: 'Blocks', exact: true }).press('Enter')
    await page.getByRole('button', { name: 'Button', exact: true }).press('Enter')
    const button = canvasOf(page).getByRole('button', { name: /^Button/ })
    await expect(button).toBeFocused()
    // The focus is still on the block in the canvas. The first letter has to move it to the field
    // for the text without getting lost on the way.
    await page.keyboard.type('Boka nu')
    await expect(page.getByLabel('Button text')).toBeFocused()
    await expect(button).toHaveAccessibleName('Button: Boka nu')
    // The rest concerns only the small screen, where the field can hide the canvas.
    if (size === 'large') return

    await page.keyboard.press('Escape')
    await expect(button).toBeFocused()
    await expect(button).toBeInViewport()
    // The focus is back on the block, so this deletes the block and not a letter of its text.
    await page.keyboard.press('Delete')
    await expect(button).toBeHidden()
  })
}

test.describe('on a phone', () => {
  test.use({ viewport: { width: 375, height: 700 }, isMobile: true, hasTouch: true })

  test('blocks are edited and moved with the toolbar at the lower edge', async ({ page, server }) => {
    addMail(server, ['Ett', 'Två'])
    await enterWorkspace(page, server)
    await page.goto('/w/w1/mail/m1')
    const canvas = canvasOf(page)
    // A tap only selects the block here. The text is opened with "Edit".
    await block(page, 'text0').tap()
    await press(page, 'Edit')
    await textBoxOf(page).pressSequentially(' till')
    await block(page, 'text1').tap()
    await press(page, 'Move up')
    await expect.poll(summaryReader(server)).toBe('Två Ett till')

    await canvas.getByRole('button', { name: 'Add a block here' }).first().tap()
    // On a phone, the blocks are offered in a dialog, and not in the menu that opens in the canvas
    // on larger screens.
    await press(page.getByRole('dialog'), 'Heading')
    await press(page, 'Edit')
    await textBoxOf(page).pressSequentially('Hej')
    await page.keyboard.press('Enter')
    // Enter ends the writing in a heading, and the toolbar then offers the actions for blocks
    // again.
    await expect(page.getByRole('button', { name: 'Blocks', exact: true })).toBeVisible()
    await press(page, 'Duplicate')
    await expect.poll(summaryReader(server)).toBe('Hej Hej Två Ett till')
  })
})

test.describe('on a tablet', () => {
  test.use({ viewport: { width: 820, height: 1180 }, hasTouch: true })

  test('a tap on a short line opens it, and blocks are added with the buttons that are shown', async ({
    page,
    server,
  }) => {
    // Without padding, the row is only as high as its line, which makes it a small target for a
    // finger.
    const line = (id: string) => ({ id, type: 'text', pad: 'none', paras: [{ runs: [{ t: id }] }] })
    const blocks = [line('line1'), line('line2'), { id: 'button', type: 'button', label: 'Boka' }]
    const content = { subject: 'Höst', lang: 'sv', blocks }
    server.records.set('workspaces/w1/campaigns/m1', { status: 'draft', content, updatedAt: new Date() })
    await enterWorkspace(page, server)
    await page.goto('/w/w1/mail/m1')
    const { x = 0, y = 0, height = 0 } = (await block(page, 'line2').boundingBox()) ?? {}
    // Taps 3 pixels above the lower edge of the second line, close to the next block. It must open
    // line2 and not its neighbour.
    await page.touchscreen.tap(x + 150, y + height - 3)
    await page.keyboard.type('!')
    await expect.poll(summaryReader(server)).toBe('line1 line2! button')

    await block(page, 'button').tap()
    // The third of these buttons lies before the third block, so the divider comes between line2
    // and the button.
    await canvasOf(page).getByRole('button', { name: 'Add a block here' }).nth(2).tap()
    await canvasOf(page).getByRole('menuitem', { name: 'Divider' }).tap()
    await expect.poll(summaryReader(server)).toBe('line1 line2! divider button')
  })

  test('the toolbar of a block does not cover its text', async ({ page, server }) => {
    addMail(server, ['Ett', 'Två'])
    await enterWorkspace(page, server)
    await page.goto('/w/w1/mail/m1')
    for (const id of ['text0', 'text1']) {
      await block(page, id).tap()
      const text = await textBoxOf(page).locator('p').boundingBox()
      const toolbar = await block(page, id).getByRole('toolbar').first().boundingBox()
      // The lower edge of the toolbar may touch the upper edge of the text, but not go below it.
      // This is checked for the first block too, which has no other block above it.
      expect((toolbar?.y ?? 0) + (toolbar?.height ?? 0)).toBeLessThanOrEqual(text?.y ?? 0)
    }
  })
})
