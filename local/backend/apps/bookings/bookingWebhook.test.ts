/*
 * Tests the booking webhook over HTTP: what it accepts as a booking, what it answers to bad input,
 * and when its URL stops working. Each test gets the current URL first, posts bodies to it, then
 * reads the stored bookings and the webhook's state in the integration record. The workspace is in
 * English because the tests compare parts of the error sentences.
 */
import { beforeEach, expect, test } from 'vitest'
import { openSalon } from '../../../testSalon.ts'

const { server, saga } = openSalon({ owner: 'saga' }, { wsId: 'salon', data: { locale: 'en' } })
let webhookUrl: string

async function fetchWebhookUrl(renew: boolean): Promise<string> {
  const { result } = await server.call('bookingWebhookAddress', { wsId: 'salon', renew }, saga)
  return (result as { url: string }).url
}

beforeEach(async () => {
  webhookUrl = await fetchWebhookUrl(false)
})

/**
 * Text is sent as it is, so that a test can send a body that isn't JSON. Other values are encoded
 * first.
 */
const send = async (body: unknown, to = webhookUrl) => {
  const response = await fetch(to, {
    method: 'POST',
    body: typeof body === 'string' ? body : JSON.stringify(body),
  })
  return { code: response.status, body: await response.text() }
}
const readWebhookState = () =>
  server.records.get<Record<string, object>>('workspaces/salon/integrations/booking')?.webhook
const bookings = () => server.records.list('workspaces/salon/bookings')

const CIA = { id: 'b1', email: 'cia@example.com' }

test('a webhook call creates a booking, and later calls change it', async () => {
  const sent = { ...CIA, name: 'Cia', class: 'Yoga', starts_at: '2027-07-01 17:30' }
  expect(await send(sent)).toEqual({ code: 200, body: '{"ok":true}' })
  // A time without an offset is in the workspace's time zone, here UTC+2.
  const startsAt = new Date('2027-07-01T15:30:00Z')
  expect(bookings()).toMatchObject([{ className: 'Yoga', startsAt, status: 'booked' }])
  const aTime = expect.any(Date)
  // `toEqual` also proves that no `lastError` is set after a good call.
  expect(readWebhookState()).toEqual({ connected: true, addressMadeAt: aTime, lastEventAt: aTime })

  await send({ ...CIA, starts_at: '2027-07-02T17:30:00+02:00' })
  // The second call has no class or time, so the booking must keep both. The spelling "Canceled"
  // is stored as `cancelled`.
  await send({ id: CIA.id, status: 'Canceled' })
  const moved = { className: 'Yoga', startsAt: new Date('2027-07-02T15:30:00Z'), status: 'cancelled' }
  expect(bookings()).toMatchObject([moved])
})

// All of these are the same moment, 16:30 UTC. The first has no offset and is read as local winter
// time, UTC+1. The number counts seconds, while the longer text counts milliseconds.
test.each([
  '2027-01-31T17:30',
  '2027-01-31 17:30:00 +0100',
  '2027-01-31 16:30:00+00',
  '2027-01-31T16:30:00.000Z',
  1_801_413_000,
  '1801413000000',
])('%s is accepted as a time', async (starts_at) => {
  expect(await send({ ...CIA, starts_at })).toMatchObject({ code: 200 })
  expect(bookings()).toMatchObject([{ startsAt: new Date('2027-01-31T16:30:00Z') }])
})

// February 31 is tested with and without an offset, because a parser that rolls it over to March 3
// would accept it. The year 0000 with +14:00 falls before that year in UTC. The object with a
// `toString` that isn't a function throws when it is converted to text.
test.each([
  ['id=1&email=cia@example.com', 'not JSON'],
  ['', 'not JSON'],
  [[CIA], 'one JSON object'],
  [{ email: CIA.email }, '"id" is missing'],
  [{ ...CIA, email: 'cia@' }, '"email" is missing or is not'],
  [{ ...CIA, starts_at: 'tomorrow' }, '"starts_at" is not a time'],
  [{ ...CIA, starts_at: '2027-02-31T10:00' }, '"starts_at" is not a time'],
  [{ ...CIA, starts_at: '2027-02-31T10:00:00Z' }, '"starts_at" is not a time'],
  [{ ...CIA, starts_at: '0000-01-01T00:00:00+14:00' }, '"starts_at" is not a time'],
  [{ ...CIA, starts_at: { toString: 1 } }, '"starts_at" is not a time'],
  [{ ...CIA, name: 'x'.repeat(5_000_000) }, 'too large'],
])('an error is returned to the sender and shown on the card: %#', async (body, sentence) => {
  const before = bookings().length
  const answer = await send(body)
  // The answer is JSON, so its quotation marks are escaped. Encoding the sentence and cutting the
  // outer quotes gives the same form; the record below holds the plain text.
  expect(answer).toEqual({ code: 400, body: expect.stringContaining(JSON.stringify(sentence).slice(1, -1)) })
  expect(readWebhookState()).toMatchObject({ lastError: expect.stringContaining(sentence) })
  expect(bookings()).toHaveLength(before)
  // The next good booking clears the error.
  await send(CIA)
  expect(readWebhookState()).not.toHaveProperty('lastError')
})

test('only the latest webhook URL works', async () => {
  expect(await fetchWebhookUrl(false)).toBe(webhookUrl)
  // A GET request to a valid URL gives 400, while an ended URL gives 404.
  expect((await fetch(webhookUrl)).status).toBe(400)
  const renewed = await fetchWebhookUrl(true)
  expect((await send(CIA)).code).toBe(404)
  expect((await send(CIA, renewed)).code).toBe(200)
  const secret = renewed.split('/').at(-1) as string
  // No document may contain the secret as plain text, so it can't be read from the stored data.
  const stored = [...server.documents.all()].map((document) => JSON.stringify(document)).join()
  expect(stored).not.toContain(secret)

  await server.call('disconnectBooking', { wsId: 'salon', provider: 'webhook' }, saga)
  expect((await send(CIA, renewed)).code).toBe(404)
  // Asks without `renew`, yet gets a working URL again, because disconnecting ended the last one.
  // Deleting the workspace must end this one too.
  const next = await fetchWebhookUrl(false)
  await server.call('deleteWorkspace', { wsId: 'salon', confirmName: 'Salong Saga' }, saga)
  expect((await send(CIA, next)).code).toBe(404)
})
