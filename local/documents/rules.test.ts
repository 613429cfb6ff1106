import { describe, expect, test } from 'vitest'
import { Clock } from '../clock.ts'
import { Records, setRecord } from './records.ts'
import { commitAs, mayReadDocument } from './rules.ts'
import { DocumentStore } from './store.ts'
import { encodeFields } from './values.ts'

const ROLES = ['viewer', 'editor', 'owner', 'stranger'] as const

const store = new DocumentStore(new Clock())
const records = new Records(store)
records.set('workspaces/w1', { name: 'Saga', timezone: 'UTC' })
for (const role of ROLES.slice(0, 3)) records.set(`workspaces/w1/members/${role}`, { role })
records.set('workspaces/w1/members/newcomer', {})
records.set('users/editor', { email: 'e@a.se', workspaceIds: ['w1'] })

const caller = (uid: string) => ({ uid, email: `${uid}@a.se`, emailVerified: true })

const may = (uid: string, path: string, data: Record<string, unknown>) => {
  try {
    commitAs(caller(uid), store, [{ path, fields: encodeFields(data), mask: Object.keys(data) }])
    return true
  } catch (error) {
    expect(error).toMatchObject({ status: 'PERMISSION_DENIED' })
    return false
  }
}

describe('writing', () => {
  test.each([
    ['workspaces/w1/posts/p1', { baseText: 'Hej' }, ['editor', 'owner']],
    ['workspaces/w1', { inbox: { pauseMinutes: 15 } }, ['editor', 'owner']],
    ['workspaces/w1', { name: 'Siri' }, ['owner']],
    ['workspaces/w1', { suspended: false }, []],
    ['workspaces/new', { name: 'Mine' }, []],
    ['workspaces/w1/members/stranger', { role: 'owner' }, []],
    ['workspaces/w1/channels/c1', { name: 'Mine' }, []],
    ['workspaces/w1/conversations/c1', { unread: 0 }, []],
    ['platformAdmins/stranger', { yes: true }, []],
    ['config/signup', { mode: 'open' }, []],
    ['localAccounts/owner', { emailVerified: true }, []],
    ['users/editor', { phoneBar: ['inbox'] }, ['editor']],
    ['users/editor', { workspaceIds: ['w1', 'w2'] }, []],
  ])('%s %j is for %j', (path, data, allowed) => {
    expect(ROLES.filter((uid) => may(uid, path, data))).toEqual(allowed)
  })

  test('nobody deletes a workspace or their own settings by hand', () => {
    for (const [uid, path] of [
      ['owner', 'workspaces/w1'],
      ['editor', 'users/editor'],
    ] as const) {
      expect(() => commitAs(caller(uid), store, [{ path, delete: true }])).toThrow('permissions')
    }
  })

  test('one refused write refuses the batch', () => {
    const writes = [setRecord('workspaces/w1/posts/p9', {}), setRecord('workspaces/w1/channels/c9', {})]
    expect(() => commitAs(caller('owner'), store, writes)).toThrow('permissions')
    expect(records.get('workspaces/w1/posts/p9')).toBeUndefined()
  })
})

test.each([
  ['workspaces/w1/posts/p1', ['viewer', 'editor', 'owner', 'newcomer']],
  ['workspaces/w1/members/owner', ['viewer', 'editor', 'owner', 'newcomer']],
  ['workspaces/w1/unheard/of', []],
  ['users/editor', ['editor']],
  ['accessRequests/stranger', ['stranger']],
  ['localTokens/abc', []],
  ['localAccounts/editor', []],
])('%s is read by %j', (path, allowed) => {
  const readers = [...ROLES, 'newcomer'].filter((uid) => mayReadDocument(caller(uid), path, store))
  expect(readers).toEqual(allowed)
  expect(mayReadDocument(undefined, path, store)).toBe(false)
})
