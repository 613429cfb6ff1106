import type { MainLanguage } from '../../../../shared/locales.ts'
import type { Idea } from '../../../../shared/manager/idea.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { writeFromBrief } from '../../ai/writeFromBrief.ts'
import type { Pillar } from './brandThemes.ts'
import { isAbout } from './isAbout.ts'
import { starterPosts } from './starterPosts.ts'
import type { Topic } from './topic.ts'
import { suggestPicture } from './weekTexts.ts'

export const buildIdeaTopics = (ideas: Idea[], lang: MainLanguage): Topic[] =>
  ideas.map(({ id, text }) => ({ ...buildTopic(text, lang), from: 'idea', ideaId: id }))

/** The least recently used topics come first. */
export function listGeneralTopics(
  pillars: Pillar[],
  industry: unknown,
  posts: Post[],
  lang: MainLanguage,
): Topic[] {
  const starters = starterPosts(industry, lang).map(
    ([text], index): Topic => ({
      from: 'starter',
      text,
      mediaHint: (hintLang) => starterPosts(industry, hintLang)[index]?.[1] ?? '',
      about: '',
    }),
  )
  const themes = pillars.map(({ name, day }): Topic => {
    // If a ready-made post is about the theme, use its text.
    const suitable = starters.findIndex(({ text, mediaHint }) => isAbout(name, `${text} ${mediaHint(lang)}`))
    const [starter = buildTopic(name, lang)] = suitable < 0 ? [] : starters.splice(suitable, 1)
    return { ...starter, from: 'pillar', about: name, pillar: name, day }
  })
  return [...themes, ...starters]
    .map((topic) => ({ topic, lastUsedAt: findLastUse(topic, posts) }))
    .sort((a, b) => a.lastUsedAt - b.lastUsedAt)
    .map(({ topic }) => topic)
}

function findLastUse({ text }: Topic, posts: Post[]): number {
  // The business's house style may have changed the post, for example "!" to a full stop. So compare only the text up
  // to the first "!" or line break.
  const [opening = ''] = text.split(/[\n!]/)
  const times = posts
    .filter(({ baseText }) => baseText?.startsWith(opening))
    .map(({ scheduledAt, createdAt }) => timestampMs(scheduledAt ?? createdAt))
  return Math.max(0, ...times)
}

/** The idea "Show our new chairs" is about the chairs. */
function buildTopic(idea: string, lang: MainLanguage): Omit<Topic, 'from'> {
  const brief = idea.replace(/^(?:show|visa) /i, '')
  const { words, text } = writeFromBrief(brief, lang, true) ?? { words: brief, text: brief }
  return { text, about: words, mediaHint: (hintLang) => suggestPicture(words, hintLang) }
}
