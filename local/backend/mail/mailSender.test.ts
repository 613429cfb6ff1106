/*
 * Calls `saveMailSender` on a test server where saga owns w1, bo is an editor there, and bo owns
 * w2 and w3. The tests follow the fields from raw input to the stored record and the From line,
 * then the refusals, then a handle that passes from one workspace to another.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { addWorkspace } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

const { server, saga, bo } = openSalon({ owner: 'saga', editor: 'bo' })

beforeEach(() => {
  // The refusals below are matched in Swedish, which bo gets through this locale.
  server.records.merge(`users/${bo.uid}`, { locale: 'sv' })
  addWorkspace(server, 'w2', { owner: bo })
  addWorkspace(server, 'w3', { owner: bo })
})

const SENDER = {
  companyName: 'Salong Saga AB',
  postalAddress: 'Storgatan 1, Umeå',
  fromName: 'Salong Saga',
  handle: 'saga',
  replyTo: 'hej@salong.se',
}

const save = (fields: object = {}, wsId = 'w1', person = saga) =>
  server.call('saveMailSender', { wsId, ...SENDER, ...fields }, person)

const stored = (wsId = 'w1') => server.records.get(`workspaces/${wsId}/mailSettings/sender`)

test('a new sender is active at once, keeps a review by the operator, and cannot inject mail headers', async () => {
  // The line break turns into one space, so "Bcc:" stays a part of the name and starts no header.
  // The stored name keeps its inner quotes, while the From line drops them.
  expect(await save({ fromName: ' [Saga] {"S"}\r\nBcc: all@salong.se\0', replyTo: 'Hej@Salong.se' })).toEqual(
    {
      result: { from: '"[Saga] {S} Bcc: all@salong.se" <saga@mail.brindlemark.com>' },
    },
  )
  expect(stored()).toEqual({
    ...SENDER,
    fromName: '[Saga] {"S"} Bcc: all@salong.se',
    status: 'active',
    tenantName: 'w1',
  })

  const review = { status: 'review', statusReason: 'Many complaints' }
  // A second save must neither set the status back to `active` nor lose the reason.
  server.records.merge('workspaces/w1/mailSettings/sender', review)
  await save()
  expect(stored()).toMatchObject({ ...SENDER, ...review })
})

test('an invalid sender is refused in the language of the caller', async () => {
  const refused: [fields: object, why: RegExp][] = [
    [{ companyName: ' \n' }, /^Något fattas/],
    [{ postalAddress: undefined }, /^Något fattas/],
    [{ fromName: 'x'.repeat(61) }, /längre än 60 tecken/],
    ...['ab', 'Saga', 'sa ga', '-saga', 'saga-', 'salong.saga', 'såga'].map((handle): [object, RegExp] => [
      { handle },
      /^Avsändaradressen ska ha/,
    ]),
    [{ handle: 'postmaster' }, /^Inget företag/],
    [{ handle: 'saga-confirm' }, /^Inget företag/],
    [{ replyTo: 'hej@salong' }, /^Svarsadressen/],
    [{ replyTo: 'hej@salong.se, bo@gym.se' }, /^Svarsadressen/],
  ]
  for (const [fields, why] of refused) {
    // `gym` comes before the spread, so a case with a handle of its own replaces it.
    expect(await save({ handle: 'gym', ...fields }, 'w2', bo)).toEqual(refusal('FAILED_PRECONDITION', why))
  }
  expect(await save({}, 'w1', bo)).toEqual(refusal('PERMISSION_DENIED', /role/))
  expect(stored('w2')).toBeUndefined()
})

test('a sending address belongs to one business, until that takes another or is deleted', async () => {
  const taken = refusal('FAILED_PRECONDITION', /^Ett annat företag/)
  // Both ask for the same handle at once. Either may win, so the checks leave open which one does.
  const both = await Promise.all(['w2', 'w3'].map((wsId) => save({ handle: 'gym' }, wsId, bo)))
  expect(both).toContainEqual(taken)
  expect(both).toContainEqual({ result: { from: '"Salong Saga" <gym@mail.brindlemark.com>' } })

  await save({ handle: 'salong' })
  expect(await save({ handle: 'saga' }, 'w2', bo)).toHaveProperty('result')
  expect(await save({ handle: 'salong' }, 'w3', bo)).toEqual(taken)
  await server.call('deleteWorkspace', { wsId: 'w1', confirmName: 'Salong Saga' }, saga)
  expect(await save({ handle: 'salong' }, 'w3', bo)).toHaveProperty('result')
  // The deletion goes on in the background. When it is done, `salong` must still belong to w3, so
  // w2 is refused.
  await vi.waitFor(() => expect(server.records.list('localDeletions')).toEqual([]))
  expect(await save({ handle: 'salong' }, 'w2', bo)).toEqual(taken)
})
