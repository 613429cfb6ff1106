/*
 * Checks how published posts get linked to auto-replies, and which auto-reply then takes a comment
 * on them. The tests publish through the test server and read the links from the flow's record:
 * `resolvedPosts` for "the next post", `boundPosts` for posts that named the flow themselves. A
 * comment by an invented person then shows whether the link has an effect. The order of calls
 * matters, since a flow for the next post only gets posts that are published after it was stored.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Platform } from '../../../../shared/channels/channelSpecs.ts'
import type { Flow } from '../../../../shared/flows/flow.ts'
import type { RecentPost } from '../../../../shared/flows/recentPost.ts'
import { newTarget, type PostTarget } from '../../../../shared/posts/post.ts'
import { openSalon } from '../../../testSalon.ts'
import { commentPath } from './comment.ts'
import { receiveComment } from './receiveComment.ts'

const WORKSPACE = 'workspaces/salon'

/**
 * The channels have the names of their platforms as ids, so a published post's id is easy to
 * predict: `first` on Instagram becomes `first-instagram`.
 */
const { server, viewer } = openSalon(
  { viewer: 'viewer' },
  { wsId: 'salon', channels: { instagram: 'instagram', facebook: 'facebook', linkedin: 'linkedin' } },
)

beforeEach(() => {
  server.records.set(`${WORKSPACE}/media/m1`, {
    kind: 'image',
    status: 'ready',
    variants: { full: 'a.jpg' },
    urls: { full: '/a.jpg' },
  })
})

/**
 * Stores a draft with one target per platform and publishes it. `automation` is the id of the flow
 * chosen for the post; the other options go into each target.
 */
async function publish(
  id: string,
  platforms: Platform[],
  { automation, ...target }: Partial<PostTarget> & { automation?: string } = {},
) {
  server.records.set(`${WORKSPACE}/posts/${id}`, {
    baseText: id,
    mediaIds: ['m1'],
    status: 'draft',
    targets: Object.fromEntries(
      platforms.map((platform) => [platform, { ...newTarget({ platform }), ...target }]),
    ),
    automation: automation && { flowId: automation, name: 'Priser' },
  })
  await server.publish(`${WORKSPACE}/posts/${id}`)
}

/**
 * The trigger is armed at the current time of the test clock. `more` can override the fields
 * before it.
 */
const addFlow = (id: string, postIds: Flow['trigger']['postIds'], more: object = {}) =>
  server.records.set(`${WORKSPACE}/flows/${id}`, {
    trigger: { type: 'comment_keyword', keywords: ['PRIS'], postIds, armedAt: new Date(server.clock.now()) },
    steps: [{ type: 'message', text: '450 kr' }],
    ...more,
  })

const stored = (id: string) => server.records.get<Flow>(`${WORKSPACE}/flows/${id}`)
const foundPostIds = (id: string) =>
  Object.values(stored(id)?.resolvedPosts ?? {}).map(({ postId }) => postId)

/**
 * The author differs for each pair of post and channel, so an answer under one post can't hold
 * back the answer under another. The chosen flow can be read as soon as `receiveComment` returns.
 */
function findAnsweringFlow(postId: string, channelId: string) {
  const writer = { wsId: 'salon', channelId, platform: channelId, participantId: `${postId} ${channelId}` }
  const id = receiveComment(server, writer, { postId, text: 'pris?' })
  return server.records.get(commentPath(WORKSPACE, id))?.flowId
}

test('an auto-reply for the next post finds the first one that is published after arming, on all its channels', async () => {
  await publish('before', ['instagram'])
  addFlow('next', 'next')
  addFlow('off', 'next', { enabled: false })
  // Neither this post nor the story uses up the wait for the next post: the flow still takes
  // `first`.
  await publish('elsewhere', ['linkedin'])
  await publish('story', ['instagram'], { format: 'story' })
  await publish('first', ['instagram', 'facebook'])
  await publish('second', ['instagram'])
  // The flow gets `first` on both channels, because `canBindPost` accepts the same post again on
  // another channel. It refuses `second`.
  expect(foundPostIds('next')).toEqual(['first-instagram', 'first-facebook'])
  expect(stored('off')).not.toHaveProperty('resolvedPosts')
  expect(findAnsweringFlow('first-instagram', 'instagram')).toBe('next')
  expect(findAnsweringFlow('first-facebook', 'facebook')).toBe('next')
  expect(findAnsweringFlow('second-instagram', 'instagram')).toBeUndefined()

  // The found posts were saved with the old `armedAt`. The clock has to move so that the new one
  // differs from it and the flow waits for a post again.
  server.clock.advance(1000)
  const trigger = { ...stored('next')?.trigger, armedAt: new Date(server.clock.now()) }
  server.records.merge(`${WORKSPACE}/flows/next`, { trigger })
  expect(findAnsweringFlow('first-instagram', 'instagram')).toBeUndefined()
  await publish('third', ['facebook'])
  // The posts found before the new arming are gone, since the whole `resolvedPosts` field is
  // replaced.
  expect(foundPostIds('next')).toEqual(['third-facebook'])
})

test.each<[Flow['trigger']['postIds']]>([['any'], ['next'], [['earlier-instagram']]])(
  'an auto-reply that was linked to a post answers its comments, even if the trigger is for the posts "%s"',
  async (postIds) => {
    // Stored before `earlier` is published, so with "next" this flow has already got its post when
    // `with` comes out. With the list, its trigger names `earlier` alone.
    addFlow('own', postIds)
    await publish('earlier', ['instagram'])
    // Competes for the same comment, so `own` has to win through its link to the post.
    addFlow('every', 'any')
    await publish('with', ['instagram'], { automation: 'own' })
    expect(findAnsweringFlow('with-instagram', 'instagram')).toBe('own')
  },
)

test('an auto-reply for linked posts answers comments on these posts only', async () => {
  addFlow('own', 'bound')
  await publish('with', ['instagram', 'facebook'], { automation: 'own' })
  await publish('without', ['instagram'])
  const posts = Object.values(stored('own')?.boundPosts ?? {})
  expect(posts.map(({ externalPostId }) => externalPostId)).toEqual(['with-instagram', 'with-facebook'])
  // The permalink leads to a page that the test server really serves, with the post's picture.
  expect(await (await fetch(posts[0]?.permalink ?? '')).text()).toContain('/a.jpg')
  expect(findAnsweringFlow('with-facebook', 'facebook')).toBe('own')
  expect(findAnsweringFlow('without-instagram', 'instagram')).toBeUndefined()
})

test('an auto-reply stores only the newest thousand of its linked posts', async () => {
  addFlow('own', 'bound')
  const earlier = Array.from({ length: 1000 }, (_, n) => [
    `p${n}`,
    { externalPostId: `p${n}`, permalink: '' },
  ])
  // Fills the flow up to the limit with p0 to p999. The new post would be number 1001, so
  // `findSurplusPosts` picks one id, `slice(0, -999)` of 1000, and p0 has to go.
  server.records.merge(`${WORKSPACE}/flows/own`, { boundPosts: Object.fromEntries(earlier) })
  await publish('newest', ['instagram'], { automation: 'own' })
  const posts = Object.keys(stored('own')?.boundPosts ?? {})
  expect([posts.length, posts[0], posts.at(-1)]).toEqual([1000, 'p1', 'newest-instagram'])
})

test('every member can list the posts that allow comments, including those from before the connection', async () => {
  await publish('new', ['instagram', 'linkedin'])
  // A disconnected channel contributes nothing, not even sample posts, so the rest of the list is
  // from Instagram.
  server.records.merge(`${WORKSPACE}/channels/facebook`, { status: 'disconnected' })
  const { result } = await server.call('listRecentPosts', { wsId: 'salon' }, viewer)
  const { posts } = result as { posts: RecentPost[] }
  expect(posts[0]).toMatchObject({
    id: 'new-instagram',
    channelId: 'instagram',
    platform: 'instagram',
    text: 'new',
    type: 'image',
    thumbnailUrl: '/a.jpg',
  })
  // The samples are dated before the connection at growing distances, so sample 1 is the newest of
  // them and all three follow the published post.
  expect(posts.slice(1).map(({ id }) => id)).toEqual([1, 2, 3].map((number) => `sample${number}-instagram`))
  expect(posts.every(({ at, thumbnailUrl }) => at && thumbnailUrl)).toBe(true)
})
