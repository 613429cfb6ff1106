/*
 * Runs a sequence of three e-mails from its setup in the app to the outbox. The clock is moved by
 * hand, and after each jump the figures for joined, waiting and sent show what has gone out. Two
 * guests sign up, one of them drops out through a tag, and the other gets all three mails. The
 * figures add up over the whole test, so each step relies on those before it.
 */
import { TZDate } from '@date-fns/tz'
import type { LocalServer } from '../local/server.ts'
import { advanceTime, enterWorkspace, expect, newestLink, press, test } from './brindlemark.ts'

const DAY_MS = 86_400_000
const W = 'workspaces/w1'

/**
 * Fills every campaign in the workspace with content, straight in the records and not in the
 * editor. The subjects count from Mail 1 in list order. Campaigns added after the call stay as
 * they are.
 */
function finishMails({ records }: LocalServer): void {
  for (const [index, { id }] of records.list(`${W}/campaigns`).entries()) {
    const button = { type: 'button', label: 'Boka', href: 'https://salong.se/boka' }
    const content = { subject: `Mail ${index + 1}`, preheader: 'Från salongen', blocks: [button] }
    records.merge(`${W}/campaigns/${id}`, { content })
  }
}

test('a welcome e-mail and two reminders are sent on time, even when summer time begins', async ({
  page,
  server,
  consoleWatch,
}) => {
  test.slow()
  // Sign-in tokens may expire when the clock advances. Requests then fail with these errors.
  consoleWatch.allow(/status of 401|RunAggregationQuery|\[sequence\] active count/)
  const { records } = server
  records.set(`${W}/mailSettings/sender`, {
    companyName: 'Salong Saga AB',
    postalAddress: 'Storgatan 1, Umeå',
    fromName: 'Salong Saga',
    handle: 'saga',
    replyTo: 'hej@salong.se',
    tenantName: 'w1',
    status: 'active',
  })
  records.set(`${W}/brand/profile`, { language: 'en' })
  records.set(`${W}/tags/booked`, { name: 'Booked' })
  await enterWorkspace(page, server)
  // Two days before summer time begins.
  const friday = new TZDate(2027, 2, 26, 9, 30, 'Europe/Stockholm')
  // The 2 above is March, as months count from 0. The difference takes the clock from its present
  // time to exactly that Friday at 9:30.
  await advanceTime(page, server, friday.getTime() - server.clock.now())

  await page.getByRole('link', { name: 'Automations', exact: true }).click()
  await page.getByRole('link', { name: 'Email settings' }).click()
  await press(page, 'New form')
  await page.getByRole('link', { name: 'Write a welcome email' }).click()
  await press(page, 'Continue')
  const waitOf = (n: number) =>
    page.getByRole('group', { name: `Email ${n}`, exact: true }).getByRole('spinbutton')
  for (const [n, days] of [
    [2, '7'],
    [3, '5'],
  ] as const) {
    await press(page, 'Add an email')
    await waitOf(n).fill(days)
  }
  await page.getByLabel('Only at these times').check()
  await page.getByLabel('Stop when the contact gets this tag').selectOption('Booked')
  await press(page, 'Save changes')
  await expect(page.getByRole('button', { name: 'Save changes' })).toBeDisabled()
  finishMails(server)
  await press(page, 'Start')
  await expect(page.getByText('On', { exact: true })).toBeVisible()

  const guest = await page.context().newPage()
  const code = records.list<{ code: string }>(`${W}/mailForms`)[0]?.code
  for (const name of ['ida', 'bo']) {
    await guest.goto(`/f/${code}`)
    await guest.getByLabel('Your email address').fill(`${name}@exempel.se`)
    await press(guest, 'Sign up')
    await guest.goto(newestLink(server))
    await press(guest, 'Yes, please')
    await expect(guest.getByText(/^Thank you, all done!/)).toBeVisible()
  }
  const expectNumbers = (joined: number, waiting: number, sent: number) =>
    expect(page.locator('.bm-kpis, .bm-kpi').first().locator('..')).toContainText(
      new RegExp(`Joined\\s*${joined}.*Waiting for an email\\s*${waiting}.*Emails sent\\s*${sent}`, 's'),
    )
  await advanceTime(page, server, 60_000)
  // Both welcome mails are out, and both guests wait for the second.
  await expectNumbers(2, 2, 2)

  // The tag stops the sequence for one guest, so a week later just one second mail is added: 2 + 1
  // = 3.
  records.merge(`${W}/conversations/${records.list(`${W}/conversations`)[1]?.id}`, { tags: ['booked'] })
  // This week is an hour shorter, because summer time begins.
  await advanceTime(page, server, 7 * DAY_MS - 3_600_000)
  await expectNumbers(2, 1, 3)

  await waitOf(3).fill('10')
  await press(page, 'Save changes')
  await press(page, 'Pause')
  // The wait of 10 days for the third mail runs out during the pause, yet nothing is sent.
  // Resuming sends it: 3 + 1 = 4, and nobody is waiting.
  await advanceTime(page, server, 10 * DAY_MS)
  await expect(page.getByText(/^You paused it/)).toBeVisible()
  await expectNumbers(2, 1, 3)
  await press(page, 'Resume')
  await expectNumbers(2, 0, 4)

  await guest.goto('/local/outbox')
  await guest.getByRole('link', { name: 'People who got it' }).first().click()
  await guest.getByRole('link', { name: 'ida@exempel.se' }).click()
  await expect(guest.getByText('"Salong Saga" <saga@mail.brindlemark.com>')).toBeVisible()
})
