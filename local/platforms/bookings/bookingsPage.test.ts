import { afterAll, beforeAll, expect, test } from 'vitest'
import { addPerson, addWorkspace, type Person } from '../../testPeople.ts'
import { startServices, type TestServer } from '../../testServer.ts'

let server: TestServer
let saga: Person

beforeAll(async () => {
  server = await startServices()
  saga = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'salon', { owner: saga }, { locale: 'en' })
})
afterAll(() => server.stop())

const page = () => `${server.origin}/local/bookings/salon?name=Anna`
const press = (name: string, value: string, from = 'same-origin') =>
  fetch(page(), {
    method: 'POST',
    headers: { 'Sec-Fetch-Site': from },
    body: new URLSearchParams({ [name]: value }),
    redirect: 'manual',
  })
const bookings = () => server.records.list('workspaces/salon/bookings')
const show = async () => (await fetch(page())).text()

test('a customer books and cancels with the system that is connected, from this page alone', async () => {
  expect(await show()).toContain('Nothing to book or buy yet')
  await server.call('connectCalendly', { wsId: 'salon', token: 'calendly-sample' }, saga)
  await press('calendly', '0', 'cross-site')
  await press('acuity', '0')
  expect(bookings()).toEqual([])

  await press('calendly', '0')
  expect(bookings()).toMatchObject([{ className: 'Haircut', status: 'booked' }])
  await press('cancel', /name="cancel" value="(\w+)"/.exec(await show())?.[1] ?? '')
  expect(bookings()).toMatchObject([{ status: 'cancelled' }])
  expect(await show()).not.toContain('name="cancel"')
})

test('a key that has stopped working is told of where it can be renewed', async () => {
  await server.call('connectCalendly', { wsId: 'salon', token: 'calendly-sample-ends' }, saga)
  const before = bookings().length
  await press('calendly', '1')
  expect(bookings()).toHaveLength(before)
  const { calendly } = server.records.get('workspaces/salon/integrations/booking') ?? {}
  expect(calendly).toEqual({ connected: false, lastError: expect.stringContaining('Connect again') })
})
