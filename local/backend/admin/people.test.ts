/*
 * Calls the operators' functions on a test server and checks both their answers and the records
 * they leave behind. The tests share a salon, workspace `w1` with Saga as owner and Bo as editor,
 * and an operator who belongs to neither role. Requests go through `call`, where a refusal is a
 * value to compare and not an exception. Several tests depend on that operator being the only one,
 * and on steps that build on each other, such as a transfer followed by a deletion.
 */
import { beforeEach, expect, test } from 'vitest'
import type { AiUsageReport } from '../../../shared/admin/aiUsageReport.ts'
import type { AdminUserRow, AdminWorkspaceRow } from '../../../shared/admin/lists.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import { addPerson, addWorkspace, type Person } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

/**
 * The answer to a call whose function returns nothing, such as `adminDeleteUser`.
 */
const DONE = { result: null }

const { server, saga, bo } = openSalon({ owner: 'saga', editor: 'bo' })
let operator: Person

beforeEach(() => {
  operator = addPerson(server, 'olle@brindlemark.com')
  // The record is empty, yet the admin functions accept this person: its existence is what counts,
  // not its fields.
  server.records.set(`platformAdmins/${operator.uid}`, {})
  // Merged, not set, so that the workspace keeps the name that the tests below expect.
  server.records.merge('workspaces/w1', { ownerUid: saga.uid, storageBytes: 2048 })
})

/**
 * The default for `person` is evaluated on each call, so it picks up the operator that
 * `beforeEach` assigns later.
 */
const call = (name: string, data: object = {}, person = operator) => server.call(name, data, person)
async function itemsOf<Item>(name: string): Promise<Item[]> {
  return ((await call(name)).result as { items: Item[] }).items
}
/**
 * Gives `undefined` when there is no member record, which is how the tests below recognise that
 * somebody has left.
 */
const roleOf = ({ uid }: Person) => server.records.get(`workspaces/w1/members/${uid}`)?.role

test('transferring a workspace makes another member its owner', async () => {
  // A key made by the outgoing owner, to check that the transfer revokes it.
  server.records.set('workspaces/w1/apiKeys/k1', { createdBy: saga.uid, name: 'Key' })
  const transfer = (email: string) => call('adminTransferOwnership', { wsId: 'w1', email })
  // The first address has no account here, the second has one but isn't a member of `w1`. Both get
  // the same refusal.
  for (const email of ['nobody@a.se', operator.email]) {
    expect(await transfer(email)).toEqual(refusal('FAILED_PRECONDITION', /Nobody in this workspace/))
  }
  // The spaces and capitals must not matter: this has to find Bo.
  expect(await transfer(' BO@salong.se ')).toEqual(DONE)
  // Repeating a transfer to the person who is already the owner succeeds and changes nothing
  // further.
  expect(await transfer(bo.email)).toEqual(DONE)
  expect(server.records.get('workspaces/w1')).toMatchObject({ ownerUid: bo.uid })
  // The former owner stays in the workspace as an editor, and so may not delete it below.
  expect([roleOf(bo), roleOf(saga)]).toEqual(['owner', 'editor'])
  expect(server.records.get('workspaces/w1/apiKeys/k1')).toHaveProperty('revokedAt')
  expect(await call('deleteWorkspace', { wsId: 'w1', confirmName: 'Salong Saga' }, saga)).toEqual(
    refusal('PERMISSION_DENIED', /role/),
  )

  await call('adminDeleteWorkspace', { wsId: 'w1' })
  // Deleting a workspace that is already gone counts as done, whereas a transfer needs a workspace
  // to act on and is refused.
  expect(await call('adminDeleteWorkspace', { wsId: 'w1' })).toEqual(DONE)
  expect(await transfer(saga.email)).toEqual(refusal('FAILED_PRECONDITION', /no longer exists/))
  expect(server.records.get(`users/${bo.uid}`)).toMatchObject({ workspaceIds: [] })
})

test('lists show all records, the newest first, even malformed ones', async () => {
  // Makes `w2` a day newer than `w1`, so that the expected order is certain.
  server.clock.advance(DAY_MS)
  const createdAt = new Date(server.clock.now())
  // The name is a list, the size is text and the owner has no account. The row must still appear,
  // with an empty name and no members.
  server.records.set('workspaces/w2', { name: [], createdAt, ownerUid: 'gone', storageBytes: 'much' })
  const rows = await itemsOf<AdminWorkspaceRow>('adminListWorkspaces')
  expect(rows).toMatchObject([
    { id: 'w2', name: '', ownerUid: 'gone', createdAt: +createdAt, memberCount: 0, suspended: false },
    {
      id: 'w1',
      name: 'Salong Saga',
      ownerEmail: saga.email,
      memberCount: 2,
      storageBytes: 2048,
      pages: true,
    },
  ])
  const users = await itemsOf<AdminUserRow>('adminListUsers')
  expect(users.find(({ uid }) => uid === saga.uid)).toMatchObject({ workspaceIds: ['w1'], isAdmin: false })
})

test('the only owner of a workspace cannot be deleted, other accounts can', async () => {
  const remove = ({ uid }: Person) => call('adminDeleteUser', { uid })
  expect(await remove(saga)).toEqual(refusal('FAILED_PRECONDITION', /only owner of Salong Saga/))
  // The operator owns no workspace, so the ownership check lets them through. This refusal comes
  // from `deleteAccount`.
  expect(await remove(operator)).toEqual(refusal('FAILED_PRECONDITION', /only admin/))
  // The two calls run one after the other. The second finds no account and returns early, so it is
  // also done.
  expect([await remove(bo), await remove(bo)]).toEqual([DONE, DONE])
  expect([server.accounts.get(bo.uid), roleOf(bo)]).toEqual([undefined, undefined])
})

test('new operators need a confirmed address, removed ones leave the workspaces they joined, and the last one stays', async () => {
  const add = (email: string) => call('adminAddAdmin', { email })
  // Added without a confirmed address, in contrast to Bo, whom `adminAddAdmin` accepts below.
  server.accounts.add({ email: 'eva@brindlemark.com' })
  expect(await add('eva@brindlemark.com')).toEqual(refusal('FAILED_PRECONDITION', /not confirmed/))
  expect(await add('nobody@a.se')).toEqual(refusal('FAILED_PRECONDITION', /Nobody has an account/))
  // Bo's own workspace has to survive his removal as an operator, because he didn't enter it
  // through `adminJoinWorkspace`.
  addWorkspace(server, 'own', { owner: bo })
  // Ends Bo's ordinary membership of `w1`, so that he gets back in only by joining as an operator.
  server.records.remove(`workspaces/w1/members/${bo.uid}`)
  expect(await add(bo.email)).toEqual(DONE)
  for (const wsId of ['w1', 'w2']) {
    if (wsId === 'w2') addWorkspace(server, wsId, { owner: saga })
    expect(await call('adminJoinWorkspace', { wsId }, bo)).toEqual(DONE)
  }
  const remove = ({ uid }: Person, by = operator) => call('adminRemoveAdmin', { uid }, by)
  expect(await remove(bo)).toEqual(DONE)
  // Bo has just lost the role, so he is stopped before the check for the last operator is reached.
  expect(await remove(operator, bo)).toEqual(refusal('PERMISSION_DENIED', /platform admin/))
  expect(await remove(operator)).toEqual(refusal('FAILED_PRECONDITION', /only admin/))
  expect(roleOf(bo)).toBeUndefined()
  expect(server.records.get(`users/${bo.uid}`)).toMatchObject({ workspaceIds: ['own'] })
})

test('only operators may write notes, and only the backend changes their status', async () => {
  const { accounts, records } = server
  // Writes as a signed-in person through the REST endpoint for documents, not through a backend
  // function, so this tests what clients themselves may store. `data` replaces single fields of a
  // valid note.
  const writeNote = ({ uid, email }: Person, id: string, data: object = {}) => {
    const note = { type: 'bug', text: 'Hej', status: 'open', createdBy: uid, createdByEmail: email, ...data }
    const fields = Object.entries(note).map(([name, value]) => [name, { stringValue: value }])
    return fetch(`${server.origin}/v1/projects/p/databases/(default)/documents:commit`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${accounts.openSession(uid).idToken}` },
      body: JSON.stringify({
        writes: [
          {
            update: {
              name: `projects/p/databases/(default)/documents/adminInbox/${id}`,
              fields: Object.fromEntries(fields),
            },
          },
        ],
      }),
    }).then(({ ok }) => ok)
  }
  expect(await writeNote(operator, 'n1')).toBe(true)
  // Each write breaks one condition: the author is no operator, the status isn't `open`, the
  // creator's ID or address is somebody else's, or the note exists already.
  const refusedWrites = [
    writeNote(saga, 'n2'),
    writeNote(operator, 'n2', { status: 'done' }),
    writeNote(operator, 'n2', { createdBy: saga.uid }),
    writeNote(operator, 'n2', { createdByEmail: saga.email }),
    writeNote(operator, 'n1', { text: 'Something else' }),
  ]
  expect(await Promise.all(refusedWrites)).toEqual(refusedWrites.map(() => false))

  const decide = (status: string) => call('adminSetInboxStatus', { id: 'n1', status })
  expect(await decide('backlog')).toEqual(DONE)
  // A note can be decided once. The text is still `Hej` afterwards, so the refused overwrite of
  // `n1` left no trace either.
  expect(await decide('done')).toEqual(refusal('FAILED_PRECONDITION', /decided already/))
  expect(records.get('adminInbox/n1')).toMatchObject({ status: 'backlog', text: 'Hej' })
})

test('approved people may create a workspace, even without a request, and the sign-up mode is saved', async () => {
  // Takes any string, so that a mode that doesn't exist can be sent as well.
  const setMode = (value: string) => call('adminSetSignupMode', { mode: value })
  expect(await setMode('closed')).toEqual(refusal('INVALID_ARGUMENT', /mode/))
  await setMode('approval')
  const eva = addPerson(server, 'eva@cafe.se')
  const create = () => call('createWorkspace', { name: 'Café Eva' }, eva)
  expect(await create()).toEqual(refusal('PERMISSION_DENIED', /let in/))
  // Eva never asked for access, so the approval itself has to create the entry that is listed
  // below.
  expect(await call('adminSetAccess', { email: eva.email, status: 'approved' })).toEqual(DONE)
  expect(await create()).toMatchObject({ result: { wsId: expect.any(String) } })
  expect((await call('adminListAccessRequests')).result).toMatchObject({
    mode: 'approval',
    items: [{ uid: eva.uid, email: eva.email, status: 'approved' }],
  })
})

test('AI calls are counted by call site, workspace and key, and assistant questions separately', async () => {
  const ask = () =>
    call('assistantChat', { wsId: 'w1', messages: [{ role: 'user', content: 'How do I post?' }] }, saga)
  const check = () => call('aiCheckPost', { wsId: 'w1', text: 'Hej' }, saga)
  await check()
  // Puts the first check outside the report of 7 days but inside that of 90.
  server.clock.advance(40 * DAY_MS)
  await Promise.all([check(), check(), ask()])
  const report = async (days: number) => (await call('adminAiUsage', { days })).result as AiUsageReport
  // Three calls fall within the 7 days, but the question to the assistant isn't part of `total`: 2
  // checks there, 1 question under `assistant`.
  expect(await report(7)).toMatchObject({
    rows: [{ callSite: 'aiCheckPost', calls: 2, ownCalls: 0, costUsd: 0 }],
    total: { calls: 2 },
    assistant: { calls: 1 },
    workspaces: [{ id: 'w1', name: 'Salong Saga', calls: 2, assistantCalls: 1 }],
  })
  // The early check plus the two later ones make 3. The question is left out here too.
  expect((await report(90)).total?.calls).toBe(3)
})
