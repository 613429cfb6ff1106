/*
 * Runs campaigns from draft to delivery against a test server. The tests write contacts, groups,
 * sender settings and sending state straight into its records, then act as a member through
 * `call`, or as the operator through functions that take the server. Sending goes on after
 * `schedule` has answered, so tests wait for a status or a wait reason before they count mails.
 * Planned starts, samples and daily limits depend on `server.clock`, which the tests move by hand.
 * The helpers that read a campaign share the variable `campaign`, which `beforeEach` points at
 * `c1` again.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DAY_MS, HOUR_MS } from '../../../../shared/durations.ts'
import { prepareStoredMail } from '../../../../shared/mail/campaign.ts'
import { buildStarter } from '../../../../shared/mail/starters/buildStarter.ts'
import { type RecordData, setRecord } from '../../../documents/records.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'
import { storeBounce } from './mailEvents.ts'
import { decideCampaign, resumePausedCampaign } from './operator.ts'
import { sendingStatePath } from './sendingState.ts'
import type { SentMail } from './sentRecords.ts'
import { pauseCampaignFor } from './stopCampaign.ts'

const wsId = 'w1'
const WORKSPACE = `workspaces/${wsId}`
/**
 * `stored`, `mails` and the waiting helpers read this path each time they run, also between two
 * polls. So finish waiting for one campaign before pointing it at another.
 */
let campaign: string
const { server, editor, saga } = openSalon({ editor: 'editor', owner: 'saga' })

/**
 * Without a first name the merge tag falls back to `du`, which is why the test mail further down
 * has the subject `Hej du`.
 */
const NEWS = {
  ...buildStarter('blank', { workspaceName: 'Kafé Kaffekvarnen', lang: 'sv' }),
  subject: 'Hej {{first_name|du}}',
  preheader: 'Bullar',
  blocks: [
    { id: 'h1', type: 'heading', level: 1, runs: [{ t: 'Nya bullar' }] },
    { id: 'b1', type: 'button', label: 'Se menyn', href: 'https://kaffekvarnen.example/meny' },
  ],
}

beforeEach(() => {
  campaign = `${WORKSPACE}/campaigns/c1`
  const sender = {
    companyName: 'Kaffekvarnen AB',
    postalAddress: 'Storgatan 1, Umeå',
    fromName: 'Kaffekvarnen',
  }
  // The sender must be complete and active here. `findHoldReason` holds mails back while the
  // status is `review` or `suspended`, and scheduling is refused when `replyTo` is blank.
  server.records.set(`${WORKSPACE}/mailSettings/sender`, {
    ...sender,
    handle: 'kvarnen',
    replyTo: 'hej@kaffekvarnen.se',
    status: 'active',
  })
  // A workspace's first e-mail begins with a small group of people. Most tests are not about that.
  server.records.set(sendingStatePath(WORKSPACE), { hasSent: true })
  addDraft('c1')
})

function addDraft(id: string): void {
  const { content, mediaIds } = prepareStoredMail(NEWS)
  server.records.set(`${WORKSPACE}/campaigns/${id}`, {
    name: 'Bullar',
    kind: 'campaign',
    status: 'draft',
    content,
    mediaIds,
  })
}

/**
 * `data` comes last and replaces whole fields. A test that passes `emailConsent: { importId: 'i1'
 * }` would lose the confirmed status, so it has to repeat it.
 */
function addContact(id: string, email: string, data: RecordData = {}): void {
  server.records.set(`${WORKSPACE}/conversations/${id}`, {
    platform: 'instagram',
    email,
    emailConsent: { status: 'confirmed' },
    ...data,
  })
}

/**
 * Ids count from `g0`, so a second call overwrites the first guests instead of adding to them.
 * After `g0` has been removed, `addGuests(1)` brings back just that one.
 */
const addGuests = (guests: number) =>
  server.records.commit(
    Array.from({ length: guests }, (_, n) =>
      setRecord(`${WORKSPACE}/conversations/g${n}`, {
        email: `gast${n}@example.se`,
        emailConsent: { status: 'confirmed' },
      }),
    ),
  )

const call = (name: string, data: object = {}) =>
  server.call(name, { wsId, campaignId: 'c1', ...data }, editor)
/**
 * The defaults send at once to everybody who may get mail. `segmentId: null` means no group.
 */
const schedule = (data: object = {}) => call('scheduleCampaign', { when: 'now', segmentId: null, ...data })
const stored = () => server.records.get(campaign) ?? {}
const mails = () => server.records.list<SentMail>(`${campaign}/mails`)
const receivers = () =>
  mails()
    .map(({ to }) => to)
    .sort()
/**
 * Polls in real time for up to five seconds, because moving `server.clock` starts work that
 * finishes later.
 */
const waitForStatus = (status: string) => vi.waitFor(() => expect(stored()).toMatchObject({ status }), 5000)
const waitForReason = (reason: string) =>
  vi.waitFor(() => expect(stored()).toMatchObject({ send: { waiting: { reason } } }), 5000)

// Only Anna and Finn remain. The first two contacts share one Gmail mailbox, as dots, capitals and
// `+kafe` make no difference there, and the consent of one is enough. Bo's two contacts are also
// one mailbox, but an unsubscribed one rules out both. Cia has not confirmed, Dan is blocked, and
// Eva's import has no approval, unlike Finn's.
test('each mailbox that has consented gets one mail, however many contacts it has', async () => {
  addContact('a', 'anna@gmail.com', { fields: { first_name: '' } })
  addContact('b', 'An.na+kafe@gmail.com', { emailConsent: {}, fields: { first_name: 'Anna' } })
  addContact('c', 'bo@example.se')
  addContact('d', 'Bo@example.se', { emailConsent: { status: 'unsubscribed' } })
  addContact('e', 'cia@example.se', { emailConsent: { status: 'pending' } })
  addContact('f', 'dan@example.se', { emailConsent: { status: 'confirmed', blocked: true } })
  addContact('g', 'eva@example.se', { emailConsent: { status: 'confirmed', importId: 'i1' } })
  addContact('h', 'finn@example.se', { emailConsent: { status: 'confirmed', importId: 'i2' } })
  server.records.set(`${WORKSPACE}/imports/i1`, { status: 'done' })
  server.records.set(`${WORKSPACE}/imports/i2`, { status: 'done', review: { decision: 'approved' } })
  expect(await call('campaignSendInfo')).toMatchObject({
    result: { estimate: 2, days: 1, firstCampaign: false },
  })

  // Pressing the button several times must not send twice. Each call succeeds, but they start one
  // sending between them, and so does a call after the campaign was sent.
  const answers = await Promise.all([schedule(), schedule(), schedule()])
  expect(answers).toEqual(answers.map(() => ({ result: null })))
  await waitForStatus('sent')
  expect(receivers()).toEqual(['anna@gmail.com', 'finn@example.se'])
  // The first contact's name is empty, so the value comes from the other contact with the same
  // mailbox.
  expect(mails().find(({ to }) => to.startsWith('anna'))?.contact).toEqual({ first_name: 'Anna' })
  expect(stored()).toMatchObject({ counts: { total: 2, delivered: 2 }, prep: { mailable: 2 } })
  expect(await schedule()).toEqual({ result: null })
  expect(mails()).toHaveLength(2)
})

/** Adds a draft, and a group of people with the same id. */
function addGroup(id: string, people: number) {
  addDraft(id)
  server.records.set(`${WORKSPACE}/segments/${id}`, { name: id, filters: { tagId: id } })
  // Ids and addresses begin with the group's id, so groups have no people in common. The tag is
  // what the segment's filter looks for.
  for (let n = 0; n < people; n++) addContact(`${id}${n}`, `${id}${n}@example.se`, { tags: [id] })
}

// The groups show where the limits lie: 40 people need no sample, while 60 get 50 mails first and
// the other ten wait. Of those 50, six bounces (12%) fail the sample and five (10%) pass it.
test('until a small group has got an e-mail well, each one to more than 50 people begins with such a group', async () => {
  server.records.remove(sendingStatePath(WORKSPACE))
  const send = async (id: string) => {
    campaign = `${WORKSPACE}/campaigns/${id}`
    const { result } = await call('campaignSendInfo', { segmentId: id })
    await schedule({ campaignId: id, segmentId: id })
    return result
  }
  // Stores the bounces directly, for the first mails of whichever campaign is current. Call it
  // only once enough mails exist, because `slice` silently gives fewer.
  const bounce = (mailCount: number) => {
    for (const { id } of mails().slice(0, mailCount))
      storeBounce(server, { campaignPath: campaign, id }, 'hard')
  }
  addGroup('guests', 40)
  expect(await send('guests')).toMatchObject({ firstCampaign: false, review: false })
  await waitForStatus('sent')
  // After six bounces out of 40, the workspace still counts as new, so the next campaign begins
  // with a sample.
  bounce(6)

  addGroup('friends', 60)
  expect(await send('friends')).toMatchObject({ firstCampaign: true, review: false })
  await waitForReason('sample')
  expect(mails()).toHaveLength(50)
  bounce(6)
  // An e-mail to a few people doesn't wait for the others.
  addGroup('staff', 3)
  await send('staff')
  await waitForStatus('sent')

  addGroup('regulars', 60)
  expect(await send('regulars')).toMatchObject({ firstCampaign: true })
  await waitForReason('sample')
  bounce(5)
  // Whoever unsubscribes meanwhile gets nothing.
  server.records.merge(`${WORKSPACE}/conversations/regulars59`, { emailConsent: { status: 'unsubscribed' } })
  // Lets the waiting time of both samples run out, that of `friends` as well as that of
  // `regulars`.
  server.clock.advance(2 * HOUR_MS)
  await waitForStatus('sent')
  // `regulars59` was among the ten still waiting, so 50 + 9 mails go out.
  expect(mails()).toHaveLength(59)

  // The good result of `regulars` does not rescue this campaign: its own sample decides. A member
  // can't resume it, but the operator can, and then the remaining ten get their mails.
  campaign = `${WORKSPACE}/campaigns/friends`
  await waitForStatus('paused')
  expect(stored()).toMatchObject({ pauseReason: 'sample_failed' })
  const resume = () => call('resumeCampaign', { campaignId: 'friends' })
  expect(await resume()).toMatchObject(refusal('FAILED_PRECONDITION', /look at/))
  resumePausedCampaign(server, campaign)
  await waitForStatus('sent')
  expect(mails()).toHaveLength(60)
})

// Each change happens between scheduling and the start, so it is the check at the start that must
// notice it. The status differs by what can be done: fix the text, give up, or ask the operator.
test.each([
  [
    'its text has become invalid',
    'paused',
    () => server.records.merge(campaign, { content: { subject: '' } }),
  ],
  ['everybody has left', 'failed', () => server.records.remove(`${WORKSPACE}/conversations/g0`)],
  ['too many people got through', 'review', () => addGuests(1001)],
])(
  'the owner and the member who planned an e-mail are told once that it stops: %s',
  async (_, status, change) => {
    // The review of large groups concerns first campaigns, so the third case needs a workspace
    // that has not sent yet.
    server.records.remove(sendingStatePath(WORKSPACE))
    // Each notice is in the reader's own language. The editor has no locale here and gets English.
    server.records.merge(`users/${saga.uid}`, { locale: 'sv' })
    addGuests(1)
    await schedule({ when: server.clock.now() + HOUR_MS })
    change()
    server.clock.advance(HOUR_MS)
    await waitForStatus(status)
    const told = server.outbox.list().map(({ to, subject }) => [to, subject])
    // Comparing the whole list proves that nobody is told twice. Sorting makes the order of
    // sending irrelevant.
    expect(told.sort()).toEqual([
      [editor.email, 'Your email has stopped: Bullar'],
      [saga.email, 'Ditt mejl har stannat: Bullar'],
    ])
  },
)

// The reason decides who may resume, as the `sample_failed` case above shows, so an automatic
// pause must not replace a member's own.
test('an automatic pause leaves alone what a member has paused', async () => {
  server.records.merge(campaign, { status: 'paused', pauseReason: 'user', pausedFrom: 'sending' })
  pauseCampaignFor(server, campaign, 'bounces')
  expect(stored()).toMatchObject({ pauseReason: 'user' })
})

test('a first e-mail to more than a thousand waits for the operator', async () => {
  server.records.remove(sendingStatePath(WORKSPACE))
  // One more than the thousand that may go without review.
  addGuests(1001)
  expect(await call('campaignSendInfo')).toMatchObject({ result: { estimate: 1001, review: true } })
  await schedule()
  expect(stored().status).toBe('review')
  await call('unscheduleCampaign')
  expect(stored().status).toBe('draft')
  expect(mails()).toEqual([])

  // The group may grow between scheduling and sending, so the number of recipients is checked again.
  server.records.remove(`${WORKSPACE}/conversations/g0`)
  // With `g0` gone, 1000 people are left and scheduling succeeds. `addGuests(1)` then makes it
  // 1001 again, so the review comes only at the start.
  const when = server.clock.now() + HOUR_MS
  await schedule({ when })
  expect(stored().status).toBe('scheduled')
  addGuests(1)
  server.clock.advance(HOUR_MS)
  await waitForStatus('review')
  decideCampaign(server, campaign, true)
  // The operator's approval does not replace the sample: the first 50 mails still go ahead of the
  // others.
  await waitForReason('sample')
  expect(server.outbox.list()[0]).toMatchObject({ to: editor.email, subject: 'Your email may go out' })
})

test('owners are not told that an approved e-mail goes out while the workspace may not send', async () => {
  server.records.merge(`${WORKSPACE}/mailSettings/sender`, { status: 'review' })
  // Puts the campaign back into review each time, since a decision moves it out of that status.
  // The outbox is not emptied, so the second result would also show a notice from the first
  // decision.
  const decide = (isApproved: boolean) => {
    server.records.merge(campaign, { status: 'review', scheduledBy: saga.uid })
    decideCampaign(server, campaign, isApproved)
    return server.outbox.list().map(({ subject }) => subject)
  }
  expect(decide(true)).toEqual([])
  expect(decide(false)).toEqual(['Your email needs another look'])
})

// With 20 mails a day, 50 guests take three days: 20, 20 and 10.
test('mails above the daily limit go out on the next days, at the same time of day', async () => {
  server.records.merge(sendingStatePath(WORKSPACE), { dailyCap: 20 })
  addGuests(50)
  expect(await call('campaignSendInfo')).toMatchObject({ result: { dailyCap: 20, days: 3 } })
  await schedule()
  await waitForReason('ws_daily')
  expect(mails()).toHaveLength(20)
  server.clock.advance(DAY_MS)
  await vi.waitFor(() => expect(mails()).toHaveLength(40), 5000)
  await call('cancelCampaign')
  server.clock.advance(DAY_MS)
  // There is no change to wait for, so this gives the server real time in which a third portion
  // would have appeared.
  await new Promise((resolve) => setTimeout(resolve, 600))
  expect(mails()).toHaveLength(40)
  expect(stored()).toMatchObject({ status: 'cancelled' })
})

test('a scheduled e-mail keeps its group, also when that is deleted, and can be edited until it begins', async () => {
  addGuests(3)
  server.records.merge(`${WORKSPACE}/conversations/g1`, { tags: ['regulars'] })
  server.records.set(`${WORKSPACE}/segments/s1`, { name: 'Stamgäster', filters: { tagId: 'regulars' } })
  const when = server.clock.now() + HOUR_MS
  await schedule({ when, segmentId: 's1' })
  // The campaign stores its own copy of the group, which is why the segment can be deleted later.
  expect(stored()).toMatchObject({
    status: 'scheduled',
    scheduledAt: new Date(when),
    audience: { name: 'Stamgäster' },
  })
  await call('unscheduleCampaign')
  // `toEqual` also checks that `scheduledAt` and `audience` are gone. Only `plan` remembers the
  // choice of group and time.
  expect(stored()).toEqual({
    plan: { segmentId: 's1', at: new Date(when) },
    name: 'Bullar',
    kind: 'campaign',
    status: 'draft',
    content: expect.anything(),
    mediaIds: [],
  })

  await schedule({ when, segmentId: 's1' })
  server.records.remove(`${WORKSPACE}/segments/s1`)
  server.clock.advance(HOUR_MS)
  await waitForStatus('sent')
  expect(receivers()).toEqual(['gast1@example.se'])
  expect(await call('unscheduleCampaign')).toMatchObject(refusal('FAILED_PRECONDITION', /on its way/))
})

test('a scheduled e-mail waits while sending is closed, and then continues by itself', async () => {
  addGuests(2)
  const when = server.clock.now() + HOUR_MS
  await schedule({ when })
  // Two things hold the mails back now. `findHoldReason` reports the sender's review first, and
  // `closed` only once the sender is active.
  server.records.merge(WORKSPACE, { brindlemailSending: false })
  server.records.merge(`${WORKSPACE}/mailSettings/sender`, { status: 'review' })
  server.clock.advance(HOUR_MS)
  await waitForReason('review')
  server.records.merge(`${WORKSPACE}/mailSettings/sender`, { status: 'active' })
  await waitForReason('closed')
  await call('pauseCampaign')
  server.records.merge(WORKSPACE, { brindlemailSending: true })
  // Opening the workspace must not override a member's pause. The wait gives mails time to appear
  // if it did.
  await new Promise((resolve) => setTimeout(resolve, 400))
  expect(mails()).toEqual([])
  await call('resumeCampaign')
  await waitForStatus('sent')
  expect(mails()).toHaveLength(2)
})

// Problems pile up from here on, mostly without being solved. So each step also shows which reason
// wins when several apply, up to `suspended`, which beats the others.
test('a refusal to send gives the reason, and leaves the draft unchanged', async () => {
  const expectRefusal = async (message: RegExp, data?: object) => {
    expect(await schedule(data)).toMatchObject(refusal('FAILED_PRECONDITION', message))
    expect(stored().status).toBe('draft')
  }
  await expectRefusal(/Nobody has said yes/)
  addContact('a', 'anna@example.se', { emailConsent: { status: 'confirmed', importId: 'i1' } })
  await expectRefusal(/brought in/)
  expect(await call('campaignSendInfo')).toMatchObject(refusal('FAILED_PRECONDITION', /brought in/))
  // A rejected import is no opt-out, so the person can still be asked for consent.
  server.records.set(`${WORKSPACE}/imports/i1`, { review: { decision: 'rejected' } })
  await expectRefusal(/may not get emails from here/)
  expect(await call('requestEmailConsent', { conversationId: 'a' })).toEqual({ result: null })
  expect(server.outbox.list()[0]).toMatchObject({ to: 'anna@example.se' })
  addGuests(1)
  server.records.set(`${WORKSPACE}/segments/s1`, { name: 'Stamgäster', filters: { tagId: 'regulars' } })
  await expectRefusal(/in this group/, { segmentId: 's1' })
  expect(await call('campaignSendInfo', { segmentId: 's1' })).toMatchObject(
    refusal('FAILED_PRECONDITION', /in this group/),
  )
  // This filter has `tag` where `tagId` is expected. It must be refused like a deleted group, not
  // read as a group without conditions, which would reach everybody.
  server.records.set(`${WORKSPACE}/segments/odd`, { name: 'Stamgäster', filters: { tag: 'regulars' } })
  for (const segmentId of ['gone', 'odd']) await expectRefusal(/has been deleted/, { segmentId })
  await expectRefusal(/not passed/, { when: server.clock.now() - HOUR_MS })
  server.records.merge(campaign, { content: { ...NEWS, subject: '' } })
  await expectRefusal(/something to fix/)
  server.records.merge(`${WORKSPACE}/mailSettings/sender`, { replyTo: ' ' })
  await expectRefusal(/who your emails come from/)
  server.records.merge(WORKSPACE, { brindlemailSending: false })
  await expectRefusal(/switched off/)
  // When an admin has closed sending, `findHoldReason` returns `closed` before it looks at the
  // sender, so the review added here doesn't change the message.
  server.records.merge(WORKSPACE, { sendingSetBy: 'admin' })
  server.records.merge(`${WORKSPACE}/mailSettings/sender`, { status: 'review' })
  await expectRefusal(/switched off/)
  server.records.merge(WORKSPACE, { suspended: true })
  await expectRefusal(/suspended/)
})

test('a test mail goes to the member who asks for it, even without a sender', async () => {
  server.records.remove(`${WORKSPACE}/mailSettings/sender`)
  expect(await call('sendTestMail')).toEqual({ result: { to: editor.email } })
  expect(server.outbox.list()[0]).toMatchObject({ to: editor.email, subject: 'Hej du' })
  expect(stored().status).toBe('draft')

  // This e-mail fits into a record, but its test mail does not: that contains the text twice, as HTML and as plain
  // text.
  const paras = Array(8).fill({ runs: [{ t: 'Bullar '.repeat(270) }] })
  // Each paragraph has 7 × 270 = 1890 characters, so 60 blocks of eight come to 907,200. Twice
  // that is over 1.8 million, before any markup.
  server.records.merge(campaign, { content: { ...NEWS, blocks: Array(60).fill({ type: 'text', paras }) } })
  expect(await call('sendTestMail')).toEqual(refusal('FAILED_PRECONDITION', /something to fix/))
})
