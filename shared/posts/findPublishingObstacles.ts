import { channelLabel } from '../channels/channelSpecs.ts'
import { findPlaceholderProblems } from './placeholders.ts'
import { translateProblem } from './translateProblem.ts'
import { type CheckedPost, validatePost } from './validatePost.ts'

const TEXTS = {
  en: { waits: '{platform} waits as a draft: {reason}', picture: 'it needs a picture.' },
  sv: { waits: '{platform} väntar som utkast: {reason}', picture: 'där behövs en bild.' },
}

const NEEDS_PICTURE = /^(?:Instagram requires at least one|A pin needs an) image/

/**
 * Returns why some channels can't publish the post, by channel id, so that the post can go out on the others. Returns
 * an empty object if no channel can publish the post.
 *
 * Ignores placeholders that a member still has to fill in, such as "[date]".
 */
export function findPublishingObstacles(post: CheckedPost, lang: string): Record<string, string> {
  const texts = lang === 'sv' ? TEXTS.sv : TEXTS.en
  const placeholderProblems = findPlaceholderProblems(post.baseText ?? '')
  const refusals = validatePost(post).flatMap(({ channelId, platform, errors }) => {
    const reasons = errors.filter((error) => !placeholderProblems.includes(error))
    if (reasons.length === 0) return []
    const reason = reasons.some((error) => NEEDS_PICTURE.test(error))
      ? texts.picture
      : reasons.map((error) => translateProblem(lang, error)).join(' ')
    const sentence = texts.waits.replace('{platform}', channelLabel(platform))
    return [[channelId, sentence.replace('{reason}', () => reason)] as const]
  })
  return refusals.length < Object.keys(post.targets).length ? Object.fromEntries(refusals) : {}
}
