/*
 * Checks what follows a comment on a post: which auto-reply takes it, what is sent publicly and in
 * private, and how failed, skipped and repeated answers are recorded. The tests store flows, let
 * invented people comment through `receiveComment`, and read the resulting records. The flow is
 * chosen before `receiveComment` returns, but the answer comes later from a job, so the tests wait
 * for it with `vi.waitFor`. Delays pass by advancing the server's clock. For failures, a test sets
 * an error for one person's conversation and clears it again when sending should work.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { HOUR_MS } from '../../../../shared/durations.ts'
import type { CommentFailure, FailureReason } from '../../../../shared/flows/commentFailure.ts'
import type { Flow } from '../../../../shared/flows/flow.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { createPerson } from '../../../platforms/person.ts'
import { setPrivateReplyError } from '../../../platforms/privateReplyErrors.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'
import { conversationIdOf } from '../../inbox/receiveMessage.ts'
import { type Comment, commentPath } from './comment.ts'
import { receiveComment, withdrawComment } from './receiveComment.ts'
import { resendCommentReply } from './resendCommentReply.ts'

const WORKSPACE = 'workspaces/salon'

const { server, saga, viewer } = openSalon({ editor: 'saga', viewer: 'viewer' }, { wsId: 'salon' })

// Sets both channels anew before each test, since some tests remove or change one.
beforeEach(() => {
  for (const platform of ['instagram', 'facebook']) addChannel(platform)
})

const addChannel = (platform: string, status = 'active') =>
  server.records.set(`${WORKSPACE}/channels/${platform}`, { platform, name: 'Saga', status })

/**
 * The same name has to give the same person each time: `conversationOf` finds a commenter's
 * conversation through it, even before the first comment.
 */
const writer = (name: string, platform = 'instagram') => ({
  wsId: 'salon',
  channelId: platform,
  platform,
  ...createPerson(name),
})

/**
 * Returns the comment as it is stored right after its arrival. It may already have a `flowId`, but
 * the answer is still to come.
 */
function comment(name: string, text = 'PRIS', postId = 'post', platform = 'instagram'): Comment {
  const id = receiveComment(server, writer(name, platform), { postId, text })
  return server.records.get<Comment>(commentPath(WORKSPACE, id)) as Comment
}

/**
 * The clock moves by a millisecond, so that flows added one after the other differ in `createdAt`
 * and the newer one can be told apart.
 */
function addFlow(id: string, trigger: object = {}, more: object = {}) {
  server.clock.advance(1)
  server.records.set(`${WORKSPACE}/flows/${id}`, {
    trigger: { type: 'comment_keyword', keywords: ['PRIS'], ...trigger },
    steps: [{ type: 'message', text: id }],
    createdAt: new Date(server.clock.now()),
    ...more,
  })
}

const storedFlow = (id: string) => server.records.get<Flow>(`${WORKSPACE}/flows/${id}`) as Flow
const conversationOf = (name: string) => `${WORKSPACE}/conversations/${conversationIdOf(writer(name))}`
/**
 * Lists only the automated texts. The thread also holds a line for the comment itself and notes
 * about answers that were not sent.
 */
const answersTo = (name: string) =>
  server.records
    .list(`${conversationOf(name)}/messages`)
    .flatMap(({ kind, text }) => (kind === 'automated' ? [text] : []))
const publicAnswersTo = (name: string) =>
  server.records
    .list<Comment>(`${WORKSPACE}/comments`)
    .flatMap(({ author, publicReply }) => (author.name === name && publicReply) || [])
const failures = () => server.records.list<CommentFailure>(`${WORKSPACE}/commentFailures`)
const failureOf = (name: string) => failures().find(({ author }) => author.name === name)

test('a comment is answered publicly and in private, and its author becomes a contact who waits for no answer', async () => {
  addFlow('prices', {}, { publicReplies: ['Kolla dina meddelanden!', 'Skickat!'], likeComment: true })
  comment('Anna')
  // Anna's answer has to be out before Bo comments, because the public texts take turns by post:
  // the first comment gets the first text, the next one the second.
  await vi.waitFor(() => expect(answersTo('Anna')).toEqual(['prices']))
  comment('Bo')
  // Under another post the turns start again, so Cia gets the first text.
  comment('Cia', 'PRIS', 'other', 'facebook')
  await vi.waitFor(() => expect(publicAnswersTo('Cia')).toEqual(['Kolla dina meddelanden!']))
  expect([...publicAnswersTo('Anna'), ...publicAnswersTo('Bo')]).toEqual([
    'Kolla dina meddelanden!',
    'Skickat!',
  ])
  // The flow asks for a like on all three comments, but only the one on Facebook gets it.
  const liked = server.records.list<Comment>(`${WORKSPACE}/comments`).filter((one) => one.liked)
  expect(liked).toMatchObject([{ author: { name: 'Cia' } }])
  const contact = server.records.get<Conversation>(conversationOf('Anna'))
  expect(contact).toMatchObject({ participant: { name: 'Anna' }, source: { type: 'comment' } })
  const thread = server.records.list(`${conversationOf('Anna')}/messages`)
  expect(thread.map(({ text }) => text).sort()).toEqual(['Kommenterade: ”PRIS”', 'prices'])
  // A comment doesn't count as a message from the contact: it opens no reply window and leaves
  // nothing unread.
  expect(contact).not.toHaveProperty('lastInboundAt')
  expect(contact?.unread ?? 0).toBe(0)
  expect(storedFlow('prices').stats.entries).toBe(3)

  // Without a matching keyword, the comment is stored but no contact is created.
  expect(comment('Dan', 'Fint!')).not.toHaveProperty('flowId')
  expect(server.records.get(conversationOf('Dan'))).toBeUndefined()
})

// Each row lists its flows from oldest to newest. A keyword beats `matchAny`, even if that flow
// names the post; then a flow for the post beats one for the channel, and that beats one without
// limits. In these rows the loser is the newer flow, so age can't explain the result. Age decides
// only between equals, as with `older` and `newer`. Flows for another post, another channel or
// direct messages don't take part.
test.each<[winner: string, text: string, postId: string, flows: Record<string, object>]>([
  ['word', 'Vad är priset?', 'post', { word: {}, any: { matchAny: true, keywords: [], postIds: ['post'] } }],
  ['chosen', 'pris', 'post', { chosen: { postIds: ['post'] }, everywhere: {} }],
  ['everywhere', 'pris', 'other', { everywhere: {}, chosen: { postIds: ['post'] } }],
  ['chosen', 'pris', 'post', { chosen: { postIds: ['post'] }, own: { channelIds: ['instagram'] } }],
  ['own', 'pris', 'post', { own: { channelIds: ['instagram'] }, every: {} }],
  ['newer', 'pris', 'post', { older: {}, newer: {}, elsewhere: { channelIds: ['facebook'] } }],
  ['older', 'pris', 'post', { older: {}, message: { type: 'dm_keyword' } }],
])('%s answers "%s" under %s', (winner, text, postId, flows) => {
  // The entries come in the order in which a row lists them, and that makes the later ones newer.
  for (const [id, trigger] of Object.entries(flows)) addFlow(id, trigger)
  expect(comment('Anna', text, postId).flowId).toBe(winner)
})

test('a second comment by the same person is answered only under another post', async () => {
  addFlow('prices', {}, { publicReplies: ['Skickat!'] })
  comment('Anna')
  // Comes while the first answer is still pending; the third comment comes after it was sent.
  // Neither leads to another answer.
  comment('Anna')
  await vi.waitFor(() => expect(answersTo('Anna')).toEqual(['prices']))
  comment('Anna')
  comment('Anna', 'PRIS', 'other')
  await vi.waitFor(() => expect(answersTo('Anna')).toEqual(['prices', 'prices']))
  expect(publicAnswersTo('Anna')).toEqual(['Skickat!', 'Skickat!'])
  // The two repeated comments count neither as entries nor as failures.
  expect(storedFlow('prices').stats.entries).toBe(2)
  expect(failures()).toEqual([])
})

test('a reminder to a contact who has never written is dropped without a note', async () => {
  const steps = [
    { type: 'message', text: 'prices' },
    { type: 'followUp', text: 'Hittade du den?' },
  ]
  addFlow('prices', {}, { steps })
  comment('Anna')
  // The run counts as completed although its follow-up is still waiting, which the `dueAt` below
  // shows.
  await vi.waitFor(() => expect(storedFlow('prices').stats.completed).toBe(1))
  const runs = () => server.records.list(`${conversationOf('Anna')}/flowRuns`)
  expect(runs().some(({ dueAt }) => dueAt)).toBe(true)
  // An hour is enough for the follow-up to fall due. Anna has only commented, so there is no reply
  // window to send it in.
  server.clock.advance(HOUR_MS)
  await vi.waitFor(() => expect(runs().some(({ dueAt }) => dueAt)).toBe(false))
  expect(answersTo('Anna')).toEqual(['prices'])
  expect(server.records.get<Conversation>(conversationOf('Anna'))).not.toHaveProperty('lastSkip')
})

// The tag step comes before the message. A missing tag therefore shows that the run stopped before
// its first step, not just before sending.
test('an auto-reply that is switched off before its answer changes nothing', async () => {
  const steps = [
    { type: 'addTag', tagIds: ['asked'] },
    { type: 'message', text: 'prices' },
  ]
  addFlow('prices', {}, { steps })
  comment('Anna')
  // Follows the comment without an `await`, so that the flow is already off when the job gets to
  // the run.
  server.records.merge(`${WORKSPACE}/flows/prices`, { enabled: false })
  await vi.waitFor(() => expect(failures()).toMatchObject([{ reason: 'flow_off' }]))
  expect(server.records.get(conversationOf('Anna'))).not.toHaveProperty('tags')
})

describe('an answer that does not go out', () => {
  // Without a reason, the error is cleared and the next attempt succeeds.
  const setTrouble = (name: string, reason?: FailureReason) =>
    setPrivateReplyError(server, conversationOf(name), reason)
  const resend = (caller = saga) =>
    server.call('resendCommentReply', { wsId: 'salon', failureId: failureOf('Anna')?.id }, caller)

  // Returns once the failure is recorded with the expected reason, so a test can go on from a
  // known state.
  async function failFor(name: string, reason: FailureReason) {
    setTrouble(name, reason)
    comment(name)
    await vi.waitFor(() => expect(failureOf(name)).toMatchObject({ reason }))
  }

  beforeEach(() => addFlow('prices'))

  test('is retried with growing delays after a temporary error, and sent when the error is over', async () => {
    await failFor('Anna', 'meta_busy')
    expect(failureOf('Anna')).toMatchObject({
      flowId: 'prices',
      channelId: 'instagram',
      status: 'retrying',
      author: { name: 'Anna', username: 'anna' },
      commentText: 'PRIS',
    })
    const waits: number[] = []
    // Each round advances the clock exactly to the planned retry and waits until the failed
    // attempt has stored a new time. Without that wait, the next round could read the old time and
    // record a delay of 0.
    for (let next = failureOf('Anna')?.nextRetryAt; waits.length < 4; next = failureOf('Anna')?.nextRetryAt) {
      const wait = (next?.getTime() ?? 0) - server.clock.now()
      waits.push(Math.round(wait / 60_000))
      server.clock.advance(wait)
      await vi.waitFor(() => expect(failureOf('Anna')?.nextRetryAt).not.toEqual(next))
    }
    // Delays in minutes: the second equals the first, then they double.
    expect(waits).toEqual([1, 1, 2, 4])
    setTrouble('Anna')
    // An hour is longer than the delay that is planned now, so the retry falls due.
    server.clock.advance(HOUR_MS)
    await vi.waitFor(() => expect(failureOf('Anna')).toMatchObject({ status: 'sent', resolvedBy: 'retry' }))
    expect(answersTo('Anna')).toEqual(['prices'])
    // Failed attempts don't count as failed sends as long as a retry can still succeed.
    expect(storedFlow('prices').stats.failedSends ?? 0).toBe(0)
  })

  test('is not retried once the comment is deleted', async () => {
    await failFor('Anna', 'meta_busy')
    const [{ id = '' } = {}] = server.records.list(`${WORKSPACE}/comments`)
    // The comment is withdrawn while a retry is pending. That retry then ends the failure for good
    // instead of planning another.
    withdrawComment(server, WORKSPACE, id)
    server.clock.advance(HOUR_MS)
    await vi.waitFor(() =>
      expect(failureOf('Anna')).toMatchObject({ status: 'failed', reason: 'comment_gone' }),
    )
    expect(server.records.get<Conversation>(conversationOf('Anna'))?.lastMessage.deleted).toBe(true)
  })

  test('is no longer retried after a day, and waits for a member', async () => {
    await failFor('Anna', 'rate_limited')
    const thread = () => server.records.list(`${conversationOf('Anna')}/messages`)
    // While retries go on, the thread has no note about the failure. The note and the failed send
    // appear only when the retries end.
    expect(thread().flatMap((line) => line.code ?? [])).toEqual([])
    server.clock.advance(24 * HOUR_MS)
    await vi.waitFor(() => expect(failureOf('Anna')).toMatchObject({ status: 'failed' }))
    expect(storedFlow('prices').stats.failedSends).toBe(1)
    expect(thread().flatMap((line) => line.code ?? [])).toEqual(['send_failed'])
  })

  // Each case breaks the channel before the comment arrives. The comment is still matched with its
  // flow, and the failure is final at once instead of being retried.
  test.each<[FailureReason, () => void]>([
    ['channel_off', () => server.records.remove(`${WORKSPACE}/channels/instagram`)],
    ['channel_off', () => addChannel('instagram', 'moved')],
    ['reconnect', () => addChannel('instagram', 'expired')],
    [
      'no_permission',
      () => server.records.merge(`${WORKSPACE}/channels/instagram`, { inboxSubscription: { ok: false } }),
    ],
  ])('has the reason %s', async (reason, breakChannel) => {
    breakChannel()
    comment('Anna')
    await vi.waitFor(() => expect(failureOf('Anna')).toMatchObject({ status: 'failed', reason }))
  })

  // Each case stops auto-replies before Anna comments, for her conversation or for the whole
  // workspace. The thread gets the code with its prefix, the failure record the plain reason.
  test.each<[code: string, reason: FailureReason, decide: () => void]>([
    ['skipped_opted_out', 'opted_out', () => server.records.merge(conversationOf('Anna'), { optOut: true })],
    [
      'skipped_automation_off',
      'automation_off',
      () => server.records.merge(conversationOf('Anna'), { automation: { enabled: false } }),
    ],
    [
      'skipped_paused',
      'paused',
      () =>
        server.records.merge(conversationOf('Anna'), {
          automationPausedUntil: new Date(server.clock.now() + HOUR_MS),
        }),
    ],
    ['skipped_suspended', 'suspended', () => server.records.merge(WORKSPACE, { suspended: true })],
  ])('counts as skipped if auto-replies are stopped: %s', async (code, reason, decide) => {
    server.records.merge(`${WORKSPACE}/flows/prices`, { publicReplies: ['Skickat!'] })
    decide()
    comment('Anna')
    await vi.waitFor(() => expect(failureOf('Anna')).toMatchObject({ status: 'skipped', reason }))
    // The public reply is held back too, so nobody is told in public about a message that was not
    // sent.
    expect(publicAnswersTo('Anna')).toEqual([])
    const thread = server.records.list(`${conversationOf('Anna')}/messages`)
    expect(thread.flatMap((line) => line.code ?? [])).toEqual([code])
    // A skipped answer leaves neither a failed send nor an entry in the flow's counts.
    expect(storedFlow('prices').stats).not.toHaveProperty('failedSends')
    expect(storedFlow('prices').stats.entries).toBe(0)
  })

  test('leaves the last message in the list while a member writes with the contact', async () => {
    const automationPausedUntil = new Date(server.clock.now() + HOUR_MS)
    server.records.merge(conversationOf('Anna'), {
      lastMessage: { text: 'Hej Anna!' },
      automationPausedUntil,
    })
    comment('Anna')
    await vi.waitFor(() => expect(failureOf('Anna')).toMatchObject({ reason: 'paused' }))
    const { lastMessage } = server.records.get<Conversation>(conversationOf('Anna')) ?? {}
    // The comment takes the place of the member's message, but the note about the skipped answer
    // doesn't take the place of the comment. `toEqual` also rules out additional fields such as a
    // code.
    expect(lastMessage).toEqual({ text: 'Kommenterade: ”PRIS”', at: expect.any(Date) })
  })

  test('can be sent again by a member until it succeeds, and only then gets a public reply', async () => {
    server.records.merge(`${WORKSPACE}/flows/prices`, { publicReplies: ['Skickat!'] })
    await failFor('Anna', 'blocked')
    expect(await resend(viewer)).toEqual(refusal('PERMISSION_DENIED', /role/))
    setTrouble('Anna', 'refused')
    // A failed attempt by a member is a normal result with a reason, not an error of the call. It
    // replaces the stored reason but isn't counted again: `failedSends` stays at 1.
    expect(await resend()).toEqual({ result: { blocked: true, reason: 'refused' } })
    expect(failureOf('Anna')).toMatchObject({ status: 'failed', reason: 'refused' })
    expect(storedFlow('prices').stats.failedSends).toBe(1)
    expect(publicAnswersTo('Anna')).toEqual([])
    setTrouble('Anna')
    expect(await resend()).toEqual({ result: {} })
    expect(publicAnswersTo('Anna')).toEqual(['Skickat!'])
    expect(failureOf('Anna')).toMatchObject({ status: 'sent', resolvedBy: 'manual' })
    expect(answersTo('Anna')).toEqual(['prices'])
    // Success takes the failure out of the count again, from 1 to 0.
    expect(storedFlow('prices').stats.failedSends).toBe(0)
    // A failure that is resolved can't be sent once more, so a second click doesn't lead to a
    // second message.
    expect(await resend()).toEqual({ result: { blocked: true, reason: 'done' } })
  })

  test('is not sent by a member while an automatic retry is due', async () => {
    await failFor('Anna', 'meta_busy')
    // The first retry is planned after one minute, so it is due now, but the job has had no chance
    // to run yet.
    server.clock.advance(60_000)
    const argument = { wsId: 'salon', failureId: failureOf('Anna')?.id ?? '' }
    const caller = server.accounts.callerOf(`Bearer ${server.accounts.openSession(saga.uid).idToken}`)
    // Called directly and without an `await`, since waiting for `server.call` could let the job
    // make the retry first. This is why the test has to get the caller from a session itself.
    expect(resendCommentReply({ ...server, argument, caller })).toEqual({ status: 'busy' })
  })

  // Each change comes after the failure, so the conditions have to be checked again when a member
  // sends. The 168 hours are seven days.
  test.each<[string, () => void]>([
    ['too_old', () => server.clock.advance(168 * HOUR_MS)],
    ['flow_off', () => server.records.merge(`${WORKSPACE}/flows/prices`, { enabled: false })],
    ['channel_off', () => addChannel('instagram', 'expired')],
    ['opted_out', () => server.records.merge(conversationOf('Anna'), { optOut: true })],
  ])('cannot be sent again for the reason %s', async (reason, change) => {
    await failFor('Anna', 'unknown')
    change()
    expect(await resend()).toEqual({ result: { blocked: true, reason } })
  })

  test('is sent for a later comment instead', async () => {
    await failFor('Anna', 'rate_limited')
    setTrouble('Anna')
    // The first comment got no answer, so a second one under the same post is not held back as a
    // repetition. Its answer settles the earlier failure.
    comment('Anna', 'PRIS tack')
    await vi.waitFor(() => expect(failureOf('Anna')).toMatchObject({ resolvedBy: 'later_comment' }))
    server.clock.advance(24 * HOUR_MS)
    // Bo's comment serves as a signal: when his answer is out, the job has run after the day has
    // passed. Only then does it mean something that Anna still has a single answer.
    comment('Bo')
    await vi.waitFor(() => expect(answersTo('Bo')).toEqual(['prices']))
    expect(answersTo('Anna')).toEqual(['prices'])
  })

  test('is neither lost nor sent twice, whenever the server is stopped', async () => {
    await failFor('Anna', 'rate_limited')
    setTrouble('Anna')
    const states = new Set<string>()
    // Looks at the records after each commit, which are the states that a stopped server could
    // leave behind. The set drops repeated states.
    server.documents.onCommit(() => {
      const runs = server.records.list(`${conversationOf('Anna')}/flowRuns`)
      states.add(`${runs.length} run, ${failureOf('Anna')?.status}, ${answersTo('Anna').length} answers`)
    })
    comment('Anna')
    await vi.waitFor(() => expect(storedFlow('prices').stats.completed).toBe(1))
    // Only two states may exist. The new run replaces the old one in a single commit, and the
    // answer is stored together with the status `sent`. A state such as "sent, 0 answers" would
    // mean a lost answer, and "retrying, 1 answers" one that could go out twice.
    expect([...states]).toEqual(['1 run, retrying, 0 answers', '1 run, sent, 1 answers'])
  })

  test('is deleted with the contact', async () => {
    await failFor('Anna', 'blocked')
    expect(storedFlow('prices').stats.failedSends).toBe(1)
    comment('Bo')
    const conversationId = conversationIdOf(writer('Anna'))
    await server.call('deleteContact', { wsId: 'salon', conversationId }, saga)
    expect(failures()).toEqual([])
    // The failure was counted, so deleting it has to lower the count as well, here from 1 to 0.
    expect(storedFlow('prices').stats.failedSends).toBe(0)
    expect(server.records.list(`${WORKSPACE}/comments`)).toEqual([
      expect.objectContaining({ author: { name: 'Bo', username: 'bo' } }),
    ])
    // A day is enough for what was still planned to fall due. Once Bo has his answer, the missing
    // conversation shows that nothing has created Anna's contact again.
    server.clock.advance(24 * HOUR_MS)
    await vi.waitFor(() => expect(answersTo('Bo')).toEqual(['prices']))
    expect(server.records.get(conversationOf('Anna'))).toBeUndefined()
  })
})
