/*
 * Writes, publishes and deletes landing pages in the editor, and checks what is stored, what a
 * visitor gets and what other members may do. addPage seeds a page with two blocks, openSpring
 * signs in and opens it, and stored reads the blocks back for comparison. The editor saves while
 * somebody types or leaves a field, so the records are polled and not read at once. Several tests
 * leave, publish or go offline just when such a save is due, since that is where text could be
 * lost. Others change the records directly while the editor is open, and expect it to follow.
 */
import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { callOperation } from '../local/testServer.ts'
import { normalizePage } from '../shared/pages/document/normalizePage.ts'
import {
  addPerson,
  addWorkspace,
  CONNECTION_LOST,
  choosePicture,
  enterWorkspace,
  expect,
  GYM_SENDER,
  press,
  signIn,
  signInElsewhere,
  test,
} from './brindlemark.ts'
import { delayDatabaseUpdates } from './delays.ts'

const SPRING = 'workspaces/w1/pages/spring'

/**
 * The id also serves as name and address, so the page 'autumn' is listed as 'Edit autumn' and
 * occupies the address autumn. The order of the blocks matters: later checks expect the top first
 * and the text second.
 */
function addPage({ records }: LocalServer, id = 'spring', heading = 'Try us for a week') {
  const content = normalizePage({
    blocks: [
      { id: 'hero', type: 'hero', heading },
      { id: 'words', type: 'text', text: 'Bring a towel.' },
    ],
  })
  const fields = { kind: 'landing', name: id, slug: id, status: 'draft', updatedAt: new Date() }
  records.set(`workspaces/w1/pages/${id}`, { ...fields, content })
}

/**
 * Gives undefined when the page doesn't exist. Where a check on the result contains {}, that block
 * has to be there but its content is left open.
 */
const stored = ({ records }: LocalServer, id = 'spring') =>
  records.get<{ content: { blocks: Record<string, unknown>[] } }>(`workspaces/w1/pages/${id}`)?.content.blocks

const tab = (page: Page, name: string) =>
  page.getByRole('group').getByRole('button', { name, exact: true }).last()
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })
/**
 * Only a collapsed block matches, so the click can't close one that is open. The pattern is tied
 * to the start of the name, as more text may follow it.
 */
const openBlock = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}`), expanded: false }).click()
const preview = (page: Page) => page.frameLocator('iframe[title="Preview of the page"]').last()

/**
 * Sets up a sender for mail as well. The first test does without this helper, because it begins in
 * a workspace that has none.
 */
async function openSpring(page: Page, server: LocalServer) {
  const owner = await enterWorkspace(page, server, { pagesHandle: 'gym-goliat' })
  server.records.set('workspaces/w1/mailSettings/sender', GYM_SENDER)
  addPage(server)
  await page.goto('/w/w1/pages/spring')
  return owner
}

test('a page with a new sign-up form is written and published, and a visitor signs up', async ({
  page,
  server,
}) => {
  const owner = await enterWorkspace(page, server)
  await callOperation(server, 'setPagesHandle', { wsId: 'w1', handle: 'gym-goliat' }, owner)
  // A text in square brackets counts as not filled in, so the first attempt to publish stops at
  // the list of things to fix.
  addPage(server, 'spring', '[Offer]')
  await page.goto('/w/w1/pages/spring')
  await press(page, 'Publish')
  await expect(page.locator('summary', { hasText: 'to fix before' })).toBeFocused()
  await press(page, '1. Top')
  await field(page, 'Heading').fill('Try us for a week')
  await expect(preview(page).getByRole('heading', { name: 'Try us for a week' })).toBeVisible()

  // The preview scrolls to the open block only once. Scrolling to an anchor counts as a navigation.
  let navigations = 0
  page.on('framenavigated', () => navigations++)
  // A fixed wait is needed to show that something does not happen: there is no event to wait for
  // when the preview stays still.
  await page.waitForTimeout(1000)
  expect(navigations).toBeLessThan(2)

  await press(page, 'Add a block')
  await page.getByRole('button', { name: /^Signup form/ }).click()
  // Pressed with the keyboard, to check that focus goes on to the choice of form.
  await page.getByRole('button', { name: 'Make a new form' }).press('Enter')
  const form = page.getByRole('combobox', { name: 'Signup form' })
  await expect(form).toBeFocused()
  await expect(form.locator(':checked')).toHaveText('Landing page signup')
  await tab(page, 'Page').click()
  await field(page, 'Address').fill('one-week')
  await press(page, 'Publish')
  await expect(page.getByText('Nobody can sign up here.')).toBeVisible()
  // The reload shows that the open point doesn't depend on what the editor remembers: it is found
  // again from the stored page.
  await page.reload()
  await expect(page.getByText('1 to fix before you publish')).toBeVisible()
  // Set behind the back of the open editor, which has to drop the warning without another reload.
  server.records.set('workspaces/w1/mailSettings/sender', GYM_SENDER)
  await expect(page.getByText(/to fix before/)).toBeHidden()
  await tab(page, 'Page').click()
  await press(page, 'Publish')
  await expect(page.getByText('Your page is live')).toBeVisible()
  await expect(page.getByText(/to fix before/)).toBeHidden()
  await press(page.getByRole('listitem'), 'Page')
  await expect(page.getByRole('group', { name: 'Page', exact: true })).toBeFocused()
  await expect(page.getByRole('link', { name: 'Open page' })).toHaveAttribute(
    'href',
    /\/gym-goliat\/one-week$/,
  )
  await field(page, 'Address').fill('login')
  await expect(page.getByRole('button', { name: 'Save address' })).toBeDisabled()
  await field(page, 'Address').fill('Try us')
  await expect(page.getByText('The old one stops working.')).toBeVisible()
  // On a live page, publishing leaves out a changed address. It stays one-week until Save address
  // is pressed, because the old address stops working from then on.
  await press(page, 'Publish changes')
  await expect(page.getByText('Your page is live')).toBeVisible()
  expect(server.records.get(SPRING)).toMatchObject({ slug: 'one-week' })
  await press(page, 'Save address')
  await expect(page.getByText('The old one stops working.')).toBeHidden()
  // The wait starts before the click, as a download that begins at once would be missed otherwise.
  // It is awaited only afterwards.
  const saved = page.waitForEvent('download')
  await press(page, 'PNG')
  // The name contains the address as it was saved: 'Try us' has become try-us.
  expect((await saved).suggestedFilename()).toMatch(/gym-goliat-try-us-qr\.png$/)

  const url = await page.getByRole('link', { name: 'Open page' }).getAttribute('href')
  await page.goto(url ?? '')
  await page.getByLabel('Email').fill('ida@exempel.se')
  await page.locator('form').getByRole('button').click()
  await expect.poll(() => server.outbox.list()[0]?.to).toBe('ida@exempel.se')

  await page.goto('/w/w1/pages/spring')
  await tab(page, 'Numbers').click()
  // The number stands beside the words, so the check looks at their parent. The visit above is the
  // one view.
  await expect(page.getByText('views in 30 days').locator('..')).toContainText('1')
  await tab(page, 'Page').click()
  await field(page, 'Page name').fill('')
  await expect(page.getByRole('heading', { name: 'Untitled page' })).toBeVisible()
  await field(page, 'Page name').fill('Trial week')
  await expect(page.getByText('Saving…')).toBeVisible()
  // isVisible looks once and doesn't wait, so the page must be marked as live while the save is
  // still running.
  expect(await page.getByText('Live', { exact: true }).isVisible()).toBe(true)
  await expect.poll(() => server.records.get('workspaces/w1/pages/spring')?.name).toBe('Trial week')
  await expect(page.getByText('Live', { exact: true })).toBeVisible()
})

test('a new page goes live only at the address that was typed', async ({ page, server, consoleWatch }) => {
  consoleWatch.allow(/status of 400/)
  await openSpring(page, server)
  addPage(server, 'autumn')
  await tab(page, 'Page').click()
  await field(page, 'Address').fill('trial')
  // Moving on to another field is enough to save the address of a draft.
  await field(page, 'Page name').focus()
  await expect.poll(() => server.records.get(SPRING)?.slug).toBe('trial')
  await press(page, 'Back to pages')
  const open = async () => {
    await page.getByRole('link', { name: 'Edit spring' }).click()
    await tab(page, 'Page').click()
  }
  await open()
  await field(page, 'Address').fill('trial-week')
  // The address field still has the focus here, so going back has to save what was typed in it.
  await page.goBack()
  await expect.poll(() => server.records.get(SPRING)?.slug).toBe('trial-week')
  await open()

  for (const [address, reason] of [
    ['autumn', 'Another page of yours has this address.'],
    ['login', 'That address is not available.'],
  ] as const) {
    await field(page, 'Address').fill(address)
    // Publishing from another tab shows that the address is checked even when its field is out of
    // sight, and that the refused text is brought back for correction.
    await tab(page, 'Blocks').click()
    await press(page, 'Publish')
    await expect(page.getByRole('alert')).toContainText(reason)
    await expect(field(page, 'Address')).toHaveValue(address)
  }
  // Neither refusal has published the page or replaced the last good address.
  expect(server.records.get(SPRING)).toMatchObject({ slug: 'trial-week', status: 'draft' })

  // Saving the address is slow now, so Publish is pressed before it is done. The page must wait
  // for it and go live at try-us, not at trial-week.
  server.faults.add({ name: 'updatePageSettings', times: 2, delayMs: 500 })
  await field(page, 'Address').fill('Try us')
  await press(page, 'Publish')
  await expect(page.getByText('Your page is live')).toBeVisible()
  expect(server.records.get(SPRING)).toMatchObject({ slug: 'try-us', status: 'published' })
})

test('text is saved when its writer leaves at once, and never on the wrong page', async ({
  page,
  server,
}) => {
  await openSpring(page, server)
  addPage(server, 'autumn', 'Autumn')
  await openBlock(page, 'Text')
  await field(page, 'Text').fill('Bring a towel. And water.')
  // Slowed down just before leaving, so that the text is still on its way when the editor closes.
  delayDatabaseUpdates(server)
  await press(page, 'Back to pages')
  await expect.poll(() => stored(server)).toMatchObject([{}, { text: 'Bring a towel. And water.' }])

  server.faults.clear()
  await page.getByRole('link', { name: 'Edit autumn' }).click()
  await openBlock(page, 'Top')
  await field(page, 'Heading').fill('Autumn is here')
  // Unlike a click on a link, goto loads the whole page anew, and the text typed a moment ago has
  // to survive that.
  await page.goto('/w/w1/pages/spring')
  await expect.poll(() => stored(server, 'autumn')).toMatchObject([{ heading: 'Autumn is here' }, {}])
  // The heading typed on the autumn page must not turn up in the block of the same kind on this
  // one.
  await openBlock(page, 'Top')
  await expect(field(page, 'Heading')).toHaveValue('Try us for a week')
})

test('two people write on the same page, and text that was written offline is saved later', async ({
  page,
  server,
  browser,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  await openSpring(page, server)
  const bo = addPerson(server, 'bo@gym.se')
  addWorkspace(server, 'w1', { editor: bo }, server.records.get('workspaces/w1'))
  const other = await signInElsewhere(browser, bo, server.origin)
  await other.goto('/w/w1/pages/spring')
  await openBlock(page, 'Top')
  await openBlock(other, 'Top')
  await field(other, 'Small line above').fill('For everyone')
  await expect(field(page, 'Small line above')).toHaveValue('For everyone')

  await page.context().setOffline(true)
  // Typing goes on without a connection, but publishing is refused with a message. The text is
  // kept until the connection is back.
  await field(page, 'Heading').fill('Come and try')
  await press(page, 'Publish')
  await expect(page.getByRole('alert')).toContainText('internet connection')
  await page.context().setOffline(false)
  const both = { heading: 'Come and try', eyebrow: 'For everyone' }
  // The late save may write only the heading. If it sent the whole block as it was known before, a
  // line written by the other person meanwhile could be lost. The longer timeout leaves room for
  // reconnecting.
  await expect.poll(() => stored(server), { timeout: 20_000 }).toMatchObject([both, {}])
  await expect(field(other, 'Heading')).toHaveValue('Come and try')
  await other.context().close()
})

test('a photo brings its own description, and a social link follows its network', async ({
  page,
  server,
}) => {
  // One picture has a description and the other has none, which gives the two cases that are told
  // apart below.
  for (const [id, altText] of Object.entries({ buns: 'Fresh buns', terrace: '' })) {
    const urls = { thumb: '/logo.svg', full: '/logo.svg' }
    const picture = { kind: 'image', status: 'ready', name: id, altText, urls, alphaChecked: true }
    server.records.set(`workspaces/w1/media/${id}`, { ...picture, createdAt: new Date() })
  }
  await openSpring(page, server)
  const content = normalizePage({
    blocks: [
      { id: 'photo', type: 'image', alt: '[What the photo shows]' },
      { id: 'icons', type: 'social', items: [{ id: 'first', network: 'instagram' }] },
    ],
  })
  server.records.merge(SPRING, { content })
  await openBlock(page, 'Photo')
  const description = field(page, 'What the photo shows')
  await choosePicture(page, 'Pick a photo', 'terrace')
  // A picture without a description leaves the text in brackets, so the writer is still reminded
  // to fill it in.
  await expect(description).toHaveValue('[What the photo shows]')
  await description.fill('Our terrace')
  await press(page, 'Change')
  // Confirming the same picture again is not a change, so the text written by hand stays.
  await press(page.getByRole('dialog'), 'Use 1 selected')
  await expect(description).toHaveValue('Our terrace')
  await choosePicture(page, 'Change', 'buns')
  await expect(description).toHaveValue('Fresh buns')
  await choosePicture(page, 'Change', 'terrace')
  // Here the empty description does replace the text, because 'Fresh buns' would describe the
  // wrong picture.
  await expect(description).toHaveValue('')

  await openBlock(page, 'Social icons')
  const link = field(page, 'Link')
  await link.fill('salongsaga.se')
  await page.getByLabel('Account').focus()
  // On Instagram, what was typed is taken as the name of an account and turned into a full address
  // when the field is left.
  await expect(link).toHaveValue('https://www.instagram.com/salongsaga.se')
  // With the focus on the list of networks, the letter w selects the website. The link then goes
  // back to what was typed, which shows that the Instagram address was derived from it and did not
  // replace it for good.
  await page.keyboard.press('w')
  await expect(link).toHaveValue('salongsaga.se')
  await expect
    .poll(() => stored(server))
    .toMatchObject([
      { mediaId: 'terrace', alt: '' },
      { items: [{ network: 'website', href: 'salongsaga.se' }] },
    ])
})

test('deleting a page leads to the list of pages, also after its address was refused', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/status of 400/)
  await openSpring(page, server)
  addPage(server, 'autumn')
  const saves: string[] = []
  // Counts the attempts to save the settings, for the check at the end.
  page.on('request', (request) => request.url().endsWith('/updatePageSettings') && saves.push(request.url()))
  await tab(page, 'Page').click()
  await field(page, 'Address').fill('autumn')
  // Pressing the button takes the focus from the address, which starts a save that is refused,
  // since autumn is taken.
  await press(page, 'Delete page')
  await press(page.getByRole('alertdialog'), 'Delete')
  await expect(page).toHaveURL(/\/w\/w1\/pages$/)
  await expect(page.getByRole('link', { name: 'Edit autumn' })).toBeVisible()
  expect(server.records.get(SPRING)).toBeUndefined()
  // One attempt is expected. The refused address must not be sent again when the editor closes
  // after the deletion.
  expect(saves).toHaveLength(1)
})

test('a block is moved, a removed one can be restored, and a page that was taken down shows the reason', async ({
  page,
  server,
}) => {
  await openSpring(page, server)
  await press(page, 'Move up: Text')
  await press(page, 'Move down: Text')
  // The message only has to be in the document, as it may be meant for screen readers. After one
  // move up and one down, the text is second of two again.
  await expect(page.getByRole('status').filter({ hasText: 'Text: 2 / 2' })).toBeAttached()
  await press(page, 'Remove block: Text')
  // Waits until the removal is stored, so that Undo has to bring back a block that is really gone.
  await expect.poll(() => stored(server)?.length).toBe(1)
  await press(page, 'Undo')
  await expect.poll(() => stored(server)).toMatchObject([{}, { id: 'words', text: 'Bring a towel.' }])

  const links = {
    takenDownBy: 'auto',
    takenDownCode: 'link_flagged',
    takenDownLinks: ['https://bad.example/a'],
  }
  // The page is taken down while it is open, and the editor has to show the reason and lock both
  // buttons without a reload.
  server.records.merge(SPRING, { status: 'published', takenDown: true, ...links })
  await expect(page.getByRole('alert')).toContainText('https://bad.example/a')
  await expect(page.getByRole('button', { name: 'Publish changes' })).toBeDisabled()
  await expect(page.getByRole('button', { name: 'Delete page' })).toBeDisabled()
})

test('a viewer can read everything, but change nothing', async ({ page, server }) => {
  addPage(server)
  const viewer = addPerson(server, 'vera@gym.se')
  addWorkspace(server, 'w1', { viewer })
  await signIn(page, viewer)
  await page.goto('/w/w1/pages/spring')
  await expect(page.getByText('You can look, but not change this page.')).toBeVisible()
  await openBlock(page, 'Top')
  await expect(field(page, 'Heading')).toBeDisabled()
  for (const name of ['Look', 'Page']) {
    await tab(page, name).click()
    // Counts what can still be used on the tab. A new field that stays enabled for viewers would
    // raise the number above two and fail here.
    await expect(page.locator(':is(input, select, textarea):enabled:visible')).toHaveCount(2)
  }
  await expect(page.getByRole('button', { name: /Publish|Delete|Undo|Add/ })).toHaveCount(0)
})
