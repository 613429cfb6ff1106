/*
 * Tests connecting and disconnecting Calendly, Acuity and Stripe through the server's operations,
 * as a client would call them. The results are then checked in the integration records and the
 * secret store. Saga is the owner and the default caller, and Kim is an editor whose attempts must
 * fail.
 */
import { expect, test } from 'vitest'
import { openSalon } from '../../../testSalon.ts'

const { server, saga, kim } = openSalon(
  { owner: 'saga', editor: 'kim' },
  { wsId: 'salon', data: { locale: 'en' } },
)

const integration = (name: string) => server.records.get(`workspaces/salon/integrations/${name}`)
const call = (name: string, data: object = {}, caller = saga) =>
  server.call(name, { wsId: 'salon', ...data }, caller)

// The spaces around the Calendly token are deliberate: a pasted key must work in spite of them.
test.each([
  ['calendly', 'connectCalendly', { token: ' calendly-sample ' }],
  ['acuity', 'connectAcuity', { userId: '24681357', apiKey: 'acuity-sample' }],
])('%s is connected by a key that no member can read', async (name, operation, data) => {
  expect(await call(operation, data, kim)).toMatchObject({ error: { status: 'PERMISSION_DENIED' } })
  expect(await call(operation, data)).toEqual({ result: { name: 'Kim Lind' } })
  expect(integration('booking')?.[name]).toEqual({ connected: true, name: 'Kim Lind' })
  // Both keys contain "sample", so one search of all integration records covers both systems.
  expect(JSON.stringify(server.records.list('workspaces/salon/integrations'))).not.toContain('sample')

  expect(await call('disconnectBooking', { provider: name }, kim)).toHaveProperty('error')
  await call('disconnectBooking', { provider: name })
  // An exact match, so the account name must be gone too, not just the connection.
  expect(integration('booking')?.[name]).toEqual({ connected: false })
  expect(server.secrets.read('workspaces/salon', name)).toBeUndefined()
})

// The last column is only a fragment of the message, enough to tell an unknown key from a plan or
// permission problem.
test.each([
  ['connectCalendly', { token: 'my-own' }, '/local/keys'],
  ['connectCalendly', { token: 'calendly-sample-free' }, 'Standard plan'],
  ['connectAcuity', { userId: '1', apiKey: 'acuity-sample' }, '/local/keys'],
  ['connectStripeSales', { key: 'rk_live_mine' }, '/local/keys'],
  ['connectStripeSales', { key: 'sk_live_sample' }, 'Create a restricted key'],
  ['connectStripeSales', { key: 'rk_live_sample_weak' }, 'Webhook Endpoints set to Write'],
])('%s refuses %o and says what to do', async (operation, data, sentence) => {
  const { error } = await call(operation, data)
  expect((error as Error).message).toContain(sentence)
})

test('the key decides whether Stripe is connected in test mode or live mode', async () => {
  expect(await call('connectStripeSales', { key: 'rk_test_sample' }, kim)).toHaveProperty('error')
  expect(await call('connectStripeSales', { key: 'rk_test_sample' })).toEqual({ result: { livemode: false } })
  // Connects again without disconnecting first, so the live key has to replace the test key and
  // its mode.
  expect(await call('connectStripeSales', { key: 'rk_live_sample' })).toEqual({ result: { livemode: true } })
  expect(integration('stripe')).toEqual({ connected: true, livemode: true })
  await call('disconnectStripeSales')
  expect(integration('stripe')).toMatchObject({ connected: false })
  expect(server.secrets.read('workspaces/salon', 'stripe')).toBeUndefined()
})
