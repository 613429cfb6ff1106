/*
 * Follows an e-mail from draft to sent, scheduled or cancelled, mostly through the dialog that
 * `Continue` opens. Tests put senders, groups and guests straight into the server's records, use
 * the page as a person would, and then compare what the screen says with the records or the
 * outbox. Delays and refusals come from `server.faults`, and a second signed-in browser shows what
 * a colleague sees meanwhile.
 */
import type { Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { enterWorkspace, expect, press, signInElsewhere, test } from './brindlemark.ts'

const MAIL = 'workspaces/w1/campaigns/c1'
const SENDER = {
  companyName: 'Salong Saga',
  postalAddress: 'Storgatan 1, Umeå',
  fromName: 'Saga',
  handle: 'saga',
  replyTo: 'saga@salong.se',
}

/**
 * Stores the guests and the draft before the app opens, then signs in and shows the draft. Each
 * guest has confirmed consent, so `guests` is also the number of recipients: 1 gives “1 person”
 * and 3 gives “3 people”. The returned person is needed to sign in a second browser.
 */
async function openDraft(page: Page, server: LocalServer, guests: number) {
  for (let guest = 0; guest < guests; guest++) {
    server.records.set(`workspaces/w1/conversations/g${guest}`, {
      email: `gast${guest}@example.se`,
      emailConsent: { status: 'confirmed' },
      updatedAt: new Date(),
    })
  }
  const button = { type: 'button', label: 'Boka', href: 'https://salong.se/boka' }
  server.records.set(MAIL, {
    name: 'Höst',
    status: 'draft',
    updatedAt: new Date(),
    content: { subject: 'Höst i salongen', preheader: 'Nya tider', blocks: [button] },
  })
  const saga = await enterWorkspace(page, server)
  await page.goto('/w/w1/mail/c1')
  return saga
}

test('an e-mail is tested and sent, and shows its progress', async ({
  page,
  server,
  browser,
  consoleWatch,
}) => {
  consoleWatch.allow(/status of 400/)
  const saga = await openDraft(page, server, 1)
  await press(page, 'Continue')
  const dialog = page.getByRole('dialog')
  await expect(dialog.getByText(/who your emails come from/)).toBeVisible()
  await expect(dialog.getByRole('button', { name: 'Send now' })).toBeDisabled()
  // The sender is stored behind the back of the open dialog, so `Try again` has to ask the server
  // once more instead of repeating its first answer.
  server.records.set('workspaces/w1/mailSettings/sender', SENDER)
  await press(dialog, 'Try again')
  await expect(dialog.getByText('1 person said yes to your emails.')).toBeVisible()

  await press(dialog, 'Send a test to me')
  await expect(dialog.getByText('A test is on its way to saga@salong.se.')).toBeVisible()
  expect(server.outbox.list()[0]).toMatchObject({ to: 'saga@salong.se' })

  // The second browser has its own dialog open when the first one sends. It must close that dialog
  // and show the result without an alert, although nobody touched it.
  const other = await signInElsewhere(browser, saga, server.origin)
  await other.goto('/w/w1/mail/c1')
  await press(other, 'Continue')
  await expect(other.getByText(/1 person said yes/)).toBeVisible()
  await press(dialog, 'Send now')
  for (const screen of [page, other]) {
    await expect(screen.getByText(/^Sent .* to 1 person\.$/)).toBeVisible()
    await expect(screen.getByRole('dialog')).toBeHidden()
    await expect(screen.getByRole('alert')).toBeHidden()
  }
  await expect(page.getByRole('link', { name: 'See the report' })).toBeVisible()

  await press(page, 'Copy to a new draft')
  await expect(page.getByRole('button', { name: 'Continue' })).toBeVisible()
  // The original has the id `c1`, so its absence from the address shows that the copy is an e-mail
  // of its own.
  expect(page.url()).not.toContain('c1')
})

test('an e-mail is scheduled, edited again, scheduled and cancelled on a slow line', async ({
  page,
  server,
}) => {
  // Each write takes a second for the whole test, so every step below has to cope with changes
  // that are not stored yet.
  server.faults.add({ name: 'Write', times: Number.POSITIVE_INFINITY, delayMs: 1000 })
  server.records.set('workspaces/w1/mailSettings/sender', SENDER)
  await openDraft(page, server, 3)
  const dialog = page.getByRole('dialog')
  // Fills in the dialog and presses `Schedule`, but does not wait for a result, because the first
  // call is meant to be turned down.
  async function schedule(time: string) {
    await press(page, 'Continue')
    await dialog.getByLabel('Later').check()
    await dialog.getByLabel(/^Time in/).fill(time)
    await press(dialog, 'Schedule')
  }

  await schedule('2020-01-01T10:00')
  await expect(dialog.getByText('Pick a time that has not passed yet.')).toBeVisible()
  // Twenty days in milliseconds are added to now, and the first ten characters of the ISO text are
  // the date, such as 2030-05-21. That is far enough ahead to be in the future in any time zone.
  const day = new Date(Date.now() + 20 * 86_400_000).toISOString().slice(0, 10)
  await dialog.getByLabel(/^Time in/).fill(`${day}T10:00`)
  await press(dialog, 'Schedule')
  await expect(page.getByText(/^Goes out .*, 10:00\.$/)).toBeVisible()

  const question = page.getByRole('alertdialog')
  await press(page, 'Edit')
  await expect(question).toContainText('is not sent until you schedule it again')
  // Backing out of the question must leave the e-mail scheduled, which the stored status proves.
  await press(question, 'Cancel')
  await expect(question).toBeHidden()
  expect(server.records.get(MAIL)?.status).toBe('scheduled')

  await press(page, 'Edit')
  await press(question, 'Edit')
  await page.getByLabel('Subject').fill('Vinter i salongen')
  // The dialog is opened right after typing, while the write of the new subject is still slow. The
  // record has to hold that subject once the e-mail is scheduled.
  await schedule(`${day}T11:00`)
  await expect(page.getByText(/^Goes out .*, 11:00\.$/)).toBeVisible()
  expect(server.records.get(MAIL)).toMatchObject({ content: { subject: 'Vinter i salongen' } })

  await press(page, 'Cancel sending')
  await press(question, 'Yes')
  await expect(page.getByText('Cancelled. Nobody else gets it.')).toBeVisible()
  expect(server.records.get(MAIL)?.status).toBe('cancelled')
})

test('a copy goes to the group of the original, and a choice survives closing the dialog', async ({
  page,
  server,
  consoleWatch,
}) => {
  consoleWatch.allow(/status of 400/)
  server.records.set('workspaces/w1/mailSettings/sender', SENDER)
  server.records.set('workspaces/w1/segments/s1', { name: 'Members', filters: {} })
  server.records.set('workspaces/w1/segments/s2', { name: 'Regulars', filters: {} })
  await openDraft(page, server, 2)
  const dialog = page.getByRole('dialog')
  const group = dialog.getByLabel('Who gets it')
  // Compares the label of the selected option, as the value of the select would not show what a
  // person reads.
  const expectGroup = (name: string) => expect(group.locator(':checked')).toHaveText(name)
  await press(page, 'Continue')
  await group.selectOption('Members')
  await press(dialog, 'Send now')

  await press(page, 'Copy to a new draft')
  await expect(page.getByRole('button', { name: 'Continue' })).toBeVisible()
  // The address is kept so that the copy can be left and loaded again. The group then has to come
  // from what was stored, not from the memory of the page.
  const copy = page.url()
  await page.goto('/w/w1/mail')
  await page.goto(copy)
  await press(page, 'Continue')
  await expectGroup('Members')
  await group.selectOption('Regulars')
  await dialog.getByLabel('Later').check()
  const day = new Date(Date.now() + 20 * 86_400_000).toISOString().slice(0, 10)
  await dialog.getByLabel(/^Time in/).fill(`${day}T10:00`)
  // Escape closes the dialog without sending or scheduling. Group and time were only chosen, and
  // both must be there when it opens again.
  await page.keyboard.press('Escape')
  await press(page, 'Continue')
  await expectGroup('Regulars')
  await expect(dialog.getByLabel(/^Time in/)).toHaveValue(`${day}T10:00`)

  await page.goto('/w/w1/mail?new=1')
  await press(page, 'Skip for now')
  await press(page, 'A previous email')
  // The group disappears while the list of previous e-mails is already open. The new draft then
  // has no group to send to, so the select shows a dash and sending is blocked.
  server.records.remove('workspaces/w1/segments/s2')
  // `first()` is needed if several e-mails share the name, as Playwright refuses to click a
  // locator with more than one match.
  await page.getByRole('button', { name: 'Höst', exact: true }).first().click()
  await press(page, 'Continue')
  await expectGroup('–')
  await expect(dialog.getByRole('button', { name: 'Send now' })).toBeDisabled()
})

test('a refusal is shown, and words that a colleague writes too late can be copied', async ({
  page,
  server,
  browser,
  consoleWatch,
}) => {
  consoleWatch.allow(/status of 400/)
  server.records.set('workspaces/w1/mailSettings/sender', SENDER)
  const saga = await openDraft(page, server, 3)
  const other = await signInElsewhere(browser, saga, server.origin)
  await other.goto('/w/w1/mail/c1')
  await press(page, 'Continue')
  // The fault is used up by one call: the first `Send now` is refused and the second goes through.
  server.faults.add({
    name: 'scheduleCampaign',
    refuse: { status: 'FAILED_PRECONDITION', message: 'Not today.' },
  })
  await press(page, 'Send now')
  await expect(page.getByRole('alert')).toContainText('Not today.')

  server.faults.add({ name: 'Write', times: Number.POSITIVE_INFINITY, delayMs: 3000 })
  // The colleague's text is saved after a moment, when the e-mail has been sent.
  await other.getByLabel('Subject').fill('Too late')
  await press(page, 'Send now')
  await expect(other.getByText(/^Sent .* to 3 people\.$/)).toBeVisible()
  await expect(other.getByRole('blockquote')).toContainText('Too late')
  await press(other, 'Discard')
  await expect(other.getByRole('blockquote')).toBeHidden()
  // What was sent must stay on record, so the late subject is offered to the colleague as a quote
  // and never replaces the stored one.
  expect(server.records.get(MAIL)).toMatchObject({ content: { subject: 'Höst i salongen' } })
})
