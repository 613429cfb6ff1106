import { cutText, startOf } from '../../../../shared/cutText.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { MAIL_LIMITS } from '../../../../shared/mail/document/mailDocument.ts'
import type { SubjectIdea } from '../../../../shared/mail/operations.ts'
import { capital } from '../../capital.ts'
import { withoutStop } from '../../manager/week/weekTexts.ts'
import { stemsOf } from '../../stems.ts'
import { isOurs } from './draftWords.ts'
import { isGreeted, isSignature } from './letterText.ts'
import { LONGEST_SUBJECT, subjectOf } from './subjectOf.ts'

const MOST_IDEAS = 3
const LONGEST_PREHEADER = 100

/** For an e-mail that says a single thing. */
const AROUND: Record<MainLanguage, ((words: string, business: string) => string)[]> = {
  en: [
    (words) => `Good to know: ${words}`,
    (words, business) => (business ? `${business}: ${words}` : `Have you seen this? ${words}`),
  ],
  sv: [
    (words) => `Bra att veta: ${words}`,
    (words, business) => (business ? `${business}: ${words}` : `Har du sett? ${words}`),
  ],
}

/** A day, a price or a question makes people open an e-mail. */
const weightOf = (words: string): number =>
  (words.endsWith('?') ? 2 : 0) + (/\d/.test(words) ? 1 : 0) - (words.length > LONGEST_SUBJECT ? 2 : 0)

/** In a summary every text is cut to this, its last word perhaps in the middle. */
const SNIPPET_LENGTH = 60

/** Where a text without its end stops, in a summary that joins them by ". ". */
function cutEnds(summary: string): Set<number> {
  const joints = [...summary.matchAll(/\. |$/g)].map(({ index }) => index)
  const starts = new Set([0, ...joints.map((end) => end + 2)])
  // The last letter may have been a blank, or half an emoji.
  const isCut = (end: number) => starts.has(end - SNIPPET_LENGTH) || starts.has(end - SNIPPET_LENGTH + 1)
  return new Set(joints.filter(isCut))
}

/** A merge tag is gone where a blank stands before a comma, or nothing after one. */
const MISSES_WORDS = /\s[,.;:!?]|^\P{L}*[,;:]|[,;:–-]$|[[\]{}]/u

/** Of a whole e-mail, fewer are a label: "Your code". */
const FEWEST_WORDS = 3

/** The whole sentences and headings of a text. */
function linesOf(text: string, business: string, isSummary: boolean): string[] {
  const cut = isSummary ? cutEnds(text) : []
  const lines: string[] = []
  for (const { 0: part, index } of text.matchAll(
    /[^\n]+?(?:[.!?…](?:[^\S\n]{0,2}\p{Extended_Pictographic}[^\p{L}\p{N}\n]{0,12}(?<!\s))?(?=\s+[^\p{Ll}\d\s])|(?=\n|$))/gu,
  )) {
    const end = index + part.length
    if ([...cut].some((place) => place > index && place <= end)) continue
    const line = capital(part.trim().replace(/(?<=[.?!…])\.$/, ''))
    const isGreeting = isGreeted(line) && line.length < 25
    const isLabel = isSummary && line.split(/\s+/).length < FEWEST_WORDS
    // An ellipsis in a summary is where a text was cut.
    const isCut = isSummary && /…\W*$/.test(line)
    if (isCut || isOurs(line)) continue
    if (isLabel || !/\p{L}{2}/u.test(line) || MISSES_WORDS.test(line) || isGreeting || isSignature(line))
      continue
    if (withoutStop(line).toLowerCase() !== business.toLowerCase()) lines.push(line)
  }
  return lines
}

/** Whether most words of the shorter one stand in the other too. */
function isSame(one: Set<string>, other: Set<string>): boolean {
  const shared = [...one].filter((stem) => other.has(stem)).length
  return shared > 0 && shared >= Math.min(one.size, other.size) / 2
}

/**
 * Subjects in the text's own words, each about something else as far as there is more than one thing. A summary of an
 * e-mail has pieces that are none.
 */
export function subjectIdeas(
  text: string,
  lang: MainLanguage,
  business: string,
  { isSummary = false } = {},
): SubjectIdea[] {
  const lines = linesOf(startOf(text, 5000), business, isSummary).slice(0, 60).filter(subjectOf)
  const short = lines.filter((line) => subjectOf(line).length <= LONGEST_SUBJECT)
  const chosen: { line: string; stems: Set<string> }[] = []
  for (const line of (short.length > 0 ? short : lines).toSorted((a, b) => weightOf(b) - weightOf(a))) {
    const stems = stemsOf(line)
    if (!chosen.some((one) => one.line === line || isSame(one.stems, stems))) chosen.push({ line, stems })
    if (chosen.length === MOST_IDEAS) break
  }
  const subjects = chosen.map(({ line }) => subjectOf(line))
  const [only] = subjects
  if (only && subjects.length === 1 && !isSummary) {
    const others = AROUND[lang].map((around) => around(only, business))
    subjects.push(...others.filter(({ length }) => length <= MAIL_LIMITS.subject))
  }
  return subjects.map((subject, index) => {
    const next = lines.find((line) => !subject.includes(subjectOf(line)) && line !== chosen[index]?.line)
    return { subject, preheader: next ? cutText(next, LONGEST_PREHEADER) : '' }
  })
}
