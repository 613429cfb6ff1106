/*
 * Takes contacts from a CSV file or from Klaviyo through the whole import in the browser:
 * choosing, matching columns, checking, answering questions about consent, importing and reading
 * the skipped rows. The helpers stand for these steps and work only in the order of the screen:
 * `choose`, `check`, `answer`, `startImport`, then waiting for a result such as `done`. Results
 * are compared on the page and in `server.records`, where `consents` shows who may get e-mails.
 * Later tests add invalid files, several roles, lost answers and a restart of the server during a
 * large import.
 */
import { readFileSync } from 'node:fs'
import type { Locator, Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import type { ContactImport } from '../shared/inbox/contactImport/contactImport.ts'
import { parseCsv } from '../shared/inbox/contactImport/parseCsv.ts'
import type { Conversation } from '../shared/inbox/conversation.ts'
import {
  addPerson,
  addWorkspace,
  CONNECTION_LOST,
  enterWorkspace,
  expect,
  signIn,
  signInElsewhere,
  test,
} from './brindlemark.ts'
import { testWithRestarts } from './restartableServer.ts'

/**
 * Has the shape that Playwright's `setFiles` accepts for a file in memory, so that small files
 * need not exist on disk.
 */
interface FileData {
  name: string
  mimeType: string
  buffer: Buffer
}

/**
 * Joins the lines as they are, without quoting. A comma or quote mark in a line therefore counts
 * as CSV syntax, and an empty list gives a file of zero bytes.
 */
const csvFile = (name: string, lines: string[]): FileData => ({
  name,
  mimeType: 'text/csv',
  buffer: Buffer.from(lines.join('\n')),
})

/**
 * A string is the path of a file on disk, while `FileData` is passed from memory.
 */
async function choose(page: Page, file: string | FileData): Promise<void> {
  // Starts to wait before the click, because a chooser that opens earlier would be missed.
  const choosing = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Choose a CSV file' }).click()
  await (await choosing).setFiles(file)
}

async function drop(page: Page, { name, buffer }: FileData): Promise<void> {
  // A `DataTransfer` can only be made inside the page. The handle keeps it there, and
  // `dispatchEvent` gets a reference to it. The content travels as text, so this suits text files
  // only.
  const dataTransfer = await page.evaluateHandle(
    ([title, text]) => {
      const transfer = new DataTransfer()
      transfer.items.add(new File([text], title, { type: 'text/csv' }))
      return transfer
    },
    [name, buffer.toString()] as const,
  )
  await page.getByRole('button', { name: 'Choose a CSV file' }).dispatchEvent('drop', { dataTransfer })
}

const check = (page: Page) => page.getByRole('button', { name: 'Check against my contacts' }).click()

/**
 * Separate from `answer`, because the box has to be ticked again when the list may have changed.
 */
const confirmation = (page: Page): Locator =>
  page.getByRole('checkbox', { name: 'The people who get my emails asked for them' })

async function answer(page: Page): Promise<void> {
  await page.getByRole('radio', { name: 'They signed up on my website' }).check()
  await page.getByRole('radio', { name: 'In the last 3 months' }).check()
  await confirmation(page).check()
}

/**
 * The label contains the number of people, so a wrong count on the page makes this click time out.
 */
const startImport = (page: Page, people: string) =>
  page.getByRole('button', { name: `Import ${people}`, exact: true }).click()

const done = (page: Page): Locator => page.getByText('Done!', { exact: true })

/**
 * Contacts are stored as conversations, so people who wrote a message and people from a file are
 * in the same collection.
 */
const contactsOf = ({ records }: LocalServer) => records.list<Conversation>('workspaces/w1/conversations')

/**
 * Maps each address to its consent. `blocked` wins over the status, and a contact without consent
 * gives undefined. Contacts with the same address would share one entry, so this does not reveal
 * duplicates.
 */
const consents = (server: LocalServer) =>
  Object.fromEntries(
    contactsOf(server).map(({ email, emailConsent }) => [
      email,
      emailConsent?.blocked ? 'blocked' : emailConsent?.status,
    ]),
  )

test('a customer register is imported from Excel, and people who unsubscribed get no e-mails', async ({
  page,
  server,
}) => {
  // Ida exists before the import, with a last name but no first name among her fields. Her row has
  // to be added to this contact instead of creating a second one.
  server.records.set('workspaces/w1/conversations/ida', {
    platform: 'instagram',
    participant: { name: 'Ida Ek', username: 'ida.ek' },
    email: 'ida@exempel.se',
    fields: { last_name: 'Ek' },
    updatedAt: new Date(),
  })
  await enterWorkspace(page, server)
  await page.goto('/w/w1/contacts')
  await page.getByRole('link', { name: 'Import contacts' }).click()
  await choose(page, 'tests/files/kundregister.csv')

  await expect(page.getByRole('combobox', { name: 'Nyhetsbrev' })).toHaveValue('status')
  // Every plain JavaScript object inherits a property called `constructor`, so a careless lookup
  // by column name would find something that nobody stored. The value is checked again in the
  // finished contact.
  await page.getByRole('combobox', { name: 'constructor' }).selectOption('New field: constructor')
  await page.getByRole('combobox', { name: 'Hårtyp' }).selectOption('New field: Hårtyp')
  // The groups do not overlap: 6 + 2 + 1 = 9. The 6 good ones become 5 new contacts and the update
  // of Ida.
  await expect(
    page.getByText('9 rows: 6 with a good email address, 2 without, 1 listed twice.'),
  ).toBeVisible()
  await check(page)

  await expect(page.getByText('1 is already in your contacts.')).toBeVisible()
  await answer(page)
  await page.getByRole('radio', { name: 'Show how this person signed up' }).check()
  const explanation = page.getByLabel('Row 6: bjork@exempel.se')
  await explanation.fill('On the paper list at the till, in May 2019')
  // The explanation has to survive both a step back to the columns and leaving the import
  // altogether.
  await page.getByRole('button', { name: 'Match the columns' }).click()
  await check(page)
  await page.getByRole('link', { name: 'Back to contacts' }).click()
  await page.getByRole('link', { name: 'Import contacts' }).click()
  await expect(explanation).toHaveValue('On the paper list at the till, in May 2019')
  // The list may have changed, so the owner has to confirm it again.
  await confirmation(page).check()
  await startImport(page, '6 people')
  await expect(done(page)).toBeVisible()
  const title = page.getByRole('heading', { name: '4 Import' })
  // Polled, because scrolling may still be going on when the result appears.
  await expect
    .poll(async () => (await title.boundingBox())?.y, 'the result begins at the top')
    .toBeLessThan(100)
  // A title that was scrolled out above the screen has a negative position and would pass the
  // check before, so it also has to be visible.
  await expect(title).toBeInViewport()
  await expect(page.getByText('5 new contacts.')).toBeVisible()

  const downloading = page.waitForEvent('download')
  await page.getByRole('button', { name: 'Download these rows' }).click()
  const download = await downloading
  expect(download.suggestedFilename()).toBe('kundregister-skipped.csv')
  // Reading the file with the app's own parser removes the quoting, so that the plain values can
  // be compared.
  const skipped = parseCsv(readFileSync(await download.path(), 'utf8'))
  expect(skipped.headers.slice(0, 4)).toEqual(['Row', 'Reason', 'E-post', 'Förnamn'])
  // Being listed does not mean being left out. Rows 4, 6 and 10 are saved as contacts without
  // e-mails, while 5, 8 and 9 are dropped, which leaves 9 - 3 = 6 people.
  expect(skipped.rows.map((row) => row.slice(0, 4))).toEqual([
    ['4', 'Unsubscribed in the file. Saved so they never get an email', 'orjan.lind@gmail.com', 'Örjan'],
    ['5', 'The same address is higher up in the file', 'Asa.Oberg@exempel.se', 'Åsa'],
    [
      '6',
      'Unsubscribed in the file. Saved so they never get an email',
      'orjanlind+salong@gmail.com',
      'Örjan',
    ],
    ['8', 'No email address in the row', '', 'Mårten'],
    ['9', 'The email address is not valid', 'marta(at)exempel.se', 'Märta'],
    ['10', 'We could not read the status in the file. Came in without email', 'nils@exempel.se', 'Nils'],
  ])

  await page.getByRole('link', { name: 'See your contacts' }).click()
  // A name can match several rows. An array of expected texts then needs a different row for each
  // entry.
  const row = (name: string) => page.getByRole('row', { name })
  // Both of his addresses reach the same mailbox.
  await expect(row('Örjan Lind')).toContainText(['Unsubscribed', 'Unsubscribed'])
  await expect(row('Björk Ängström')).toContainText('Said yes to emails')
  // This text was not in her stored contact, so it shows that the import added to it.
  await expect(row('Ida Ek')).toContainText('Färgning')
  await row('Åsa Öberg').getByRole('button').click()
  const contact = page.getByRole('region', { name: 'Contact' })
  await expect(contact.getByLabel('constructor')).toHaveValue('Gräsgrön')
  await expect(contact.getByLabel('Hårtyp')).toHaveValue('Lockigt, "men bara" när det regnar Kort lugg')
  await expect(contact.getByLabel('Telefon')).toHaveValue('070-123 45 67')
  await expect(contact.getByLabel('Födelsedag')).toHaveValue('1988-05-02')
  await expect(contact).toContainText('Stamkund')
  await expect(contact).toContainText(/Imported \d{4}-\d\d-\d\d/)
})

test('Mailchimp’s files are imported one by one, and a repeated import changes nothing', async ({
  page,
  server,
}) => {
  await enterWorkspace(page, server)
  await page.goto('/w/w1/contacts/import')
  await choose(page, 'tests/files/subscribed_email_audience_export.csv')
  await expect(page.getByText('This looks like an export from Mailchimp.')).toBeVisible()
  await check(page)
  await answer(page)
  await startImport(page, '3 people')
  await expect(page.getByText('3 can get your emails.')).toBeVisible()

  await page.getByRole('button', { name: 'Import another file' }).click()
  await choose(page, 'tests/files/unsubscribed_email_audience_export.csv')
  // Nobody has chosen this value. The app has to recognise the kind of file by itself.
  await expect(page.getByLabel('Who is in this file?')).toHaveValue('unsubscribed')
  await check(page)
  await answer(page)
  await startImport(page, '2 people')
  await expect(page.getByText('2 people who unsubscribed are saved')).toBeVisible()
  // The files have 3 and 2 people but give 4 contacts, because Sixten is in both. His later
  // `unsubscribed` replaces the consent of the first import.
  expect(consents(server)).toEqual({
    'vera.holm@exempel.se': 'confirmed',
    'tyra@exempel.se': 'confirmed',
    'sixten@exempel.se': 'unsubscribed',
    'gun@exempel.se': 'unsubscribed',
  })

  const vera = contactsOf(server).find(({ email }) => email?.startsWith('vera'))
  expect(vera).toMatchObject({ fields: { first_name: 'Vera', last_name: 'Holm', birthday: '02-03' } })
  // Stands for a correction that was made by hand after the import. The file still says Vera, and
  // importing it again must not bring that name back.
  server.records.merge(`workspaces/w1/conversations/${vera?.id}`, {
    fields: { ...vera?.fields, first_name: 'Veronika' },
  })
  const listContactData = () =>
    contactsOf(server).map(({ id, fields, tags, emailConsent }) => [id, fields, tags, emailConsent?.status])
  // Taken after the correction, so that the comparison covers it too. Only the ID, fields, tags
  // and consent status have to stay the same.
  const before = listContactData()
  await page.getByRole('button', { name: 'Import another file' }).click()
  await choose(page, 'tests/files/subscribed_email_audience_export.csv')
  await check(page)
  await answer(page)
  await startImport(page, '3 people')
  // The one person is Sixten: the first file still lists him as subscribed, but that must not undo
  // his unsubscribing.
  await expect(page.getByText('Unsubscribed from you before. Stays unsubscribed: 1')).toBeVisible()
  expect(listContactData()).toEqual(before)

  // After a reload the page no longer has the rows of the file. It asks for the file again and has
  // to refuse a different one.
  await page.reload()
  await page.getByRole('button', { name: 'Open' }).first().click()
  await page.getByRole('button', { name: 'Download these rows' }).click()
  await choose(page, 'tests/files/unsubscribed_email_audience_export.csv')
  await expect(page.getByText('That is not the file you imported.')).toBeVisible()
  // Choosing the right file starts the download, so the waiting has to begin before that.
  const downloading = page.waitForEvent('download')
  await choose(page, 'tests/files/subscribed_email_audience_export.csv')
  expect(readFileSync(await (await downloading).path(), 'utf8')).toContain(
    'sixten@exempel.se,Sixten,Åkerlund',
  )
})

test('a gym fetches its members from Klaviyo', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.goto('/local/keys')
  const key = await page.getByLabel('The members of a gym.').inputValue()
  await page.goto('/w/w1/contacts/import?source=klaviyo')
  await page.getByLabel('Your Klaviyo API key').fill(key)
  await page.getByRole('button', { name: 'Show my lists' }).click()
  await page.getByRole('radio', { name: 'Nyhetsbrev' }).check()
  await page.getByRole('button', { name: 'Get these contacts' }).click()

  await expect(page.getByText('Nyhetsbrev from Klaviyo')).toBeVisible()
  await expect(page.getByRole('combobox', { name: 'Email consent' })).toBeDisabled()
  await check(page)
  await answer(page)
  await page.getByRole('radio', { name: 'Leave them out of my emails.' }).check()
  // The number depends on the members that the local server offers, so any count is accepted here.
  await page.getByRole('button', { name: /^Import \d+ people$/ }).click()
  await expect(done(page)).toBeVisible()
  await expect(page.getByText('No sign-up date. Came in without email')).toBeVisible()
  const states = new Set(Object.values(consents(server)))
  // `sort` puts undefined last, whatever the other values are. All four outcomes have to occur
  // among the members.
  expect([...states].sort()).toEqual(['blocked', 'confirmed', 'unsubscribed', undefined])
  // Searches the whole text of the import records, so the key is found in whichever field it might
  // be.
  expect(JSON.stringify(server.records.list('workspaces/w1/imports'))).not.toContain(key)
})

test('each invalid file gets its own error, and contacts can be imported without consent', async ({
  page,
  server,
}) => {
  await enterWorkspace(page, server)
  await page.goto('/w/w1/contacts/import')
  const noRows = /We found no rows in this file/
  // Real image data under a name that ends in `.csv`, so that the content and not the name has to
  // give it away.
  const picture = await page.screenshot()
  // No two files in a row have the same error, so that a new message can be told from the old one.
  const invalidFiles: [file: FileData, error: RegExp][] = [
    [csvFile('empty.csv', []), noRows],
    [csvFile('quote.csv', ['Email,Name', 'ida@exempel.se,"Ida']), /A quote mark in the file is never closed/],
    [{ name: 'photo.csv', mimeType: 'image/png', buffer: picture }, /save it as CSV first/],
    [csvFile('wide.csv', [`Email${',Note'.repeat(100)}`, 'ida@exempel.se']), /more than 100 columns/],
    [csvFile('header.csv', ['Email,Name']), noRows],
    [csvFile('long.csv', ['Email', ...Array(50_001).fill('ida@exempel.se')]), /more than 50,000 rows/],
  ]
  // The limits are exceeded by exactly one: `Email` and 100 times `Note` make 101 columns, and the
  // long file has 50,001 rows. After each error the focus has to be on the button, so that another
  // file can be chosen with the keyboard.
  for (const [file, error] of invalidFiles) {
    await choose(page, file)
    await expect(page.getByRole('alert')).toHaveText(error)
    await expect(page.getByRole('button', { name: 'Choose a CSV file' })).toBeFocused()
  }
  // A refused file must not leave an import behind.
  expect(server.records.list('workspaces/w1/imports')).toEqual([])
  await drop(page, csvFile('right.csv', ['Email', 'ida@exempel.se']))
  await expect(page.getByRole('alert')).toBeHidden()
  await expect(page.getByText('1 row: 1 with a good email address')).toBeVisible()

  await page.getByLabel('Who is in this file?').selectOption('Everyone in this file never confirmed')
  await check(page)
  await answer(page)
  await startImport(page, '1 person')
  await expect(done(page)).toBeVisible()
  // The contact is saved, but without any consent, which `consents` shows as undefined.
  expect(consents(server)).toEqual({ 'ida@exempel.se': undefined })
})

test('an editor prepares an import, and the owner finishes it', async ({
  page,
  server,
  browser,
  consoleWatch,
}) => {
  // Triples the time limit, as three people sign in and two imports are prepared.
  test.slow()
  consoleWatch.allow(CONNECTION_LOST)
  const owner = addPerson(server, 'saga@salong.se')
  const editor = addPerson(server, 'eva@salong.se')
  const viewer = addPerson(server, 'ove@salong.se')
  addWorkspace(server, 'w1', { owner, editor, viewer })
  await signIn(page, editor)
  await page.goto('/w/w1/contacts/import')
  const file = csvFile('gym.csv', ['Email,Signup date', 'ida@exempel.se,2025-01-02'])
  await choose(page, file)
  await check(page)
  await expect(page.getByText('Only the owner can finish the import.')).toBeVisible()

  const ownersPage = await signInElsewhere(browser, owner, server.origin)
  await ownersPage.goto('/w/w1/contacts/import')
  // The owner never chose a file. The import that the editor checked has to come from the server.
  await ownersPage.getByRole('button', { name: 'Open' }).click()
  await answer(ownersPage)
  // The server handles the request, but its answer is lost.
  const isLost = ownersPage.waitForEvent('requestfailed')
  await ownersPage.route('**/submitContactImport', async (route) => {
    await route.fetch()
    // Holds the failure back until the page shows the result. The error then arrives after the
    // success and must not replace it or raise an alert.
    await expect(done(ownersPage)).toBeVisible()
    await route.abort()
  })
  await startImport(ownersPage, '1 person')
  // Without this wait, the check for a hidden alert could run before the request has failed and
  // prove nothing.
  await isLost
  await expect(done(ownersPage)).toBeVisible()
  await expect(ownersPage.getByRole('alert')).toBeHidden()
  await expect(done(page)).toBeVisible()

  await page.getByRole('button', { name: 'Import another file' }).click()
  await choose(page, file)
  await check(page)
  await ownersPage.getByRole('button', { name: 'Import another file' }).click()
  await expect(ownersPage.getByText('Checked, waiting for you')).toBeVisible()
  // The finished import is listed as well, so `first` relies on the waiting one being at the top.
  await ownersPage.getByRole('button', { name: 'Open' }).first().click()
  await ownersPage.getByRole('button', { name: 'Cancel this import' }).click()
  // The editor still has the checked import open and has to learn of the cancellation without a
  // reload.
  await expect(page.getByText('This import was cancelled meanwhile.')).toBeVisible()
  await expect(page.getByText(/Cancelled · 1 row/)).toBeVisible()

  const viewersPage = await signInElsewhere(browser, viewer, server.origin)
  await viewersPage.goto('/w/w1/contacts/import')
  await expect(viewersPage.getByText('Only owners and editors can import contacts.')).toBeVisible()
})

const MANY_ROWS = Array.from({ length: 50_000 }, (_, i) => {
  const kind = i % 1000
  const address = kind === 8 ? 'not an address' : `kund${kind === 9 ? i - 9 : i}@exempel.se`
  return `${address},Kund ${i},${kind === 7 ? 'unsubscribed' : 'subscribed'},2025-01-02`
})
/**
 * Keys are the remainders of the row index by 1000. Unsubscribed rows are reported too, although
 * they become contacts.
 */
const WHY_SKIPPED = new Map([
  [7, 'unsubscribed_in_file'],
  [8, 'invalid'],
  [9, 'duplicate'],
])

testWithRestarts(
  'an import of 50,000 rows survives a lost connection and a restart, without missing or duplicate contacts',
  async ({ page, server, restartable, consoleWatch }) => {
    testWithRestarts.setTimeout(180_000)
    consoleWatch.allow(CONNECTION_LOST)
    await enterWorkspace(page, server)
    await page.goto('/w/w1/contacts/import')
    let uploads = 0
    await page.route(/\/v0\/b\//, (route) => {
      uploads++
      // The first request passes and the next two fail, so the upload breaks off after it has
      // begun and has to be continued.
      return uploads === 2 || uploads === 3 ? route.abort() : route.continue()
    })
    await choose(page, csvFile('gym.csv', ['Email,Name,Status,Signup date', ...MANY_ROWS]))
    await check(page)
    await answer(page)
    await startImport(page, '49,900 people')
    // The first digit must not be 0, so the restart comes only after some rows were handled.
    await expect(page.getByText(/Importing: [1-9][\d,]* of 50,000 rows/)).toBeVisible({ timeout: 30_000 })

    const { records } = await restartable.restart()
    // Reads the record anew at each call, since its cursor and result change while the import
    // runs.
    const importOf = () => records.list<ContactImport>('workspaces/w1/imports')[0]
    // Makes sure that the restart hit an unfinished import. Otherwise the rest could pass without
    // testing the continuation.
    expect(importOf()?.cursor).toBeLessThan(50_000)
    await expect(done(page)).toBeVisible({ timeout: 60_000 })
    // The 50 invalid and 50 repeated rows are dropped, which leaves 49,900 contacts. Of these, 50
    // are unsubscribed, so 49,850 have consent.
    expect(importOf()?.result).toMatchObject({ created: 49_900, merged: 0, consents: 49_850, dropped: 100 })
    const addresses = records.list<Conversation>('workspaces/w1/conversations').map(({ email }) => email)
    // The first number shows that no contact is absent, and the second that no address is stored
    // twice.
    expect([addresses.length, new Set(addresses).size]).toEqual([49_900, 49_900])
    // Each record holds two parallel lists, in which `codes[i]` belongs to `rows[i]`. They are
    // joined to pairs and sorted by row, as the order of the records need not be that of the file.
    const skipped = records
      .list<{ rows: number[]; codes: string[] }>(`workspaces/w1/imports/${importOf()?.id}/skipped`)
      .flatMap(({ rows, codes }) => rows.map((row, i) => [row, codes[i]] as const))
      .sort(([a], [b]) => a - b)
    // Expects 150 pairs, which begin with rows 7, 8, 9 and 1007. Rows are counted from 0 here,
    // without the header.
    expect(skipped).toEqual(
      MANY_ROWS.flatMap((_, i) => (WHY_SKIPPED.has(i % 1000) ? [[i, WHY_SKIPPED.get(i % 1000)]] : [])),
    )
  },
)
