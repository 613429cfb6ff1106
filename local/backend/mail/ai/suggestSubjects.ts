import type { MainLanguage } from '../../../../shared/locales.ts'
import { MAIL_LIMITS } from '../../../../shared/mail/document/mailDocument.ts'
import type { SubjectIdea } from '../../../../shared/mail/operations.ts'
import { truncate, truncateAtWord } from '../../../../shared/truncate.ts'
import { capitalize } from '../../capitalize.ts'
import { extractStems } from '../../extractStems.ts'
import { removeFinalPunctuation } from '../../manager/week/weekTexts.ts'
import { isSignature, startsWithGreeting } from './letterText.ts'
import { isTemplateSentence } from './mailTexts.ts'
import { MAX_SUBJECT_LENGTH, pickSubject } from './pickSubject.ts'

const MAX_IDEAS = 3
const MAX_PREHEADER_LENGTH = 100

/** Used if the member's brief yields only one subject. */
const MORE_SUBJECTS: Record<MainLanguage, ((words: string, business: string) => string)[]> = {
  en: [
    (words) => `Good to know: ${words}`,
    (words, business) => (business ? `${business}: ${words}` : `Have you seen this? ${words}`),
  ],
  sv: [
    (words) => `Bra att veta: ${words}`,
    (words, business) => (business ? `${business}: ${words}` : `Har du sett? ${words}`),
  ],
}

const scoreSubject = (words: string): number =>
  (words.endsWith('?') ? 2 : 0) + (/\d/.test(words) ? 1 : 0) - (words.length > MAX_SUBJECT_LENGTH ? 2 : 0)

/** In characters. The editor's summary of an e-mail cuts the text of each block to this length. */
const SNIPPET_LENGTH = 60

/** Returns the positions at which a text in the summary may have been cut off. The summary joins texts with ". ". */
function findCutEnds(summary: string): Set<number> {
  const joints = [...summary.matchAll(/\. |$/g)].map(({ index }) => index)
  const starts = new Set([0, ...joints.map((end) => end + 2)])
  // A cut text may be one character shorter, because a last space or half an emoji was removed.
  const isCut = (end: number) => starts.has(end - SNIPPET_LENGTH) || starts.has(end - SNIPPET_LENGTH + 1)
  return new Set(joints.filter(isCut))
}

/**
 * Matches a line that lacks a word. A removed merge tag leaves, for example, a space before a comma ("Hi , welcome"),
 * and "[date]" is a gap to fill in.
 */
const LACKS_MERGE_TAG = /\s[,.;:!?]|^\P{L}*[,;:]|[,;:–-]$|[[\]{}]/u

/** A line of a summary with fewer words is taken for a label, such as "Your code", and not for a subject. */
const MIN_WORDS = 3

function findSubjectLines(text: string, business: string, isSummary: boolean): string[] {
  const cutEnds = isSummary ? findCutEnds(text) : []
  const lines: string[] = []
  for (const { 0: part, index } of text.matchAll(
    /[^\n]+?(?:[.!?…](?:[^\S\n]{0,2}\p{Extended_Pictographic}[^\p{L}\p{N}\n]{0,12}(?<!\s))?(?=\s+[^\p{Ll}\d\s])|(?=\n|$))/gu,
  )) {
    const end = index + part.length
    if ([...cutEnds].some((cutEnd) => cutEnd > index && cutEnd <= end)) continue
    const line = capitalize(part.trim().replace(/(?<=[.?!…])\.$/, ''))
    const isGreeting = startsWithGreeting(line) && line.length < 25
    const isLabel = isSummary && line.split(/\s+/).length < MIN_WORDS
    const isCut = isSummary && /…\W*$/.test(line)
    if (isCut || isTemplateSentence(line)) continue
    if (isLabel || !/\p{L}{2}/u.test(line) || LACKS_MERGE_TAG.test(line) || isGreeting || isSignature(line))
      continue
    if (removeFinalPunctuation(line).toLowerCase() !== business.toLowerCase()) lines.push(line)
  }
  return lines
}

function isSimilar(one: Set<string>, other: Set<string>): boolean {
  const shared = [...one].filter((stem) => other.has(stem)).length
  return shared > 0 && shared >= Math.min(one.size, other.size) / 2
}

/** `isSummary`: the text is the editor's summary of an e-mail, and not the member's brief. */
export function suggestSubjects(
  text: string,
  lang: MainLanguage,
  business: string,
  { isSummary = false } = {},
): SubjectIdea[] {
  const lines = findSubjectLines(truncate(text, 5000), business, isSummary).slice(0, 60).filter(pickSubject)
  const short = lines.filter((line) => pickSubject(line).length <= MAX_SUBJECT_LENGTH)
  const chosen: { line: string; stems: Set<string> }[] = []
  for (const line of (short.length > 0 ? short : lines).toSorted(
    (a, b) => scoreSubject(b) - scoreSubject(a),
  )) {
    const stems = extractStems(line)
    if (!chosen.some((one) => one.line === line || isSimilar(one.stems, stems))) chosen.push({ line, stems })
    if (chosen.length === MAX_IDEAS) break
  }
  const subjects = chosen.map(({ line }) => pickSubject(line))
  const [onlySubject] = subjects
  if (onlySubject && subjects.length === 1 && !isSummary) {
    const moreSubjects = MORE_SUBJECTS[lang].map((buildSubject) => buildSubject(onlySubject, business))
    subjects.push(...moreSubjects.filter(({ length }) => length <= MAIL_LIMITS.subject))
  }
  return subjects.map((subject, index) => {
    const next = lines.find((line) => !subject.includes(pickSubject(line)) && line !== chosen[index]?.line)
    return { subject, preheader: next ? truncateAtWord(next, MAX_PREHEADER_LENGTH) : '' }
  })
}
