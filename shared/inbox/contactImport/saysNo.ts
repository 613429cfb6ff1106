import { writtenOut } from '../emailAddress.ts'
import { plainLetters } from './headerKey.ts'
import {
  AGREEING,
  ANSWER_PAIR,
  END,
  ENDED,
  GONE,
  LEFT,
  LETTERS,
  MAILINGS,
  MAILS,
  ONLY,
  ORIGIN,
  OTHER_CHANNEL,
  OTHER_WAYS,
  RECORD,
  REFUSAL,
  SENDING,
  SPANISH_LEAVING,
  TAKE_OFF,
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
  `${LEFT}|\\b(?:${REFUSAL}) (?:(?!of |reply )\\w+ ){0,3}?(?:${MAILS})\\b|do ?not ?(?:e ?mail|mail|contact|send|market)|\\bno ?e ?mails?\\b|\\b(?:dnc|werbesperre|robinson)\\b`,
)

/** Where something new begins: "Ingen färg, vill ha mejl". */
const CLAUSE_END =
  /[,;|]|[.!?()\n](?=\s|$)| [-–—/] | (?:but|men|aber|mais|pero) | (?=(?:vill (?:ha|garna)|wants|mochte|will) )/g

/** The same in somebody's own words, where the no may as well come last: "Mejla inte", "Newsletter: no". */
const NO_IN_WORDS = new RegExp(
  [
    LEFT,
    `(?:^|\\|)(?=[^|]*\\b(?:${REFUSAL})\\b(?! (?:${OTHER_WAYS})\\b))[^|]*\\b(?:${WRITING})\\b`,
    `\\b(?:off|${TAKE_OFF}) (?:\\w+ ){0,3}?(?<!waiting )(?:lista?|listan|liste|verteiler)\\b`,
    `\\b(?:${ONLY}) (?:\\w+ )?(?:${OTHER_WAYS})\\b|\\b(?:${OTHER_WAYS}) (?:${ONLY})\\b`,
    `(?:^|\\|) ?(?:please |bitte |ta )?(?:${TAKE_OFF})${END}|\\b(?:${TAKE_OFF}) (?:me|her|him|them|mig|henne|honom|dem)\\b`,
    `\\b(?:stopp?|nix(?:ad)?|said no|(?:sagt|tackat) nej)${END}|\\b(?:leave \\w+ alone|in ruhe|i fred)\\b`,
  ].join('|'),
)

const SPEAKS_OF_MAILS = new RegExp(`\\b(?:${LETTERS})\\b`)

const AGREES = new RegExp(`\\b(?:${AGREEING})\\b`)

const NAMES_OF_WAYS = new RegExp(
  `\\b(?:${LETTERS}|${OTHER_WAYS}|and|och|und|et|y|e|or|eller|oder|ou|o|\\d+)\\b`,
  'g',
)

/** "Ja, mejla gärna", and also just "Newsletter" or "E-mail and phone". */
const agrees = (clause: string) => AGREES.test(clause) || !clause.replace(NAMES_OF_WAYS, '').trim()

/** "Not unsubscribed", "Subscribed/unsubscribed": here a yes may well mean something else. */
const TWOFOLD = new RegExp(
  `\\b(?:${REFUSAL}) (?:\\w+ ){0,2}?\\w*(?:${LEFT})|\\bsubscribed?\\b.*unsubscri|opt(?:ed)? ?in\\b.*out\\b|\\b(?:since|sedan|seit|depuis|desde)\\b`,
)

const ABOUT_MAILINGS = new RegExp(
  `\\b(?:${MAILS}|(?:e ?mail|mail|mejl)\\w*|${SENDING})\\b|opt ?in|gdpr|rgpd|dsgvo|lgpd`,
)
const NAMES_MAILINGS = new RegExp(`\\b(?:${MAILINGS})\\b`)

const REFUSES = new RegExp(`\\b(?:${REFUSAL}|${TAKE_OFF})\\b`)

/** In plain letters, with a stroke between clauses. An address speaks of nothing. */
const clausesOf = (text: unknown): string =>
  plainLetters(text)
    .replace(/(?<!\S)\S+@\S+/g, ' ')
    .replace(CLAUSE_END, '|')
    .replace(/[^a-z0-9|]+/g, ' ')

/** Whether somebody's own words tell that they want no e-mails. In doubt they do. */
export const saysNo = (text: unknown): boolean => NO_IN_WORDS.test(clausesOf(text))

/** What a note says of mails. Whoever speaks of them without a plain yes has said no. */
export function wishIn(note: string): 'yes' | 'no' | undefined {
  const clauses = clausesOf(note)
  if (NO_IN_WORDS.test(clauses)) return 'no'
  if (!SPEAKS_OF_MAILS.test(clauses)) return undefined
  const isUnclear = (clause: string) => SPEAKS_OF_MAILS.test(clause) && !agrees(clause)
  return clauses.split('|').some(isUnclear) ? 'no' : 'yes'
}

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

/** "Newsletter", "GDPR", "Can we write to you?": whatever stands there may be a no. */
export function isAboutMailings(header: unknown): boolean {
  const words = plainWords(header)
  return ABOUT_MAILINGS.test(words) && ![OTHER_CHANNEL, ORIGIN, RECORD].some((other) => other.test(words))
}

/** "E-mail" may as well stand above addresses. "Newsletter" does not. */
export const namesMailings = (header: unknown): boolean => NAMES_MAILINGS.test(plainWords(header))

const HAS_LEFT = new RegExp(LEFT)

/** "Unsubscribed" does, while "cancelled" may be said of a member as well. */
export const speaksOfMailings = (status: unknown): boolean =>
  isAboutMailings(status) || HAS_LEFT.test(plainWords(status))

export const isOrigin = (header: unknown): boolean => ORIGIN.test(plainWords(header))
