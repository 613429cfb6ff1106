/*
 * Runs the composer, the planner and the agent against one salon, and checks that the brand
 * profile's rules reach their texts and hashtags. Before each test the same open idea and the same
 * profile are stored; the profile forbids emojis and exclamation marks and names two hashtags.
 * Longer texts are compared with a pattern that fixes the first sentence and leaves the rest open.
 */
import { beforeEach, expect, test } from 'vitest'
import type { WeekPlan } from '../../../shared/manager/weekPlan.ts'
import { newTarget, type Post } from '../../../shared/posts/post.ts'
import { openSalon } from '../../testSalon.ts'
import { sendToAgent } from '../manager/sendToAgent.ts'

/**
 * Records are stored under this path, while operations take the bare id `w1`; both must point to
 * the same workspace.
 */
const WS = 'workspaces/w1'

const { server, saga } = openSalon(
  { editor: 'saga' },
  { data: { locale: 'en' }, channels: { fb: 'facebook' } },
)

beforeEach(() => {
  // The idea breaks both rules of the profile, so its unchanged text would fail the pattern.
  server.records.set(`${WS}/ideas/i1`, { text: 'New chairs 🎉 for everybody!', status: 'open' })
  server.records.set(`${WS}/brand/profile`, {
    standingInstructions: 'No emoji. We have no chairs in July.',
    dontList: 'Exclamation marks',
    hashtagSets: '#salongsaga #umea',
  })
})

const call = async (name: string, data: object) =>
  ((await server.call(name, { wsId: 'w1', ...data }, saga)) as { result: Record<string, unknown> }).result

/**
 * The emoji goes together with the space before it, and "!" becomes a full stop. After the blank
 * line the wording is free, but neither sign may appear.
 */
const IN_HOUSE_STYLE = /^New chairs for everybody\.\n\n[^🎉!]*$/u

test('the composer follows the house style', async () => {
  // Begins in lower case, so the "New" in the pattern also shows that the composer adds a capital.
  // `aiRewrite` below keeps the small letter.
  const text = 'new chairs 🎉 for everybody!'
  const channels = [{ id: 'fb', platform: 'facebook', name: 'Saga' }]
  expect(await call('aiCompose', { brief: text, channels })).toMatchObject({
    baseText: expect.stringMatching(IN_HOUSE_STYLE),
    targets: {
      fb: {
        text: expect.stringMatching(IN_HOUSE_STYLE),
        hashtags: expect.arrayContaining(['salongsaga', 'umea']),
      },
    },
  })
  expect(await call('aiRewrite', { text })).toMatchObject({ text: 'new chairs for everybody.' })
  // For Threads, just the first of the profile's two hashtags is expected.
  expect(await call('aiHashtags', { text, platform: 'threads' })).toEqual({ hashtags: ['salongsaga'] })
})

test('plans and the agent follow the house style, and use the same ideas', async () => {
  const { planId } = await call('proposePlan', { perWeek: 1 })
  expect(server.records.get<WeekPlan>(`${WS}/plans/${planId}`)?.items).toMatchObject([
    { text: expect.stringMatching(IN_HOUSE_STYLE), hashtags: ['salongsaga', 'umea'] },
  ])

  // The plan has taken the only idea. Rejecting the plan makes the idea available to the agent.
  server.records.merge(`${WS}/plans/${planId}`, { status: 'rejected' })
  const text = 'Write a post from my ideas'
  const { answer } = sendToAgent(server, { workspace: WS, uid: saga.uid, mayEdit: true, text })
  expect(answer.cards?.[0]?.lines).toEqual(
    expect.arrayContaining([expect.stringMatching(IN_HOUSE_STYLE), '#salongsaga #umea']),
  )
  const [post] = server.records.list<Post>(`${WS}/posts`)
  expect(post).toMatchObject({
    baseText: expect.stringMatching(IN_HOUSE_STYLE),
    targets: { fb: { ...newTarget({ platform: 'facebook' }), hashtags: ['salongsaga', 'umea'] } },
  })
})

test('the agent leaves out hashtags, or removes them, when it is asked to', () => {
  // The shared `threadId` keeps the messages in one conversation, so that "Remove the hashtags"
  // can refer to the post written just before.
  const say = (text: string) =>
    sendToAgent(server, { workspace: WS, uid: saga.uid, mayEdit: true, text, threadId: 'chat' }).answer
      .cards?.[0]?.lines
  expect(say('Write a post that we have new chairs, but do not use any hashtags')?.join()).not.toContain('#')
  // Here one whole line must equal the hashtags, whereas the checks before and after search the
  // joined lines for a "#".
  expect(say('Write a post that we have new chairs')).toContain('#salongsaga #umea')
  expect(say('Remove the hashtags')?.join()).not.toContain('#')
  say('Plan next week with 2 posts, without hashtags')
  const [plan] = server.records.list<WeekPlan>(`${WS}/plans`)
  // `toMatchObject` also compares the length of arrays, so the plan must have exactly two posts.
  expect(plan?.items).toMatchObject([{ hashtags: [] }, { hashtags: [] }])
})
