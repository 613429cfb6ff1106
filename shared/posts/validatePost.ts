/*
 * Checks a post against the rules of the channels it goes to and returns the problems as
 * sentences. `validatePost` works out what each enabled channel would get, then `validateTarget`
 * compares that with the platform's spec. Checks of the account and of unfilled placeholders are
 * added after it. The checks share no state: each returns a list, empty if there is no problem,
 * and the lists are joined in a fixed order. Unknown facts about a file, such as its size or
 * duration, skip the check concerned.
 */
import type { Channel } from '../channels/channelHealth.ts'
import {
  CHANNEL_SPECS,
  type ChannelSpec,
  isPublishPlatform,
  type Platform,
  type PostFormat,
} from '../channels/channelSpecs.ts'
import { fitsAspect } from '../media/chooseVariant.ts'
import type { MediaSummary } from '../media/media.ts'
import { formatHashtags } from './hashtags.ts'
import { findPlaceholderProblems } from './placeholders.ts'
import { enabledTargets, type PostTarget, type PostTargets } from './post.ts'
import { specOf, targetLink, targetMediaIds, targetText } from './targets.ts'
import { checkTikTok, type TikTokCreatorInfo } from './tiktok.ts'
import { withLink, xLength } from './xText.ts'

export interface TargetProblems {
  channelId: string
  platform: string
  /**
   * Has at least one sentence, since `validatePost` leaves out channels without problems.
   */
  errors: string[]
}

/**
 * `channels` and `creators` have the same keys as `targets`, the channel ids, while `mediaById` is
 * keyed by media id. Without an entry in `channels` the board check is skipped, and without one in
 * `creators` the account's TikTok limits are.
 */
export interface CheckedPost {
  baseText?: string | null
  mediaIds?: string[]
  link?: string
  targets: PostTargets
  mediaById?: Record<string, MediaSummary | undefined>
  channels?: Record<string, Channel | undefined>
  creators?: Record<string, TikTokCreatorInfo | undefined>
}

/** A picture that isn't in `mediaById` has been deleted. The post goes out without it. */
export function validatePost(post: CheckedPost): TargetProblems[] {
  const { mediaById = {}, channels = {}, creators = {} } = post
  return enabledTargets(post).flatMap(([channelId, target]) => {
    const mediaIds = targetMediaIds(post, target)
    // `mediaIds` keeps the deleted ids and `media` doesn't, and the next step needs both. A
    // carousel of three with two deleted has 3 ids and 1 file, so it is checked as a post. One
    // that only ever had a single id stays a carousel and is reported as too small.
    const media = mediaIds.flatMap((id) => mediaById[id] ?? [])
    // Such a carousel goes out as an ordinary post.
    const isLastOfCarousel = target.format === 'carousel' && media.length === 1 && mediaIds.length > 1
    const errors = [
      ...validateTarget({
        platform: target.platform,
        text: targetText(post, target),
        hashtags: target.hashtags,
        format: isLastOfCarousel ? 'post' : target.format || 'post',
        media,
        title: target.title || '',
        link: targetLink(post, target),
      }),
      ...checkPinterestBoard(target, channels[channelId]),
      ...checkTikTok(target, {
        creator: creators[channelId],
        videoSec: media.find(({ kind }) => kind === 'video')?.durationSec,
      }),
      ...findPlaceholderProblems(targetText(post, target)),
    ]
    // An empty result therefore means that no enabled channel has a problem.
    return errors.length > 0 ? [{ channelId, platform: target.platform, errors }] : []
  })
}

/**
 * What a channel gets once its own values and the post's are merged and the media looked up.
 * Fields left out get the defaults in `validateTarget`.
 */
interface CheckedTarget {
  platform: string
  text?: string
  hashtags?: string[]
  format?: PostFormat
  media?: MediaSummary[]
  title?: string
  link?: string
}

/**
 * If you change a sentence in this file, also check `translateProblem.ts` and `findPublishingObstacles.ts`. They
 * recognise some of the problems by their text.
 */
export function validateTarget(target: CheckedTarget): string[] {
  const { platform, text = '', hashtags = [], format = 'post', media = [], title = '', link = '' } = target
  // Has to come first: the other checks need a spec, and an unknown platform has none. It also
  // narrows `platform` to the type `checkMediaCount` expects.
  if (!isPublishPlatform(platform)) return [`Unknown platform: ${platform}`]
  const spec = CHANNEL_SPECS[platform]
  const images = media.filter(({ kind }) => kind === 'image')
  const videos = media.filter(({ kind }) => kind === 'video')
  // The order here is the order of the sentences, which the tests rely on. Empty parts are dropped
  // before the join, so that hashtags without a text don't count a blank line.
  return [
    ...checkLength(platform, spec, [text, formatHashtags(hashtags)].filter(Boolean).join('\n\n'), link),
    ...checkTexts(platform, spec, { text, hashtags, format, title, link }),
    ...checkMediaCount(platform, spec, format, images.length, videos.length),
    ...checkFormat(platform, spec, format, images.length, videos.length),
    ...checkImages(platform, spec, format, images),
    ...checkVideos(platform, spec, videos),
  ]
}

/**
 * Reports at most one problem, as each way of counting returns as soon as it has an answer.
 */
function checkLength(platform: string, spec: ChannelSpec, textWithHashtags: string, link: string): string[] {
  const { maxText, maxTextBytes, weightedText } = spec
  if (weightedText) {
    // The link is part of the weighted length. A text of 270 with a link gives 270 + 2 + 23 = 295.
    const length = xLength(withLink(textWithHashtags, link))
    if (length <= maxText) return []
    return [
      `The text is ${length} characters as X counts them (a link is 23, an emoji 2). The maximum is ${maxText}.`,
    ]
  }
  // `length` counts UTF-16 units, so an emoji is at least 2 here. The link is not included.
  if (textWithHashtags.length > maxText) {
    return [`Text is ${textWithHashtags.length} characters, the maximum for ${platform} is ${maxText}.`]
  }
  if (!maxTextBytes) return []
  // A link that is already in the text isn't added, otherwise it would count twice.
  const textWithLink =
    link && !textWithHashtags.includes(link) ? `${textWithHashtags}\n\n${link}` : textWithHashtags
  // Only YouTube has `maxTextBytes`. Its texts can't contain angle brackets, so these don't count.
  const excess = new TextEncoder().encode(textWithLink.replace(/[<>]/g, '')).length - maxTextBytes
  // The excess is in bytes, hence "about" in the sentence. With an excess of 200 it is enough to
  // remove 100 å, at two bytes each.
  if (excess <= 0) return []
  return [
    `The text is too long for ${platform}: letters like å and emoji count double. ` +
      `Shorten it by about ${excess} characters.`,
  ]
}

type TargetTexts = Required<Pick<CheckedTarget, 'text' | 'hashtags' | 'format' | 'title' | 'link'>>

function checkTexts(platform: string, spec: ChannelSpec, texts: TargetTexts): string[] {
  const { text, hashtags, format, title, link } = texts
  const { maxHashtags, formats, requiresTitle, maxTitle, maxLink } = spec
  // The text can stand in for a missing title, but not if only spaces and angle brackets are in
  // it, as in " <> ".
  const isUntitled = !title.trim() && !text.replace(/[<>]/g, '').trim()
  // Each entry is a sentence or a falsy value, which the filter removes. A spec without `maxTitle`
  // or `maxLink` thus sets no limit, and an empty link is never refused.
  return [
    hashtags.length > maxHashtags &&
      `${hashtags.length} hashtags, the maximum for ${platform} is ${maxHashtags}.`,
    !formats.includes(format) && `The format "${format}" is not supported on ${platform}.`,
    requiresTitle && isUntitled && 'A title is required. Write one, or put it on the first line of the text.',
    maxTitle &&
      title.length > maxTitle &&
      `The title is ${title.length} characters, the maximum is ${maxTitle}.`,
    link &&
      !spec.link &&
      `${platform} does not allow links in the post. Put the link in the bio or the first comment.`,
    maxLink &&
      link.length > maxLink &&
      `The link is ${link.length} characters, the maximum for ${platform} is ${maxLink}.`,
  ].filter((problem): problem is string => Boolean(problem))
}

const CHOOSE_VIDEO = 'For a video, choose the Video format.'

/**
 * The switch has no default. With strict null checks, a platform added to `Platform` is a type
 * error here until it gets a case.
 */
function checkMediaCount(
  platform: Platform,
  spec: ChannelSpec,
  format: PostFormat,
  images: number,
  videos: number,
): string[] {
  const count = images + videos
  // Only for a single video. With several, the number is the problem, and changing the format
  // wouldn't help.
  const isVideoInOtherFormat = videos === 1 && format !== 'video'
  switch (platform) {
    case 'instagram':
      return count === 0 ? ['Instagram requires at least one image or video.'] : []
    case 'tiktok':
      return count === 1 && videos === 1 ? [] : ['A TikTok post needs exactly one video and nothing else.']
    case 'youtube':
      return videos === 1 ? [] : ['YouTube requires exactly one video.']
    case 'pinterest':
      if (count === 0) return ['A pin needs an image or a video.']
      if (videos > 0 && count > 1) return ['A video pin holds one video and nothing else.']
      return isVideoInOtherFormat ? [CHOOSE_VIDEO] : []
    case 'x': {
      // A spec without `maxImages` sets no limit.
      const { maxImages = Number.POSITIVE_INFINITY } = spec
      const problems: string[] = []
      // At most one of these applies, but the advice about the format can follow it. An image and
      // a video in the format `post` give both sentences.
      if (videos > 0 && images > 0) problems.push('A post to X holds images or one video, not both.')
      else if (videos > 1) problems.push('A post to X holds one video.')
      else if (images > maxImages) problems.push(`A post to X holds up to ${maxImages} images.`)
      return isVideoInOtherFormat ? [...problems, CHOOSE_VIDEO] : problems
    }
    case 'facebook':
    case 'threads':
    case 'linkedin':
    case 'linkedin_org':
      // These have no count rule of their own. `checkFormat` still applies to them.
      return []
  }
}

function checkFormat(
  platform: string,
  { carousel }: ChannelSpec,
  format: PostFormat,
  images: number,
  videos: number,
): string[] {
  const problems: string[] = []
  if (['reel', 'video', 'short'].includes(format) && videos === 0) {
    problems.push(`The ${format} format requires a video.`)
  }
  if (format === 'carousel') {
    // Both ends are allowed: with 2 to 10, a carousel of 2 or 10 files passes and one of 1 or 11
    // doesn't.
    if (!carousel) problems.push(`${platform} does not support carousels.`)
    else if (images + videos < carousel.min || images + videos > carousel.max) {
      problems.push(`A carousel on ${platform} needs ${carousel.min} to ${carousel.max} media files.`)
    }
  }
  // Applies to ordinary posts only, so a carousel may mix images and video as far as this check
  // goes.
  if (format === 'post' && images > 0 && videos > 0) {
    problems.push('Do not mix images and video in the same post.')
  }
  // Where there are no carousels, several images in a post are not reported here.
  if (format === 'post' && images > 1 && carousel) {
    problems.push('Several images: choose the carousel format.')
  }
  return problems
}

const MIB = 1_048_576

function checkImages(
  platform: string,
  { image: spec }: ChannelSpec,
  format: PostFormat,
  images: MediaSummary[],
): string[] {
  // One sentence covers all the images. The checks below run per image and can repeat a sentence.
  if (!spec) return images.length > 0 ? [`${platform} does not accept images.`] : []
  return images.flatMap((image) => {
    const problems: string[] = []
    // Platforms with `sentAsVariant` get a prepared copy of the picture. If there is none, they get the original, and
    // only then do its type and size matter.
    const isSentUnprepared = image.hasVariant === false
    // The type of the original counts only if `hasVariant` is exactly false. Unknown is treated as
    // prepared. A HEIC original without a copy is reported for X even if `contentType` is
    // image/jpeg.
    for (const type of [image.contentType, spec.sentAsVariant && isSentUnprepared && image.originalType]) {
      if (!type || spec.types.includes(type)) continue
      problems.push(
        `The image type ${type} is not supported on ${platform} (allowed: ${spec.types.join(', ')}).`,
      )
    }
    // On X, a picture of 9 MB passes with a prepared copy and fails without one. Platforms without
    // `sentAsVariant` have the limit in both cases.
    const hasLimit = !spec.sentAsVariant || isSentUnprepared
    if (hasLimit && image.bytes && image.bytes > spec.maxBytes) {
      problems.push(`The image is too large for ${platform} (max ${Math.round(spec.maxBytes / MIB)} MB).`)
    }
    const { width, height } = image
    // An unknown or zero width or height skips the check, which also avoids dividing by zero.
    if (spec.aspect && width && height && format === 'post') {
      const [lowest, highest] = spec.aspect
      if (!fitsAspect(width / height, spec.aspect)) {
        problems.push(
          `The image size ${width}x${height} is outside the aspect ratios ${platform} allows ` +
            `(${lowest} to ${highest}). Use a cropped variant.`,
        )
      }
    }
    return problems
  })
}

function checkVideos(platform: string, { video: spec }: ChannelSpec, videos: MediaSummary[]): string[] {
  return videos.flatMap(({ contentType, bytes, durationSec }) => {
    const problems: string[] = []
    if (contentType && !spec.types.includes(contentType)) {
      problems.push(`The video type ${contentType} is not supported on ${platform}.`)
    }
    if (bytes && bytes > spec.maxBytes) problems.push(`The video is too large for ${platform}.`)
    // Comparing with null lets a duration of 0 through to the check, where it is too short.
    // Durations equal to a limit pass.
    if (durationSec != null && spec.minSec && durationSec < spec.minSec) {
      problems.push(`The video is shorter than ${spec.minSec} s.`)
    }
    if (durationSec != null && durationSec > spec.maxSec) {
      // The limit is in seconds but shown in whole minutes, so 300 becomes 5.
      const minutes = Math.round(spec.maxSec / 60)
      problems.push(`The video is longer than ${minutes} min, the maximum for ${platform}.`)
    }
    return problems
  })
}

export function checkPinterestBoard(
  target: Pick<PostTarget, 'platform' | 'boardId'>,
  channel: Channel | undefined,
): string[] {
  // Anything but an array means the boards aren't known, and then nothing is reported. An empty
  // array means the account has none.
  const boards = channel?.meta?.boards
  if (!specOf(target.platform)?.requiresBoard || !Array.isArray(boards)) return []
  const hasBoard = (boardId: string | undefined) => boards.some(({ id }) => id === boardId)
  if (boards.length === 0) {
    return [
      'This Pinterest account has no boards yet. Create a board on Pinterest, then press Refresh boards under Channels.',
    ]
  }
  // A picked board decides alone. If it is gone, the default board doesn't replace it, and the
  // member has to pick again.
  if (target.boardId) {
    if (hasBoard(target.boardId)) return []
    return ['The board picked for this pin is no longer on the Pinterest account. Pick another board.']
  }
  // Without a pick, the default must still be among the boards. If the default is `b2` and only
  // `b1` exists, a board has to be picked.
  return hasBoard(channel?.meta?.defaultBoardId) ? [] : ['Pick a board for this pin.']
}
