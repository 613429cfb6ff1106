/*
 * Publishes stored posts through a test server and checks what happens to the post, its channels
 * and the published copies. The tests work mostly on one post: `addPost` writes it with its
 * channels, and then either the server's clock passes `scheduledAt` or `call` starts an operation
 * as the editor. `stored`, `items` and `usage` read the outcome from the records. Tests that need
 * something to change in the middle of a run listen to commits, wait for a certain target status,
 * and write to the records at that moment.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import type { Platform } from '../../shared/channels/channelSpecs.ts'
import { DAY_MS } from '../../shared/durations.ts'
import { newCanvasPage } from '../../shared/media/canvas/document.ts'
import { CANVAS_SIZE_KEYS } from '../../shared/media/canvas/sizes.ts'
import { newTarget, type Post, type PostTarget } from '../../shared/posts/post.ts'
import { tiktokConsent } from '../../shared/posts/tiktok.ts'
import type { StoredDocument } from '../documents/document.ts'
import { MAX_DOCUMENT_BYTES, MAX_STORED_BYTES, sizeOf } from '../documents/size.ts'
import { setBehaviour } from '../platforms/behaviour.ts'
import { addWorkspace } from '../testPeople.ts'
import { refusal } from '../testRefusal.ts'
import { openSalon } from '../testSalon.ts'

/**
 * The ids must match those that `call` sends by default, or the operations would act on another
 * post than the one `stored` reads.
 */
const PATH = 'workspaces/w1/posts/p1'

const { server, saga } = openSalon({ editor: 'saga' })

/**
 * `more` is spread last, so a test can name another `postId`.
 */
const call = (name: string, more = {}) => server.call(name, { wsId: 'w1', postId: 'p1', ...more }, saga)
const stored = () => server.records.get<Post>(PATH) as Post
const usage = () => {
  // The month comes from the server's clock, as the tests move it by whole days. The first seven
  // characters of an ISO date such as 2030-04-09T08:00:00.000Z give 2030-04, in UTC.
  const month = new Date(server.clock.now()).toISOString().slice(0, 7)
  return server.records.get(`workspaces/w1/usage/${month}`)
}
const items = () => server.records.list<{ text: string }>('workspaces/w1/localPublished')

/** Stores a post with one channel per platform. Each channel's id is the name of its platform. */
function addPost(platforms: Platform[], data: Partial<Post> = {}, target: Partial<PostTarget> = {}) {
  // The channels are stored before the post. A post whose time has come is taken up without any
  // call, and must find its channels by then.
  for (const platform of platforms) {
    server.records.set(`workspaces/w1/channels/${platform}`, { platform, name: 'Saga', status: 'active' })
  }
  // The overrides in `target` apply to the targets of all the platforms in the list.
  const targets = platforms.map((platform) => [platform, { ...newTarget({ platform }), ...target }])
  // This replaces the whole record, so a second `addPost` also discards the results of an earlier
  // run. `data` comes last and may override the defaults.
  server.records.set(PATH, {
    baseText: 'Nya tider!',
    status: 'draft',
    targets: Object.fromEntries(targets),
    ...data,
  })
}

test('a post is published once, at its time, and its record shows the progress', async () => {
  addPost(['facebook', 'linkedin'], { status: 'scheduled', scheduledAt: new Date(Date.now() + DAY_MS) })
  const seen: string[] = []
  server.documents.onCommit(({ changes }) => {
    // Commits that leave the post alone are skipped, since a run also writes other records, such
    // as the usage.
    if (!changes.some(({ path }) => path === PATH)) return
    const { status, targets = {} } = stored()
    seen.push([status, ...Object.values(targets).map((one) => one.status)].join(' '))
  })
  // The extra second takes the clock safely beyond `scheduledAt`, which was computed from the real
  // time a moment earlier.
  server.clock.advance(DAY_MS + 1000)
  await vi.waitFor(() => expect(stored().status).toBe('published'))
  // A `Set` keeps the order of first appearance, so this checks the sequence of states while
  // ignoring repeated ones. The channels take turns, and the post itself becomes published only
  // after its last channel.
  expect([...new Set(seen)]).toEqual([
    'publishing pending pending',
    'publishing publishing pending',
    'publishing published pending',
    'publishing published publishing',
    'publishing published published',
    'published published published',
  ])
  expect(stored()).toMatchObject({ attempts: 1, error: null })
  // Usage counts the post once, although it went to two channels.
  expect(usage()).toEqual({ published: 1 })
  const page = await fetch(server.origin + stored().targets?.facebook?.permalink)
  expect(await page.text()).toContain('Nya tider!')

  // A client that was offline overwrites the post, which must not be published again.
  addPost(['facebook', 'linkedin'], { baseText: 'Ändrad', status: 'scheduled', scheduledAt: new Date() })
  await vi.waitFor(() => expect(stored().status).toBe('published'))
  // Both copies keep the old text. The overwritten post is thus marked as published because of
  // what is already out, and neither "Ändrad" nor a second count in the usage appears.
  expect(items().map(({ text }) => text)).toEqual(['Nya tider!', 'Nya tider!'])
  expect(usage()).toEqual({ published: 1 })
})

test('a post with malformed fields is published, and keeps its unknown fields', async () => {
  // The text "2" is read as a number, so this run brings `attempts` to 3. The null target and the
  // one with an unknown platform must come through unchanged, without stopping the Facebook
  // channel.
  const malformedTargets = {
    facebook: { platform: 'facebook', hashtags: null, attempts: '2' },
    old: null,
    m1: { platform: 'm' },
  }
  addPost(['facebook'])
  server.records.merge(PATH, {
    baseText: 7,
    status: 'scheduled',
    scheduledAt: new Date(),
    targets: malformedTargets,
  })
  await vi.waitFor(() => expect(stored().status).toBe('published'))
  expect(stored().targets).toMatchObject({
    facebook: { status: 'published', attempts: 3 },
    old: null,
    m1: malformedTargets.m1,
  })
  expect(items()).toMatchObject([{ text: '7' }])
})

test('a client that overwrites the post with an older copy during a run causes no second publication', async () => {
  addPost(['facebook', 'linkedin'])
  // These targets are from before the run, when both were pending. They serve as the older copy.
  const { targets } = stored()
  const stop = server.documents.onCommit(() => {
    if (stored().targets?.facebook?.status !== 'published') return
    // The listener is removed before the merge, because the merge is itself a commit and the
    // overwrite should happen just once.
    stop()
    server.records.merge(PATH, { targets, status: 'draft' })
  })
  await call('publishNow')
  expect(stored().status).toBe('published')
  // There is one copy for each channel. A third would mean that Facebook got the post again after
  // its target was set back to pending.
  expect(items()).toHaveLength(2)
})

test('a retry publishes only to the channels that failed', async () => {
  addPost(['facebook', 'threads'])
  setBehaviour(server, 'w1', 'threads', 'fails')
  // Two calls at the same time must end up as one run, which is why `attempts` is 1 below.
  await Promise.all([call('publishNow'), call('publishNow')])
  expect(stored()).toMatchObject({ status: 'partial', attempts: 1, scheduledAt: expect.any(Date) })
  expect(stored().error).toMatch(/^Threads did not take the post/)
  // A post that is already out on one channel can't become a draft again.
  expect(await call('resolveFailedPost', { action: 'draft' })).toEqual(refusal('INVALID_ARGUMENT', /partly/))

  setBehaviour(server, 'w1', 'threads', 'works')
  await call('retryPost')
  expect(stored()).toMatchObject({ status: 'published', attempts: 2, error: null })
  // Attempts are counted for each target as well as for the post. Facebook stays at 1 because the
  // retry passes over it.
  expect(stored().targets).toMatchObject({ facebook: { attempts: 1 }, threads: { attempts: 2 } })
  expect(items()).toHaveLength(2)
})

test('the first comment is part of the post, both in a review and on its published page', async () => {
  server.records.set('workspaces/w1/media/m1', { kind: 'image', status: 'ready', urls: { full: '/a.jpg' } })
  addPost(['instagram'], { mediaIds: ['m1'] }, { firstComment: 'Boka via länken <3' })
  // The review is fetched before the post is published, so its page shows the comment from the
  // draft.
  const { result } = await call('createReview', { postIds: ['p1'], clientName: 'Eva' })
  const review = await fetch((result as { url: string }).url)
  await call('publishNow')
  const published = await fetch(server.origin + stored().targets?.instagram?.permalink)
  // The comment contains a "<", which both pages must escape. The test therefore looks for the
  // entity instead of the raw character.
  for (const page of [review, published]) expect(await page.text()).toContain('Boka via länken &lt;3')
})

test('a rate-limited channel is retried automatically for three days', async () => {
  addPost(['x'])
  setBehaviour(server, 'w1', 'x', 'waits')
  await call('publishNow')
  // A rate limit puts the post back to scheduled instead of failed, though the target keeps the
  // error code.
  expect(stored()).toMatchObject({ status: 'scheduled', targets: { x: { errorCode: 'x_429' } } })
  server.clock.advance(3 * DAY_MS)
  // After three days there are no more retries, which the null `retryAt` shows.
  await vi.waitFor(() => expect(stored()).toMatchObject({ status: 'failed', retryAt: null }))
  await call('resolveFailedPost', { action: 'draft' })
  // Going back to a draft must clear the errors of the targets too, not just that of the post.
  const cleared = { targets: { x: { status: 'pending', error: null } } }
  expect(stored()).toMatchObject({ status: 'draft', scheduledAt: null, error: null, ...cleared })
})

test('a post is not sent if the rules or the state of the account forbid it', async () => {
  addPost(['instagram', 'facebook', 'linkedin'])
  // The two accounts differ on purpose. A revoked one still has its record and can be reconnected,
  // while a removed one has none, and each gets its own message.
  server.records.merge('workspaces/w1/channels/linkedin', { status: 'revoked' })
  server.records.remove('workspaces/w1/channels/facebook')
  await call('publishNow')
  expect(stored()).toMatchObject({
    status: 'failed',
    targets: {
      instagram: { error: 'Instagram requires at least one image or video.' },
      facebook: { error: expect.stringMatching(/no longer connected/) },
      linkedin: { error: expect.stringMatching(/Press Reconnect/) },
    },
  })

  server.records.merge('workspaces/w1', { suspended: true })
  addPost(['threads'])
  // The operation itself is refused here, while the post above was accepted and then failed in
  // each channel.
  expect(await call('publishNow')).toEqual(refusal('FAILED_PRECONDITION', /suspended/))
  expect(items()).toEqual([])
})

test.each([
  // Instagram requires a picture or video, and the post has none.
  ['nothing is out yet', 'instagram', 'draft', 0],
  ['one channel has it', 'facebook', 'partial', 1],
] as const)('a workspace is suspended in the middle of a run: %s', async (_, first, status, out) => {
  addPost([first, 'linkedin'], { status: 'scheduled', scheduledAt: new Date(Date.now() + DAY_MS) })
  const stop = server.documents.onCommit(() => {
    // The listener waits until the first channel is finished, in whichever way, so that the
    // suspension falls before LinkedIn's turn. If Instagram failed, nothing is out and the post
    // returns to draft. If Facebook has the post, it is partial.
    if (!['failed', 'published'].includes(stored().targets?.[first]?.status ?? '')) return
    stop()
    server.records.merge('workspaces/w1', { suspended: true })
  })
  server.clock.advance(DAY_MS + 1000)
  await vi.waitFor(() => expect(stored().status).toBe(status))
  expect(items()).toHaveLength(out)
})

test('an account that is disconnected during a run does not get the post', async () => {
  addPost(['facebook', 'linkedin', 'threads'])
  const stop = server.documents.onCommit(() => {
    // LinkedIn is removed while it is still waiting for its turn.
    if (stored().targets?.facebook?.status !== 'published') return
    stop()
    server.records.remove('workspaces/w1/channels/linkedin')
  })
  const stopLater = server.documents.onCommit(() => {
    // Threads changes when its target is already marked as publishing. The state of the account
    // must therefore be checked after that mark, not just at the start of the run.
    if (stored().targets?.threads?.status !== 'publishing') return
    stopLater()
    // This happens when the account is connected in another workspace.
    server.records.merge('workspaces/w1/channels/threads', { status: 'moved' })
  })
  await call('publishNow')
  const gone = { status: 'failed', error: expect.stringMatching(/no longer connected/) }
  expect(stored().targets).toMatchObject({
    facebook: { status: 'published' },
    linkedin: gone,
    threads: gone,
  })
  expect(items()).toHaveLength(1)
})

test("a crafted channel id can't make a post look published", async () => {
  addPost(['facebook'])
  // Joined with hyphens, post "a-b" with channel "facebook" and post "a" with channel "b-facebook"
  // both give "a-b-facebook". If published copies were found by such a name, the second post would
  // seem to be out already.
  server.records.set('workspaces/w1/posts/a-b', { ...stored() })
  await call('publishNow', { postId: 'a-b' })
  const target = newTarget({ platform: 'facebook' })
  server.records.set('workspaces/w1/posts/a', { status: 'draft', targets: { 'b-facebook': target } })
  await call('publishNow', { postId: 'a' })
  expect(server.records.get('workspaces/w1/posts/a')).toMatchObject({ status: 'failed' })
})

// A post at the limit for clients still leaves room for what a run writes to it. One at the limit
// for storage leaves none, so it must fail before anything is sent.
test.each([
  ['a client may write', MAX_DOCUMENT_BYTES, 'published', 1],
  ['can be stored', MAX_STORED_BYTES, 'failed', 0],
])('a post as large as %s is not retried for ever', async (_what, maxBytes, status, sent) => {
  addPost(['facebook'], { status: 'scheduled', scheduledAt: new Date(Date.now() + DAY_MS) })
  // The empty field is added before measuring, so that its name is already included in the size.
  // If the post then takes 600 bytes of 1000, 400 letters fill it exactly.
  server.records.merge(PATH, { filler: '' })
  const size = sizeOf(server.documents.get(PATH) as StoredDocument)
  server.records.merge(PATH, { filler: 'a'.repeat(maxBytes - size) })
  server.clock.advance(DAY_MS + 1000)
  await vi.waitFor(() => expect(stored().status).toBe(status))
  expect(items()).toHaveLength(sent)
})

test.each([
  ['approved', { permalink: expect.any(String) }],
  ['changed since', { tiktokStatus: 'inbox', tiktokInboxReason: 'not_approved', permalink: null }],
])('a TikTok video that was %s', async (state, result) => {
  server.records.set('workspaces/w1/media/v1', { kind: 'video', contentType: 'video/mp4', status: 'ready' })
  const settings = {
    ...newTarget({ platform: 'tiktok' }),
    tiktok: { privacyLevel: 'SELF_ONLY' },
  } as PostTarget
  const content = { baseText: 'Nya tider!', mediaIds: ['v1'] }
  // The consent is computed from the original text. In the second case the post is stored with
  // another text, so the approval no longer fits and the video goes to the inbox without a
  // permalink.
  const tiktokApproval = tiktokConsent(content, settings)
  const baseText = state === 'approved' ? content.baseText : 'Andra tider!'
  addPost(['tiktok'], { ...content, baseText }, { tiktok: settings.tiktok, tiktokApproval })
  await call('publishNow')
  // A missing permalink becomes null here, so that a missing field and a stored null compare
  // alike.
  const { permalink = null, ...target } = stored().targets?.tiktok ?? {}
  expect({ permalink, ...target }).toMatchObject({ status: 'published', ...result })
})

describe('a post whose picture has been deleted', () => {
  const withPicture = { mediaIds: ['m1'] }
  const deletePicture = () => call('deleteMedia', { mediaId: 'm1' })

  beforeEach(() => {
    // The tests delete this picture, so it is stored again before each of them.
    server.records.set('workspaces/w1/media/m1', { kind: 'image', status: 'ready', urls: { full: '/a.jpg' } })
  })

  test('goes out without it at its time, unless the platform needs a picture', async () => {
    const scheduledAt = new Date(Date.now() + DAY_MS)
    addPost(['facebook', 'instagram'], { ...withPicture, status: 'scheduled', scheduledAt })
    await deletePicture()
    server.clock.advance(DAY_MS + 1000)
    await vi.waitFor(() => expect(stored().status).toBe('partial'))
    // The error of the post is that of its one failed channel.
    expect(stored().error).toBe('Instagram requires at least one image or video.')
    expect(items()).toMatchObject([{ platform: 'facebook', text: 'Nya tider!', media: [] }])
  })

  test('goes out with the only picture that is left of a carousel', async () => {
    server.records.set('workspaces/w1/media/m2', { kind: 'image', status: 'ready', urls: { full: '/b.jpg' } })
    addPost(['instagram'], { mediaIds: ['m1', 'm2'] }, { format: 'carousel' })
    await deletePicture()
    await call('publishNow')
    // One picture is too few for a carousel, yet the post goes out with it instead of failing.
    expect(items()).toMatchObject([{ platform: 'instagram', media: [{ url: '/b.jpg' }] }])
  })

  test('does not go out if nothing is left of it', async () => {
    // With an empty text, the picture was all that the post had.
    addPost(['facebook'], { ...withPicture, baseText: '' })
    await deletePicture()
    await call('publishNow')
    expect(stored()).toMatchObject({ status: 'failed', error: expect.stringMatching(/^There is nothing in/) })
  })

  test('goes on during a run', async () => {
    addPost(['facebook', 'linkedin'], withPicture)
    const stop = server.documents.onCommit(() => {
      // LinkedIn has already begun when the picture disappears, so media must be looked up for
      // each channel. The Facebook copy made earlier keeps its picture.
      if (stored().targets?.linkedin?.status !== 'publishing') return
      stop()
      server.records.remove('workspaces/w1/media/m1')
    })
    await call('publishNow')
    expect(stored().status).toBe('published')
    expect(items()).toMatchObject([{ media: [{ url: '/a.jpg' }] }, { media: [] }])
  })

  test('is repeated without it', async () => {
    const evergreen = { on: true }
    addPost(['facebook'], { ...withPicture, status: 'published', scheduledAt: new Date(0), evergreen })
    await deletePicture()
    // With every weekday allowed, the result doesn't depend on the day on which the test runs.
    const settings = { enabled: true, days: [0, 1, 2, 3, 4, 5, 6], mode: 'publish' }
    await call('saveEvergreenSettings', { settings })
    // The first day produces a scheduled copy, linked to the original by `evergreenOf`. The
    // following half day takes the clock past the time of that copy.
    server.clock.advance(DAY_MS)
    const copies = () =>
      server.records.list<Post>('workspaces/w1/posts').filter(({ evergreenOf }) => evergreenOf === 'p1')
    await vi.waitFor(() => expect(copies()).toMatchObject([{ status: 'scheduled' }]))
    server.clock.advance(DAY_MS / 2)
    await vi.waitFor(() => expect(copies()).toMatchObject([{ status: 'published' }]))
  })
})

test('a picture from the picture editor is cropped only if the platform refuses its aspect ratio', async () => {
  const publishedSizes: Record<string, string[]> = {}
  for (const size of CANVAS_SIZE_KEYS) {
    const doc = { size, pages: [newCanvasPage('#0000ff')] }
    const { result } = await call('renderCanvas', { doc, name: '', logoMediaId: null })
    addPost(['instagram', 'facebook'], result as Partial<Post>)
    await call('publishNow')
    const pages = Object.values(stored().targets ?? {}).map(async ({ permalink }) => {
      const page = await (await fetch(server.origin + permalink)).text()
      // The address stands in an HTML attribute, where "&" is written as an entity. It must be
      // decoded before the image can be fetched.
      const imageUrl = /<img src="([^"]+)"/.exec(page)?.[1]?.replaceAll('&amp;', '&')
      // The size is read from the image that is actually served, not from what a record says about
      // it.
      const { width, height } = await sharp(
        await (await fetch(server.origin + imageUrl)).arrayBuffer(),
      ).metadata()
      return `${width}x${height}`
    })
    publishedSizes[size] = await Promise.all(pages)
    // Each round reuses the same post id. Copies left from the round before would make the next
    // post count as published already.
    for (const { id } of server.records.list('workspaces/w1/localPublished'))
      server.records.remove(`workspaces/w1/localPublished/${id}`)
  }
  // The first size in each pair is Instagram's. Only 9x16 differs: 1080x1920 has a ratio of 0.56
  // and is cropped to 1080x1350, which is 0.8, while Facebook gets the full height.
  expect(publishedSizes).toEqual({
    '1x1': ['1080x1080', '1080x1080'],
    '4x5': ['1080x1350', '1080x1350'],
    '9x16': ['1080x1350', '1080x1920'],
    '16x9': ['1200x675', '1200x675'],
  })
}, 20_000)

describe('after a restart', () => {
  test('a run goes on where it was stopped', async () => {
    const dataFolder = mkdtempSync(join(tmpdir(), 'brindlemark-'))
    await server.stop()
    // The slower steps give the test time to stop the server between two channels.
    await server.start({ dataFolder, publishStepMs: 60 })
    // The new folder holds no records yet, so the workspace has to be added again.
    addWorkspace(server, 'w1', {})
    addPost(['facebook', 'threads', 'linkedin'], { status: 'scheduled', scheduledAt: new Date() })
    await vi.waitFor(() => expect(stored().targets?.facebook?.status).toBe('published'))
    await server.stop()
    await server.start({ dataFolder })
    // This is checked right after the start, before the run has had time to reach LinkedIn.
    expect(stored()).toMatchObject({ status: 'publishing', targets: { linkedin: { status: 'pending' } } })
    await vi.waitFor(() => expect(stored().status).toBe('published'))
    // Going on with a stopped run doesn't count as a new attempt.
    expect(stored()).toMatchObject({ attempts: 1, targets: { facebook: { attempts: 1 } } })
    expect(items()).toHaveLength(3)
    expect(usage()).toEqual({ published: 1 })
    rmSync(dataFolder, { recursive: true })
  })
})
