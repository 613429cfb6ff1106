/*
 * Runs mail automations from end to end on a test server with a clock that the tests move. Most
 * tests save an automation, start it, let contacts join through tags, forms, segments or chats,
 * and then compare the e-mails that were recorded as sent. Sending goes on in the background, so
 * results are awaited with `vi.waitFor`. Before a test claims that nothing more was sent, it
 * usually waits until the automation is idle, because otherwise the claim could hold just because
 * the work wasn't done yet.
 */
import { TZDate } from '@date-fns/tz'
import { beforeEach, expect, test, vi } from 'vitest'
import { DAY_MS, HOUR_MS } from '../../../../shared/durations.ts'
import { prepareStoredMail } from '../../../../shared/mail/campaign.ts'
import type { SequencePlan } from '../../../../shared/mail/mailSequences.ts'
import { buildStarter } from '../../../../shared/mail/starters/buildStarter.ts'
import type { RecordData } from '../../../documents/records.ts'
import { openSalon } from '../../../testSalon.ts'
import { addressConsentPath, buildConsentWrites } from '../../inbox/addressConsent.ts'
import { askForConsent } from '../../inbox/emailConsent.ts'
import { storeBounce, unsubscribe } from '../sending/mailEvents.ts'
import { renderSentMail } from '../sending/renderSentMail.ts'
import { sendingStatePath } from '../sending/sendingState.ts'
import type { SentMail } from '../sending/sentRecords.ts'
import { buildConfirmationWrites } from './buildEnrollmentWrites.ts'
import { pauseSequenceFor } from './operator.ts'
import { type Enrollment, sequenceAt } from './sequenceRecord.ts'

const wsId = 'w1'
const WORKSPACE = `workspaces/${wsId}`
/** Two days before daylight saving time begins. */
const FRIDAY = new TZDate(2027, 2, 26, 10, 0, 'Europe/Stockholm')
const { server, editor } = openSalon({ owner: 'saga', editor: 'editor' }, { now: FRIDAY.getTime() })

// Every test needs an active sender and the two tags that the automations refer to.
beforeEach(() => {
  server.records.set(`${WORKSPACE}/mailSettings/sender`, {
    companyName: 'Salong Saga AB',
    postalAddress: 'Storgatan 1, Umeå',
    fromName: 'Salong Saga',
    handle: 'saga',
    replyTo: 'hej@salongsaga.se',
    status: 'active',
  })
  server.records.set(`${WORKSPACE}/tags/new`, { name: 'Ny kund' })
  server.records.set(`${WORKSPACE}/tags/booked`, { name: 'Bokat' })
})

/**
 * The clock takes a span, not a time, so the current time is subtracted.
 */
const advanceClockTo = (time: Date) => server.clock.advance(time.getTime() - server.clock.now())
/**
 * The ISO text of a TZDate shows local time, and its first 16 characters end at the minute:
 * "2027-03-26T10:01".
 */
const wallClock = (at: Date) => new TZDate(at, 'Europe/Stockholm').toISOString().slice(0, 16)

const call = async (name: string, data: object = {}) => server.call(name, { wsId, ...data }, editor)

/**
 * The button gives each e-mail a link, which a test below follows.
 */
const buildMail = (subject: string, text = 'Välkommen hit!') => ({
  ...buildStarter('blank', { workspaceName: 'Salong Saga', lang: 'sv' }),
  subject,
  preheader: 'Hej',
  blocks: [
    { id: 't1', type: 'text', paras: [[{ t: text }]] },
    { id: 'b1', type: 'button', label: 'Boka', href: 'https://salongsaga.example/boka' },
  ],
})

/**
 * Writes straight to the record, so the automation itself isn't saved again and the change must be
 * noticed from the e-mail.
 */
function editStoredMail(path: string, subject: string): void {
  const { content } = prepareStoredMail(buildMail(subject))
  server.records.merge(path, { content })
}

/**
 * Builds the steps s1, s2 and so on from texts: "3 days" becomes `{ n: 3, unit: 'days' }`. The
 * plan can replace the trigger but not the steps, which are spread after it.
 */
async function createSequence(delays: string[], plan: Partial<SequencePlan> | object = {}): Promise<string> {
  const steps = delays.map((delay, index) => {
    const [n, unit] = delay.split(' ')
    return { id: `s${index + 1}`, delay: { n: Number(n), unit } }
  })
  const mails = Object.fromEntries(
    steps.map(({ id }, index) => [id, { content: buildMail(`Mejl ${index + 1}`), name: '' }]),
  )
  const sequence = { trigger: { type: 'tag', tagId: 'new' }, ...plan, steps }
  const { result } = await call('saveMailSequence', { sequence, mails })
  const { sequenceId } = result as { sequenceId: string }
  // A changed e-mail is held back for a minute, as a test below shows. Skipping that minute here
  // lets the first e-mails go out at once, which is why they are sent at 10:01 and not at 10:00.
  server.clock.advance(60_000)
  return sequenceId
}

const setStatus = (sequenceId: string, action: string) =>
  call('setMailSequenceStatus', { sequenceId, action })
const stored = (sequenceId: string) =>
  sequenceAt(server.records, `${WORKSPACE}/mailSequences/${sequenceId}`) ?? expect.fail('It is gone.')

/**
 * By default, the contact has confirmed its address. The given data replaces these fields, so
 * `emailConsent: {}` makes a contact without consent.
 */
const addContact = (id: string, data: RecordData = {}) =>
  server.records.set(`${WORKSPACE}/conversations/${id}`, {
    platform: 'instagram',
    email: `${id}@example.se`,
    emailConsent: { status: 'confirmed' },
    ...data,
  })
/**
 * Replaces the whole list of tags. Without any tags given, it removes them all.
 */
const setTags = (id: string, ...tags: string[]) =>
  server.records.merge(`${WORKSPACE}/conversations/${id}`, { tags })

function listSentMails(): string[] {
  const mails = server.records.list(`${WORKSPACE}/campaigns`).flatMap(({ id, content }) =>
    server.records.list<SentMail>(`${WORKSPACE}/campaigns/${id}/mails`).map(({ to, at }) => ({
      at,
      line: `${wallClock(at)} ${to}: ${(content as { subject: string }).subject}`,
    })),
  )
  return mails.sort((a, b) => +a.at - +b.at || a.line.localeCompare(b.line)).map(({ line }) => line)
}

const expectSent = (lines: string[]) => vi.waitFor(() => expect(listSentMails()).toEqual(lines), 5000)
/**
 * Idle means that no step is due now: there is no next time, or it lies in the future. An
 * automation with e-mails for later is idle too.
 */
const waitUntilIdle = (sequenceId: string) =>
  vi.waitFor(() => {
    const { nextAt } = stored(sequenceId)
    expect(nextAt === undefined || +nextAt > server.clock.now()).toBe(true)
  }, 5000)

test('three e-mails over two weeks and a clock change each go out once and on time', async () => {
  const id = await createSequence(['0 hours', '3 days', '12 days'], {
    window: { from: 9, to: 17, days: [1, 2, 3, 4, 5] },
    stopTagId: 'booked',
  })
  // Had the tag before the start, and only those who get it afterwards join.
  addContact('before', { tags: ['new'] })
  addContact('booked', { tags: ['booked'] })
  expect(await setStatus(id, 'start')).toEqual({ result: null })
  await waitUntilIdle(id)
  addContact('ida')
  // The same address in another spelling, so the two contacts count as one person and get one
  // e-mail.
  addContact('ida2', { email: 'Ida@example.se' })
  setTags('ida', 'new')
  setTags('ida2', 'new')
  // `before2` doesn't join, because its address belongs to `before`, who already had the tag. `booked` doesn't join,
  // because it has the stop tag.
  addContact('before2', { email: 'before@example.se', tags: ['new'] })
  setTags('booked', 'booked', 'new')
  // Without consent, `bo` gets nothing yet. The confirmation below lets him join, although the tag
  // was there before.
  addContact('bo', { emailConsent: {}, tags: ['new'] })
  await expectSent(['2027-03-26T10:01 ida@example.se: Mejl 1'])
  server.records.commit(
    buildConsentWrites(server, addressConsentPath(WORKSPACE, 'bo@example.se'), 'confirmed'),
  )
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(2), 5000)
  // Ida and Bo are the two who joined. The second contact of Ida isn't counted.
  expect(stored(id).stats).toMatchObject({ enrolled: 2, sent: 2, steps: { s1: { total: 2, delivered: 2 } } })

  // Clocks went forward on 28 March. Three days are counted as calendar days: the e-mail is due on
  // Monday at 10:01 local time, although 72 hours after Friday 10:01 would be 11:01. So nothing is
  // sent at 10:00, and both e-mails are there at 10:02.
  advanceClockTo(new TZDate(2027, 2, 29, 10, 0, 'Europe/Stockholm'))
  await waitUntilIdle(id)
  expect(listSentMails()).toHaveLength(2)
  advanceClockTo(new TZDate(2027, 2, 29, 10, 2, 'Europe/Stockholm'))
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(4), 5000)

  // The automation sends nothing on a Saturday.
  advanceClockTo(new TZDate(2027, 3, 10, 12, 0, 'Europe/Stockholm'))
  await waitUntilIdle(id)
  expect(listSentMails()).toHaveLength(4)
  // Twelve days after 29 March is Saturday 10 April. The window allows Monday to Friday from 9 to
  // 17, so the e-mails wait until Monday 12 April at 9:00.
  advanceClockTo(new TZDate(2027, 3, 12, 9, 0, 'Europe/Stockholm'))
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(6), 5000)
  expect(listSentMails()[4]).toMatch(/^2027-04-12T09:0/)
  const enrollments = server.records.list<Enrollment>(`${WORKSPACE}/mailSequences/${id}/enrollments`)
  expect(enrollments.map(({ status }) => status)).toEqual(['done', 'done'])
  await waitUntilIdle(id)
  // With everybody done, there is no next time at all.
  expect(stored(id).nextAt).toBeUndefined()
})

test('a longer delay also applies to people who are already waiting, but a shorter one does not', async () => {
  const id = await createSequence(['0 hours', '4 days'])
  await setStatus(id, 'start')
  addContact('ida', { tags: ['new'] })
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(1), 5000)
  const { steps, trigger } = stored(id)
  const [first, second] = steps
  // Keeps the stored steps with their ids and e-mails and changes just the second delay. `mails`
  // is empty, because no content changes.
  const save = (n: number, more: object[] = []) =>
    call('saveMailSequence', {
      sequenceId: id,
      sequence: { trigger, steps: [first, { ...second, delay: { n, unit: 'days' } }, ...more] },
      mails: {},
    })

  // Ida joined with a delay of four days. After the change to two days she still waits on day
  // three.
  await save(2)
  server.clock.advance(3 * DAY_MS)
  await waitUntilIdle(id)
  expect(listSentMails()).toHaveLength(1)
  // The delay is now six days. On day five (3 + 2) there is still nothing, and one day later the
  // e-mail goes out.
  await save(6)
  server.clock.advance(2 * DAY_MS)
  await waitUntilIdle(id)
  expect(listSentMails()).toHaveLength(1)
  server.clock.advance(DAY_MS)
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(2), 5000)

  // People who have finished the automation don't get an e-mail that is added later. People who join later do.
  const mails = { s3: { content: buildMail('Nytt'), name: 'Nytt' } }
  const answer = { sequenceId: id, sequence: { trigger, steps: [first, { id: 's3' }] }, mails }
  await call('saveMailSequence', answer)
  // Saving the same answer twice must not create a second e-mail for the new step, so the id has
  // to stay the same.
  const createdMailId = stored(id).steps[1]?.mailId
  await call('saveMailSequence', answer)
  expect(stored(id).steps[1]?.mailId).toBe(createdMailId)
  // The step is gone from the automation, but the record of its e-mail is kept.
  expect(server.records.get(`${WORKSPACE}/campaigns/${second?.mailId}`)).toMatchObject({ kind: 'sequence' })
  server.clock.advance(DAY_MS)
  await waitUntilIdle(id)
  expect(listSentMails()).toHaveLength(2)
  // Bo joins after the change and gets both e-mails without the clock being moved, because the new
  // step was saved without a delay.
  addContact('bo', { tags: ['new'] })
  await vi.waitFor(
    () =>
      expect(
        listSentMails()
          .slice(2)
          .map((line) => line.slice(17)),
      ).toEqual(['bo@example.se: Mejl 1', 'bo@example.se: Nytt']),
    5000,
  )
})

test('nobody gets the first e-mail again after it is replaced or their address changes', async () => {
  const id = await createSequence(['0 hours', '3 days'])
  await setStatus(id, 'start')
  for (const name of ['eva', 'ida']) addContact(name, { tags: ['new'], emailSource: 'manual' })
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(2), 5000)
  // Gives the contact a new address and consent for it, since consent belongs to an address.
  const move = async (name: string) => {
    const email = `${name}@nya.example`
    await call('setConversationFields', { conversationId: name, email })
    await call('attestEmailConsent', { conversationId: name })
  }
  // Ida moves between her first and second e-mail, Eva after her last one. Both cases must not
  // start the automation over.
  await move('ida')
  const { steps, trigger } = stored(id)
  // The first step gets a new id and a new e-mail without delay, and the second stays. Both people
  // have already passed the first place, so "Nytt" must not reach them.
  const replaced = [{ id: 's9', delay: { n: 0, unit: 'hours' } }, steps[1]]
  const mails = { s9: { content: buildMail('Nytt'), name: '' } }
  await call('saveMailSequence', { sequenceId: id, sequence: { trigger, steps: replaced }, mails })
  server.clock.advance(3 * DAY_MS)
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(4), 5000)
  // Eva has finished the automation by now, so her new address gets no e-mail.
  await move('eva')
  server.clock.advance(4 * DAY_MS)
  await waitUntilIdle(id)
  expect(listSentMails().map((line) => line.slice(17))).toEqual([
    'eva@example.se: Mejl 1',
    'ida@example.se: Mejl 1',
    'eva@example.se: Mejl 2',
    'ida@nya.example: Mejl 2',
  ])
})

test('an automation that a chat started continues at a corrected address', async () => {
  const id = await createSequence(['0 hours', '3 days'], { trigger: { type: 'dm' } })
  await setStatus(id, 'start')
  // Neither this address nor the corrected one has consent, so both must be confirmed through the
  // link in an e-mail.
  addContact('ida', { emailConsent: {}, isClaim: true })
  // Follows the link of the first entry in the outbox, so it has to be called right after the
  // request that it should answer.
  const confirm = async () => {
    const url = server.outbox.list()[0]?.link?.url ?? ''
    await fetch(url, { method: 'POST', body: new URLSearchParams({ answer: 'confirmed' }) })
  }
  askForConsent(server, WORKSPACE, 'ida@example.se', 'ida')
  await confirm()
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(1), 5000)
  await call('setConversationFields', { conversationId: 'ida', email: 'ida@nya.example' })
  await call('requestEmailConsent', { conversationId: 'ida' })
  await confirm()
  server.clock.advance(3 * DAY_MS)
  await waitUntilIdle(id)
  expect(listSentMails().map((line) => line.slice(17))).toEqual([
    'ida@example.se: Mejl 1',
    'ida@nya.example: Mejl 2',
  ])
  // Still one: the new address continued the old enrollment instead of adding another.
  expect(stored(id).stats.enrolled).toBe(1)
})

test('people who opt out, get the stop tag, are deleted or whose mail bounces get nothing more', async () => {
  const id = await createSequence(['0 hours', '2 days'], { stopTagId: 'booked', allowReenroll: true })
  await setStatus(id, 'start')
  // Four of the five leave in different ways, and each is named after its way. `stays` shows that
  // the others don't affect those who remain.
  const people = ['away', 'booked', 'bounced', 'gone', 'stays']
  for (const one of people) addContact(one, { tags: ['new'] })
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(5), 5000)
  const campaign = `${WORKSPACE}/campaigns/${stored(id).steps[0]?.mailId}`
  const placeOf = (name: string) => {
    const mail = server.records.list<SentMail>(`${campaign}/mails`).find(({ to }) => to.startsWith(name))
    return { campaignPath: campaign, id: mail?.id ?? '' }
  }
  // These two act on a sent e-mail, so they need its place: the campaign and the id of the e-mail.
  unsubscribe(server, placeOf('away'), 'unsubsLink')
  storeBounce(server, placeOf('bounced'), 'hard')
  setTags('booked', 'new', 'booked')
  // This contact has the address of `stays` and the stop tag. The tag is ignored, because the contact isn't confirmed.
  addContact('stranger', { email: 'stays@example.se', emailConsent: {}, tags: ['booked'] })
  await call('deleteContact', { conversationId: 'gone' })
  const active = server.records
    .list<Enrollment>(`${WORKSPACE}/mailSequences/${id}/enrollments`)
    .filter(({ status }) => status === 'active')
  expect(active).toHaveLength(1)
  // All five e-mails count in the total. The bounced one isn't counted as delivered, which leaves
  // four.
  expect(stored(id).stats.steps.s1).toEqual({ total: 5, delivered: 4, hard: 1, unsubs: 1, complained: 0 })
  // Another contact with the address of `stays` and the stop tag, this time one that only claims
  // the address. It doesn't stop the automation either, as the sixth e-mail shows.
  addContact('chatter', { email: 'stays@example.se', isClaim: true, tags: ['booked'] })
  server.clock.advance(2 * DAY_MS)
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(6), 5000)

  // People can join again after thirty days at the earliest.
  setTags('stays')
  // The tag is removed and set again, because getting the tag is what makes people join. This is
  // two days after the first time, so it has no effect. After 29 more days it is day 31, and
  // `stays` joins as the sixth enrollment and gets the seventh e-mail.
  setTags('stays', 'new')
  server.clock.advance(29 * DAY_MS)
  setTags('stays')
  setTags('stays', 'new')
  await vi.waitFor(() => expect(stored(id).stats.enrolled).toBe(6))
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(7), 5000)
})

test('an edited e-mail of a running automation goes out a minute later, if it passes the checks', async () => {
  const id = await createSequence(['0 hours'])
  await setStatus(id, 'start')
  const mailId = stored(id).steps[0]?.mailId
  const path = `${WORKSPACE}/campaigns/${mailId}`
  addContact('ida', { tags: ['new'] })
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(1), 5000)
  // Ida already has the old version. Bo joins right after the change and has to wait until the
  // e-mail has been left alone for a minute.
  editStoredMail(path, 'Nytt ämne')
  addContact('bo', { tags: ['new'] })
  await waitUntilIdle(id)
  expect(listSentMails()).toHaveLength(1)
  server.clock.advance(60_000)
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(2), 5000)
  // Both sent e-mails are drawn after the change. Ida's must still show the old subject, so a sent
  // e-mail keeps the version that was sent.
  const drawn = server.records
    .list<SentMail>(`${path}/mails`)
    .map((mail) => renderSentMail(server, path, mail.id) ?? expect.fail('It cannot be drawn.'))
  expect(drawn.map(({ subject }) => subject).sort()).toEqual(['Mejl 1', 'Nytt ämne'])
  const link = /href="([^"]+\/c\/[^"]+)"/.exec(drawn[0]?.html ?? '')?.[1] ?? ''
  // The redirect isn't followed, so that its target can be read from the answer and no request
  // goes to the website.
  const click = await fetch(link, { redirect: 'manual' })
  expect(click.headers.get('location')).toMatch(/^https:\/\/salongsaga\.example\/boka/)

  // An e-mail without a subject doesn't pass the checks. That is found when the minute is over and
  // Cia's e-mail is due, so the automation is still active before.
  editStoredMail(path, '')
  addContact('cia', { tags: ['new'] })
  await waitUntilIdle(id)
  expect(stored(id).status).toBe('active')
  server.clock.advance(60_000)
  await vi.waitFor(() => expect(stored(id)).toMatchObject({ status: 'paused', pauseReason: 'checks' }), 5000)
  expect(server.outbox.list()[0]?.subject).toMatch(/^Your automation has stopped/)
  // Refused as long as the e-mail is faulty, with a message that says which one it is.
  expect(await setStatus(id, 'resume')).toMatchObject({
    error: { message: expect.stringContaining('email 1') },
  })
  editStoredMail(path, 'Nu så')
  server.clock.advance(60_000)
  await setStatus(id, 'resume')
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(3), 5000)
})

test('an automation says why its e-mails wait, and sends them once the reason is gone', async () => {
  const id = await createSequence(['0 hours'])
  await setStatus(id, 'start')
  // Switches off sending for the workspace, so Ida's e-mail waits with the reason "closed" until
  // it is switched on again.
  server.records.merge(WORKSPACE, { brindlemailSending: false })
  addContact('ida', { tags: ['new'] })
  const expectWaitingReason = (reason?: string) =>
    vi.waitFor(() => expect(stored(id).waiting?.reason).toBe(reason), 5000)
  await expectWaitingReason('closed')
  server.records.merge(WORKSPACE, { brindlemailSending: true })
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(1), 5000)

  server.records.set(`${WORKSPACE}/imports/i1`, { status: 'done' })
  // One more than the 500 imported people who may start in a day. They wait for the approval of
  // their import first.
  for (let n = 0; n < 501; n++) {
    addContact(`g${n}`, { tags: ['new'], emailConsent: { status: 'confirmed', importId: 'i1' } })
  }
  await expectWaitingReason('import_waiting')
  server.records.merge(`${WORKSPACE}/imports/i1`, { review: { decision: 'approved' } })
  await expectWaitingReason('new_daily')
  // Ida's e-mail and the 500 of the first day.
  expect(listSentMails()).toHaveLength(501)
  // At most 500 imported people start each day. One of today's places is reserved for the person who was left over
  // yesterday, so only 499 of these 500 start.
  server.clock.advance(DAY_MS - HOUR_MS)
  for (let n = 501; n < 1001; n++) {
    addContact(`g${n}`, { tags: ['new'], emailConsent: { status: 'confirmed', importId: 'i1' } })
  }
  // 501 + 499. The person left over from the first day gets the reserved place an hour later, when
  // a full day has passed, which makes 1001.
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(1000), 5000)
  server.clock.advance(HOUR_MS)
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(1001), 5000)
  await expectWaitingReason('new_daily')

  // The workspace may now send one e-mail a day. A second one waits until the same hour on the next day.
  server.clock.advance(DAY_MS)
  server.records.merge(sendingStatePath(WORKSPACE), { dailyCap: 1 })
  // The one new person who was still waiting. This e-mail uses up the daily limit of one, so Bo
  // has to wait.
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(1002), 5000)
  addContact('bo', { tags: ['new'] })
  await expectWaitingReason('ws_daily')
  // After 23 hours, the check caused by the new name must not send anything. The last hour makes
  // the day complete.
  server.clock.advance(DAY_MS - HOUR_MS)
  // Any change of the workspace makes its automations check at once whether they may send.
  server.records.merge(WORKSPACE, { name: 'Saga' })
  await waitUntilIdle(id)
  expect(listSentMails()).toHaveLength(1002)
  server.clock.advance(HOUR_MS)
  await vi.waitFor(() => expect(listSentMails()).toHaveLength(1003), 5000)
}, 30_000)

test('triggers start automations, and invalid changes are refused', async () => {
  addContact('ida', { emailConsent: {}, isClaim: true })
  server.records.set(`${WORKSPACE}/mailForms/f1`, { name: 'Butiken', reward: '10 % med SAGA10' })
  server.records.set(`${WORKSPACE}/segments/fans`, { name: 'Fans', filters: { tagId: 'fan' } })
  // One automation for each kind of trigger. The second names a form that doesn't exist and the
  // fourth names no segment, so these two can't be started.
  const begun = await Promise.all([
    createSequence(['0 hours'], { trigger: { type: 'form', formId: 'any' } }),
    createSequence(['0 hours'], { trigger: { type: 'form', formId: 'f2' } }),
    createSequence(['0 hours'], { trigger: { type: 'segment', segmentId: 'fans' } }),
    createSequence(['0 hours'], { trigger: { type: 'segment' } }),
    createSequence(['0 hours'], { trigger: { type: 'dm' } }),
  ])
  const answers = []
  for (const id of begun) answers.push((await setStatus(id, 'start')).error ? 'refused' : 'started')
  expect(answers).toEqual(['started', 'refused', 'started', 'refused', 'started'])

  const welcome = { formId: 'f1', content: buildMail('Hej'), name: 'Välkommen' }
  const { result } = await call('createFormWelcome', welcome)
  // A second call returns the same e-mail and automation instead of creating new ones.
  expect(await call('createFormWelcome', welcome)).toEqual({ result })
  const { mailId } = result as { mailId: string }
  // The reward of the form has been put into the e-mail.
  expect(JSON.stringify(server.records.get(`${WORKSPACE}/campaigns/${mailId}`))).toContain('SAGA10')
  const { sequenceId } =
    server.records.get<{ welcome: { sequenceId: string } }>(`${WORKSPACE}/mailForms/f1`)?.welcome ??
    expect.fail()
  server.clock.advance(60_000)
  await setStatus(sequenceId, 'start')

  // The numbers follow the order of `begun`, with the welcome automation of the form last.
  const joined = () => [...begun, sequenceId].map((id) => stored(id).stats.enrolled)
  server.records.commit(
    buildConfirmationWrites(server, addressConsentPath(WORKSPACE, 'ida@example.se'), {
      type: 'form',
      formId: 'f1',
    }),
  )
  // A confirmation through the form f1 starts the automation for any form and the welcome
  // automation of f1.
  expect(joined()).toEqual([1, 0, 0, 0, 0, 1])
  askForConsent(server, WORKSPACE, 'ida@example.se', 'ida')
  const confirm = server.outbox.list()[0]?.link?.url ?? ''
  await fetch(confirm, { method: 'POST', body: new URLSearchParams({ answer: 'confirmed' }) })
  setTags('ida', 'fan')
  // Confirming the link from the chat starts the last one in `begun`, and the tag makes Ida part
  // of the segment. The form automations don't count her again.
  expect(joined()).toEqual([1, 0, 1, 0, 1, 1])
  // Without its segment, the automation lets nobody else join, even with the right tag.
  server.records.remove(`${WORKSPACE}/segments/fans`)
  addContact('bo', { tags: ['fan'] })
  expect(joined()[2]).toBe(1)

  const [any = '', other = ''] = begun
  // An automation cannot use an e-mail of another one.
  await call('saveMailSequence', { sequenceId: other, sequence: { steps: [{ id: 'x', mailId }] }, mails: {} })
  expect(stored(other).steps[0]?.mailId).toBeNull()
  // The first automation is running and can't be deleted. The other was refused at the start, so
  // it can.
  expect(await call('deleteMailSequence', { sequenceId: any })).toHaveProperty('error')
  await call('deleteMailSequence', { sequenceId: other })
  expect(server.records.get(`${WORKSPACE}/mailSequences/${other}`)).toBeUndefined()
  const pauseForOperator = () => pauseSequenceFor(server, `${WORKSPACE}/mailSequences/${any}`, 'admin')
  // Already paused by the editor, so the operator's pause doesn't take over and the editor may
  // resume.
  await setStatus(any, 'pause')
  pauseForOperator()
  expect(await setStatus(any, 'resume')).toEqual({ result: null })
  // This time the automation was active, so the pause belongs to the operator. The editor can't
  // end it until they are an administrator of the platform.
  pauseForOperator()
  expect(await setStatus(any, 'resume')).toHaveProperty('error')
  server.records.set(`platformAdmins/${editor.uid}`, {})
  expect(await setStatus(any, 'resume')).toEqual({ result: null })
  server.records.remove(`platformAdmins/${editor.uid}`)
  // Archiving is final: the automation can't be started again.
  await setStatus(any, 'archive')
  expect(await setStatus(any, 'start')).toHaveProperty('error')
})
