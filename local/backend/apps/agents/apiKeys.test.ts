/*
 * Follows API keys from creation to the moment they stop working, through the server's operations
 * and through `authenticateApiKey`, which is called directly with a header. Saga owns w1, where
 * Ove is an editor, and Ove owns w2, so one pair of people covers both a missing role and a key
 * from another workspace. The last table gives each case a workspace of its own.
 */
import { beforeEach, expect, test } from 'vitest'
import type { ApiKey } from '../../../../shared/apps/apiKey.ts'
import { addPerson, addWorkspace } from '../../../testPeople.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'
import { authenticateApiKey } from './apiKeys.ts'

const { server, saga, ove } = openSalon({ owner: 'saga', editor: 'ove' })

beforeEach(() => {
  addWorkspace(server, 'w2', { owner: ove })
})

/**
 * `data` is spread last, so a test can replace w1 with another `wsId`.
 */
const call = (name: string, data: object, caller = saga) => server.call(name, { wsId: 'w1', ...data }, caller)
const keys = (wsId = 'w1') => server.records.list<ApiKey>(`workspaces/${wsId}/apiKeys`)
const findAccess = (key: string) => authenticateApiKey(server, `Bearer ${key}`)

async function createKey(data: object, caller = saga): Promise<string> {
  const { result } = await call('createApiKey', data, caller)
  return (result as { key: string }).key
}

test('a key is returned only once, works in its workspace, and stops working when it is revoked', async () => {
  const key = await createKey({ name: ' Claude ', scope: 'draft' })
  const [record] = keys()
  expect(record).toMatchObject({ name: 'Claude', scope: 'draft', prefix: key.slice(0, 12) })
  expect(key).toMatch(/^bm_live_\w{40,}$/)
  // Searches all stored documents for the secret part alone. The record does keep the first 12
  // characters, and a copy saved without `bm_live_` would be missed if the full key were searched
  // for.
  const stored = Array.from(server.documents.all(), (document) => JSON.stringify(document)).join()
  expect(stored).not.toContain(key.replace('bm_live_', ''))

  expect(findAccess(key)).toEqual({ workspace: 'workspaces/w1', scope: 'draft', uid: saga.uid })
  // The successful `findAccess` above wrote this time.
  expect(keys()[0]?.lastUsedAt).toBeInstanceOf(Date)
  // The key without its last character still has the right form, but no token is found for it. The
  // other three don't match the header pattern at all.
  for (const wrong of ['', 'bm_live_', key.slice(0, -1), key.replace('bm_live_', '')]) {
    expect(findAccess(wrong)).toBeUndefined()
  }

  const keyId = record?.id
  expect(await call('revokeApiKey', { keyId }, ove)).toEqual(refusal('PERMISSION_DENIED', /role/))
  // Ove passes the owner check in w2, but the record path is built from w2, where this key id
  // doesn't exist.
  expect(await call('revokeApiKey', { wsId: 'w2', keyId }, ove)).toEqual(refusal('NOT_FOUND', /key/))
  expect(findAccess(key)).toBeDefined()
  expect(await call('revokeApiKey', { keyId })).toEqual({ result: null })
  const revokedAt = keys()[0]?.revokedAt
  expect([findAccess(key), revokedAt]).toEqual([undefined, expect.any(Date)])
  // Revoking again succeeds and must leave the first revocation time as it was.
  await call('revokeApiKey', { keyId })
  expect(keys()[0]?.revokedAt).toEqual(revokedAt)
})

test.each([
  [{ name: ' ', scope: 'read' }, /name/],
  [{ name: 'a'.repeat(61), scope: 'read' }, /too long/],
  [{ name: 'Claude', scope: 'admin' }, /read, draft, publish/],
  [{ name: 'Claude' }, /scope/],
])('a key is not created from %j', async (data, message) => {
  expect(await call('createApiKey', data)).toEqual(refusal('INVALID_ARGUMENT', message))
})

test('only the owner can create keys, and they are deleted with the workspace', async () => {
  const wanted = { name: 'Cursor', scope: 'read' }
  expect(await call('createApiKey', wanted, ove)).toEqual(refusal('PERMISSION_DENIED', /role/))
  const key = await createKey({ ...wanted, wsId: 'w2' }, ove)
  await call('deleteWorkspace', { wsId: 'w2', confirmName: 'Salong Saga' }, ove)
  // Once the key record is gone, authentication ends there, whatever the token lookup returns.
  expect(findAccess(key)).toBeUndefined()
})

test.each([
  ['becomes an editor', 'setMemberRole', { role: 'editor' }, true],
  ['is removed', 'removeMember', {}, true],
  ['deletes their account', 'deleteMyAccount', {}, false],
])('the keys of an owner who %s stop working', async (_, operation, data, byAnother) => {
  // The operation's name doubles as workspace id and email name, which keeps the three cases
  // apart.
  const leaver = addPerson(server, `${operation}@salong.se`)
  addWorkspace(server, operation, { owner: leaver, editor: saga })
  // Saga joins as an editor and is raised to owner directly in the records, because creating a key
  // requires that role.
  server.records.merge(`workspaces/${operation}/members/${saga.uid}`, { role: 'owner' })
  const wanted = { wsId: operation, name: 'Claude', scope: 'publish' }
  // Two keys in one workspace with different creators show that revocation goes by creator, not by
  // workspace.
  const [remainingKey, lost] = [await createKey(wanted), await createKey(wanted, leaver)]
  const answer = await call(
    operation,
    { ...data, wsId: operation, uid: leaver.uid },
    byAnother ? saga : leaver,
  )
  expect(answer).toEqual({ result: null })
  expect([findAccess(remainingKey)?.uid, findAccess(lost)]).toEqual([saga.uid, undefined])
  // The lost key is marked as revoked and its record stays. A count of 2 would mean that Saga's
  // key was hit too.
  expect(keys(operation).filter(({ revokedAt }) => revokedAt)).toHaveLength(1)
})
