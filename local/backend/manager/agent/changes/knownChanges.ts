import { shortText } from '../../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { NOT_ON_PLATFORM, ON_PLATFORM, ONLY_ON_PLATFORM, ONLY_WORDS } from '../findNamedAccounts.ts'
import { parseNumber } from '../matchPhrases.ts'
import { WHEN } from '../parseTime.ts'
import { fillAnswer, fillPriceAndDate } from '../postTexts.ts'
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
 * Which texts of an e-mail change if the member has selected none: all (`everywhere`), the first (`start`) or the only
 * one (`instead`, impossible if there are several). By default, the last one.
 */
export type TextPosition = 'everywhere' | 'start' | 'instead'

export type RequestedChange =
  /**
   * `text` rewrites any text, as "shorter" does. `words` inserts the member's own words, so it can't be used for all
   * posts of a week. `rewrite` returns undefined if it finds nothing to replace, and `TOO_LONG` if a replacement would
   * make the text longer than `longest`.
   */
  | {
      kind: 'text' | 'words'
      rewrite(text: string, lang: MainLanguage, longest?: number): string | typeof TOO_LONG | undefined
      confirmation: Record<MainLanguage, string>
      position?: TextPosition
    }
  /** `when` is the part of the request that names a day, an hour or both. `isOnly` is true for "only on Friday". */
  | { kind: 'when'; when: string; isOnly: boolean }
  /** `accounts` is the part of the request that names platforms to publish on, or to leave out. */
  | { kind: 'accounts'; accounts: string }
  /**
   * `now` asks to publish as soon as the card is approved. `again` stands for "once more", and also for "schedule it",
   * because only the card's button can approve a post.
   */
  | { kind: 'now' | 'again' }
  /** The requested number of posts in a week. */
  | { kind: 'count'; count: number }

export type MatchedGroups = Partial<Record<'words' | 'old' | 'when' | 'only' | 'accounts' | 'count', string>>

export interface KnownChange<Known = RequestedChange> {
  /** Must match a whole clause. Its named groups are the keys of `MatchedGroups`. */
  pattern: RegExp
  /**
   * Whether the clause is clearly about the last card, such as "make it shorter". Others, such as "at 9", may belong to
   * a new request, unless the member has pressed "Change it" on a card.
   */
  isClear: boolean
  build(groups: MatchedGroups): Known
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
export const QUOTED_TEXT = '(?<words>"\\d+")'

const OUT_OR_UP = '(?: (?:out|up|ut|upp))?'
const MOVE =
  `(?:(?:move|change|put|take|post|publish|schedule|send|` +
  `flytta|ändra|byta?|lägga?|ta|posta|publicera|schemalägga?|skicka)${OUT_OR_UP})`
const SEND =
  '(?:post|publish|schedule|send|approve|put (?:out|up)|' +
  'posta|publicera|schemalägga?|skicka|godkänn|kör|lägga? (?:ut|upp))'
const RIGHT_NOW = '(?:now|right now|asap|right away|immediately|nu|direkt|genast|på en gång)'
const NUMBER = '(?<count>[1-7]|one|two|three|four|five|six|seven|ett|två|tre|fyra|fem|sex|sju)'

export const buildKnownChange = <Known = RequestedChange>(
  isClear: boolean,
  pattern: string,
  build: KnownChange<Known>['build'],
): KnownChange<Known> => ({
  pattern: new RegExp(`^(?:${pattern})$`, 'iu'),
  isClear,
  build,
})

const buildRewrite = (
  pattern: string,
  rewrite: (text: string, lang: MainLanguage) => string,
  en: string,
  sv: string,
  position?: TextPosition,
): KnownChange =>
  buildKnownChange(true, pattern, () => ({ kind: 'text', rewrite, confirmation: { en, sv }, position }))

export function describeNewText(words: string): Record<MainLanguage, string> {
  const short = shortText(words, 60).replace(/\.$/, '')
  return { en: `It says "${short}" now.`, sv: `Nu står det ”${short}”.` }
}

const buildTextInsertion = (
  isClear: boolean,
  pattern: string,
  rewrite: (
    text: string,
    words: string,
    old: string,
    longest?: number,
  ) => string | typeof TOO_LONG | undefined,
  position?: TextPosition,
): KnownChange =>
  buildKnownChange(isClear, pattern, ({ words = '', old = '' }) => ({
    kind: 'words',
    rewrite: (text, _, longest) => rewrite(text, words, old, longest),
    confirmation: describeNewText(words),
    position,
  }))

const buildTimeChange = (isClear: boolean, pattern: string): KnownChange =>
  buildKnownChange(isClear, pattern, ({ when = '', only }) => ({ kind: 'when', when, isOnly: !!only }))

export const SHORTER =
  `${MAKE}(?:shorter|kortare)(?: (?:text|texter|posts|inlägg))?|(?:shorten|korta|korta ner) ${IT}|` +
  `(?:${IT} (?:is|are|är) )?(?:too long|för långa?|för långt)|(?:less|mindre) text(?: (?:in|i) ${IT})?`
export const WARMER =
  `${MAKE}(?:warm(?:er)?|friendl(?:y|ier)|nicer|kinder|varm(?:t|are)|vänlig(?:t|are)|trevligare|gladare|` +
  '(?:more|mer) (?:personal|warm|personligt?|varmt?))'

/** The first match wins. */
export const KNOWN_CHANGES: KnownChange[] = [
  buildRewrite(SHORTER, (text) => shorten(text), 'Shorter now.', 'Kortare nu.'),
  buildRewrite(WARMER, addWarmSentences, 'Warmer now.', 'Varmare nu.'),
  buildRewrite(
    `(?:add|lägg till|ställ|with|med|${END}) (?:a question|en fråga)${LAST}?|(?:a question|en fråga)${LAST}`,
    addQuestion,
    'It ends with a question now.',
    'Nu slutar det med en fråga.',
  ),
  buildRewrite(
    `${WITHOUT} hashtag\\p{L}*`,
    removeHashtags,
    'The hashtags are gone.',
    'Hashtaggarna är borta.',
    'everywhere',
  ),
  buildRewrite(
    `${WITHOUT} emoji\\p{L}*`,
    removeEmoji,
    'The emoji are gone.',
    'Emojierna är borta.',
    'everywhere',
  ),

  buildTextInsertion(true, `${START} ${QUOTED_TEXT}`, prependSentence, 'start'),
  buildTextInsertion(true, `${END} ${QUOTED_TEXT}`, appendSentence),
  buildTextInsertion(
    true,
    `(?:write|say|skriv|säg) ${QUOTED_TEXT} (?:instead|i ?stället)`,
    (_, words) => words,
    'instead',
  ),
  // The words may fill a gap such as [date]. Otherwise they are added at the end.
  buildTextInsertion(
    false,
    `(?:add|mention|write|say|lägg till|nämn|skriv|säg) ${QUOTED_TEXT}${LAST}?`,
    (text, words) => {
      const filled = [fillPriceAndDate(text, words), fillAnswer(text, words)].find((one) => one !== text)
      return filled ?? appendSentence(text, words)
    },
  ),
  buildTextInsertion(
    false,
    '(?:write|say|put|skriv|säg) (?<words>.+?) (?:instead of|i ?stället för) (?<old>.+)',
    replaceText,
    'everywhere',
  ),

  buildTimeChange(true, `${MOVE} ${IT}${OUT_OR_UP} ${WHEN}`),
  buildTimeChange(true, `(?<only>${ONLY_WORDS}) ${WHEN}`),
  buildTimeChange(false, `(?:${MOVE} )?(?:(?:the day|the time|dag|tid|dagen|tiden|all|alla|allt) )?${WHEN}`),
  buildTextInsertion(
    false,
    '(?:replace|change|swap|byt|byt ut|ändra|ersätt) (?<old>.+?) (?:with|to|for|mot|till|med) (?<words>.+)',
    replaceText,
    'everywhere',
  ),

  buildKnownChange(
    true,
    `(?:${MOVE} ${IT}${OUT_OR_UP} )?(?<accounts>${ONLY_ON_PLATFORM}|${NOT_ON_PLATFORM})`,
    ({ accounts = '' }) => ({
      kind: 'accounts',
      accounts,
    }),
  ),

  buildKnownChange(true, `${MOVE} ${IT}${OUT_OR_UP} (?<accounts>${ON_PLATFORM})`, ({ accounts = '' }) => ({
    kind: 'accounts',
    accounts,
  })),

  buildKnownChange(true, `${SEND} ${IT}${OUT_OR_UP} ${RIGHT_NOW}`, () => ({ kind: 'now' })),
  buildKnownChange(false, `(?:${SEND}${OUT_OR_UP} )?${RIGHT_NOW}`, () => ({ kind: 'now' })),
  buildKnownChange(
    true,
    `${SEND}(?: (?:${IT}|the week|all|everything|veckan|planen|allt|alla)${OUT_OR_UP})?|` +
      `(?:(?:try|write|propose|försök|prova|skriv|föreslå) (?:${IT} )?)?(?:again|once more|igen|en gång till)`,
    () => ({ kind: 'again' }),
  ),

  buildKnownChange(true, `(?:${ONLY_WORDS} )?${NUMBER} (?:posts?|inlägg)`, ({ count = '' }) => ({
    kind: 'count',
    count: parseNumber(count) ?? 1,
  })),
]
