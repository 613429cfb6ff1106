import { shortText } from '../../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { NOT_ON_PLATFORM, ON_PLATFORM, ONLY, ONLY_ON_PLATFORM } from '../findNamedAccounts.ts'
import { parseNumber } from '../matchPhrases.ts'
import { WHEN } from '../parseTime.ts'
import { fillAnswer, fillFacts } from '../postTexts.ts'
import {
  addQuestion,
  addWarmSentences,
  appendSentence,
  prependSentence,
  removeEmoji,
  removeHashtags,
  replaceText,
  shorten,
  type TOO_LONG,
} from './textChanges.ts'

/**
 * Which text of an e-mail changes: every one, the first, or the only one, which is replaced. The default is the last
 * one.
 */
export type Place = 'everywhere' | 'start' | 'instead'

export type RequestedChange =
  /**
   * `text` rewrites any text, such as "shorter". `words` inserts the member's own words, so it fits a single text, but
   * not a whole week. `rewrite` returns undefined if the text to replace does not occur.
   */
  | {
      kind: 'text' | 'words'
      rewrite(text: string, lang: MainLanguage, longest?: number): string | typeof TOO_LONG | undefined
      told: Record<MainLanguage, string>
      place?: Place
    }
  /** `when` is the part of the request that names a day, an hour or both. */
  | { kind: 'when'; when: string; isOnly: boolean }
  /** `accounts` is the part of the request that names platforms to publish on, or to leave out. */
  | { kind: 'accounts'; accounts: string }
  /** `now` publishes at once. `again` asks to see the same card once more, or to approve it, as in "schedule it". */
  | { kind: 'now' | 'again' }
  /** The number of posts in a week. */
  | { kind: 'count'; count: number }

export type MatchedGroups = Partial<Record<'words' | 'old' | 'when' | 'only' | 'accounts' | 'count', string>>

export interface KnownChange<Known = RequestedChange> {
  /** Must match a whole clause. Its named groups are the keys of `MatchedGroups`. */
  pattern: RegExp
  /** Whether the clause can only mean the last card, even without a press on "Change it". */
  isClear: boolean
  build(said: MatchedGroups): Known
}

export const IT =
  '(?:it|this|that|them|(?:the|this) (?:post|text|draft)|the (?:posts|texts)|' +
  'den|det|dem|den här|det här|inlägget|inläggen|texten|texterna|utkastet)'
export const MAKE = `(?:(?:make|keep|write|håll|gör|göra|skriv|skriva|vara) )?(?:${IT} )?(?:(?:a bit|a little|much|even|lite|mycket|ännu) )?`
const WITHOUT =
  '(?:without|no|remove|delete|drop|skip|take out|utan|inga|ingen|ta bort|stryk|skippa)(?: (?:the|a|any|all|all the|alla))?'
const LAST = '(?: (?:last|at the end|sist|på slutet|i slutet))'
const START = '(?:start|begin|börja)(?: it| den)? (?:with|med)'
const END = '(?:end|finish|avsluta|sluta)(?: it| den)? (?:with|med)'
/** Quoted text. `parseRequestWith` has replaced it by its index in quotation marks. */
export const OWN = '(?<words>"\\d+")'

const OUT = '(?: (?:out|up|ut|upp))?'
const MOVE =
  `(?:(?:move|change|put|take|post|publish|schedule|send|` +
  `flytta|ändra|byta?|lägga?|ta|posta|publicera|schemalägga?|skicka)${OUT})`
const SEND =
  '(?:post|publish|schedule|send|approve|put (?:out|up)|' +
  'posta|publicera|schemalägga?|skicka|godkänn|kör|lägga? (?:ut|upp))'
const NOW = '(?:now|right now|asap|right away|immediately|nu|direkt|genast|på en gång)'
const NUMBER = '(?<count>[1-7]|one|two|three|four|five|six|seven|ett|två|tre|fyra|fem|sex|sju)'

export const knownChange = <Known = RequestedChange>(
  isClear: boolean,
  says: string,
  wish: KnownChange<Known>['build'],
): KnownChange<Known> => ({
  pattern: new RegExp(`^(?:${says})$`, 'iu'),
  isClear,
  build: wish,
})

const rewriting = (
  says: string,
  rewrite: (text: string, lang: MainLanguage) => string,
  en: string,
  sv: string,
  place?: Place,
): KnownChange => knownChange(true, says, () => ({ kind: 'text', rewrite, told: { en, sv }, place }))

export function describeNewText(words: string): Record<MainLanguage, string> {
  const short = shortText(words, 60).replace(/\.$/, '')
  return { en: `It says "${short}" now.`, sv: `Nu står det ”${short}”.` }
}

const wording = (
  isClear: boolean,
  says: string,
  rewrite: (
    text: string,
    words: string,
    old: string,
    longest?: number,
  ) => string | typeof TOO_LONG | undefined,
  place?: Place,
): KnownChange =>
  knownChange(isClear, says, ({ words = '', old = '' }) => ({
    kind: 'words',
    rewrite: (text, _, longest) => rewrite(text, words, old, longest),
    told: describeNewText(words),
    place,
  }))

const moving = (isClear: boolean, says: string): KnownChange =>
  knownChange(isClear, says, ({ when = '', only }) => ({ kind: 'when', when, isOnly: !!only }))

export const SHORTER =
  `${MAKE}(?:shorter|kortare)(?: (?:text|texter|posts|inlägg))?|(?:shorten|korta|korta ner) ${IT}|` +
  `(?:${IT} (?:is|are|är) )?(?:too long|för långa?|för långt)|(?:less|mindre) text(?: (?:in|i) ${IT})?`
export const WARMER =
  `${MAKE}(?:warm(?:er)?|friendl(?:y|ier)|nicer|kinder|varm(?:t|are)|vänlig(?:t|are)|trevligare|gladare|` +
  '(?:more|mer) (?:personal|warm|personligt?|varmt?))'

/** All changes that the rules understand, in English and Swedish. The first match wins. */
export const KNOWN_CHANGES: KnownChange[] = [
  rewriting(SHORTER, (text) => shorten(text), 'Shorter now.', 'Kortare nu.'),
  rewriting(WARMER, addWarmSentences, 'Warmer now.', 'Varmare nu.'),
  rewriting(
    `(?:add|lägg till|ställ|with|med|${END}) (?:a question|en fråga)${LAST}?|(?:a question|en fråga)${LAST}`,
    addQuestion,
    'It ends with a question now.',
    'Nu slutar det med en fråga.',
  ),
  rewriting(
    `${WITHOUT} hashtag\\p{L}*`,
    removeHashtags,
    'The hashtags are gone.',
    'Hashtaggarna är borta.',
    'everywhere',
  ),
  rewriting(
    `${WITHOUT} emoji\\p{L}*`,
    removeEmoji,
    'The emoji are gone.',
    'Emojierna är borta.',
    'everywhere',
  ),

  wording(true, `${START} ${OWN}`, prependSentence, 'start'),
  wording(true, `${END} ${OWN}`, appendSentence),
  wording(true, `(?:write|say|skriv|säg) ${OWN} (?:instead|i ?stället)`, (_, words) => words, 'instead'),
  // If the draft has a gap for a price, a date or an answer, the words fill it. Otherwise they are added at the end.
  wording(false, `(?:add|mention|write|say|lägg till|nämn|skriv|säg) ${OWN}${LAST}?`, (text, words) => {
    const filled = [fillFacts(text, words), fillAnswer(text, words)].find((one) => one !== text)
    return filled ?? appendSentence(text, words)
  }),
  wording(
    false,
    '(?:write|say|put|skriv|säg) (?<words>.+?) (?:instead of|i ?stället för) (?<old>.+)',
    replaceText,
    'everywhere',
  ),

  moving(true, `${MOVE} ${IT}${OUT} ${WHEN}`),
  moving(true, `(?<only>${ONLY}) ${WHEN}`),
  moving(false, `(?:${MOVE} )?(?:(?:the day|the time|dag|tid|dagen|tiden|all|alla|allt) )?${WHEN}`),
  wording(
    false,
    '(?:replace|change|swap|byt|byt ut|ändra|ersätt) (?<old>.+?) (?:with|to|for|mot|till|med) (?<words>.+)',
    replaceText,
    'everywhere',
  ),

  knownChange(
    true,
    `(?:${MOVE} ${IT}${OUT} )?(?<accounts>${ONLY_ON_PLATFORM}|${NOT_ON_PLATFORM})`,
    ({ accounts = '' }) => ({
      kind: 'accounts',
      accounts,
    }),
  ),

  knownChange(true, `${MOVE} ${IT}${OUT} (?<accounts>${ON_PLATFORM})`, ({ accounts = '' }) => ({
    kind: 'accounts',
    accounts,
  })),

  knownChange(true, `${SEND} ${IT}${OUT} ${NOW}`, () => ({ kind: 'now' })),
  knownChange(false, `(?:${SEND}${OUT} )?${NOW}`, () => ({ kind: 'now' })),
  knownChange(
    true,
    `${SEND}(?: (?:${IT}|the week|all|everything|veckan|planen|allt|alla)${OUT})?|` +
      `(?:(?:try|write|propose|försök|prova|skriv|föreslå) (?:${IT} )?)?(?:again|once more|igen|en gång till)`,
    () => ({ kind: 'again' }),
  ),

  knownChange(true, `(?:${ONLY} )?${NUMBER} (?:posts?|inlägg)`, ({ count = '' }) => ({
    kind: 'count',
    count: parseNumber(count) ?? 1,
  })),
]
