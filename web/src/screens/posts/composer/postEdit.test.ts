/*
 * Tests how picking channels, changing media and applying AI texts alter a post, and how the
 * length of a channel's text is counted. The posts are built by `postFor`, which adds channels one
 * by one with the real toggleChannel, so a fault there can fail the other tests too.
 */
import { expect, test } from 'vitest'
import type { PostEdit } from '../../../../../shared/posts/post.ts'
import { EMPTY_EDIT, stampTikTokApprovals } from '../../../components/posts/merging/postRules.ts'
import type { MediaById } from '../../../data/media/media.ts'
import { applyAiTexts, type PostChannel, setMedia, toggleChannel } from './postEdit.ts'
import { targetTextCount } from './targetTextCount.ts'

const byId: MediaById = {
  a: { id: 'a', kind: 'image' },
  b: { id: 'b', kind: 'image' },
  v: { id: 'v', kind: 'video' },
}

/**
 * The platform doubles as the channel id, so a test can find a target by its platform's name.
 */
const channelOf = (platform: PostChannel['platform']): PostChannel => ({ id: platform, platform })

/**
 * The formats come in the order in which the channels were added, as the expected lists assume.
 */
const formats = ({ targets }: PostEdit) => Object.values(targets).map(({ format }) => format)

/**
 * The media are set before the first channel is added, because a new target takes its format from
 * them.
 */
const postFor = (mediaIds: string[], ...platforms: PostChannel['platform'][]) =>
  platforms.reduce<PostEdit>((edit, platform) => toggleChannel(edit, channelOf(platform), byId), {
    ...EMPTY_EDIT,
    mediaIds,
  })

// Each expected list is in the order Instagram, Pinterest, X, TikTok. Two images make a carousel
// on the first two but stay a post on X, and TikTok gets video whatever the media are.
test.each([
  [[], ['post', 'post', 'post', 'video']],
  [['a'], ['post', 'post', 'post', 'video']],
  [
    ['a', 'b'],
    ['carousel', 'carousel', 'post', 'video'],
  ],
  [['v'], ['post', 'video', 'video', 'video']],
])('with the media %j, each added channel starts with a suitable format', (mediaIds, expected) => {
  expect(formats(postFor(mediaIds, 'instagram', 'pinterest', 'x', 'tiktok'))).toEqual(expected)
})

test('formats follow the media, except where the member chose one', () => {
  const edit = postFor(['a', 'b'], 'instagram', 'threads')
  // Gives Threads a format that does not follow the media. When one of the two images is removed,
  // Instagram goes from carousel to post while Threads keeps its video.
  const chosen = {
    ...edit,
    targets: { ...edit.targets, threads: { ...edit.targets.threads, format: 'video' } },
  }
  expect(formats(setMedia(chosen as PostEdit, ['a'], byId))).toEqual(['post', 'video'])
  // Toggling a channel that is already picked takes its target out.
  expect(toggleChannel(edit, channelOf('instagram'), byId).targets).not.toHaveProperty('instagram')
})

test('only a post that is published directly on TikTok gets a consent', () => {
  const edit = postFor(['v'], 'tiktok', 'youtube')
  // What `fp` contains does not matter here, only that TikTok gets one. YouTube has the same video
  // and must stay without an approval.
  const { tiktok, youtube } = stampTikTokApprovals(edit).targets
  expect([tiktok?.tiktokApproval?.fp, youtube?.tiktokApproval]).toEqual([expect.any(String), undefined])
})

test("the AI's texts are applied to the channels of the post", () => {
  const edit = postFor([], 'x', 'facebook', 'threads')
  const written = applyAiTexts(edit, {
    baseText: 'Hej',
    targets: {
      x: { text: ' Hej ', hashtags: ['salong'] },
      facebook: { text: 'Hej på er', firstComment: 'Boka' },
      pinterest: { text: 'Hej' },
    },
  })
  // ' Hej ' equals the shared 'Hej' once trimmed, so X gets null and goes on following the shared
  // text.
  expect(written.targets).toMatchObject({
    x: { text: null, hashtags: ['salong'] },
    facebook: { text: 'Hej på er', firstComment: 'Boka' },
  })
  // Threads got no answer and keeps its target. Pinterest got one but is not in the post, so it
  // must not be added.
  expect([written.targets.threads, Object.keys(written.targets)]).toEqual([
    edit.targets.threads,
    ['x', 'facebook', 'threads'],
  ])
})

// X counts any link as 23, and 2 more set it apart from the text: 270 + 2 + 23 = 295. Instagram
// leaves the link out but adds a blank line and '#abcd': 270 + 2 + 5 = 277.
test.each([
  ['x', 295],
  ['instagram', 277],
] as const)('%s counts a text of 270 letters with a link as %i', (platform, count) => {
  const target = postFor([], platform).targets[platform] as PostEdit['targets'][string]
  // X gets no hashtags, so that everything above 270 comes from the link.
  const hashtags = platform === 'x' ? [] : ['abcd']
  const post = { baseText: 'a'.repeat(270), link: 'https://salong.se/boka' }
  expect(targetTextCount(post, { ...target, hashtags })).toBe(count)
})
