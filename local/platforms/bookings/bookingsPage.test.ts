import { expect, test } from 'vitest'
import { openSalon } from '../../testSalon.ts'

const { server, saga } = openSalon({ owner: 'saga' }, { wsId: 'salon', data: { locale: 'en' } })

const page = () => `${server.origin}/local/bookings/salon?name=Anna`
const press = (name: string, value: string, from = 'same-origin', link = '') =>
  fetch(page(), {
    method: 'POST',
    headers: { 'Sec-Fetch-Site': from },
    body: new URLSearchParams({ [name]: value, link }),
    redirect: 'manual',
  })
const bookings = () => server.records.list('workspaces/salon/bookings')
const loadPage = async () => (await fetch(page())).text()

test('a customer books and cancels with the connected system, and only requests from this page count', async () => {
  expect(await loadPage()).toContain('Nothing to book or buy yet')
  await server.call('connectCalendly', { wsId: 'salon', token: 'calendly-sample' }, saga)
  await press('calendly', '0', 'cross-site')
  await press('acuity', '0')
  expect(bookings()).toEqual([])

  await press('calendly', '0')
  expect(bookings()).toMatchObject([{ className: 'Haircut', status: 'booked' }])
  await press('cancel', /name="cancel" value="(\w+)"/.exec(await loadPage())?.[1] ?? '')
  expect(bookings()).toMatchObject([{ status: 'cancelled' }])
  expect(await loadPage()).not.toContain('name="cancel"')
})

test('only Calendly reports the link that a customer came through', async () => {
  const { records } = server
  records.set('workspaces/salon/flows/prices', { name: 'Price list' })
  const link = { wsId: 'salon', flowId: 'prices', url: 'https://salong.se' }
  const { result } = await server.call('createLink', link, saga)
  const { code } = result as { code: string }
  await server.call('connectCalendly', { wsId: 'salon', token: 'calendly-sample' }, saga)
  await server.call('connectAcuity', { wsId: 'salon', userId: '24681357', apiKey: 'acuity-sample' }, saga)
  const flowsAfter = async (system: string) => {
    await press(system, '2', 'same-origin', code)
    return bookings().filter(({ flowId }) => flowId === 'prices').length
  }
  expect([await flowsAfter('acuity'), await flowsAfter('calendly')]).toEqual([0, 1])
})

test('a customer may have come through an e-mail that is out', async () => {
  const campaigns = 'workspaces/salon/campaigns'
  server.records.set(`${campaigns}/spring`, { name: 'Spring news', startedAt: new Date() })
  server.records.set(`${campaigns}/draft`, { name: 'Not yet' })
  await server.call('connectCalendly', { wsId: 'salon', token: 'calendly-sample' }, saga)
  const page = await loadPage()
  expect(page).toContain('<option value="c_spring">Spring news')
  expect(page).not.toContain('Not yet')
  await press('calendly', '0', 'same-origin', 'c_spring')
  expect(server.records.get('workspaces/salon/salesStats/c_spring')).toEqual({ bookings: 1 })
})

test('a customer may have come through a page that is live', async () => {
  const { records } = server
  records.set('workspaces/salon/pages/spring', { name: 'Spring offer' })
  records.set('workspaces/salon/livePages/spring', { name: 'Spring offer', lookedAt: new Date() })
  await server.call('connectCalendly', { wsId: 'salon', token: 'calendly-sample' }, saga)
  expect(await loadPage()).toContain('<option value="p_spring">Spring offer')
  await press('calendly', '0', 'same-origin', 'p_spring')
  expect(records.get('workspaces/salon/salesStats/p_spring')).toEqual({ bookings: 1 })
})

test('a key that stops working leaves an error that says how to renew it', async () => {
  await server.call('connectCalendly', { wsId: 'salon', token: 'calendly-sample-ends' }, saga)
  const before = bookings().length
  await press('calendly', '1')
  expect(bookings()).toHaveLength(before)
  const { calendly } = server.records.get('workspaces/salon/integrations/booking') ?? {}
  expect(calendly).toEqual({ connected: false, lastError: expect.stringContaining('Connect again') })
})
