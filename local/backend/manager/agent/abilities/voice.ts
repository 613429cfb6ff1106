/*
 * Helps the user put into words how the brand sounds, and shows the description on a card. The
 * description comes from the first source that has one: the user's own words, the brand's stored
 * voice, the habits in published posts, or a standard beginning. Nothing is stored here: the texts
 * ask the user to keep a new description, which `buildVoiceCard` has put on the card.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { Post } from '../../../../../shared/posts/post.ts'
import { readBrand, readPosts } from '../readRecords.ts'
import type { Ability } from '../task.ts'
import { buildVoiceCard } from '../voiceCards.ts'

interface Texts {
  current: string
  fromPosts: string
  fromNothing: string
  fromMember: string
  /**
   * Building blocks for a proposed description. `describeHabits` picks among the first five, and
   * the standard beginning uses `warm`, `short` and `plain`.
   */
  lines: Record<'short' | 'long' | 'emoji' | 'noEmoji' | 'questions' | 'warm' | 'plain', string>
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    current:
      'This is how you sound, as it is written down now. Say "We sound like this:" and your own words to change it.',
    fromPosts:
      'I have looked at your latest posts, and this is how they sound to me. Keep it if it is right, or say "We sound like this:" and your own words.',
    fromNothing:
      'I have too few posts of yours to learn from, so here is a beginning that suits most. Keep it, or say "We sound like this:" and your own words: who you write to, how you greet them, and what you never say.',
    fromMember: 'Is this right? Then keep it, and every draft can follow it.',
    lines: {
      short: 'Short posts, a few sentences at most.',
      long: 'Posts that take their time and tell a story.',
      emoji: 'An emoji now and then.',
      noEmoji: 'No emoji.',
      questions: 'We like to end with a question.',
      warm: 'Warm and personal, as we talk to the people who come to us.',
      plain: 'Simple words. No exaggerations.',
    },
  },
  sv: {
    current:
      'Så här låter ni, som det står nu. Säg ”Vi låter så här:” och dina egna ord om du vill ändra det.',
    fromPosts:
      'Jag har tittat på era senaste inlägg, och så här låter de i mina öron. Behåll det om det stämmer, eller säg ”Vi låter så här:” och dina egna ord.',
    fromNothing:
      'Jag har för få inlägg att lära av, så här är en början som passar de flesta. Behåll den, eller säg ”Vi låter så här:” och dina egna ord: vilka ni skriver till, hur ni hälsar och vad ni aldrig säger.',
    fromMember: 'Stämmer det? Behåll det i så fall, så kan varje utkast följa det.',
    lines: {
      short: 'Korta inlägg, några meningar som mest.',
      long: 'Inlägg som tar sig tid och berättar något.',
      emoji: 'En emoji då och då.',
      noEmoji: 'Inga emojier.',
      questions: 'Vi avslutar gärna med en fråga.',
      warm: 'Varmt och personligt, som vi pratar med dem som kommer till oss.',
      plain: 'Enkla ord. Inga överdrifter.',
    },
  },
}

/**
 * With fewer published posts than this, habits are not derived at all.
 */
const MIN_POSTS = 3
/**
 * Only the last posts count, so that the description follows how the brand writes now.
 */
const MAX_POSTS = 20

/**
 * The lookahead in "we write" and "we sound" requires the next word without consuming it, so
 * "with" or "like" stays in the description.
 */
export const voice: Ability = {
  needsEditor: true,
  phrases: {
    en: ['brand voice', 'how sound', 'tone'],
    sv: ['hur låter', 'beskriva låter', 'tonen', 'tonalitet*', 'varumärkesröst*'],
  },
  commands: {
    en: [
      'we sound like this',
      'our (?:voice|tone) is',
      'we write like this',
      'we (?:write|sound)(?= (?:in|with|like) )',
    ],
    sv: ['vi låter så här', 'så här låter vi', 'vår ton är', 'vi (?:skriver|låter)(?= (?:på ett|med|som) )'],
  },
  answer(task, rest) {
    const texts = TEXTS[task.lang]
    const newDescription = rest.trim()
    // The user's own words go before a stored description, since this is also the way to change
    // it.
    if (newDescription) return { text: texts.fromMember, cards: [buildVoiceCard(task, newDescription)] }
    const { voice: currentDescription } = readBrand(task)
    // The stored description is shown with the status "done", because there is nothing new to
    // accept.
    if (currentDescription)
      return { text: texts.current, cards: [{ ...buildVoiceCard(task, currentDescription), status: 'done' }] }
    // Drafts and planned posts are left out, and this happens before the cut, so that they do not
    // take up any of the 20 places.
    const posts = readPosts(task)
      .filter(({ status }) => status === 'published')
      .slice(-MAX_POSTS)
    const hasEnoughPosts = posts.length >= MIN_POSTS
    const lines = hasEnoughPosts
      ? describeHabits(posts, texts)
      : [texts.lines.warm, texts.lines.short, texts.lines.plain]
    return {
      text: hasEnoughPosts ? texts.fromPosts : texts.fromNothing,
      cards: [buildVoiceCard(task, lines.join(' '))],
    }
  },
}

/**
 * Expects at least one post, which the minimum in `answer` ensures. With an empty list every habit
 * would count as common, because 0 is at least 0.
 */
function describeHabits(posts: Post[], { lines }: Texts): string[] {
  const texts = posts.map(({ baseText = '' }) => baseText)
  // A habit is common if at least a third of the posts show it. Of 20 posts, 7 are enough (21
  // against 20) but 6 are not (18). Of 3 posts, a single one is enough.
  const isCommon = (hasFeature: (text: string) => boolean) =>
    texts.filter(hasFeature).length * 3 >= texts.length
  // Length and emoji always give one line each, for or against. Questions are mentioned only if
  // they are common.
  return [
    isCommon((text) => text.length > 400) ? lines.long : lines.short,
    isCommon((text) => /\p{Extended_Pictographic}/u.test(text)) ? lines.emoji : lines.noEmoji,
    ...(isCommon((text) => text.includes('?')) ? [lines.questions] : []),
  ]
}
