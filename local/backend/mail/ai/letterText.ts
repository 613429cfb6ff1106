import { startOf } from '../../../../shared/cutText.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { paragraphsOf, sentencesOf, shorter } from '../../manager/agent/changes/rewriting.ts'

/** Rules that rewrite the text of an e-mail. Unlike a post, it may have a greeting and a signature. */

const GREETING =
  /^(?:hi|hello|hey|dear|good (?:morning|day)|welcome|hej|hejsan|hallå|kära|tjena|god morgon|välkommen|¡?hola|hallo|liebe[rs]?|guten (?:morgen|tag|abend)|bonjour|bonsoir|salut|ch[eè]re?s?|buen[oa]s|querid[oa]s?|oi|olá|bom dia|boa (?:tarde|noite))(?!\p{L})/iu
const SIGNED =
  /^(?:(?:with )?(?:warm|kind|best|many)(?:est)? (?:regards|wishes|thanks)|regards|love|see you|cheers|yours|sincerely|(?:med )?(?:varma|vänliga?|bästa|många) hälsning(?:ar)?|hälsningar|kram|vi ses|allt gott|(?:liebe|viele|herzliche) grüße|bis bald|à bientôt|cordialement|bien à vous|un abrazo|saludos|hasta pronto|um abraço|abraços|até (?:logo|breve|já))(?!\p{L})/iu

const LONGEST_GREETING = 60
const LONGEST_SIGNATURE = 200

/** The text of an e-mail, split into paragraphs. */
export interface Letter {
  greeting: string[]
  body: string
  signature: string[]
}

export function letterOf(text: string): Letter {
  const paragraphs = paragraphsOf(text)
  const [first = ''] = paragraphs
  const last = paragraphs.at(-1) ?? ''
  const isGreeted = paragraphs.length > 1 && first.length <= LONGEST_GREETING && GREETING.test(first)
  const isSigned = isSignature(last)
  const [from, to] = [isGreeted ? 1 : 0, paragraphs.length - (isSigned ? 1 : 0)]
  return {
    greeting: paragraphs.slice(0, from),
    body: paragraphs.slice(from, to).join('\n\n'),
    signature: paragraphs.slice(to),
  }
}

export const lettered = ({ greeting, body, signature }: Letter): string =>
  [...greeting, body, ...signature].filter(Boolean).join('\n\n')

export const isSignature = (text: string): boolean =>
  text.length <= LONGEST_SIGNATURE && SIGNED.test(text.trimStart())

export const isGreeted = (text: string): boolean => GREETING.test(startOf(text.trimStart(), LONGEST_GREETING))

/** Removes some paragraphs of the body, or else some sentences. Returns the same text if nothing can go. */
export function shorterLetter(text: string, mustStay: (part: string) => boolean): string {
  const letter = letterOf(text)
  const body = shorter(letter.body, mustStay)
  if (body !== letter.body) return lettered({ ...letter, body })
  const paragraphs = paragraphsOf(letter.body)
  const longest = paragraphs.reduce(
    (best, paragraph, index) => (paragraph.length > (paragraphs[best] ?? '').length ? index : best),
    0,
  )
  const next = paragraphs.with(longest, shorter(paragraphs[longest] ?? '', mustStay)).join('\n\n')
  return next === letter.body ? text : lettered({ ...letter, body: next })
}

export const WARM_CLOSING: Record<MainLanguage, string> = {
  en: 'We look forward to seeing you.',
  sv: 'Vi längtar efter att få träffa dig.',
}

/** In characters. A shorter single sentence counts as a label. */
const SHORTEST_TO_CLOSE = 40

/** Whether a text may end with a friendly sentence. A heading or a label may not. */
export function takesClosing(text: string): boolean {
  const { body, signature } = letterOf(text)
  const isLong = body.length >= SHORTEST_TO_CLOSE || sentencesOf(body).length > 1
  return signature.length > 0 || (isLong && /[.!?…]/.test(body))
}

export function withClosing(text: string, closing: string): string {
  const letter = letterOf(text)
  return !takesClosing(text) || text.includes(closing)
    ? text
    : lettered({ ...letter, body: `${letter.body}\n\n${closing}`.trim() })
}

const MOST_SENTENCES = 2

/** Splits paragraphs so that each has at most two sentences. */
export const clearerText = (text: string): string =>
  paragraphsOf(text)
    .map((paragraph) =>
      sentencesOf(paragraph)
        .map((sentence, index) =>
          index > 0 && index % MOST_SENTENCES === 0 ? `\n\n${sentence.trimStart()}` : sentence,
        )
        .join(''),
    )
    .join('\n\n')
