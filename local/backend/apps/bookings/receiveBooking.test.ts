/*
 * Tests how bookings and purchases are matched to contacts, counted and attributed to the
 * auto-reply or e-mail behind them. The helpers create contacts and open real short links on the
 * test server, then send reports straight to `receiveBooking` and `receiveSale`. The checks read
 * the stored records. Tests reuse ids such as `b1` and compare whole lists, so each one needs to
 * start with an empty salon.
 */
import { expect, test } from 'vitest'
import type { BookingProvider } from '../../../../shared/apps/bookings.ts'
import { DAY_MS } from '../../../../shared/durations.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { formatMonthKey } from '../../../../shared/monthKey.ts'
import { openSalon } from '../../../testSalon.ts'
import { createContactLink } from '../../flows/shortLinks.ts'
import { receiveMessage } from '../../inbox/receiveMessage.ts'
import { type BookingReport, receiveBooking } from './receiveBooking.ts'
import { receiveSale, type SaleReport } from './receiveSale.ts'

const workspace = 'workspaces/salon'

const { server, saga } = openSalon({ owner: 'saga' }, { wsId: 'salon' })

/**
 * Creates the contact by receiving a message, then adds the address to it. The same name on
 * another channel gives a second contact.
 */
function addContact(name: string, email?: string, channelId = 'ig'): string {
  const writer = { wsId: 'salon', channelId, platform: 'instagram', participantId: name }
  const id = receiveMessage(server, writer, { text: 'Hej' })
  server.records.merge(`${workspace}/conversations/${id}`, { email })
  return id
}

/**
 * Makes a personal link for the contact, opens it so that the click is stored, and returns its
 * code, which is the last part of the address.
 */
async function openLink(conversationId: string, flowId: string): Promise<string> {
  const flow = `${workspace}/flows/${flowId}`
  // An existing auto-reply is kept, since setting it again would erase its stats.
  if (!server.records.get(flow)) server.records.set(flow, { name: flowId })
  const url = 'https://salong.se/boka'
  const { result } = await server.call('createLink', { wsId: 'salon', flowId, url }, saga)
  const { code } = result as { code: string }
  const address = createContactLink(server, `${workspace}/conversations/${conversationId}`, code) ?? ''
  // Without `manual`, fetch would follow the redirect to the salon's website.
  await fetch(address, { redirect: 'manual' })
  return address.split('/').at(-1) ?? ''
}

/**
 * The default id makes repeated calls report the same booking, unless a test passes another id.
 */
const book = (report: Partial<BookingReport>, provider: BookingProvider = 'calendly') =>
  receiveBooking(server, workspace, provider, { id: 'b1', ...report })
const buy = (sale: Partial<SaleReport>) =>
  receiveSale(server, workspace, { id: 's1', amount: 50_000, currency: 'sek', ...sale })
const contact = (id: string) => server.records.get<Conversation>(`${workspace}/conversations/${id}`)
const statsOf = (flowId: string) => server.records.get(`${workspace}/flows/${flowId}`)?.stats
const bookings = () => server.records.list(`${workspace}/bookings`)
const counts = () => server.records.get(`${workspace}/integrations/booking`)?.counts
const tagNames = () => server.records.list(`${workspace}/tags`).map(({ name }) => name)
const month = () => formatMonthKey(server.clock.now())

test('a booking is counted once, for its month and for the auto-reply that led to it, and its contact is tagged', async () => {
  const anna = addContact('Anna')
  const bo = addContact('Bo', 'bo@example.com')
  const linkCode = await openLink(anna, 'colour')
  // The link code identifies Anna, although the e-mail address is Bo's.
  const report = { linkCode, email: 'bo@example.com', name: 'Anna Ek', className: 'Klippning' }
  book(report)
  // The same report again changes nothing, so the counts below must stay at 1.
  book(report)
  // Saved before the clock moves, because the cancellation must be subtracted from this month.
  const bookedMonth = month()
  expect(bookings()).toMatchObject([{ className: 'Klippning', flowId: 'colour', status: 'booked' }])
  expect(counts()).toEqual({ [bookedMonth]: 1 })
  expect(statsOf('colour')).toMatchObject({ bookings: 1 })
  expect(tagNames()).toEqual(['Booked'])
  const [tag] = server.records.list(`${workspace}/tags`)
  expect(contact(anna)).toMatchObject({ tags: [tag?.id], participant: { name: 'Anna Ek' } })
  expect(contact(bo)?.tags).toBeUndefined()

  // A cancellation in a later month reduces the count of the month in which the booking was made.
  server.clock.advance(40 * DAY_MS)
  book({ status: 'cancelled' })
  // This report has no status, so the booking stays cancelled rather than being booked again.
  book(report)
  expect(bookings()).toMatchObject([{ className: 'Klippning', flowId: 'colour', status: 'cancelled' }])
  expect(counts()).toEqual({ [bookedMonth]: 0 })
  expect(statsOf('colour')).toMatchObject({ bookings: 0 })
})

test('without a link code, the contact is found by address and the auto-reply by the link that they opened last', async () => {
  // The addresses differ only in case, so both contacts match, and the opened links must decide
  // between them.
  const [other, anna] = [
    addContact('Anna', 'Anna@example.com'),
    addContact('Anna', 'anna@example.com', 'ig2'),
  ]
  await openLink(anna, 'old')
  await openLink(anna, 'new')
  // A tag that differs only in case must be reused, so no second tag called "Booked" may appear.
  server.records.set(`${workspace}/tags/vip`, { name: 'booked' })
  // The part after the plus sign must not prevent a match.
  book({ email: 'anna+gym@example.com' })
  expect([contact(anna)?.tags, contact(other)?.tags]).toEqual([['vip'], undefined])
  expect(statsOf('new')).toMatchObject({ bookings: 1 })
  expect(statsOf('old')).not.toHaveProperty('bookings')

  // One day past the 30-day limit, so `b2` still finds a contact but is no longer credited to the
  // auto-reply "new".
  server.clock.advance(31 * DAY_MS)
  book({ id: 'b2', email: 'anna@example.com' })
  book({ id: 'b3', email: 'stranger@example.com' }, 'acuity')
  // Not stored at all, since it is first reported as cancelled. That leaves `b1`, `b2` and `b3`,
  // of which the last two fall in the current month.
  book({ id: 'b4', email: 'anna@example.com', status: 'cancelled' })
  expect(statsOf('new')).toMatchObject({ bookings: 1 })
  expect(counts()).toMatchObject({ [month()]: 2 })
  expect(bookings()).toHaveLength(3)
  expect(tagNames()).toEqual(['booked'])
})

test('a purchase is counted once, and test purchases are counted separately', async () => {
  const anna = addContact('Anna', 'anna@example.com')
  const linkCode = await openLink(anna, 'colour')
  const stripe = `${workspace}/integrations/stripe`
  // Stripe isn't connected yet, so this must leave no trace. Otherwise the same sale, `s1`, would
  // be taken for a duplicate below.
  buy({ linkCode })
  expect(server.records.get(stripe)).toBeUndefined()

  server.records.set(stripe, { connected: true, livemode: true })
  buy({ linkCode })
  buy({ linkCode })
  buy({ id: 's2', email: 'anna@example.com', amount: 4900, currency: 'eur' })
  buy({ id: 's3', email: 'stranger@example.com' })
  // `s1` and `s3` give 2 × 50,000 = 100,000 in sek, and `s2` gives 4900 in eur. The stranger's
  // `s3` counts in these totals but not for the auto-reply, which therefore has two sales.
  const sold = { sales: { [month()]: 3 }, revenue: { [month()]: { sek: 100_000, eur: 4900 } } }
  expect(server.records.get(stripe)).toMatchObject(sold)
  expect(statsOf('colour')).toMatchObject({ sales: 2, revenue: { sek: 50_000, eur: 4900 } })

  server.records.merge(stripe, { livemode: false })
  buy({ id: 's4', linkCode })
  expect(server.records.get(stripe)).toMatchObject({ ...sold, testSales: 1 })
  expect(statsOf('colour')).toMatchObject({ sales: 2 })
})

test("bookings and sales through an e-mail's link are counted for that e-mail only", async () => {
  const anna = addContact('Anna', 'anna@example.com')
  // Anna's recent click would credit this auto-reply if the e-mail's code didn't take precedence.
  await openLink(anna, 'colour')
  server.records.set(`${workspace}/campaigns/spring`, { status: 'sent' })
  server.records.set(`${workspace}/integrations/stripe`, { connected: true, livemode: true })
  const sold = () => server.records.get(`${workspace}/salesStats/c_spring`)
  const buyerIdentity = { linkCode: 'c_spring', email: 'anna@example.com' }
  book(buyerIdentity)
  buy(buyerIdentity)
  expect(sold()).toEqual({ bookings: 1, sales: 1, revenue: { sek: 50_000 } })
  expect(contact(anna)?.tags).toHaveLength(1)
  expect(statsOf('colour')).not.toHaveProperty('bookings')

  // Has neither a link code nor an address, so the e-mail must be found through the stored
  // booking.
  book({ status: 'cancelled' })
  // One code names a campaign that doesn't exist, and the other contains slashes that could lead
  // to a different record path. Neither may add to the e-mail's stats or create new ones.
  for (const linkCode of ['c_other', 'c_spring/letter/sent']) buy({ id: linkCode, linkCode })
  expect(sold()).toEqual({ bookings: 0, sales: 1, revenue: { sek: 50_000 } })
  expect(server.records.list(`${workspace}/salesStats`)).toHaveLength(1)
})

test('a booking or purchase starts the matching auto-reply', async () => {
  // The event's name is also the id of the auto-reply, so `statsOf` can be called with it.
  const thanks = (event: string) =>
    server.records.set(`${workspace}/flows/${event}`, {
      version: 3,
      enabled: true,
      trigger: { type: 'after_purchase', events: [event], channelIds: [] },
      steps: [{ type: 'message', text: 'Tack!' }],
    })
  thanks('booking')
  thanks('sale')
  server.records.set(`${workspace}/integrations/stripe`, { connected: true, livemode: true })
  addContact('Anna', 'anna@example.com')
  book({ email: 'anna@example.com' })
  // Both auto-replies have the same trigger type, so only `events` keeps the booking from starting
  // the one for sales.
  expect([statsOf('booking'), statsOf('sale')]).toEqual([{ entries: 1, eventStarts: 1 }, undefined])
  buy({ email: 'anna@example.com' })
  expect(statsOf('sale')).toMatchObject({ eventStarts: 1 })
})

test('a booking is kept when its contact is deleted, but contains no personal data', async () => {
  const anna = addContact('Anna', 'anna.ek@example.com')
  server.records.set(`${workspace}/integrations/stripe`, { connected: true, livemode: true })
  book({ email: 'anna.ek@example.com', name: 'Anna Ek', className: 'Yoga' })
  buy({ email: 'anna.ek@example.com' })
  await server.call('deleteContact', { wsId: 'salon', conversationId: anna }, saga)
  // Searches every record in the workspace, not just the booking, so that a copy left anywhere is
  // found.
  const remainingRecords = [...server.documents.all()].filter(({ path }) => path.startsWith(workspace))
  expect(bookings()).toHaveLength(1)
  // The contact's id counts as a trace too, so a booking can't keep a reference to its contact.
  for (const trace of [anna, 'anna.ek', 'Anna Ek'])
    expect(JSON.stringify(remainingRecords)).not.toContain(trace)
})
