/*
 * Splits a text into greeting, body and signature, so that a rewrite can change the body and leave
 * the other two in place. parseLetter takes the text apart and formatLetter joins it again;
 * shortening and adding a closing both work between these two steps. Greetings and signatures are
 * recognised by their first words in several languages.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import { truncate } from '../../../../shared/truncate.ts'
import { shorten, splitIntoParagraphs, splitIntoSentences } from '../../manager/agent/changes/textChanges.ts'

/**
 * The lookahead at the end demands that no letter follows, so "Hi Anna" matches but "History" does
 * not.
 */
const GREETING =
  /^(?:hi|hello|hey|dear|good (?:morning|day)|welcome|hej|hejsan|hallå|kära|tjena|god morgon|välkommen|¡?hola|hallo|liebe[rs]?|guten (?:morgen|tag|abend)|bonjour|bonsoir|salut|ch[eè]re?s?|buen[oa]s|querid[oa]s?|oi|olá|bom dia|boa (?:tarde|noite))(?!\p{L})/iu
const SIGNATURE =
  /^(?:(?:with )?(?:warm|kind|best|many)(?:est)? (?:regards|wishes|thanks)|regards|love|see you|cheers|yours|sincerely|(?:med )?(?:varma|vänliga?|bästa|många) hälsning(?:ar)?|hälsningar|kram|vi ses|allt gott|(?:liebe|viele|herzliche) grüße|bis bald|à bientôt|cordialement|bien à vous|un abrazo|saludos|hasta pronto|um abraço|abraços|até (?:logo|breve|já))(?!\p{L})/iu

const MAX_GREETING_LENGTH = 60
const MAX_SIGNATURE_LENGTH = 200

/** `greeting` and `signature` hold one paragraph or none. */
export interface Letter {
  greeting: string[]
  body: string
  signature: string[]
}

export function parseLetter(text: string): Letter {
  const paragraphs = splitIntoParagraphs(text)
  const [first = ''] = paragraphs
  const last = paragraphs.at(-1) ?? ''
  // A single paragraph is never a greeting, so a lone "Welcome" stays in the body. This also keeps
  // the greeting and the signature from claiming the same paragraph.
  const isGreeted = paragraphs.length > 1 && first.length <= MAX_GREETING_LENGTH && GREETING.test(first)
  const isSigned = isSignature(last)
  const [from, to] = [isGreeted ? 1 : 0, paragraphs.length - (isSigned ? 1 : 0)]
  return {
    greeting: paragraphs.slice(0, from),
    body: paragraphs.slice(from, to).join('\n\n'),
    signature: paragraphs.slice(to),
  }
}

/**
 * Empty parts are dropped, so a letter without a body gets no surplus blank lines.
 */
export const formatLetter = ({ greeting, body, signature }: Letter): string =>
  [...greeting, body, ...signature].filter(Boolean).join('\n\n')

/**
 * The length limit keeps a long paragraph that merely begins with "Love" in the body.
 */
export const isSignature = (text: string): boolean =>
  text.length <= MAX_SIGNATURE_LENGTH && SIGNATURE.test(text.trimStart())

/**
 * Looks only at the beginning, so unlike in parseLetter a long paragraph or a single one can
 * count.
 */
export const startsWithGreeting = (text: string): boolean =>
  GREETING.test(truncate(text.trimStart(), MAX_GREETING_LENGTH))

/** Returns the same text if nothing can be removed. */
export function shortenLetter(text: string, mustStay: (part: string) => boolean): string {
  // Tries the body as a whole first. Only if that changes nothing is its longest paragraph
  // shortened by itself, the first one if several are equally long.
  const letter = parseLetter(text)
  const body = shorten(letter.body, mustStay)
  if (body !== letter.body) return formatLetter({ ...letter, body })
  const paragraphs = splitIntoParagraphs(letter.body)
  const longest = paragraphs.reduce(
    (best, paragraph, index) => (paragraph.length > (paragraphs[best] ?? '').length ? index : best),
    0,
  )
  const next = paragraphs.with(longest, shorten(paragraphs[longest] ?? '', mustStay)).join('\n\n')
  return next === letter.body ? text : formatLetter({ ...letter, body: next })
}

export const FRIENDLY_CLOSING: Record<MainLanguage, string> = {
  en: 'We look forward to seeing you.',
  sv: 'Vi längtar efter att få träffa dig.',
}

const MIN_LENGTH_FOR_CLOSING = 40

/** A mere heading or label should get no friendly closing. */
export function canHaveClosing(text: string): boolean {
  // A signature is enough by itself. Otherwise "Tea. And cake." passes with its two sentences
  // although it has fewer than 40 characters.
  const { body, signature } = parseLetter(text)
  const isLong = body.length >= MIN_LENGTH_FOR_CLOSING || splitIntoSentences(body).length > 1
  return signature.length > 0 || (isLong && /[.!?…]/.test(body))
}

/**
 * The closing ends the body, so it stands above a signature. A text that already contains it is
 * returned unchanged.
 */
export function addClosing(text: string, closing: string): string {
  const letter = parseLetter(text)
  return !canHaveClosing(text) || text.includes(closing)
    ? text
    : formatLetter({ ...letter, body: `${letter.body}\n\n${closing}`.trim() })
}

const MAX_SENTENCES = 2

/**
 * Five sentences become paragraphs of two, two and one.
 */
export const splitLongParagraphs = (text: string): string =>
  splitIntoParagraphs(text)
    .map((paragraph) =>
      splitIntoSentences(paragraph)
        .map((sentence, index) =>
          index > 0 && index % MAX_SENTENCES === 0 ? `\n\n${sentence.trimStart()}` : sentence,
        )
        .join(''),
    )
    .join('\n\n')
