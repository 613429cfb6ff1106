/*
 * Tests the checks at two levels. The tables run single targets through `validateTarget`, with
 * values on or just past a limit, and compare the complete list of sentences. The later tests run
 * whole posts through `validatePost`, where channels inherit from the post and the state of the
 * account counts too. The platform specs are the real ones, so a changed limit there can fail a
 * case here.
 */
import { describe, expect, test } from 'vitest'
import type { MediaSummary } from '../media/media.ts'
import { newTarget, type PostTarget } from './post.ts'
import { checkPinterestBoard, validatePost, validateTarget } from './validatePost.ts'

const MIB = 1_048_576
/**
 * Without width, height or bytes, the checks of shape and size are skipped. A case that tests them
 * adds the values itself.
 */
const image: MediaSummary = { kind: 'image', contentType: 'image/jpeg', hasVariant: true }
const video: MediaSummary = { kind: 'video', contentType: 'video/mp4', durationSec: 20 }

/**
 * Several cases sit close to a limit. The text for X counts 5 + 250 + 1 + 23 = 279 of 280, as its
 * link is already in the text and isn't added again. The picture of 1000x2000 has the ratio 0.5,
 * which is the lowest allowed. The 9 MB picture passes because X gets the prepared copy. The short
 * has no title, but its text can provide one. The last video has neither type nor duration, and
 * unknown facts are not problems.
 */
const PASSES: Parameters<typeof validateTarget>[0][] = [
  { platform: 'facebook', text: 'a'.repeat(63_206), link: 'https://salong.se' },
  { platform: 'x', text: `Boka ${'a'.repeat(250)} https://salong.se`, link: 'https://salong.se' },
  { platform: 'facebook', media: [{ ...image, width: 1000, height: 2000 }] },
  { platform: 'x', media: [{ ...image, bytes: 9 * MIB }] },
  { platform: 'linkedin', media: [image, image], format: 'carousel' },
  { platform: 'youtube', media: [video], format: 'short', text: 'Nya tider' },
  { platform: 'tiktok', media: [{ kind: 'video' }], format: 'video' },
]

// `%#` is the index of the case, which tells apart those with the same platform.
test.each(PASSES)('$platform takes the post %#', (target) => {
  expect(validateTarget(target)).toEqual([])
})

/**
 * Each target breaks one rule only, and the sentence is also the name of the test. Some values
 * need a calculation: the text for X is 270 + 2 for the blank line + 23 for the link = 295. An å
 * takes two bytes, so 2600 of them make 5200, which is 200 too many. The pin's link is 13 + 2036 =
 * 2049 characters, and 960x2000 gives the ratio 0.48, below 0.5.
 */
const FAILS: [problem: string, target: Parameters<typeof validateTarget>[0]][] = [
  [
    'Text is 63207 characters, the maximum for facebook is 63206.',
    { platform: 'facebook', text: 'a'.repeat(63_207) },
  ],
  [
    'The text is 295 characters as X counts them (a link is 23, an emoji 2). The maximum is 280.',
    { platform: 'x', text: 'a'.repeat(270), link: 'https://salong.se/boka' },
  ],
  [
    'The text is too long for youtube: letters like å and emoji count double. Shorten it by about 200 characters.',
    { platform: 'youtube', text: 'å'.repeat(2600), media: [video], format: 'video' },
  ],
  ['2 hashtags, the maximum for threads is 1.', { platform: 'threads', hashtags: ['a', 'b'] }],
  [
    'The format "reel" is not supported on linkedin.',
    { platform: 'linkedin', format: 'reel', media: [video] },
  ],
  [
    'A title is required. Write one, or put it on the first line of the text.',
    { platform: 'youtube', text: ' <> ', format: 'video', media: [video] },
  ],
  [
    'The title is 101 characters, the maximum is 100.',
    { platform: 'pinterest', title: 'a'.repeat(101), media: [image] },
  ],
  [
    'instagram does not allow links in the post. Put the link in the bio or the first comment.',
    { platform: 'instagram', link: 'https://salong.se', media: [image] },
  ],
  [
    'The link is 2049 characters, the maximum for pinterest is 2048.',
    { platform: 'pinterest', link: `https://a.se/${'a'.repeat(2036)}`, media: [image] },
  ],
  ['Instagram requires at least one image or video.', { platform: 'instagram' }],
  [
    'A carousel on instagram needs 2 to 10 media files.',
    { platform: 'instagram', format: 'carousel', media: [image] },
  ],
  [
    'YouTube requires exactly one video.',
    { platform: 'youtube', text: 'a', format: 'video', media: [video, video] },
  ],
  ['A pin needs an image or a video.', { platform: 'pinterest' }],
  ['For a video, choose the Video format.', { platform: 'pinterest', media: [video] }],
  ['Several images: choose the carousel format.', { platform: 'pinterest', media: [image, image] }],
  ['A post to X holds up to 4 images.', { platform: 'x', media: Array(5).fill(image) }],
  ['The video format requires a video.', { platform: 'facebook', format: 'video' }],
  ['Do not mix images and video in the same post.', { platform: 'facebook', media: [image, video] }],
  [
    'The image type image/webp is not supported on facebook (allowed: image/jpeg, image/png).',
    { platform: 'facebook', media: [{ ...image, contentType: 'image/webp' }] },
  ],
  [
    'The image type image/heic is not supported on x (allowed: image/jpeg, image/png, image/webp, image/gif).',
    { platform: 'x', media: [{ ...image, hasVariant: false, originalType: 'image/heic' }] },
  ],
  [
    'The image is too large for x (max 5 MB).',
    { platform: 'x', media: [{ ...image, hasVariant: false, bytes: 9 * MIB }] },
  ],
  [
    'The image size 960x2000 is outside the aspect ratios facebook allows (0.5 to 2). Use a cropped variant.',
    { platform: 'facebook', media: [{ ...image, width: 960, height: 2000 }] },
  ],
  [
    'The video type video/webm is not supported on linkedin.',
    { platform: 'linkedin', format: 'video', media: [{ kind: 'video', contentType: 'video/webm' }] },
  ],
  [
    'The video is shorter than 3 s.',
    { platform: 'instagram', format: 'reel', media: [{ ...video, durationSec: 2 }] },
  ],
  [
    'The video is longer than 5 min, the maximum for threads.',
    { platform: 'threads', format: 'video', media: [{ ...video, durationSec: 301 }] },
  ],
  ['Unknown platform: whatsapp', { platform: 'whatsapp', link: 'https://a.se' }],
]

test.each(FAILS)('%s', (problem, target) => {
  // The list must hold this sentence and no other, so a case also fails if a second check starts
  // to react to the same target.
  expect(validateTarget(target)).toEqual([problem])
})

test('problems come in their fixed order, and a refused kind of media is named once', () => {
  // The sentences come from the checks of texts, media count and images, in that order. Two images
  // still give a single refusal.
  expect(validateTarget({ platform: 'tiktok', format: 'post', media: [image, image] })).toEqual([
    'The format "post" is not supported on tiktok.',
    'A TikTok post needs exactly one video and nothing else.',
    'tiktok does not accept images.',
  ])
})

describe('a whole post', () => {
  // The given values are spread once more over the new target, so that they apply whatever
  // `newTarget` fills in.
  const on = (target: Partial<PostTarget> & Pick<PostTarget, 'platform'>) => ({
    ...newTarget(target),
    ...target,
  })

  test("is checked with each channel's own media and link", () => {
    // `own` has its own video, and its empty link removes the post's link, which Instagram would
    // refuse. `shared` inherits that link and gets the problem. `off` has no video for YouTube,
    // but it isn't enabled and so isn't checked.
    const targets = {
      own: on({ platform: 'instagram', mediaIds: ['v1'], format: 'reel', link: '' }),
      shared: on({ platform: 'instagram' }),
      off: on({ platform: 'youtube', enabled: false }),
    }
    const mediaById = { v1: video, i1: image }
    // `gone` isn't in `mediaById`. It is left out, and `i1` remains as the one image Instagram
    // needs.
    const post = { baseText: 'Hej', mediaIds: ['i1', 'gone'], link: 'https://a.se', targets, mediaById }
    expect(validatePost(post)).toEqual([
      {
        channelId: 'shared',
        platform: 'instagram',
        errors: ['instagram does not allow links in the post. Put the link in the bio or the first comment.'],
      },
    ])
  })

  test("is checked against the TikTok account's current limits", () => {
    const targets = { tt: on({ platform: 'tiktok' }) }
    // The key `tt` is the channel's id, the same as in `targets`. The video of 20 s exceeds the 10
    // s the account allows.
    const creators = { tt: { canPost: false, message: 'Too many posts today.', maxVideoPostDurationSec: 10 } }
    expect(
      validatePost({ targets, mediaIds: ['v1'], mediaById: { v1: video }, creators })[0]?.errors,
    ).toEqual([
      'Too many posts today.',
      'The video is 20 s long. This TikTok account can post videos up to 10 s.',
      'Choose who can see the TikTok video.',
    ])
  })
})

test('unfilled placeholders are problems, but other text in brackets is not', () => {
  const targets = { fb: newTarget({ platform: 'facebook' }, {}) }
  const problemsOf = (baseText: string) => validatePost({ baseText, targets }).flatMap(({ errors }) => errors)
  // `[date]` occurs twice but is reported once.
  expect(problemsOf('[Price or discount] until [date]. [date]!')).toEqual([
    'Fill in [Price or discount] in the text.',
    'Fill in [date] in the text.',
  ])
  expect(problemsOf('Highlights [new!] [our prices](https://salong.se)')).toEqual([])
})

// Without a list of boards nothing can be checked, while an empty list is a problem. A picked
// board that is gone is reported even though the default `b1` exists. With nothing picked, the
// default decides.
test.each([
  [undefined, undefined, undefined, undefined],
  [[], undefined, undefined, /has no boards yet/],
  [['b1'], 'b2', 'b1', /no longer on the Pinterest account/],
  [['b1'], undefined, 'b2', /Pick a board for this pin/],
  [['b1'], null, 'b1', undefined],
])('boards %j, picked %s, by default %s', (boards, boardId, defaultBoardId, problem) => {
  const meta = { boards: boards?.map((id) => ({ id, name: id })), defaultBoardId }
  const problems = checkPinterestBoard(
    { platform: 'pinterest', boardId },
    { id: 'c1', platform: 'pinterest', meta },
  )
  // A case without a pattern expects no problems. The others expect exactly one.
  if (problem) expect(problems).toEqual([expect.stringMatching(problem)])
  else expect(problems).toEqual([])
})
