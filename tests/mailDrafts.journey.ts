/*
 * Covers the way to a new e-mail: the brand kit, the dialog with templates, and what happens with
 * a logo that can't be used, a lost connection or a viewer. Kits and earlier mails are stored
 * first with addKit and addMail, then the dialog is opened by its button or with "?new=1". An
 * e-mail counts as created when the browser is at an address that fits MAIL_PAGE, and drafts shows
 * what has reached the server.
 */
import sharp from 'sharp'
import type { LocalServer } from '../local/server.ts'
import {
  addPerson,
  addWorkspace,
  CONNECTION_LOST,
  enterWorkspace,
  expect,
  type Person,
  press,
  signIn,
  test,
} from './brindlemark.ts'

/**
 * Fits only an address that ends in an id, so the list and the list with "?new=1" don't count as
 * an opened e-mail.
 */
const MAIL_PAGE = /\/w\/w1\/mail\/\w+$/

/**
 * Returns all stored campaigns, whatever their status, so tests with sent mails have to filter the
 * list.
 */
const drafts = ({ records }: LocalServer) =>
  records.list<{ name: string; status: string; content: object }>('workspaces/w1/campaigns')

const content = {
  subject: 'Höst',
  lang: 'sv',
  blocks: [{ type: 'heading', runs: [{ t: 'Höst i salongen' }] }],
}

/**
 * With a stored kit, the dialog goes straight to the choice of templates. Without one, it asks for
 * logo and colours first. Given values are spread last and win over the defaults.
 */
const addKit = ({ records }: LocalServer, kit: object = {}) =>
  records.set('workspaces/w1/brand/profile', { kit: { bg: '#112233', accent: '#aa3355', ...kit } })

/**
 * The id also serves as the name, so a test can find the mail in the list by its id.
 */
const addMail = ({ records }: LocalServer, id: string, fields: object = {}) =>
  records.set(`workspaces/w1/campaigns/${id}`, {
    name: id,
    status: 'draft',
    content,
    updatedAt: new Date(),
    ...fields,
  })

test('before the first e-mail, the workspace gets a logo and colours', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail')
  await expect(page.getByRole('heading', { name: 'No emails yet' })).toBeVisible()
  await press(page, 'New email')
  const dialog = page.getByRole('dialog')
  await expect(dialog.getByRole('heading', { name: 'Your logo and colors' })).toBeVisible()
  // Only the background is chosen. The accent in the record below is the one that the dialog
  // suggests.
  await dialog.getByLabel('Background').fill('#224466')
  await press(dialog, 'Choose logo')
  // The last two digits of the colour are its opacity: 80 in hexadecimal is 128 of 255, about
  // half. The picture therefore has transparency that could get lost.
  const buffer = await sharp({ create: { width: 300, height: 100, channels: 4, background: '#ffffff80' } })
    .png()
    .toBuffer()
  await page.locator('input[type=file]').setInputFiles({ name: 'logga.png', mimeType: 'image/png', buffer })
  await press(page, 'Use 1 selected')
  await press(dialog, 'Save and continue')
  // The double click must not create two e-mails. The list of drafts below has to contain exactly
  // one.
  await dialog.getByRole('button', { name: /^Blank\./ }).dblclick()
  await expect(page).toHaveURL(MAIL_PAGE)

  const logoMediaId = server.records.list('workspaces/w1/media')[0]?.id
  expect(server.records.get('workspaces/w1/brand/profile')).toMatchObject({
    kit: { bg: '#224466', accent: '#f4b860', logoMediaId },
  })
  // The logo is shown on a coloured band, so it has to stay transparent.
  expect(server.records.get(`workspaces/w1/media/${logoMediaId}`)).toMatchObject({ hasAlpha: true })
  const logo = { type: 'logo', mediaId: logoMediaId, src: expect.stringMatching(/^http/), alt: 'Salong Saga' }
  // The blank e-mail consists of two blocks. The logo comes first, and the second may be anything.
  expect(drafts(server)).toMatchObject([
    {
      name: '',
      kind: 'campaign',
      status: 'draft',
      mediaIds: [logoMediaId],
      content: { theme: { band: '#224466' }, blocks: [logo, {}] },
    },
  ])
})

test('an e-mail is created from a template or an earlier one, and a draft can be deleted', async ({
  page,
  server,
}) => {
  addKit(server)
  addMail(server, 'Augusti', { status: 'sent' })
  // Name, status, content and media of this record have the wrong types. The list and the dialog
  // must still work beside it.
  addMail(server, 'odd', { name: 7, status: {}, content: [null], mediaIds: 'none' })
  server.records.set('workspaces/w1/mailTemplates/t1', { name: 'Månadsbrev', content, updatedAt: new Date() })
  await enterWorkspace(page, server)

  await page.goto('/w/w1/mail?new=1')
  await press(page, 'Your templates')
  await press(page, 'Månadsbrev')
  await expect(page).toHaveURL(MAIL_PAGE)
  // Back leads to the list without "?new=1", so the dialog must not open again.
  await page.goBack()
  await expect(page).toHaveURL(/\/mail$/)
  await expect(page.getByRole('dialog')).toBeHidden()

  await press(page, 'New email')
  await press(page, 'A previous email')
  await press(page, 'Augusti')
  await expect(page).toHaveURL(MAIL_PAGE)
  // Reads the records anew at each call. The sent original of "Augusti" and the odd record are
  // left out, so only the two copies remain.
  const listNewDrafts = () => drafts(server).filter(({ status }) => status === 'draft')
  expect(
    listNewDrafts()
      .map(({ name }) => name)
      .sort(),
  ).toEqual(['Augusti', 'Månadsbrev'])
  for (const { content } of listNewDrafts())
    expect(content).toMatchObject({ subject: 'Höst', blocks: [{ type: 'heading' }] })

  await page.goto('/w/w1/mail')
  // Only the two drafts can be deleted, not the sent mail and not the odd record.
  await expect(page.getByRole('button', { name: /^Delete draft/ })).toHaveCount(2)
  await press(page, 'Delete draft: Månadsbrev')
  await press(page.getByRole('alertdialog'), 'Delete')
  await expect(page.getByRole('link', { name: 'Månadsbrev', exact: true })).toBeHidden()
  // The link may disappear before the record is deleted on the server, so the record is polled.
  await expect.poll(() => listNewDrafts()).toHaveLength(1)
})

test('a starter has the footer of the business’s language, and replaces an e-mail without words at once', async ({
  page,
  server,
}) => {
  await page.setViewportSize({ width: 1400, height: 1000 })
  addKit(server)
  // Merging keeps the colours that addKit has stored, and adds the language from which the German
  // footer follows.
  server.records.merge('workspaces/w1/brand/profile', { language: 'de' })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail?new=1')
  // The locator is looked up anew at each use, so it fits the button in the first dialog and later
  // the one in the editor.
  const newsletter = page.getByRole('button', { name: /^Newsletter/ })
  await expect(newsletter.frameLocator('iframe').getByText('Abmelden')).toBeAttached()
  await page.getByRole('button', { name: /^Blank\./ }).click()
  const canvas = page.frameLocator('iframe[title="mail-canvas"]')
  await expect(canvas.getByText('Abmelden')).toBeVisible()

  await press(page, 'Templates')
  // The blank e-mail has no words that could get lost, so the starter replaces it without a
  // question.
  await newsletter.click()
  await expect(canvas.getByRole('heading', { level: 1 })).toBeVisible()
  await expect(canvas.getByText('Abmelden')).toBeVisible()
})

test('an e-mail is created even if the logo can’t be used', async ({ page, server, consoleWatch }) => {
  consoleWatch.allow(/ensureMailImage|Failed to load resource/)
  // A video can't be used as a logo.
  server.records.set('workspaces/w1/media/m1', { kind: 'video', status: 'ready', createdAt: new Date() })
  addKit(server, { logoMediaId: 'm1' })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail?new=1')
  await page.getByRole('button', { name: /^Blank\./ }).click()
  await expect(page).toHaveURL(MAIL_PAGE)
  const notice = page.getByText(/Your logo could not be added/)
  await expect(notice).toBeVisible()
  // The logo is left out, but the colours of the kit are still used.
  expect(drafts(server)).toMatchObject([{ mediaIds: [], content: { theme: { accent: '#aa3355' } } }])

  // Now the kit names a picture that no longer exists. The e-mail is created as before, but this
  // time without the notice.
  server.records.remove('workspaces/w1/media/m1')
  await page.goto('/w/w1/mail?new=1')
  await page.getByRole('button', { name: /^Blank\./ }).click()
  await expect(page).toHaveURL(MAIL_PAGE)
  // Waits until the editor is there. Otherwise the notice could count as hidden just because
  // nothing had loaded yet.
  await expect(page.getByRole('button', { name: 'Preview' })).toBeVisible()
  await expect(notice).toBeHidden()
})

test('a viewer can look at e-mails, but not create any', async ({ page, server }) => {
  const [saga, vera] = ['saga', 'vera'].map((name) => addPerson(server, `${name}@salong.se`)) as [
    Person,
    Person,
  ]
  addWorkspace(server, 'w1', { owner: saga, viewer: vera })
  addMail(server, 'Augusti')
  await signIn(page, vera)
  // The address asks for the dialog, but a viewer must get only the list.
  await page.goto('/w/w1/mail?new=1')
  await expect(page.getByRole('link', { name: 'Augusti' })).toBeVisible()
  await expect(page.frameLocator('iframe').getByText('Höst i salongen')).toBeVisible()
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(page.getByRole('main').getByRole('button')).toHaveCount(0)
})

test('a list that has not loaded is not shown as empty', async ({ page, server, consoleWatch }) => {
  consoleWatch.allow(CONNECTION_LOST)
  await enterWorkspace(page, server)
  let isLost = false
  await page.route('**/Listen/**', async (route) => {
    // Once a request for the campaigns has been seen, this stays true, so every later attempt to
    // connect fails too. Requests before it pass, because the page needs them to get that far. The
    // body is URL-encoded and can be empty.
    isLost ||= decodeURIComponent(route.request().postData() ?? '').includes('campaigns')
    await (isLost ? route.abort() : route.continue())
  })
  await page.goto('/w/w1/mail')
  await expect(page.getByText(/This page fills in by itself/)).toBeVisible({ timeout: 20_000 })
  const empty = page.getByRole('heading', { name: 'No emails yet' })
  await expect(empty).toBeHidden()
  await page.unroute('**/Listen/**')
  // The client connects again by itself, which can take a while, and only then may the list be
  // called empty.
  await expect(empty).toBeVisible({ timeout: 30_000 })
})

test('an e-mail is created offline, even if the dialog was closed meanwhile', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(CONNECTION_LOST)
  addKit(server)
  await enterWorkspace(page, server)
  await page.goto('/w/w1/mail')
  const createBlankEmail = async () => {
    await press(page, 'New email')
    await page.getByRole('button', { name: /^Blank\./ }).click()
  }
  // The list has to be loaded before the connection is cut.
  await expect(page.getByRole('heading', { name: 'No emails yet' })).toBeVisible()
  await page.context().setOffline(true)
  await createBlankEmail()
  // Closes the dialog while the e-mail is being created. The page then stays on the list and only
  // reports that the e-mail is ready.
  await page.keyboard.press('Escape')
  await expect(page.getByRole('status').filter({ hasText: 'Your new email is ready.' })).toBeVisible()
  await expect(page).toHaveURL(/\/mail$/)
  await createBlankEmail()
  await expect(page).toHaveURL(MAIL_PAGE)
  // Both e-mails exist only in the browser so far.
  expect(drafts(server)).toEqual([])
  await page.context().setOffline(false)
  // Exactly two have to arrive: none is lost, and none is sent twice.
  await expect.poll(() => drafts(server), { timeout: 30_000 }).toHaveLength(2)
})
