/*
 * Tests the week plan from both ends: `proposePlan` makes one from what the workspace has saved,
 * and `applyPlan` turns a member's decisions into posts. The tests call the server as a member
 * would, then read the plan, the posts and the ideas back from its records. Before each test,
 * three connected channels and two ready pictures are put in place, and the tests add or change
 * only what they need. Most expected texts are Swedish, because `saga` gets that locale.
 */
import { beforeEach, expect, test } from 'vitest'
import { buildDecisions, type PlanItem, type WeekPlan } from '../../../shared/manager/weekPlan.ts'
import type { Post } from '../../../shared/posts/post.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'
import { parseLocalTime } from './week/parseLocalTime.ts'

const WORKSPACE = 'workspaces/w1'

const { server, saga, ove } = openSalon({ editor: 'saga', viewer: 'ove' })

beforeEach(() => {
  server.records.merge(`users/${saga.uid}`, { locale: 'sv' })
  const connected = { status: 'active', name: 'Saga' }
  server.records.set(`${WORKSPACE}/channels/fb`, { ...connected, platform: 'facebook' })
  server.records.set(`${WORKSPACE}/channels/ig`, { ...connected, platform: 'instagram' })
  server.records.set(`${WORKSPACE}/channels/tt`, { ...connected, platform: 'tiktok' })
  for (const id of ['m1', 'm2']) {
    server.records.set(`${WORKSPACE}/media/${id}`, {
      kind: 'image',
      status: 'ready',
      variants: { full: 'a' },
    })
  }
})

const call = (name: string, data = {}, caller = saga) => server.call(name, { wsId: 'w1', ...data }, caller)
const plan = () => server.records.get<WeekPlan>(`${WORKSPACE}/plans/p1`) as WeekPlan
const posts = () => server.records.list<Post>(`${WORKSPACE}/posts`)

/** Next year, so that the dates are in the future. */
const nextYear = new Date().getFullYear() + 1

/**
 * The defaults make an item that can go out as it is: Facebook takes a text without a picture, and
 * the date lies in the future. A test then overrides just the field it is about.
 */
const item = (id: string, more: Partial<PlanItem> = {}): PlanItem => ({
  id,
  date: `${nextYear}-07-01`,
  time: '10:00',
  channelIds: ['fb'],
  text: `Text ${id}`,
  hashtags: [],
  mediaIds: [],
  ...more,
})

/**
 * The plan has the same id each time, so a second call in a test replaces a closed plan with an
 * open one.
 */
const addPlan = (...items: PlanItem[]) =>
  server.records.set(`${WORKSPACE}/plans/p1`, { weekStart: `${nextYear}-07-01`, status: 'proposed', items })

/**
 * The decisions are keyed by item id and repeat the item's fields, so a test can spread one and
 * change its text or time as a member's edit.
 */
const approveAll = ({ items }: WeekPlan) => buildDecisions(items, () => true)
const apply = (decisions: object = approveAll(plan())) => call('applyPlan', { planId: 'p1', decisions })

test('approved items become ordinary posts, and the plan stores the decisions', async () => {
  server.records.set(`${WORKSPACE}/ideas/i1`, { text: 'Slingor', status: 'open' })
  addPlan(
    item('a', { hashtags: ['hår'], pillar: 'Inspiration', ideaId: 'i1', channelIds: ['fb', 'ig'] }),
    item('b', { date: `${nextYear}-01-20` }),
    item('c'),
  )
  const { a, b } = approveAll(plan())
  // The spaces around the text must be gone in the stored post. The new time, 17:30 in Stockholm
  // in July, is 15:30 UTC, and two pictures make the Instagram target a carousel.
  const edited = { ...a, text: ' Nya slingor ', time: '17:30', mediaIds: ['m1', 'm2'] }
  await apply({ a: edited, b, c: { ...item('c'), decision: 'skipped' } })

  // Only the post of item `a` has a pillar, so it sorts as 0 and comes before the post of `b`,
  // whatever order the records are listed in.
  const [first, second, ...others] = posts().sort(
    (one, other) => +(one.pillar ? 0 : 1) - (other.pillar ? 0 : 1),
  )
  // Nothing may be left over, which shows that the skipped item `c` made no post.
  expect(others).toEqual([])
  expect(first).toMatchObject({
    status: 'scheduled',
    // This post is in summer time, the other one in winter time.
    scheduledAt: new Date(`${nextYear}-07-01T15:30:00Z`),
    baseText: 'Nya slingor',
    mediaIds: ['m1', 'm2'],
    pillar: 'Inspiration',
    timezone: 'Europe/Stockholm',
    createdBy: saga.uid,
    targets: { fb: { format: 'post', hashtags: ['hår'] }, ig: { format: 'carousel', status: 'pending' } },
  })
  // In January Stockholm is one hour ahead of UTC, so 10:00 becomes 09:00.
  expect(second?.scheduledAt).toEqual(new Date(`${nextYear}-01-20T09:00:00Z`))
  expect(server.records.get(`${WORKSPACE}/ideas/i1`)).toMatchObject({ status: 'used', usedPostId: first?.id })
  // The plan keeps the edited values instead of the proposed ones, and `results` has entries for
  // the approved items only.
  expect(plan()).toMatchObject({
    status: 'applied',
    decidedBy: saga.uid,
    items: [{ text: 'Nya slingor', time: '17:30', decision: 'approved' }, {}, { decision: 'skipped' }],
    results: [
      { itemId: 'a', status: 'scheduled', problems: [] },
      { itemId: 'b', status: 'scheduled' },
    ],
  })
})

// Each row has a name, the fields that differ from a sound item, the expected problem and, where
// the cause lies outside the item, a step that changes the records first.
test.each<[string, Partial<PlanItem>, RegExp, (() => void)?]>([
  ['no picture for Instagram alone', { channelIds: ['ig'] }, /^Instagram kräver .* Lägg till en\.$/],
  ['no channel', { channelIds: ['elsewhere'] }, /^Ingen kanal är vald/],
  ['a time that has passed', { date: '2020-01-01' }, /^Tiden har passerat/],
  ['nothing in it but a deleted picture', { text: ' ', mediaIds: ['gone'] }, /^Inlägget är tomt/],
  ['a fact that is missing', { text: 'Vi finns i [ort].' }, /^Fyll i \[ort\] i texten\.$/],
  ['nobody chose who sees the video', { channelIds: ['tt'], mediaIds: ['v1'] }, /^Välj vem som får se/],
  [
    'an account that needs a reconnect',
    {},
    /^Facebook låter inte .* Saga\. Tryck på Anslut igen/,
    () => server.records.merge(`${WORKSPACE}/channels/fb`, { status: 'expired' }),
  ],
  [
    'a suspended workspace',
    {},
    /^Arbetsytan är avstängd/,
    () => server.records.merge(WORKSPACE, { suspended: true }),
  ],
])('a post with a problem becomes a draft, and says what to do: %s', async (_, fields, problem, prepare) => {
  server.records.set(`${WORKSPACE}/media/v1`, { kind: 'video', contentType: 'video/mp4', status: 'ready' })
  prepare?.()
  addPlan(item('a', fields))
  await apply()
  const [post] = posts()
  // `toEqual` on the whole list also proves that the row causes exactly one problem, and that the
  // result points to the stored draft.
  expect(plan().results).toEqual([
    { itemId: 'a', postId: post?.id, status: 'draft', problems: [expect.stringMatching(problem)] },
  ])
  expect(post?.status).toBe('draft')
})

test("a closed plan can't be applied again", async () => {
  addPlan(item('a'), item('b'))
  const all = approveAll(plan())
  const { a } = all
  // Two equal calls at once stand for a double click. Which of them wins doesn't matter, but
  // together they may make only one post.
  await Promise.all([apply({ a }), apply({ a })])
  // Item `b` had no decision in the first call. The plan is closed all the same, so `b` can't be
  // approved afterwards.
  expect(await apply(all)).toEqual(refusal('FAILED_PRECONDITION', /redan klar.*kalendern/))
  expect(posts()).toHaveLength(1)

  addPlan(item('a'))
  // When nothing is approved the plan ends as `rejected`, and a later try gets another message
  // than for an applied plan.
  await apply({ a: { decision: 'skipped' } })
  expect(plan()).toMatchObject({ status: 'rejected', results: [] })
  expect(await apply({ a })).toEqual(refusal('FAILED_PRECONDITION', /slängd/))
  expect(posts()).toHaveLength(1)
})

test('invalid times, dates and texts are refused, and nothing is saved', async () => {
  addPlan(item('a'), item('b'))
  const { a, b } = approveAll(plan())
  // Each wrong value sits in `b` while `a` is valid, so these cases also show that one bad item
  // stops the whole plan. 30 February has the right form but is no real date.
  for (const wrong of [
    { time: '' },
    { time: '25:00' },
    { date: `${nextYear}-02-30` },
    { text: 'a'.repeat(70_001) },
  ]) {
    expect(await apply({ a, b: { ...b, ...wrong } })).toEqual(refusal('FAILED_PRECONDITION', /försök igen/))
  }
  expect(await call('applyPlan', { planId: 'none' })).toEqual(refusal('FAILED_PRECONDITION', /kalendern/))
  expect(await call('applyPlan', { planId: 'p1' }, ove)).toEqual(refusal('PERMISSION_DENIED', /role/))
  expect([plan().status, posts()]).toEqual(['proposed', []])
})

/**
 * Returns the plan as it was stored, not as the call describes it, since the call gives back only
 * the id.
 */
async function propose(data: object): Promise<WeekPlan> {
  const { result } = (await call('proposePlan', data)) as { result: { planId: string } }
  const stored = server.records.get<WeekPlan>(`${WORKSPACE}/plans/${result.planId}`) as WeekPlan
  return { ...stored, id: result.planId }
}

test("a week is made from the brief, the saved ideas and the brand's themes", async () => {
  const { records } = server
  records.merge(`${WORKSPACE}/brand/profile`, {
    industry: 'salon',
    pillars: 'Måndag: tips för hemmavård\nSäsongens färger',
    hashtagSets: '#salongsaga #umeå',
  })
  const idea = (text: string, day: number, status = 'open') => ({
    text,
    status,
    createdAt: new Date(2026, 1, day),
  })
  // The open ideas are 'old' from 2 February and 'new' from 3 February. The one from 1 February is
  // older still, but its status must keep it out.
  records.set(`${WORKSPACE}/ideas/new`, idea('Vår nya stol', 3))
  records.set(`${WORKSPACE}/ideas/old`, idea('Slingor på Sara', 2))
  records.set(`${WORKSPACE}/ideas/used`, idea('Luggar', 1, 'used'))
  // The file name shares the words "sara" and "slingor" with the older idea, which is why that
  // item is expected to get this picture.
  records.merge(`${WORKSPACE}/media/m2`, { name: 'sara-slingor.jpg' })

  // With Thursday closed, four posts have to fall on the other days, so the last one moves to
  // Friday.
  const { weekStart, rationale, items } = await propose({ brief: 'stängt på torsdag', perWeek: 4 })
  expect(new Date(weekStart).getUTCDay()).toBe(1)
  expect(Date.parse(weekStart)).toBeGreaterThan(server.clock.now())
  expect(rationale).toMatch(/utan AI, av det du skrev, dina sparade idéer och dina teman\.$/)
  expect(items.map(({ weekday }) => weekday)).toEqual(['monday', 'tuesday', 'wednesday', 'friday'])
  // The items come in order of weekday, while the names tell their origin. The notice lands on
  // Wednesday, the day before the salon is closed, and the older idea on Friday.
  const [tips, second, notice, first] = items
  // "Måndag:" in the theme chooses the day and is cut from the pillar. The hashtags lose their
  // `#`.
  expect(tips).toMatchObject({ pillar: 'Tips för hemmavård', hashtags: ['salongsaga', 'umeå'], mediaIds: [] })
  expect(notice?.text).toMatch(/^Stängt på torsdag\./)
  expect(first).toMatchObject({
    ideaId: 'old',
    text: expect.stringMatching(/^Slingor på Sara/),
    mediaIds: ['m2'],
  })
  expect(second).toMatchObject({ ideaId: 'new', mediaIds: [] })
  // TikTok is left out, because it needs a video. For Instagram, a member can still add a picture.
  expect(items.map(({ channelIds }) => channelIds)).toEqual(Array(4).fill(['fb', 'ig']))
})

test('a channel that needs a picture gets a separate draft, and the plan says so', async () => {
  const channelIds = ['fb', 'ig']
  // Item `a` lacks the picture that Instagram needs and is split into a Facebook post and an
  // Instagram draft. Item `b` has one and stays a single post, which makes three posts in all.
  addPlan(item('a', { channelIds }), item('b', { channelIds, mediaIds: ['m1'] }))
  await apply()
  // Looks up the post that a result points to. For a split item that is the post that goes out,
  // not the draft.
  const channelsOf = (id: string) => Object.keys(posts().find((post) => post.id === id)?.targets ?? {})
  expect(plan().results.map(({ postId = '', problems }) => [channelsOf(postId).sort(), problems])).toEqual([
    [['fb'], ['Instagram väntar som utkast: där behövs en bild.']],
    [channelIds, []],
  ])
  const drafts = posts().filter(({ status }) => status === 'draft')
  expect(drafts).toMatchObject([{ baseText: 'Text a', targets: { ig: { status: 'pending' } } }])
  expect(posts()).toHaveLength(3)

  // The problems are in the member's language.
  server.records.merge(`users/${saga.uid}`, { locale: 'en' })
  addPlan(item('c', { channelIds }))
  await apply()
  expect(plan().results[0]?.problems).toEqual(['Instagram waits as a draft: it needs a picture.'])
})

test('the next plan has other texts, and avoids the times of scheduled posts', async () => {
  const [first] = (await propose({ perWeek: 1 })).items
  const { text, date, time } = first as PlanItem
  // Stores the first proposal as a scheduled post, so that both its text and its time are taken
  // when the next plan is made.
  server.records.set(`${WORKSPACE}/posts/p`, {
    baseText: text,
    status: 'scheduled',
    scheduledAt: parseLocalTime({ date, time }, 'Europe/Stockholm'),
  })
  const { items } = await propose({ perWeek: 6 })
  // A set drops duplicates, so size 6 means that all six texts differ.
  expect(new Set(items.map((one) => one.text)).size).toBe(6)
  expect(items).not.toContainEqual(expect.objectContaining({ text }))
  // Date and time are compared as a pair: another time on the same day is allowed.
  expect(items).not.toContainEqual(expect.objectContaining({ date, time }))
})
