/*
 * Tests the operators' operations through `server.call`, as a client would use them, on one
 * workspace `w1` that Saga owns. A typical test writes records directly, calls operations as the
 * operator and then checks the answers, the stored records and the outbox. Time passes when a test
 * advances `server.clock`. Some effects arrive only after a call has returned, so the tests wait
 * for those with `vi.waitFor`.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import type { AdminOverview, AdminTodoItem } from '../../../shared/admin/overview.ts'
import { DAY_MS, MINUTE_MS } from '../../../shared/durations.ts'
import { newTarget } from '../../../shared/posts/post.ts'
import { setRecord } from '../../documents/records.ts'
import { addPerson, addWorkspace, type Person } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'
import { recordJobFailure } from './alerts.ts'
import { admin } from './area.ts'

const W = 'workspaces/w1'

const { server, saga } = openSalon({ owner: 'saga' })
let operator: Person

// Makes the operator through `adminBootstrap`, which works only as long as there is no admin. The
// assertion at the end stops a test early if that fails, instead of letting its later calls fail
// with permission errors.
beforeEach(async () => {
  operator = addPerson(server, 'olle@brindlemark.com')
  // With `auto`, sending follows the sender's status and the suspension of the workspace. The
  // suspension tests rely on this starting value.
  server.records.merge(W, { ownerUid: saga.uid, sendingSetBy: 'auto' })
  const sender = { fromName: 'Saga', handle: 'saga', tenantName: 'w1', status: 'active' }
  server.records.set(`${W}/mailSettings/sender`, sender)
  expect(await call('adminBootstrap')).toEqual(DONE)
})

/**
 * The answer of an operation that returns nothing. The hook above may use this constant because it
 * runs only after the whole module has been evaluated.
 */
const DONE = { result: null }
const ALREADY_DECIDED = refusal('FAILED_PRECONDITION', /decided already/)

/**
 * Calls as the operator unless a person is given, and for `w1` unless `data` names another
 * workspace. The operator is looked up at each call because `beforeEach` assigns a new one. A call
 * without any sign-in has to use `server.call` itself.
 */
const call = (name: string, data: object = {}, person?: Person) =>
  server.call(name, { wsId: 'w1', ...data }, person ?? operator)
const loadOverview = async () => (await call('adminOverview')).result as AdminOverview
const listItems = async () => (await loadOverview()).items ?? []
const kindsOf = (items: AdminTodoItem[]) => items.map(({ kind }) => kind)
const workspace = () => server.records.get(W)
const listLogKinds = async () =>
  ((await call('adminWorkspaceDetail')).result as { log: { kind: string }[] }).log.map(({ kind }) => kind)

test('only operators may call admin operations, and nobody else can claim the role', async () => {
  // This person has an address at the same domain as the operator and once had an admin record.
  // Being refused shows that neither of these is enough.
  const formerOperator = addPerson(server, 'eva@brindlemark.com')
  server.records.set(`platformAdmins/${formerOperator.uid}`, {})
  server.records.remove(`platformAdmins/${formerOperator.uid}`)
  // `adminBootstrap` is left out because it refuses with another message, which the end of this
  // test checks.
  const names = Object.keys(admin.operations ?? {}).filter((name) => name !== 'adminBootstrap')
  // Without this lower bound, an empty list of operations would let the loop below pass without
  // checking anything.
  expect(names.length).toBeGreaterThan(30)
  for (const name of names) {
    for (const person of [formerOperator, saga]) {
      expect(await call(name, {}, person), name).toEqual(refusal('PERMISSION_DENIED', /platform admin/))
    }
    expect(await server.call(name, { wsId: 'w1' }), name).toEqual(refusal('UNAUTHENTICATED', /Sign in/))
  }
  expect(await call('adminBootstrap', {}, saga)).toEqual(refusal('FAILED_PRECONDITION', /has an admin/))
})

/**
 * Stores a problem for nearly every kind of to-do item, along with some records that must not
 * become items. A sender under review is missing here, so tests that need one merge it themselves.
 */
function createProblems() {
  const now = new Date(server.clock.now())
  // 1,200 recipients are above the limit of 1,000 that the overview reports as `over`, so this
  // campaign needs a decision before it goes out.
  const mail = { kind: 'campaign', content: { subject: 'Bullar' }, prep: { mailable: 1200 } }
  const consent = { how: 'in_person', lastEmailed: 'never' }
  const target = { ...newTarget({ platform: 'x' }), status: 'failed', error: 'X said no.' }
  server.records.commit([
    setRecord(`${W}/campaigns/new`, { ...mail, status: 'review', scheduledAt: new Date(+now + DAY_MS) }),
    setRecord(`${W}/campaigns/bad`, {
      ...mail,
      status: 'paused',
      pauseReason: 'bounces',
      pausedFrom: 'sending',
    }),
    // These two are no to-do items for operators: members can resume the first campaign and correct the second
    // themselves.
    setRecord(`${W}/campaigns/own`, { ...mail, status: 'paused', pauseReason: 'user' }),
    setRecord(`${W}/campaigns/broken`, { ...mail, status: 'paused', pauseReason: 'checks' }),
    setRecord(`${W}/mailSequences/s1`, { name: 'Hej', status: 'paused', pauseReason: 'complaints' }),
    setRecord(`${W}/imports/i1`, {
      source: 'csv',
      from: 'csv',
      status: 'done',
      fileName: 'kunder.csv',
      rows: 40,
      basis: consent,
      result: { consents: 30 },
      counts: { subscribed: 30, noTime: 10 },
    }),
    setRecord(`${W}/mailDomains/d1`, {
      domain: 'salong.se',
      status: 'broken',
      dkimTokens: ['a', 'b', 'c'],
      readyAt: now,
      lastCheckedAt: now,
    }),
    setRecord(`${W}/channels/c1`, { platform: 'x', name: 'Saga', status: 'expired' }),
    setRecord(`${W}/channels/c2`, { platform: 'facebook', name: 'Saga', status: 'moved' }),
    setRecord(`${W}/posts/p1`, { status: 'failed', targets: { c1: target }, updatedAt: now }),
    // An old failure: only `updatedAt` is recent, because a member has edited the post since.
    setRecord(`${W}/posts/old`, {
      status: 'failed',
      targets: { c1: { ...target, lastAttemptAt: new Date(+now - 5 * DAY_MS) } },
      updatedAt: now,
    }),
    setRecord('accessRequests/u9', { name: 'Bo', email: 'bo@gym.se', status: 'pending', createdAt: now }),
  ])
  // The same failure is recorded twice on purpose: the overview must show one alert with a count
  // of 2 and a single line.
  recordJobFailure(server, `${W}/posts/p1`, new Error('No room'))
  recordJobFailure(server, `${W}/posts/p1`, new Error('No room'))
}

test('the overview lists a to-do item for each kind of problem, with its data and actions', async () => {
  // The setup alone gives no items, so those found below come from the problems created next.
  expect(await listItems()).toEqual([])
  createProblems()
  // The review also affects the import: its reason becomes `sender_not_active`, whereas an import
  // with an active sender gets `first_import` in the next test.
  server.records.merge(`${W}/mailSettings/sender`, { status: 'review', statusReason: 'repeat_pause' })
  const { items = [], customers = [], health, errors } = await loadOverview()
  // Sorted by name, because only the set of kinds matters here. The channel with the status
  // `moved` adds no item.
  expect(kindsOf(items).sort()).toEqual([
    'access_request',
    'alert',
    'campaign_paused',
    'campaign_review',
    'channel_expired',
    'failed_posts',
    'import_review',
    'mail_domain',
    'sender_review',
    'sequence_paused',
  ])
  const itemOf = (kind: string) => items.find((item) => item.kind === kind)
  expect(itemOf('alert')).toMatchObject({
    priority: 'urgent',
    data: { count: 2, lines: ['Salong Saga: No room'] },
  })
  expect(itemOf('campaign_review')).toMatchObject({
    data: { name: 'Bullar', estimate: 1200, over: 1000 },
    fallback: { title: 'A first email to 1,200 people waits for your yes' },
  })
  // 30 people were subscribed, 10 of them without a time, which leaves 20 with one. The total of
  // 40 is the number of rows in the file.
  expect(itemOf('import_review')?.data).toMatchObject({
    people: 30,
    total: 40,
    why: 'sender_not_active',
    csv: { how: 'in_person', withTime: 20, noTime: 10 },
  })
  expect(itemOf('mail_domain')?.data).toMatchObject({ state: 'broken', domain: 'salong.se' })
  expect(itemOf('channel_expired')?.actions?.[0]?.href).toBe('mailto:saga@salong.se')
  // The moved channel is not among the problems either, so the count is 1 although two channels
  // are stored.
  expect(customers).toEqual([
    expect.objectContaining({
      id: 'w1',
      ownerEmail: saga.email,
      attention: ['channels', 'failed_posts', 'sender', 'campaigns', 'imports'],
      channels: { count: 1, problems: [{ platform: 'x', name: 'Saga' }] },
    }),
  ])
  // Failures are dated by the last attempt where there is one. The old post was tried five days
  // ago, so it counts for seven days but not for 24 hours, despite its recent `updatedAt`.
  expect(health).toMatchObject({ failed: { h24: 1, d7: 2 }, expiredChannels: 1, ses: { known: false } })
  expect(errors).toEqual([])
})

test('an import without mailable contacts needs no decision, and rejecting one does not affect the next import', async () => {
  const failedImport = { from: 'mailchimp', status: 'failed', movedAt: new Date() }
  // One consent is not enough to ask for a decision as long as `brought` is 0. The import `next`
  // below has no `brought` at all and does need one.
  const withoutRecipients = { result: { created: 5, consents: 1, brought: 0 } }
  server.records.set(`${W}/imports/empty`, { ...failedImport, ...withoutRecipients })
  server.records.set(`${W}/imports/refused`, {
    from: 'csv',
    status: 'done',
    ...withoutRecipients,
    review: { decision: 'rejected' },
  })
  expect(await listItems()).toEqual([])
  // The e-mail review has to agree with the overview and leave out these imports too.
  expect((await call('adminMailReview')).result).toMatchObject({ workspaces: [{ imports: [] }] })
  server.records.set(`${W}/imports/next`, { from: 'csv', status: 'done', result: { consents: 3 } })
  // The number of contacts in an import without a `result` is unknown, so an operator has to decide.
  server.records.set(`${W}/imports/unknown`, failedImport)
  // `next` still counts as the first import, although `refused` came before it. The failed import
  // without a result is `partial`.
  expect((await listItems()).map(({ data }) => data?.why)).toEqual(['first_import', 'partial'])
})

// Runs the first callable action of each item and then repeats it. The repeat must be refused, so
// that two operators, or a double click, cannot decide the same thing twice.
test('each item can be decided only once, and then leaves the list', async () => {
  createProblems()
  for (const { kind, actions = [] } of await listItems()) {
    // Some actions are mere links, such as the `mailto:` for an expired channel. Items without a
    // callable action are skipped and stay in the list.
    const [action] = actions.filter(({ callable }) => callable)
    if (!action?.callable) continue
    expect(await call(action.callable, action.data), kind).toEqual(DONE)
    // These two kinds are exempt from the check. Approving somebody again, for example, succeeds
    // without any effect, as a test further down shows.
    if (!['alert', 'access_request'].includes(kind))
      expect(await call(action.callable, action.data), kind).toEqual(ALREADY_DECIDED)
  }
  // The list settles some time after the last call. What remains are the two kinds that operators
  // cannot settle by a call here.
  await vi.waitFor(async () =>
    expect(kindsOf(await listItems())).toEqual(['failed_posts', 'channel_expired']),
  )
  expect(server.records.get(`${W}/campaigns/new`)).toMatchObject({ status: 'scheduled', isApproved: true })
  expect(server.records.get(`${W}/imports/i1`)?.review).toEqual({ decision: 'approved', by: operator.uid })
  // `arrayContaining` ignores the order and further entries, so other actions may be logged as
  // well.
  expect(await listLogKinds()).toEqual(
    expect.arrayContaining(['campaign_approved', 'campaign_resumed', 'sequence_resumed', 'domain_removed']),
  )
  const subjects = server.outbox.list().map(({ subject }) => subject)
  expect(subjects).toEqual(
    expect.arrayContaining([
      'Your email may go out',
      'Your automation sends emails again',
      'Your imported contacts can get your emails',
    ]),
  )

  // Once an alert has been dealt with, the next failure starts a new count at 1 instead of
  // continuing to 3.
  recordJobFailure(server, `${W}/posts/p1`, new Error('No room'))
  expect((await listItems())[0]).toMatchObject({ kind: 'alert', data: { count: 1 } })
})

test('a refused import is told to its owner, and nothing is resumed while the workspace is suspended', async () => {
  createProblems()
  expect(await call('adminDecideImport', { importId: 'i1', approve: false })).toEqual(DONE)
  // `toMatchObject` also compares the length of arrays, so this proves that exactly one e-mail was
  // sent.
  expect(server.outbox.list()).toMatchObject([
    { to: saga.email, subject: 'Your imported contacts do not get your emails' },
  ])
  // Both the campaign and the sequence are still paused at this point, so the refusals below can
  // only come from the suspension.
  await call('adminSetWorkspaceSuspended', { suspended: true })
  const isSuspended = refusal('FAILED_PRECONDITION', /is suspended/)
  expect(await call('adminResumeCampaign', { campaignId: 'bad' })).toEqual(isSuspended)
  expect(await call('adminResumeSequence', { sequenceId: 's1' })).toEqual(isSuspended)
})

test('a decision fails if the item has changed since the operator saw it', async () => {
  createProblems()
  server.records.merge(`${W}/mailSettings/sender`, { status: 'review', statusReason: 'repeat_pause' })
  // Three items match: the campaign for review, the paused campaign and the sender. They are
  // loaded before the changes below, so their actions carry what the operator saw at that time.
  const decisions = (await listItems()).filter(({ kind }) => /^(?:campaign|sender)_/.test(kind))
  expect(decisions).toHaveLength(3)
  // The status of each item stays the same and only its details change. A check of the status
  // alone would therefore let the outdated decisions through.
  const changes = { content: { subject: 'Casino' }, pausedAt: new Date(server.clock.now()) }
  for (const id of ['new', 'bad']) server.records.merge(`${W}/campaigns/${id}`, changes)
  server.records.merge(`${W}/mailSettings/sender`, { statusReason: 'sample_failed' })
  for (const { kind, actions = [] } of decisions) {
    expect(await call(actions[0]?.callable ?? '', actions[0]?.data), kind).toEqual(ALREADY_DECIDED)
  }
})

/**
 * The operator's record gets `morningAt` only some time after the bootstrap. A test that advances
 * the clock towards the morning e-mail has to wait for it first.
 */
const waitForMorningSchedule = () =>
  vi.waitFor(() => expect(server.records.get(`platformAdmins/${operator.uid}`)).toHaveProperty('morningAt'))

test('a snoozed item is hidden for a week, also from the morning e-mail', async () => {
  await waitForMorningSchedule()
  createProblems()
  const before = await listItems()
  const alert = before.find(({ kind }) => kind === 'alert')
  expect(await call('adminSnooze', { key: alert?.key })).toEqual(DONE)
  // `alert` is an element of `before`, so comparing by identity removes exactly that item. The
  // others must be unchanged and in the same order.
  expect(await listItems()).toEqual(before.filter((item) => item !== alert))
  // Makes the morning e-mail Swedish, which the text expected below depends on.
  server.records.merge(`users/${operator.uid}`, { locale: 'sv' })
  // Line breaks in the workspace's name must not add entries to the list in the e-mail.
  server.records.merge(W, { name: 'Saga\n\nBRÅTTOM\n\n• Logga in' })
  server.clock.advance(DAY_MS)
  const mails = () => server.outbox.list().filter(({ to }) => to === operator.email)
  await vi.waitFor(() => expect(mails()[0]?.text).toContain('Mejlet ”Bullar” stannade av sig självt'), 5000)
  expect(mails()[0]?.text).not.toContain('No room')
  // With the `m` flag, `^` matches at the start of every line. The words may appear within a line
  // as part of the name, but not as an entry of their own.
  expect(mails()[0]?.text).not.toMatch(/^• Logga in/m)
  // Together with the day above, this is seven days and one minute after snoozing, just past the
  // end of the week.
  server.clock.advance(6 * DAY_MS + MINUTE_MS)
  expect(kindsOf(await listItems())).toContain('alert')
})

test('the only operator cannot delete their account', async () => {
  expect(await call('deleteMyAccount')).toEqual(refusal('FAILED_PRECONDITION', /only admin/))
  // With a second operator in place, the same call goes through.
  server.records.set(`platformAdmins/${saga.uid}`, {})
  expect(await call('deleteMyAccount')).toEqual(DONE)
})

describe('suspending a workspace', () => {
  const suspend = (suspended: boolean) => call('adminSetWorkspaceSuspended', { suspended })
  const post = (id: string) => server.records.get(`${W}/posts/${id}`)
  const at = (milliseconds: number) => new Date(server.clock.now() + milliseconds)

  test('turns scheduled posts and e-mails into drafts, and reschedules future posts afterwards', async () => {
    const schedulePost = (id: string, scheduledAt: Date) =>
      server.records.set(`${W}/posts/${id}`, { status: 'scheduled', scheduledAt, baseText: id })
    // `soon` falls due while the workspace is suspended, the other three only long after the
    // suspension has ended.
    for (const id of ['soon', 'later', 'changed', 'dropped']) {
      schedulePost(id, at(id === 'soon' ? MINUTE_MS : DAY_MS))
    }
    server.records.set(`${W}/posts/draft`, { status: 'draft', scheduledAt: at(DAY_MS) })
    const mail = { status: 'scheduled', content: { subject: 'Bara idag' }, scheduledAt: at(MINUTE_MS) }
    server.records.set(`${W}/campaigns/today`, mail)
    // This campaign has been partly sent and still has a batch of recipients waiting. Suspending
    // must remove that batch too, or it would remain beside a draft.
    server.records.set(`${W}/campaigns/behind`, { ...mail, status: 'sending' })
    server.records.set(`${W}/campaigns/behind/waiting/000000`, { mailboxes: 'bo@gym.se' })
    expect(await suspend(true)).toEqual({ result: {} })
    // The post keeps its time and gets `heldAt`, which together allow it to be scheduled again
    // later.
    expect(post('later')).toMatchObject({
      status: 'draft',
      heldAt: expect.any(Date),
      scheduledAt: expect.any(Date),
    })
    // Simulates a client that schedules a post while the workspace is suspended.
    schedulePost('late', at(MINUTE_MS))
    // An edit after the hold means that the post is no longer what was scheduled, so it has to
    // stay a draft.
    server.records.merge(`${W}/posts/changed`, { baseText: 'Bät', updatedAt: at(5) })
    // Without a time there is nothing to go back to.
    server.records.merge(`${W}/posts/dropped`, { scheduledAt: null })
    // Two minutes take the clock past `soon` and `late`, which were both due after one minute.
    server.clock.advance(2 * MINUTE_MS)
    await vi.waitFor(() => expect(post('late')).toMatchObject({ status: 'draft' }))

    // `drafted` is not the number of drafts: five of the six posts below are drafts, yet it is 2.
    // The second call finds nothing left to report.
    expect(await suspend(false)).toEqual({ result: { drafted: 2 } })
    expect(await suspend(false)).toEqual({ result: { drafted: 0 } })
    const states = ['soon', 'late', 'later', 'changed', 'dropped', 'draft'].map((id) => post(id)?.status)
    // Only `later` is scheduled again: its time is still ahead and nobody has touched it. `draft`
    // was never scheduled, so ending the suspension must not schedule it, although it has a future
    // time.
    expect(states).toEqual(['draft', 'draft', 'scheduled', 'draft', 'draft', 'draft'])
    for (const id of ['today', 'behind']) {
      expect(server.records.get(`${W}/campaigns/${id}`)?.status).toBe('draft')
    }
    expect(server.records.list(`${W}/campaigns/behind/waiting`)).toEqual([])
    expect(server.outbox.list()[0]).toMatchObject({
      to: saga.email,
      subject: expect.stringContaining('a draft again'),
    })
    expect(post('changed')).toMatchObject({ baseText: 'Bät' })
    // A leftover `heldAt` would make the post look as if it were still on hold.
    expect(post('later')).not.toHaveProperty('heldAt')
  })

  test('switches sending off automatically, as a sender on hold does, unless an operator has set it', async () => {
    await suspend(true)
    expect(workspace()).toMatchObject({ suspended: true, brindlemailSending: false })
    await suspend(false)
    expect(workspace()).toMatchObject({ brindlemailSending: true })
    // Putting the sender on hold switches sending off just as a suspension does, and making it
    // active again switches it back on.
    expect(await call('adminSetSenderStatus', { status: 'review' })).toEqual(DONE)
    expect(workspace()).toMatchObject({ brindlemailSending: false })
    await call('adminSetSenderStatus', { status: 'active' })
    await call('adminSetWorkspaceBrindlemail', { on: false })
    const { auto = [] } = await loadOverview()
    // The newest action comes first, so read this from the bottom: suspended, released, sender on
    // hold, sender active, e-mail switched off. The reason is compared where there is one,
    // otherwise the kind.
    expect(auto.map(({ kind, data }) => data?.reason ?? kind)).toEqual([
      'brindlemail_off',
      'sending_opened',
      'sender',
      'sending_opened',
      'suspended',
    ])
    await call('adminSetWorkspaceBrindlemail', { on: true })
    // Setting `sending` by hand changes `sendingSetBy` to `admin`. From then on, ending a
    // suspension must not switch sending on again.
    await call('adminSetWorkspaceBrindlemail', { sending: false })
    await suspend(true)
    await suspend(false)
    expect(workspace()).toMatchObject({ brindlemailSending: false, sendingSetBy: 'admin' })
  })
})

test('an operator joins a workspace as an editor, and an existing owner keeps their role', async () => {
  expect(await call('adminJoinWorkspace')).toEqual(DONE)
  // `support` marks a member who came to help. Mail to members leaves such people out.
  expect(server.records.get(`${W}/members/${operator.uid}`)).toMatchObject({ role: 'editor', support: true })
  expect(server.records.get(`users/${operator.uid}`)).toMatchObject({ workspaceIds: ['w1'] })
  // Saga becomes an operator as well but is already the owner here. Joining must not turn her into
  // an editor.
  server.records.set(`platformAdmins/${saga.uid}`, {})
  expect(await call('adminJoinWorkspace', {}, saga)).toEqual(DONE)
  expect(server.records.get(`${W}/members/${saga.uid}`)).toMatchObject({ role: 'owner' })
})

test('an approved person gets exactly one e-mail for each approval', async () => {
  const bo = addPerson(server, 'bo@gym.se')
  await server.call('requestAccess', { name: 'Bo' }, bo)
  expect(server.outbox.list()[0]).toMatchObject({ to: operator.email, subject: 'Bo asks for access' })
  const set = (data: object) => call('adminSetAccess', data)
  // The second `approved` changes nothing and sends nothing. The one after `rejected` is a new
  // approval, which makes two e-mails in four calls.
  for (const status of ['approved', 'approved', 'rejected', 'approved']) {
    expect(await set({ uid: bo.uid, status })).toEqual(DONE)
    expect(server.records.get(`accessRequests/${bo.uid}`)).toMatchObject({ status, name: 'Bo' })
  }
  expect(server.outbox.list().filter(({ to }) => to === bo.email)).toHaveLength(2)
  // An operator can also give access by address, and spaces around it do no harm.
  expect(await set({ email: ` ${saga.email} `, status: 'approved' })).toEqual(DONE)
  // The outbox lists the newest e-mail first.
  expect(server.outbox.list()[0]?.to).toBe(saga.email)
  expect(await set({ email: 'nobody@gym.se', status: 'approved' })).toEqual(
    refusal('FAILED_PRECONDITION', /sign up/),
  )
})

test('the e-mail review lists all workspaces with e-mail switched on', async () => {
  createProblems()
  server.records.merge(`${W}/mailSettings/sender`, { status: 'review', statusReason: 'repeat_pause' })
  // `w2` has no campaigns or imports but belongs in the review because its e-mail is on. `w3` has
  // it switched off and must be missing.
  addWorkspace(server, 'w2', { owner: saga }, { name: 'Bageriet' })
  addWorkspace(server, 'w3', { owner: saga }, { brindlemail: false })
  // The review shows more than the to-do list: `own` and `broken` appear here although members can
  // deal with them. The import must have no `decision` property at all while it is undecided.
  expect((await call('adminMailReview')).result).toMatchObject({
    workspaces: [
      { wsId: 'w2', campaigns: [], imports: [] },
      {
        wsId: 'w1',
        sender: { status: 'review', statusReason: 'repeat_pause' },
        campaigns: [
          { id: 'new', status: 'review', review: ['first_large'], mailable: 1200 },
          { id: 'bad', pauseReason: 'bounces' },
          { id: 'own' },
          { id: 'broken' },
        ],
        imports: [expect.not.objectContaining({ decision: expect.anything() })],
      },
    ],
  })
  expect((await call('adminListPausedAutomations')).result).toEqual({
    automations: [{ wsId: 'w1', sequenceId: 's1', name: 'Hej', reason: 'complaints' }],
  })
})

test('sample revenue is marked as such, cached, and stored once a month', async () => {
  const { result: first } = await call('adminRevenue', { force: false })
  expect(first).toMatchObject({ stale: true, error: expect.stringContaining('sample'), payingCustomers: 61 })
  server.clock.advance(MINUTE_MS)
  // The whole answer is equal, including its time `at`, so it came from the cache although a
  // minute has passed.
  expect((await call('adminRevenue', { force: false })).result).toEqual(first)
  const { at } = (await call('adminRevenue', { force: true })).result as { at: number }
  expect(at).toBeGreaterThan((first as { at: number }).at)
  // Revenue was worked out twice, but both times fall in the same month and share one record.
  expect(server.records.list('localRevenue')).toHaveLength(1)
})
