/*
 * Talks to the agent through server calls as a member would, approves the cards it answers with,
 * and checks the stored posts, plans, ideas and brand profile. `say` sends a message and returns
 * the ids that point at the first card of the answer; `approve` takes those ids, and `cardOf`
 * reads the same card again from the records. A proposal must therefore be made with `say` before
 * it can be approved or changed. The messages and expected texts are Swedish, apart from some
 * requests about language.
 */
import { beforeEach, expect, test } from 'vitest'
import { DAY_MS } from '../../../../shared/durations.ts'
import type { ActionCard, ManagerMessage } from '../../../../shared/manager/agent.ts'
import type { WeekPlan } from '../../../../shared/manager/weekPlan.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'
import { findNewestAnswer } from '../testAnswer.ts'

const WORKSPACE = 'workspaces/w1'

/**
 * Two members with different roles, since approving depends on the role, and a single Facebook
 * channel. Tests that need another platform add or overwrite a channel record themselves.
 */
const { server, saga, ove } = openSalon({ editor: 'saga', viewer: 'ove' }, { channels: { fb: 'facebook' } })

// The patterns below match Swedish answers, so the member who chats needs this locale before each
// test.
beforeEach(() => {
  server.records.merge(`users/${saga.uid}`, { locale: 'sv' })
})

interface ChatCard {
  threadId: string
  messageId: string
  cardId: string
}

const call = (name: string, data: object, caller = saga) => server.call(name, { wsId: 'w1', ...data }, caller)

/**
 * Without `about`, the null `threadId` begins a new chat. With it, the message goes to the same
 * thread and concerns that card. `cardId` is an empty string when the answer has no card, which
 * the language test relies on.
 */
async function say(text: string, about?: ChatCard): Promise<ChatCard & { text: string }> {
  const { result } = (await call('managerChat', { threadId: about?.threadId ?? null, text, about })) as {
    result: { threadId: string }
  }
  const answer = findNewestAnswer(server, result.threadId)
  return { ...result, messageId: answer.id, cardId: answer.cards[0]?.id ?? '', text: answer.text }
}

const messageAt = ({ threadId, messageId }: Omit<ChatCard, 'cardId'>) =>
  server.records.get<ManagerMessage>(
    `${WORKSPACE}/managerThreads/${threadId}/messages/${messageId}`,
  ) as ManagerMessage

/**
 * Reads from the records at every call, so the same proposal shows `pending` before an approval
 * and `done` or `failed` after it. Despite the cast, the result is undefined when the answer had
 * no card.
 */
const cardOf = (proposal: ChatCard) =>
  messageAt(proposal).cards.find(({ id }) => id === proposal.cardId) as ActionCard

const approve = (proposal: ChatCard, caller = saga) => call('managerApprove', proposal, caller)

const posts = () => server.records.list<Post>(`${WORKSPACE}/posts`)
/**
 * Takes the first post in the list, so it is meant for tests that have one post. After that post
 * is removed it gives undefined, whatever the cast says.
 */
const onlyPost = () => posts()[0] as Post
const changeInComposer = (fields: Partial<Post>) =>
  server.records.merge(`${WORKSPACE}/posts/${onlyPost().id}`, { ...fields })

test('an approved post is scheduled once, for the time on its card', async () => {
  const proposal = await say('Vad ska jag lägga upp i veckan?')
  expect([cardOf(proposal).status, onlyPost().status]).toEqual(['pending', 'draft'])
  expect(await approve(proposal, ove)).toEqual(refusal('PERMISSION_DENIED', /role/))

  // Two approvals at the same time stand for a double click. Both must leave one scheduled post
  // and one finished card.
  await Promise.all([approve(proposal), approve(proposal)])
  expect(cardOf(proposal)).toMatchObject({ status: 'done', title: expect.stringMatching(/^Schemalagt till/) })
  expect(onlyPost().status).toBe('scheduled')
  // The stored time is an instant, while the card shows a local hour, so it is converted to
  // Stockholm time before the two are compared.
  const hour = new Date(timestampMs(onlyPost().scheduledAt)).toLocaleTimeString('sv', {
    timeZone: 'Europe/Stockholm',
    timeStyle: 'short',
  })
  expect(cardOf(proposal).title).toContain(hour)

  // Taking the post back to a draft makes a repeated effect visible: if the finished card were
  // carried out again, the post would become scheduled once more.
  changeInComposer({ status: 'draft' })
  await approve(proposal)
  expect(onlyPost().status).toBe('draft')
})

test('a post that was changed meanwhile is scheduled as it is now, and the card shows it', async () => {
  server.records.set(`${WORKSPACE}/media/m1`, { kind: 'image', status: 'ready' })
  const proposal = await say('Skriv ett inlägg om att vi har nya stolar')
  // This channel is connected after the card was made, so Threads can reach the card's lines only
  // if approval reads the post and channels anew.
  server.records.set(`${WORKSPACE}/channels/th`, { platform: 'threads', name: 'Saga' })
  // In January Stockholm is one hour ahead of UTC, so 11:00Z is shown as 12:00 in the title and in
  // the last line.
  const changed = {
    baseText: 'Sitt skönt!',
    mediaIds: ['m1'],
    targets: { ...onlyPost().targets, th: { platform: 'threads', text: 'Hej!' } },
    scheduledAt: new Date('2099-01-02T11:00Z'),
  }
  changeInComposer(changed as Partial<Post>)
  await approve(proposal)
  expect(onlyPost()).toMatchObject({ ...changed, status: 'scheduled' })
  expect(cardOf(proposal)).toMatchObject({
    status: 'done',
    title: 'Schemalagt till fredag 12:00',
    lines: ['Sitt skönt!', 'Threads: Hej!', 'Fredag 2 januari 12:00, Facebook, Threads, 1 bild'],
  })
})

test('a planned post keeps what a member has changed since the agent proposed a change', async () => {
  const proposal = await say('Skriv ett inlägg om att vi har nya stolar')
  await approve(proposal)
  // Asks for a new time and a closing question in one message, on a post that is already
  // scheduled. The member then rewrites the text before approving, so the text on the card is
  // outdated but its time is not: the member's words stay, and the post still moves to 09:00.
  const moved = await say('på fredag kl 9, och med en fråga på slutet', proposal)
  changeInComposer({ baseText: 'Sitt skönt!' })
  await approve(moved)
  expect(onlyPost()).toMatchObject({ status: 'scheduled', baseText: 'Sitt skönt!' })
  expect(cardOf(moved).title).toMatch(/^Schemalagt till fredag.* 09:00$/)
})

// Each case changes the world between proposal and approval, and names the reason that the failed
// card must give.
test.each<[why: string, happen: () => void, error: RegExp]>([
  ['deleted', () => server.records.remove(`${WORKSPACE}/posts/${onlyPost().id}`), /tagit bort/],
  ['published', () => changeInComposer({ status: 'published' }), /redan gått ut/],
  [
    'without an account',
    () => server.records.merge(`${WORKSPACE}/channels/fb`, { status: 'disconnected' }),
    /under Kanaler/,
  ],
  ['late', () => server.clock.advance(20 * DAY_MS), /Tiden har passerat/],
])('approving a post that is now %s fails with the reason', async (_why, happen, error) => {
  const proposal = await say('Skriv ett inlägg om att vi har nya stolar')
  const now = server.clock.now()
  happen()
  await approve(proposal)
  // Puts the clock back for the tests that follow. In the late case the difference is minus 20
  // days, which undoes the advance; `Math.min` with 0 keeps this step from ever moving the clock
  // forward.
  server.clock.advance(Math.min(0, now - server.clock.now()))
  expect(cardOf(proposal)).toMatchObject({ status: 'failed', error: expect.stringMatching(error) })
})

test('an idea is used when its post is approved, and two posts get different hours', async () => {
  const idea = (text: string) => ({ text, status: 'open', createdAt: new Date() })
  server.records.set(`${WORKSPACE}/ideas/i1`, idea('Berätta om den nya färgen'))
  server.records.set(`${WORKSPACE}/ideas/i2`, idea('Visa Evas sax'))
  // Names the scissors, so it must pick the second idea although the first is also open. Both
  // ideas stay open while their posts are only proposed.
  const named = await say('Gör ett inlägg av idén om saxen')
  const other = await say('Gör ett inlägg av mina idéer')
  const used = () => server.records.list(`${WORKSPACE}/ideas`).map(({ status }) => status)
  expect([cardOf(named).lines[0], used()]).toEqual([expect.stringMatching(/^Evas sax/), ['open', 'open']])
  await approve(named)
  expect(used()).toEqual(['open', 'used'])
  await approve(other)
  // A set drops equal times, so a size of 2 proves that the two posts did not get the same time.
  expect(new Set(posts().map(({ scheduledAt }) => timestampMs(scheduledAt))).size).toBe(2)
})

test('a failed card is repaired by asking for the post again', async () => {
  const proposal = await say('Skriv ett inlägg om att vi har nya stolar')
  // The post is about to be deleted, so the words are kept here to check that the repaired card
  // still has them.
  const [words] = cardOf(proposal).lines
  server.records.remove(`${WORKSPACE}/posts/${onlyPost().id}`)
  await approve(proposal)
  const repaired = await say('klockan 9', proposal)
  // Asking again settles the failed card as `done` and leaves the approval to the new one, so only
  // one of them can still be carried out.
  expect([cardOf(proposal).status, cardOf(repaired).status, cardOf(repaired).lines[0]]).toEqual([
    'done',
    'pending',
    words,
  ])
  await approve(repaired)
  expect(onlyPost()).toMatchObject({ status: 'scheduled', baseText: words })
})

test('approving fails in a suspended workspace, and for a missing card', async () => {
  const proposal = await say('Vad ska jag lägga upp i veckan?')
  server.records.merge(WORKSPACE, { suspended: true })
  expect(await approve(proposal)).toEqual(refusal('FAILED_PRECONDITION', /avstängd/))
  expect(cardOf(proposal).status).toBe('pending')
  // Both refusals have the same code and differ only in their message, so the suspension is lifted
  // before the missing card is tried.
  server.records.merge(WORKSPACE, { suspended: false })
  expect(await approve({ ...proposal, cardId: 'gone' })).toEqual(refusal('FAILED_PRECONDITION', /finns inte/))
})

test('an approved week becomes posts on the requested days', async () => {
  const proposed = await say('Planera nästa vecka med 3 inlägg')
  const changed = await say('Bara tisdag och fredag', proposed)
  // The change has taken the place of the first proposal, so approving that one must create no
  // posts. Otherwise the week would be planned twice.
  await approve(proposed)
  expect(posts()).toEqual([])
  await approve(changed)
  // `getUTCDay` counts from Sunday as 0, so Tuesday and Friday are 2 and 5. They are sorted
  // because the order of the list doesn't matter here.
  const days = posts().map(({ scheduledAt }) => new Date(timestampMs(scheduledAt)).getUTCDay())
  expect([days.sort(), posts().map(({ status }) => status)]).toEqual([
    [2, 5],
    ['scheduled', 'scheduled'],
  ])
  expect(cardOf(changed).lines.at(-1)).toBe('2 inlägg står i kalendern.')
})

test('a week decided on its own screen is no longer pending in the chat', async () => {
  // Gives every item of the plan the same decision and calls `applyPlan`, as the week's own screen
  // would. `managerApprove` is never called in this test, so the card has to learn of the result
  // in another way.
  const decide = (proposal: ChatCard, decision: string) => {
    const planId = cardOf(proposal).link?.id ?? ''
    const { items = [] } = server.records.get<WeekPlan>(`${WORKSPACE}/plans/${planId}`) ?? {}
    const decisions = Object.fromEntries(items.map((item) => [item.id, { ...item, decision }]))
    return call('applyPlan', { planId, decisions })
  }
  const applied = await say('Planera nästa vecka')
  await decide(applied, 'approved')
  const discarded = await say('Planera nästa vecka')
  await decide(discarded, 'skipped')
  // A discarded week is also `done`, not `failed`: the member has decided, and only the last line
  // tells the two results apart.
  const shownResults = [applied, discarded].map((proposal) => [
    cardOf(proposal).status,
    cardOf(proposal).lines.at(-1),
  ])
  expect(shownResults).toEqual([
    ['done', '3 inlägg står i kalendern.'],
    ['done', expect.stringMatching(/^Veckan kastades/)],
  ])
})

test('a week shows in advance which posts would become drafts', async () => {
  // Overwrites the only channel, so no other platform is left that could take a post without a
  // picture.
  server.records.set(`${WORKSPACE}/channels/fb`, { platform: 'instagram', name: 'Saga' })
  expect(cardOf(await say('Planera nästa vecka')).lines[0]).toMatch(
    /\(skulle vänta som utkast: Instagram kräver/,
  )
})

test('a week mentions once a channel that is missing in all of its posts, also when it is scheduled', async () => {
  // Here Facebook remains beside Instagram, so the posts can still be scheduled and only their
  // Instagram part waits. One line about that covers all three posts, before and after approval.
  server.records.set(`${WORKSPACE}/channels/ig`, { platform: 'instagram', name: 'Saga' })
  const proposal = await say('Planera nästa vecka')
  const missing = 'Instagram väntar som utkast: där behövs en bild.'
  expect(cardOf(proposal).lines.filter((line) => line.includes('Instagram'))).toEqual([missing])
  await approve(proposal)
  expect(cardOf(proposal).lines.slice(-2)).toEqual(['3 inlägg står i kalendern.', missing])
})

test('a failed post is published again', async () => {
  const targets = {
    fb: { platform: 'facebook', enabled: true, status: 'failed', error: 'Facebook was down.' },
  }
  // The post's time was yesterday, so it counts as a post that should already have gone out.
  const scheduledAt = new Date(server.clock.now() - DAY_MS)
  server.records.set(`${WORKSPACE}/posts/p1`, { baseText: 'Hej!', status: 'failed', targets, scheduledAt })
  const proposal = await say('Har något fastnat i kön?')
  expect(proposal.text).toContain('Facebook was down.')
  await approve(proposal)
  // Publishing may finish after the approval has been answered, so the status is polled instead of
  // read once.
  await expect.poll(() => onlyPost().status).toBe('published')
})

test('a planned post that is published now moves to the current time in the calendar', async () => {
  // The inner message creates the draft and the outer one asks to publish it now. Until that card
  // is approved, the post keeps its planned time in the future.
  const now = await say('Publicera det nu', await say('Skriv ett inlägg om att vi har nya stolar'))
  expect(timestampMs(onlyPost().scheduledAt)).toBeGreaterThan(server.clock.now())
  await approve(now)
  expect(timestampMs(onlyPost().scheduledAt)).toBeLessThanOrEqual(server.clock.now())
  await expect.poll(() => onlyPost().status).toBe('published')
})

test('the brand voice is saved, unless a colleague has changed it meanwhile', async () => {
  const voice = () => server.records.get(`${WORKSPACE}/brand/profile`)?.voice
  const first = await say('Vi låter så här: varmt och utan krångel')
  // Both cards are made before either is approved. Approving the first changes the voice that the
  // second was based on, so the second must fail rather than overwrite it.
  const second = await say('Vi låter så här: kort')
  await approve(first)
  expect(voice()).toBe('varmt och utan krångel')
  await approve(second)
  expect([voice(), cardOf(second).status]).toEqual(['varmt och utan krångel', 'failed'])
})

test('a change creates one new card, and the old one is no longer pending', async () => {
  const proposal = await say('Skriv ett inlägg om att vi har nya stolar')
  const before = onlyPost().baseText
  const changed = await say('Kortare, och på fredag kl 9', proposal)
  // The replaced card is approved first on purpose: the post has to remain a draft until the new
  // card is approved.
  await approve(proposal)
  expect(onlyPost().status).toBe('draft')
  await approve(changed)
  expect(onlyPost()).toMatchObject({ status: 'scheduled', baseText: cardOf(changed).lines[0] })
  // The shorter text must be a part of the old one, so shortening cuts words and adds none.
  expect(before).toContain(onlyPost().baseText)

  const later = await say('med en fråga på slutet', changed)
  // The post is scheduled by now, so the question waits on the card and reaches the post only on
  // approval.
  expect(onlyPost().baseText).not.toContain('?')
  await approve(later)
  expect(onlyPost().baseText).toMatch(/\?$/)
})

/**
 * Sorted, so that the order in which targets were added does not affect the comparison.
 */
const platformsOf = ({ targets = {} }: Post) =>
  Object.values(targets)
    .map(({ platform }) => platform)
    .sort()

test('channels chosen by a member are kept, even in a planned post', async () => {
  server.records.set(`${WORKSPACE}/channels/th`, { platform: 'threads', name: 'Saga' })
  const proposal = await say('Skriv ett inlägg om våra öppettider')
  await approve(proposal)
  expect(platformsOf(onlyPost())).toEqual(['facebook', 'threads'])
  const changed = await say('skippa Threads', proposal)
  expect(platformsOf(onlyPost())).toEqual(['facebook', 'threads'])
  // Builds on the card without Threads, which was never approved itself. Approving the last card
  // must carry both changes, and a new tone must not bring the channel back.
  await approve(await say('varmare', changed))
  expect(platformsOf(onlyPost())).toEqual(['facebook'])
})

test('a new chat is named after its first message, and a message in a deleted chat begins it again', async () => {
  const { threadId } = await say('Lägg till en idé: nya stolar\noch bord')
  const thread = `${WORKSPACE}/managerThreads/${threadId}`
  expect(server.records.get(thread)?.title).toBe('Lägg till en idé: nya stolar och bord')
  await call('managerDeleteThread', { threadId })
  await call('managerChat', { threadId, text: 'Hej' })
  // Only the new message and its answer are there, so nothing from the deleted chat has returned.
  expect(server.records.list(`${thread}/messages`)).toHaveLength(2)
})

test.each([
  ['Write my posts in English from now on', 'en'],
  ['Set the language of my posts to German', 'de'],
  ['I want you to write in suomi from now on, please', 'fi'],
  ['Skriv på engelska från och med nu', 'en'],
  ['Från och med nu ska du skriva på norska!', 'no'],
  ['Jag vill ha alla våra inlägg på français', 'fr'],
])('approving the card of "%s" sets the language of the brand to %s', async (text, language) => {
  const brand = () => server.records.get(`${WORKSPACE}/brand/profile`)
  const proposal = await say(text)
  // The brand has no profile yet, which shows that the proposal alone saves nothing.
  expect([cardOf(proposal).kind, brand()]).toEqual(['language', undefined])
  await approve(proposal)
  expect(brand()).toMatchObject({ language, languageSource: 'confirmed' })
  expect(cardOf(proposal).status).toBe('done')
  // Asking for the language that is already set gives an answer without a card, hence the empty
  // id.
  expect((await say(text)).cardId, 'it is so already').toBe('')
})

// Close to the requests above, but they concern no posts in particular, a single post, a refusal,
// a contrast or a question. Changing the brand's language for these would affect later posts
// against the member's wish.
test.each([
  'Write in English',
  'Write a post in English',
  'Do not write my posts in English',
  'Write my posts in English, not in Swedish',
  'Vilket språk är mina inlägg på?',
])('"%s" does not propose another language', async (text) => {
  // The answer may have another card or none at all, so `kind` is read with `?.`.
  expect(cardOf(await say(text))?.kind).not.toBe('language')
})
