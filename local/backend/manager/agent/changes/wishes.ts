import { shortText } from '../../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { NOT_ON, ON_ANY, ONLY, ONLY_ON } from '../accountsNamed.ts'
import { withAnswer, withFacts } from '../postTexts.ts'
import { WHEN } from '../timeSaid.ts'
import { numberSaid } from '../understanding.ts'
import {
  beginningWith,
  endingWith,
  exchanged,
  shorter,
  type TOO_LONG,
  warmer,
  withoutEmoji,
  withoutHashtags,
  withQuestion,
} from './rewriting.ts'

/** Where a change applies if the work has several texts, such as an e-mail. The default is the end. */
export type Place = 'everywhere' | 'start' | 'instead'

export type Wish =
  /**
   * `words` brings text of the member's own, for a single text. `rewrite` returns undefined if the text to replace does
   * not occur.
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
  /** Publish now, or show the same work again. */
  | { kind: 'now' | 'again' }
  | { kind: 'count'; count: number }

export type Said = Partial<Record<'words' | 'old' | 'when' | 'only' | 'accounts' | 'count', string>>

export interface KnownWish<Known = Wish> {
  /** Must match a whole clause. Its named groups are the keys of `Said`. */
  says: RegExp
  /** Whether the clause can only mean the last piece of work, even without a press on "Change it". */
  isClear: boolean
  wish(said: Said): Known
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
/** Quoted text. `requestFor` has replaced it by its index in quotation marks. */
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

export const known = <Known = Wish>(
  isClear: boolean,
  says: string,
  wish: KnownWish<Known>['wish'],
): KnownWish<Known> => ({
  says: new RegExp(`^(?:${says})$`, 'iu'),
  isClear,
  wish,
})

const rewriting = (
  says: string,
  rewrite: (text: string, lang: MainLanguage) => string,
  en: string,
  sv: string,
  place?: Place,
): KnownWish => known(true, says, () => ({ kind: 'text', rewrite, told: { en, sv }, place }))

export function saysNow(words: string): Record<MainLanguage, string> {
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
): KnownWish =>
  known(isClear, says, ({ words = '', old = '' }) => ({
    kind: 'words',
    rewrite: (text, _, longest) => rewrite(text, words, old, longest),
    told: saysNow(words),
    place,
  }))

const moving = (isClear: boolean, says: string): KnownWish =>
  known(isClear, says, ({ when = '', only }) => ({ kind: 'when', when, isOnly: !!only }))

export const SHORTER =
  `${MAKE}(?:shorter|kortare)(?: (?:text|texter|posts|inlägg))?|(?:shorten|korta|korta ner) ${IT}|` +
  `(?:${IT} (?:is|are|är) )?(?:too long|för långa?|för långt)|(?:less|mindre) text(?: (?:in|i) ${IT})?`
export const WARMER =
  `${MAKE}(?:warm(?:er)?|friendl(?:y|ier)|nicer|kinder|varm(?:t|are)|vänlig(?:t|are)|trevligare|gladare|` +
  '(?:more|mer) (?:personal|warm|personligt?|varmt?))'

/** All changes that the rules understand, in English and Swedish. The first match wins. */
export const WISHES: KnownWish[] = [
  rewriting(SHORTER, (text) => shorter(text), 'Shorter now.', 'Kortare nu.'),
  rewriting(WARMER, warmer, 'Warmer now.', 'Varmare nu.'),
  rewriting(
    `(?:add|lägg till|ställ|with|med|${END}) (?:a question|en fråga)${LAST}?|(?:a question|en fråga)${LAST}`,
    withQuestion,
    'It ends with a question now.',
    'Nu slutar det med en fråga.',
  ),
  rewriting(
    `${WITHOUT} hashtag\\p{L}*`,
    withoutHashtags,
    'The hashtags are gone.',
    'Hashtaggarna är borta.',
    'everywhere',
  ),
  rewriting(
    `${WITHOUT} emoji\\p{L}*`,
    withoutEmoji,
    'The emoji are gone.',
    'Emojierna är borta.',
    'everywhere',
  ),

  wording(true, `${START} ${OWN}`, beginningWith, 'start'),
  wording(true, `${END} ${OWN}`, endingWith),
  wording(true, `(?:write|say|skriv|säg) ${OWN} (?:instead|i ?stället)`, (_, words) => words, 'instead'),
  wording(false, `(?:add|mention|write|say|lägg till|nämn|skriv|säg) ${OWN}${LAST}?`, (text, words) => {
    const filled = [withFacts(text, words), withAnswer(text, words)].find((one) => one !== text)
    return filled ?? endingWith(text, words)
  }),
  wording(
    false,
    '(?:write|say|put|skriv|säg) (?<words>.+?) (?:instead of|i ?stället för) (?<old>.+)',
    exchanged,
    'everywhere',
  ),

  moving(true, `${MOVE} ${IT}${OUT} ${WHEN}`),
  moving(true, `(?<only>${ONLY}) ${WHEN}`),
  moving(false, `(?:${MOVE} )?(?:(?:the day|the time|dag|tid|dagen|tiden|all|alla|allt) )?${WHEN}`),
  wording(
    false,
    '(?:replace|change|swap|byt|byt ut|ändra|ersätt) (?<old>.+?) (?:with|to|for|mot|till|med) (?<words>.+)',
    exchanged,
    'everywhere',
  ),

  known(true, `(?:${MOVE} ${IT}${OUT} )?(?<accounts>${ONLY_ON}|${NOT_ON})`, ({ accounts = '' }) => ({
    kind: 'accounts',
    accounts,
  })),

  known(true, `${MOVE} ${IT}${OUT} (?<accounts>${ON_ANY})`, ({ accounts = '' }) => ({
    kind: 'accounts',
    accounts,
  })),

  known(true, `${SEND} ${IT}${OUT} ${NOW}`, () => ({ kind: 'now' })),
  known(false, `(?:${SEND}${OUT} )?${NOW}`, () => ({ kind: 'now' })),
  known(
    true,
    `${SEND}(?: (?:${IT}|the week|all|everything|veckan|planen|allt|alla)${OUT})?|` +
      `(?:(?:try|write|propose|försök|prova|skriv|föreslå) (?:${IT} )?)?(?:again|once more|igen|en gång till)`,
    () => ({ kind: 'again' }),
  ),

  known(true, `(?:${ONLY} )?${NUMBER} (?:posts?|inlägg)`, ({ count = '' }) => ({
    kind: 'count',
    count: numberSaid(count) ?? 1,
  })),
]
