import { writtenOut } from '../emailAddress.ts'
import { plainLetters } from './headerKey.ts'
import {
  ANSWER_PAIR,
  ANSWERING,
  BARE_NO,
  END,
  ENDED,
  GONE,
  LEFT,
  MAILINGS,
  MAILS,
  NOT,
  ONLY,
  ORIGIN,
  OTHER_CHANNEL,
  OTHER_WAYS,
  REFUSAL,
  SPANISH_LEAVING,
  TAKE_OFF,
  WISHES,
  WRITING,
} from './listWords.ts'

/** How lists in six languages say that somebody gets no e-mails, in a header or in somebody's own words. */

/** In plain letters, with a blank between words: "emailOptOut" is "email opt out". */
const plainWords = (text: unknown): string =>
  plainLetters(writtenOut(text).replace(/([a-z])(?=[A-Z])/g, '$1 '))
    .replace(/[^a-z0-9]+/g, ' ')
    .trim()

/** "No emails", "Do not contact", "Vill inte ha reklam", but not "No of emails". */
const NO_MAILS = new RegExp(
  `${LEFT}|\\b(?:${REFUSAL}) (?:(?!of |reply )\\w+ ){0,3}?(?:${MAILS})\\b|do ?not ?(?:e ?mail|mail|contact|send|market)|\\bno ?e ?mails?\\b`,
)

/** Where something new begins: "Ingen färg, vill ha mejl". */
const CLAUSE_END =
  /[,;|]|[.!?()\n](?=\s|$)| [-–—/] | (?:but|men|aber|mais|pero) | (?=(?:vill (?:ha|garna)|wants|mochte|will) )/g

const between = (most: number) => `(?:(?!(?:of|${ANSWERING}) )\\w+ ){0,${most}}?`

/** The same in somebody's own words, where the no may as well come last: "Mejla inte", "Newsletter: no". */
const NO_IN_WORDS = new RegExp(
  [
    LEFT,
    `\\b(?:${REFUSAL}) ${between(3)}(?:${WRITING})\\b`,
    `\\b(?:${WRITING}) ${between(2)}(?:(?:${NOT})\\b(?! (?:${OTHER_WAYS})\\b)|${BARE_NO})`,
    `\\b(?:off|${TAKE_OFF}) (?:\\w+ ){0,3}?(?<!waiting )(?:lista?|listan|liste|verteiler)\\b`,
    `\\b(?:${ONLY}) (?:\\w+ )?(?:${OTHER_WAYS})\\b|\\b(?:${OTHER_WAYS}) (?:${ONLY})\\b`,
    `(?:^|\\|) ?(?:please |bitte |ta )?(?:${TAKE_OFF}|stopp?)(?: (?:me|her|him|mig|henne|honom))?${END}|\\b(?:said no|sagt nej)${END}`,
  ].join('|'),
)

/** "Not unsubscribed", "Subscribed/unsubscribed": here a yes may well mean something else. */
const TWOFOLD = new RegExp(
  `\\b(?:${REFUSAL}) (?:\\w+ ){0,2}?\\w*(?:${LEFT})|\\bsubscribed?\\b.*unsubscri|opt(?:ed)? ?in\\b.*out\\b|\\b(?:since|sedan|seit|depuis|desde)\\b`,
)

const ABOUT_MAILINGS = new RegExp(
  `\\b(?:${MAILINGS})\\b|opt ?in|gdpr|rgpd|dsgvo|lgpd|\\b(?:${WISHES}) (?:\\w+ ){0,2}?(?:${WRITING})\\b`,
)

const REFUSES = new RegExp(`\\b(?:${REFUSAL}|${TAKE_OFF})\\b`)

/** Whether somebody's own words tell that they want no e-mails. In doubt they do. */
export const saysNo = (text: unknown): boolean =>
  NO_IN_WORDS.test(
    plainLetters(text)
      .replace(CLAUSE_END, '|')
      .replace(/[^a-z0-9|]+/g, ' '),
  )

/** Whether a mark under a header means a no to e-mails. */
export function noInHeader(header: unknown): 'surely' | 'perhaps' | undefined {
  const words = plainWords(header).replace(ANSWER_PAIR, '').trim()
  if (SPANISH_LEAVING.test(words)) return 'surely'
  if (NO_MAILS.test(words)) return TWOFOLD.test(words) || OTHER_CHANNEL.test(words) ? 'perhaps' : 'surely'
  const hasEnded = ENDED.test(words) && (ABOUT_MAILINGS.test(words) || words.includes('subscription'))
  return hasEnded || GONE.test(words) ? 'perhaps' : undefined
}

/** Days below "Nej tack" or "Stopp" may tell who said no, and when. */
export const refuses = (header: unknown): boolean => REFUSES.test(plainWords(header))

/** "Newsletter", "Reklam ja/nej", "GDPR": whatever stands there may be a no. */
export function isAboutMailings(header: unknown): boolean {
  const words = plainWords(header)
  return ABOUT_MAILINGS.test(words) && !OTHER_CHANNEL.test(words) && !ORIGIN.test(words)
}

export const isOrigin = (header: unknown): boolean => ORIGIN.test(plainWords(header))
