/*
 * Fills in a brand's voice fields from its website texts and its posts. Where either could serve,
 * the site comes first and the posts fill the gaps or the remaining places. Writing habits and
 * hashtags are the exceptions, since they are measured on both together. Without a site, the
 * defaults leave only the posts to draw on.
 */
import type { VoiceTexts } from '../../../shared/brand/brand.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { hasCallToAction } from '../../platforms/sampleCaptions.ts'
import type { AccountPost } from '../../platforms/simulateAccountHistory.ts'
import { splitSentences } from '../ai/splitSentences.ts'
import { describeWritingHabits } from './describeWritingHabits.ts'
import { findHashtags, type WebsiteTexts } from './readWebsiteTexts.ts'

const MAX_PILLARS = 5
const MAX_HASHTAGS = 8
const MAX_EXAMPLES = 3

const THEMES: Record<MainLanguage, Record<string, string>> = {
  en: {
    offer: 'Offers',
    event: 'Events',
    education: 'Tips and answers',
    behind_scenes: 'Behind the scenes',
    community: 'Our customers',
    inspiration: 'Inspiration',
  },
  sv: {
    offer: 'Erbjudanden',
    event: 'Evenemang',
    education: 'Tips och svar',
    behind_scenes: 'Bakom kulisserna',
    community: 'Våra kunder',
    inspiration: 'Inspiration',
  },
}

const AUDIENCE_PHRASE =
  /(?<!\p{L})(?:för (?:dig|er|alla|den) som|for (?:you|people|those|everyone|anyone) who)(?!\p{L})/iu

const listSentences = (text: string) => splitSentences(text).map((sentence) => sentence.trim())

export function draftVoice(
  site: WebsiteTexts | undefined,
  posts: AccountPost[],
  lang: MainLanguage,
): VoiceTexts {
  const postTexts = posts.map(({ text }) => text)
  const { summary = '', headings = [], paragraphs = [], button = '', hashtags = [] } = site ?? {}
  // A theme without a label in `THEMES` yields no pillar, since `flatMap` drops the empty list.
  const themes = sortByFrequency(posts.map(({ theme }) => theme)).flatMap(
    (theme) => THEMES[lang][theme] ?? [],
  )
  const sentences = [summary, ...paragraphs].flatMap(listSentences)
  // With three or more headings, at most two themes fit among the five pillars; without headings,
  // all five can be themes. The example posts are the first three, so the caller's order decides
  // which they are.
  return {
    website: '',
    description: summary || (paragraphs[0] ?? ''),
    audience: sentences
      .filter((sentence) => AUDIENCE_PHRASE.test(sentence))
      .slice(0, 2)
      .join(' '),
    ...describeWritingHabits([...paragraphs, ...postTexts], lang),
    pillars: [...headings.slice(0, 3), ...themes].slice(0, MAX_PILLARS).join('\n'),
    hashtagSets: sortByFrequency([...hashtags, ...postTexts.flatMap(findHashtags)])
      .slice(0, MAX_HASHTAGS)
      .join(' '),
    cta: button || (postTexts.flatMap(listSentences).find(hasCallToAction) ?? ''),
    examplePosts: postTexts.slice(0, MAX_EXAMPLES).join('\n\n---\n\n'),
  }
}

/** Also removes duplicates. */
function sortByFrequency(words: string[]): string[] {
  // A `Map` keeps the order of insertion and the sort is stable, so ties stay in order of first
  // appearance: b, a, a, b, c gives b, a, c.
  const counts = new Map<string, number>()
  for (const word of words) counts.set(word, (counts.get(word) ?? 0) + 1)
  return [...counts].sort(([, a], [, b]) => b - a).map(([word]) => word)
}
