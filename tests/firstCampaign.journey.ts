/*
 * Follows e-mail campaigns from the draft to the last recipient, in two long tests. The first goes
 * through the whole path in the browser: sender details, design, sending in two stages, a
 * recipient's clicks, a sale and the report. The second stores sender, group and draft directly,
 * schedules the e-mail, and then changes the data it depends on before and during the sending.
 * Both move the server's clock instead of waiting, so the steps before and after each jump have to
 * keep their order.
 */
import type { LocalServer } from '../local/server.ts'
import { callOperation } from '../local/testServer.ts'
import {
  addPerson,
  advanceTime,
  enterWorkspace,
  expect,
  press,
  signInElsewhere,
  test,
} from './brindlemark.ts'

const HOUR_MS = 3_600_000
const W = 'workspaces/w1'

/**
 * Guests with odd numbers get the tag, so 60 guests include 30 regulars: g1, g3 and so on up to
 * g59.
 */
const addGuests = ({ records }: LocalServer, guests: number) => {
  for (let guest = 0; guest < guests; guest++) {
    records.set(`${W}/conversations/g${guest}`, {
      email: `gast${guest}@example.se`,
      fields: { first_name: `Gäst ${guest}` },
      emailConsent: { status: 'confirmed' },
      tags: guest % 2 ? ['regular'] : [],
      updatedAt: new Date(),
    })
  }
}

test('a first e-mail goes to a small group and then to everybody, and gets a report', async ({
  page,
  server,
}) => {
  test.slow()
  // More guests than the small group of 50 holds, so that ten are left for the second stage.
  addGuests(server, 60)
  const owner = await enterWorkspace(page, server, { name: 'Kaffekvarnen', locale: 'en' })
  await page.goto('/w/w1/mail')
  await page.getByRole('listitem').filter({ hasText: 'sender settings' }).getByRole('link').click()
  await page.getByLabel('Company name').fill('Kaffekvarnen AB')
  await page.getByLabel('Sender name').fill('Kaffekvarnen')
  await page.getByLabel('Postal address').fill('Storgatan 1, Umeå')
  await page.getByLabel('Sending address').fill('kvarnen')
  await page.getByLabel('Replies go to').fill('hej@kvarnen.se')
  await press(page, 'Save sender')
  await expect(page.getByText(/^Saved\./)).toBeVisible()
  await page.goBack()

  await press(page, 'New email')
  await press(page, 'Save and continue')
  await page.getByRole('button', { name: /^Blank\./ }).click()
  await page.getByLabel('Subject').fill('New buns, {{first_name|you}}')
  await press(page, 'Button')
  await page.getByLabel('Button text').fill('Book a table')
  await page.getByLabel('Link', { exact: true }).fill('https://buy.stripe.com/table')
  await press(page, 'Continue')
  await expect(page.getByText(/so a small group gets it first\./)).toBeVisible()
  await press(page, 'Send now')
  await expect(page.getByText(/^A small group got it first\. Everyone else gets it from about/)).toBeVisible()

  const guest = await page.context().newPage()
  await guest.goto('/local/outbox')
  await guest.getByRole('link', { name: 'People who got it: 50' }).click()
  // The "@" right after the digit keeps gast17 and gast27 from matching. Guest 7 must be among the
  // first 50, as nobody else has the e-mail yet.
  await guest.getByRole('link', { name: /gast7@/ }).click()
  await expect(guest.getByText('New buns, Gäst 7').first()).toBeVisible()
  const mail = guest.frameLocator('iframe')
  const link = await mail.getByRole('link', { name: 'Book a table' }).getAttribute('href')
  // Stops at the redirect itself, so that its target can be read from the `location` header
  // without visiting the shop.
  const click = await guest.request.get(link ?? '', { maxRedirects: 0 })
  const campaignId = server.records.list(`${W}/campaigns`)[0]?.id
  // The campaign's id travels to the payment page in this parameter. The booking further down uses
  // the same `c_` reference, which is how the sale gets into the report.
  expect(click.headers().location).toContain(`client_reference_id=c_${campaignId}`)
  const unsubscribeUrl = await mail.getByRole('link', { name: 'Unsubscribe' }).getAttribute('href')
  await guest.goto(unsubscribeUrl ?? '')
  await press(guest, 'Unsubscribe')
  await expect(guest.getByRole('button', { name: 'Unsubscribe', exact: true })).toBeHidden()

  // Two hours are enough for the second stage to go out. The guest who has just unsubscribed still
  // counts among the 60, having received the e-mail in the first stage.
  await advanceTime(page, server, 2 * HOUR_MS)
  await expect(page.getByText(/^Sent .* to 60 people\.$/)).toBeVisible()
  await callOperation(server, 'connectStripeSales', { wsId: 'w1', key: 'rk_live_sample' }, owner)
  await guest.goto('/local/bookings/w1?name=Anna')
  await guest.getByLabel(/You have come through/).selectOption(`c_${campaignId}`)
  await guest
    .getByRole('button', { name: /SEK|kr/ })
    .first()
    .click()

  await page.getByRole('link', { name: 'See the report' }).click()
  const cardOf = (label: string) => page.locator('.bm-kpi').filter({ hasText: label }).first()
  await expect(cardOf('Clicks')).toContainText('1')
  await expect(cardOf('Unsubscribed')).toContainText('With the link in the email: 1')
  await expect(cardOf('Sales')).toContainText('SEK')
})

test('a scheduled e-mail copes with summer time, a deleted group and a recipient who unsubscribes', async ({
  page,
  server,
  browser,
}) => {
  test.slow()
  addGuests(server, 60)
  const sender = { companyName: 'K', postalAddress: 'U', fromName: 'K', handle: 'kvarnen', replyTo: 'a@b.se' }
  server.records.set(`${W}/mailSettings/sender`, { ...sender, status: 'active' })
  server.records.set(`${W}/segments/s1`, { name: 'Regulars', filters: { tagId: 'regular' } })
  server.records.set(`${W}/campaigns/c1`, {
    name: 'Spring',
    status: 'draft',
    updatedAt: new Date(),
    content: {
      subject: 'Spring',
      blocks: [{ type: 'text', paras: [{ runs: [{ t: 'Come and see us.' }] }] }],
    },
  })
  await enterWorkspace(page, server)
  const colleague = addPerson(server, 'bo@salong.se')
  // Membership is stored on both sides, in the workspace and in the user's own record.
  server.records.set(`${W}/members/${colleague.uid}`, { role: 'editor', email: colleague.email })
  server.records.merge(`users/${colleague.uid}`, { workspaceIds: ['w1'] })

  // In summer, ten o'clock in Stockholm is 08:00 in UTC. An e-mail can be scheduled at most a year ahead.
  const now = new Date()
  // Picks the next 1 July that is still ahead. A run in March 2030 takes 2030-07-01, and a run in
  // September 2030 takes 2031-07-01, because `getMonth()` counts from 0 and gives 8 for September.
  const day = `${now.getFullYear() + (now.getMonth() < 6 ? 0 : 1)}-07-01`
  await page.goto('/w/w1/mail/c1')
  await press(page, 'Continue')
  const dialog = page.getByRole('dialog')
  await dialog.getByRole('combobox').selectOption('Regulars')
  await dialog.getByLabel('Later').check()
  await dialog.getByLabel(/^Time in/).fill(`${day}T10:00`)
  await press(dialog, 'Schedule')
  await expect(page.getByText(/^Goes out .*, 10:00\.$/)).toBeVisible()
  const at = Date.parse(`${day}T08:00Z`)
  // Compares with a moment worked out in UTC, so an offset taken from the wrong season would show
  // up as a difference of one hour.
  expect(server.records.get(`${W}/campaigns/c1`)).toMatchObject({ scheduledAt: new Date(at) })

  // Both changes come after the scheduling. The sending must still find the regulars without the
  // stored group, and must leave out g1, which makes 30 - 1 = 29 recipients.
  server.records.remove(`${W}/segments/s1`)
  server.records.merge(`${W}/conversations/g1`, { emailConsent: { status: 'unsubscribed' } })
  // A low daily limit, so that some recipients are left when the sending is paused.
  server.records.set(`${W}/localMail/standing`, { hasSent: true, dailyCap: 10 })
  // Moves the clock by exactly the time that remains until the scheduled moment.
  await advanceTime(page, server, at - server.clock.now())
  await expect(
    page.getByText(/^10 of 29 sent\. The rest goes out from .*, because of the daily/),
  ).toBeVisible()
  const other = await signInElsewhere(browser, colleague, server.origin)
  await other.goto('/w/w1/mail/c1')
  await expect(other.getByText('Group: Regulars')).toBeVisible()
  // From here on, what one person does is checked on the other person's screen, so each change of
  // status has to arrive there without a reload.
  await press(page, 'Pause')
  await expect(other.getByText('You paused it. Press Resume to send the rest.')).toBeVisible()
  await press(other, 'Resume')
  // Resuming sends nothing more today, since the limit of 10 is used up.
  await expect(page.getByText(/^10 of 29 sent\./)).toBeVisible()
  await press(page, 'Cancel sending')
  await press(page.getByRole('alertdialog'), 'Yes')
  await expect(other.getByText('Cancelled. Nobody else gets it.')).toBeVisible()
  // Counts the stored mails too, so that the cancelled rest cannot have gone out unnoticed.
  expect(server.records.list(`${W}/campaigns/c1/mails`)).toHaveLength(10)
})
