/*
 * Checks the security rules by making real commits and read checks as users with different roles.
 * All tests share one store: records are placed in it directly, without the rules, and client
 * writes then go through `commitAs`. An accepted write stays in the store, so tests that need a
 * certain starting state set the record again or use a path of their own. A refused write leaves
 * nothing behind, which lets several attempts use the same path.
 */
import { describe, expect, test } from 'vitest'
import { Clock } from '../clock.ts'
import { Records, setRecord } from './records.ts'
import { commitAs, mayReadDocument } from './rules.ts'
import { DocumentStore } from './store.ts'
import { encodeFields } from './values.ts'

/**
 * Each role is also the uid of a user. `stranger` gets no member record, as the loop below takes
 * only the first three.
 */
const ROLES = ['viewer', 'editor', 'owner', 'stranger'] as const

const store = new DocumentStore(new Clock())
const records = new Records(store)
records.set('workspaces/w1', { name: 'Saga', timezone: 'UTC' })
for (const role of ROLES.slice(0, 3)) records.set(`workspaces/w1/members/${role}`, { role })
// A member without a role. The read test at the end expects this user to read what members may
// read, but not the API keys, which need an owner.
records.set('workspaces/w1/members/newcomer', {})
records.set('workspaces/w1/plans/p1', { items: [] })
records.set('users/editor', { email: 'e@a.se', workspaceIds: ['w1'] })

const caller = (uid: string) => ({ uid, email: `${uid}@a.se`, emailVerified: true })

/**
 * Tells whether a user's write is accepted, and really stores it if so. The mask names just the
 * keys of `data`.
 */
const canWrite = (uid: string, path: string, data: Record<string, unknown>) => {
  try {
    commitAs(caller(uid), store, [{ path, fields: encodeFields(data), mask: Object.keys(data) }])
    return true
  } catch (error) {
    // Another kind of error, such as one about malformed data, fails the test instead of passing
    // for a refusal.
    expect(error).toMatchObject({ status: 'PERMISSION_DENIED' })
    return false
  }
}

describe('writing', () => {
  // An editor may write to the workspace document as such, but `name` and `inbox` are also in
  // `ownerFields`, so only the owner succeeds. `suspended` is in no list and is refused even for
  // the owner. Nobody has a role in `workspaces/new`, so nobody passes there.
  test.each([
    ['workspaces/w1/posts/p1', { baseText: 'Hej' }, ['editor', 'owner']],
    ['workspaces/w1/plans/p1', { results: [] }, []],
    ['workspaces/w1', { inbox: { pauseMinutes: 15 } }, ['owner']],
    ['workspaces/w1', { name: 'Siri' }, ['owner']],
    ['workspaces/w1', { suspended: false }, []],
    ['workspaces/new', { name: 'Mine' }, []],
    ['workspaces/w1/members/stranger', { role: 'owner' }, []],
    ['workspaces/w1/channels/c1', { name: 'Mine' }, []],
    ['workspaces/w1/conversations/c1', { unread: 0 }, []],
    ['platformAdmins/stranger', { yes: true }, []],
    ['config/signup', { mode: 'open' }, []],
    ['localAccounts/owner', { emailVerified: true }, []],
    ['workspaces/w1/mailSettings/sender', { status: 'active' }, []],
    ['workspaces/w1/mailSequences/s1', { name: 'Hej' }, []],
    ['workspaces/w1/mailForms/f1', { name: 'Hej' }, []],
    ['workspaces/w1/mailTemplates/t1', { name: 'Hej', content: {}, mediaIds: [] }, ['editor', 'owner']],
    ['workspaces/w1/commentFailures/f1', { status: 'sent' }, []],
    ['users/editor', { phoneBar: ['inbox'] }, ['editor']],
    ['users/editor', { workspaceIds: ['w1', 'w2'] }, []],
  ])('%s %j is for %j', (path, data, allowed) => {
    // The roles write one after another to the same path. When the editor has created the post,
    // the owner's identical write changes no field and passes too.
    expect(ROLES.filter((uid) => canWrite(uid, path, data))).toEqual(allowed)
  })

  const draft = { name: 'Hej', kind: 'campaign', status: 'draft', createdBy: 'editor' }
  // `status` and `variants` have the values that the rules demand of a new medium. Tests that need
  // a refusal replace one of them.
  const upload = { kind: 'image', bytes: 5, variants: {}, status: 'uploading', createdAt: new Date() }

  test.each([
    ['posts', { baseText: 'Hej', createdBy: 'editor' }, { status: 'scheduled' }],
    ['media', upload, { altText: 'En saxofon', tags: ['jazz'] }],
    ['fonts', { fileName: 'a.ttf', status: 'uploading' }, {}],
    ['flows', { name: 'Hej', steps: [], createdBy: 'editor' }, { enabled: false }],
    ['campaigns', draft, { content: { blocks: [] }, mediaIds: ['m1'], updatedAt: new Date() }],
  ])(
    '%s can be created and changed by the client, also when it repeats a write after a lost answer',
    (collection, first, later) => {
      const path = `workspaces/w1/${collection}/begun`
      // The four writes run in order on one document. The second repeats the first: create-only
      // fields such as `kind` are equal to the stored ones, so they don't count as changed. The
      // third is a retry with a later `createdAt`, which therefore must not be create-only.
      expect(
        [first, first, { createdAt: new Date() }, later].map((data) => canWrite('editor', path, data)),
      ).toEqual([true, true, true, true])
    },
  )

  test.each([
    [
      'posts',
      { baseText: 'Hej' },
      ['review', 'evergreen', 'evergreenOf', 'attempts', 'error', 'createdBy', 'constructor'],
    ],
    ['media', upload, ['status', 'variants', 'urls', 'bytes', 'storagePath', 'durationSec', 'error']],
    ['fonts', { status: 'uploading' }, ['status', 'family', 'url', 'storagePath']],
    ['flows', { name: 'Hej' }, ['stats', 'lastRunAt', 'resolvedPosts', 'boundPosts']],
    ['campaigns', draft, ['kind', 'status', 'sequenceId', 'scheduledAt', 'counts', 'reservation']],
    ['mailTemplates', { name: 'Hej' }, ['kind', 'status', 'constructor']],
  ])('the client cannot write fields of %s that only the backend sets', (collection, first, names) => {
    const path = `workspaces/w1/${collection}/found`
    // The document must exist first, since create-only fields such as a medium's `bytes` would be
    // allowed in a new one.
    records.set(path, first)
    // Even `null` counts as a change when the field was missing, so it can't slip through as a
    // cleared value. `constructor` is a name that plain objects inherit, and must not be taken for
    // a known field.
    expect(names.filter((name) => canWrite('owner', path, { [name]: null }))).toEqual([])
  })

  test('the client cannot create a record with fields that only the backend sets', () => {
    // Some rows add a field that is in no list, such as `review` or `stats`. Others lack a
    // required initial value: a medium with only `altText` has no `status` or `variants`.
    for (const [path, data] of [
      ['workspaces/w1/posts/new', { baseText: 'Hej', review: { state: 'approved' } }],
      ['workspaces/w1/media/new', { ...upload, status: 'ready' }],
      ['workspaces/w1/media/new', { ...upload, variants: { full: 'workspaces/w2/media/m/full.jpg' } }],
      ['workspaces/w1/media/new', { altText: 'Nothing else' }],
      ['workspaces/w1/flows/new', { name: 'Hej', stats: { entries: 1000 } }],
      ['workspaces/w1/campaigns/new', { name: 'Hej' }],
      ['workspaces/w1/campaigns/new', { ...draft, kind: 'sequence' }],
      ['workspaces/w1/campaigns/new', { ...draft, status: 'sending' }],
      ['workspaces/w1/campaigns/new', { ...draft, counts: { total: 1000 } }],
    ] as const) {
      expect(canWrite('owner', path, data)).toBe(false)
    }
  })

  test('a late write from a device that was offline does not reset a published post', () => {
    const path = 'workspaces/w1/posts/out'
    // The rules list the locked statuses rather than the open ones, so a status they don't know,
    // like the second one here, leaves the post editable.
    const saves = ['scheduled', 'another program’s', 'publishing', 'published', 'partial', 'failed'].map(
      (status) => {
        // Set anew for each status, because an accepted round ends with the post as a draft.
        records.set(path, { status })
        return canWrite('editor', path, { baseText: 'Hej' }) && canWrite('editor', path, { status: 'draft' })
      },
    )
    expect(saves).toEqual([true, true, false, false, false, false])
  })

  // A missing status is accepted like `draft`. An automation's e-mail can be edited as a draft,
  // but its `kind` matches `undeletable`, so deleting it is refused. Any other status blocks both.
  test.each([
    [{ kind: 'campaign', status: 'draft' }, true, true],
    [{ kind: 'campaign' }, true, true],
    [{ kind: 'sequence', sequenceId: 's1', status: 'draft' }, true, false],
    [{ kind: 'campaign', status: 'scheduled' }, false, false],
    [{ kind: 'campaign', status: 'sent' }, false, false],
  ])('an e-mail with %j can be changed: %s, and deleted: %s', (stored, isWritten, isDeleted) => {
    const path = 'workspaces/w1/campaigns/c1'
    // Earlier rows may have deleted or changed this document, so each row stores it again.
    records.set(path, stored)
    expect(canWrite('editor', path, { content: { blocks: [] }, updatedAt: new Date() })).toBe(isWritten)
    const remove = () => commitAs(caller('editor'), store, [{ path, delete: true }])
    // The text is matched as a part of the message `Missing or insufficient permissions.`
    if (isDeleted) remove()
    else expect(remove).toThrow('permissions')
  })

  describe('results of publishing', () => {
    const path = 'workspaces/w1/posts/sent'
    const out = { platform: 'x', status: 'published', permalink: 'https://x.com/1', publishedAt: new Date(0) }
    const failed = { platform: 'threads', status: 'failed', error: 'No.', attempts: 2, containerId: 'c' }
    // The stored post of these tests: one channel is published, the other failed, and the post
    // waits for a new attempt.
    const waiting = { status: 'scheduled', retryAt: new Date(9), targets: { out, failed } }
    const fresh = { platform: 'x', status: 'pending' }

    // `publishedAt` is among the fields that a client may copy, but only into a target that the
    // post lacked before. `out` is already there, so a new time in it is refused. `permalink`
    // can't be copied, not even into the new target `more`.
    test.each([
      [{ status: 'published' }],
      [{ status: 'publishing' }],
      [{ waitingSince: new Date() }],
      [{ targets: { out, failed: { ...failed, status: 'published' } } }],
      [{ targets: { out: { ...out, permalink: 'https://x.com/2' }, failed } }],
      [{ targets: { out: { ...out, publishedAt: new Date() }, failed } }],
      [{ targets: { out, failed, more: { ...fresh, permalink: 'https://x.com/2' } } }],
      [{ targets: { out, failed, more: { ...fresh, status: 'failed' } } }],
    ])('%j cannot be written by a client', (forged) => {
      records.set(path, waiting)
      expect(canWrite('owner', path, forged)).toBe(false)
      // The same values must also be refused in a new post, where there is no earlier value to
      // compare with.
      expect(canWrite('owner', 'workspaces/w1/posts/forged', { baseText: 'Hej', ...forged })).toBe(false)
    })

    // Only fields present after the change are checked, so removing a channel is no forgery.
    // `null` and the status `pending` count as cleared, which permits both the reset times and a
    // target that starts over.
    test.each([
      ['a new text', { baseText: 'Hej', targets: { out, failed: { ...failed, text: 'Hej' } } }],
      ['another time', { status: 'scheduled', scheduledAt: new Date(), retryAt: null, waitingSince: null }],
      ['one channel removed and another added', { targets: { failed, more: fresh } }],
      ['a channel removed and added again', { targets: { out, failed: { ...fresh, platform: 'threads' } } }],
      ['an upload that begins anew', { targets: { out, failed: { ...failed, containerId: null } } }],
    ])('%s is allowed and keeps them', (_what, change) => {
      records.set(path, waiting)
      expect(canWrite('editor', path, change)).toBe(true)
    })

    test('an older client may copy the time of the last attempt into a duplicated post', () => {
      // `errorCode` and `publishedAt` keep real values here. They pass because the post is new, so
      // its target didn't exist before, and both are in `copiedBackendFields`. The other server
      // fields are cleared: `pending`, `null` and 0.
      const copied = { ...out, status: 'pending', permalink: null, attempts: 0, errorCode: 'x_429' }
      expect(canWrite('editor', 'workspaces/w1/posts/copy', { status: 'draft', targets: { copied } })).toBe(
        true,
      )
    })
  })

  test.each([
    ['posts', 'createdBy', { baseText: 'Hej' }],
    ['media', 'uploadedBy', upload],
    ['fonts', 'uploadedBy', { status: 'uploading' }],
    ['flows', 'createdBy', { name: 'Hej' }],
    ['templates', 'createdBy', { name: 'Hej' }],
    ['ideas', 'createdBy', { text: 'Hej' }],
    ['managerMemory', 'createdBy', { text: 'Hej' }],
    ['campaigns', 'createdBy', { kind: 'campaign', status: 'draft' }],
  ])('%s accept only the caller as %s', (collection, maker, data) => {
    const path = `workspaces/w1/${collection}/made`
    // The caller's own uid comes last, so each wrong maker is tried on a document that doesn't
    // exist yet. `pending`, 0 and an empty string count as cleared for backend fields, but must
    // not do so here.
    const makers = ['owner', 'ruvo', ['editor'], 'pending', 0, '', 'editor']
    expect(makers.filter((uid) => canWrite('editor', path, { ...data, [maker]: uid }))).toEqual(['editor'])
    // Another member may change the record, since the unchanged maker isn't checked again.
    expect(canWrite('owner', path, { updatedAt: new Date() })).toBe(true)
    // Once the document exists its maker is create-only, so the owner can neither take it over nor
    // clear it.
    expect(['owner', null].filter((uid) => canWrite('owner', path, { [maker]: uid }))).toEqual([])
  })

  test('the client can delete a medium only while it is being uploaded', () => {
    const path = 'workspaces/w1/media/deleted'
    const remove = () => commitAs(caller('editor'), store, [{ path, delete: true }])
    records.set(path, { ...upload, status: 'ready' })
    expect(remove).toThrow('permissions')
    // Back to `uploading`, the one status in which the rules let a client delete a medium.
    records.set(path, upload)
    remove()
    expect(records.get(path)).toBeUndefined()
  })

  test('clients cannot delete a workspace or their own user record', () => {
    // Both callers may write to these documents, so the refusal comes from `forbidden` and not
    // from their role.
    for (const [uid, path] of [
      ['owner', 'workspaces/w1'],
      ['editor', 'users/editor'],
    ] as const) {
      expect(() => commitAs(caller(uid), store, [{ path, delete: true }])).toThrow('permissions')
    }
  })

  test('one refused write refuses the batch', () => {
    // The owner could write the post alone, but channels have no `write` party. `commitAs` checks
    // the paths of all writes before it commits, so the post isn't stored either.
    const writes = [setRecord('workspaces/w1/posts/p9', {}), setRecord('workspaces/w1/channels/c9', {})]
    expect(() => commitAs(caller('owner'), store, writes)).toThrow('permissions')
    expect(records.get('workspaces/w1/posts/p9')).toBeUndefined()
  })
})

// Most of these documents don't exist. Reading is decided by the path and the caller's membership,
// so that makes no difference. A path without a rule, such as `unheard/of`, is closed even to the
// owner.
test.each([
  ['workspaces/w1/posts/p1', ['viewer', 'editor', 'owner', 'newcomer']],
  ['workspaces/w1/members/owner', ['viewer', 'editor', 'owner', 'newcomer']],
  ['workspaces/w1/apiKeys/k1', ['owner']],
  ['workspaces/w1/unheard/of', []],
  ['users/editor', ['editor']],
  ['accessRequests/stranger', ['stranger']],
  ['localTokens/abc', []],
  ['localAccounts/editor', []],
])('%s is read by %j', (path, allowed) => {
  const readers = [...ROLES, 'newcomer'].filter((uid) => mayReadDocument(caller(uid), path, store))
  expect(readers).toEqual(allowed)
  // Without a signed-in caller only a rule with `anybody` grants reading, and none of these paths
  // has one.
  expect(mayReadDocument(undefined, path, store)).toBe(false)
})
