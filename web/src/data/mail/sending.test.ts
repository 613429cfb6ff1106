/*
 * Exercises `saveMailSender` with the server replaced by two mocks: one answers the read, the
 * other takes the request to save.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { saveMailSender } from './sending.ts'

const STORED = {
  companyName: 'Saga AB',
  postalAddress: 'Umeå',
  fromName: 'Saga',
  handle: 'saga',
  replyTo: 'new@salong.se',
  status: 'active',
}

/**
 * Hoisted, because the mock factories below use them and are moved above the other code. Every
 * server operation gets the same `request`, whatever its name.
 */
const { request, readFromServer } = vi.hoisted(() => ({ request: vi.fn(), readFromServer: vi.fn() }))
vi.mock('firebase/firestore', () => ({ doc: () => 'sender' }))
vi.mock('../../services/database.ts')
vi.mock('../../services/changeDocument.ts', () => ({ createReader: () => null, readFromServer }))
vi.mock('../../services/serverOperation.ts', () => ({ serverOperation: () => request }))
vi.mock('./campaigns.ts', () => ({}))

beforeEach(() => {
  // The reset also removes the mocks' answers, so they must be set again before each test.
  vi.resetAllMocks()
  readFromServer.mockResolvedValue(STORED)
  request.mockResolvedValue({ from: 'Salong' })
})

test('saving one changed field keeps the values that the server has for the others', async () => {
  const check = vi.fn()
  expect(await saveMailSender('w1', { fromName: ' Salong ' }, check)).toBe('Salong')
  expect(check).toHaveBeenCalledWith(STORED)
  // Takes `status` out, as it is not among the fields expected in the request.
  const { status, ...fields } = STORED
  expect(request.mock.calls).toEqual([[{ wsId: 'w1', ...fields, fromName: 'Salong' }]])
})

test('nothing is saved if the check throws', async () => {
  const refusal = new Error('Somebody else has changed the same.')
  const check = () => {
    throw refusal
  }
  // `toBe` asks for the very same error, not one that wraps it.
  await expect(saveMailSender('w1', { fromName: 'Salong' }, check)).rejects.toBe(refusal)
  expect(request).not.toHaveBeenCalled()
})
