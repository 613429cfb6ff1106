import { startOf } from '../../cutText.ts'
import { parasOf } from './mailBlocks.ts'
import {
  isTagRun,
  MAIL_LIMITS,
  type MailBlock,
  type MailParagraph,
  type MailRun,
  type TextRun,
} from './mailDocument.ts'
import { AS_TYPED, MERGE_TAG_PATTERN, parseInlineMarkup } from './mailMarkup.ts'

/** The texts of an e-mail in the notation that `parseMailText` reads, and back. Every word makes the way. */

/** What the notation could take for a sign of its own. */
const SIGNS = /\*(?=\*)|\{(?=\{)|\](?=\()|(?<![a-zA-Z0-9])_/g

const plainMarkup = (text: string): string => text.replace(SIGNS, `$&${AS_TYPED}`)

const MARKS = [
  { mark: 'b', write: (text: string) => `**${text}**` },
  { mark: 'i', write: (text: string) => `_${text}_` },
  { mark: 'href', write: (text: string, { href }: TextRun) => `[${text}](${href})` },
] as const

const isMarked = (run: TextRun): boolean => MARKS.some(({ mark }) => run[mark])

/** Marks stand close around the words of a line: some could not be read otherwise. */
const piecesOf = (run: MailRun): MailRun[] =>
  isTagRun(run) || !isMarked(run)
    ? [run]
    : run.t
        .split(/(^\s+|\s*\n\s*|\s+$)/)
        .filter(Boolean)
        .map((t) => (t.trim() ? { ...run, t } : { t }))

const textOf = (run: MailRun | undefined): string => (run && 't' in run ? run.t : '')

/** With those of its marks that can be read again. Null where none can. */
function markedText(run: TextRun, before: string, after: string): string | null {
  const isInWord = /[a-zA-Z0-9]$/.test(before) || /^[a-zA-Z0-9]/.test(after)
  let markup = plainMarkup(run.t)
  let read: TextRun = { t: run.t }
  for (const { mark, write } of MARKS) {
    if (!run[mark] || (mark === 'i' && isInWord)) continue
    const marked = write(markup, run)
    const wanted: TextRun = { ...read, [mark]: run[mark] }
    const [back, ...more] = parseInlineMarkup(marked) as TextRun[]
    const isSame = back?.t === run.t && MARKS.every((one) => back[one.mark] === wanted[one.mark])
    if (isSame && more.length === 0) [markup, read] = [marked, wanted]
  }
  return isMarked(read) ? markup : null
}

function writeRuns(runs: MailRun[]): string {
  let markup = ''
  /** What stands before the next mark. Two halves of a sign may come from two runs. */
  let plain = ''
  const add = (marked: string) => {
    markup += plainMarkup(plain) + marked
    plain = ''
  }
  for (const [index, run] of runs.entries()) {
    if (isTagRun(run)) {
      const fallback = plainMarkup(run.fb.replace(/[{}]/g, ''))
      add(`{{${run.tag}${fallback && `|${fallback}`}}}`)
      continue
    }
    const marked = isMarked(run) && markedText(run, plain || markup, textOf(runs[index + 1]))
    if (marked) add(marked)
    else plain += run.t
  }
  add('')
  return markup
}

function runsToMarkup(runs: MailRun[]): string {
  const lines = runs.map((run) => (isTagRun(run) ? run : { ...run, t: run.t.replace(/\r\n?/g, '\n') }))
  const markup = writeRuns(lines.flatMap(piecesOf))
  // Words are worth more than marks, and a paragraph has only so many runs.
  const fits = parseInlineMarkup(markup).length <= MAIL_LIMITS.runs
  return (fits ? markup : writeRuns(lines.map((run) => (isTagRun(run) ? run : { t: run.t })))).trim()
}

function paragraphToMarkup(paragraph: MailParagraph): string {
  if (Array.isArray(paragraph)) {
    return (
      runsToMarkup(paragraph)
        // An empty line would end the paragraph,
        .replace(/\n(?=[^\S\n]*\n)/g, `\n${AS_TYPED}`)
        // and "2024. " begin a list.
        .replace(/^(?=[^\S\n]*(?:[-*]|\d+[.)])[^\S\n])/gm, AS_TYPED)
    )
  }
  const items = paragraph.items.map((runs) => runsToMarkup(runs).replace(/\s*\n\s*/g, ' '))
  if (!items.some(Boolean)) return ''
  return items
    .map((item, index) => `${paragraph.list === 'number' ? `${index + 1}.` : '-'} ${item}`)
    .join('\n')
}

/** Empty where a heading or text has no words, as for every other block. */
export const blockToMarkup = (block: MailBlock): string =>
  parasOf(block).map(paragraphToMarkup).filter(Boolean).join('\n\n')

/** All in one line, for a heading. */
export const parasToRuns = (paragraphs: MailParagraph[]): MailRun[] =>
  paragraphs
    .flatMap((paragraph) => (Array.isArray(paragraph) ? [paragraph] : paragraph.items))
    .filter((runs) => runs.length > 0)
    .flatMap((runs, index) => (index > 0 ? [{ t: ' ' }, ...runs] : runs))

export const SNIPPET_LENGTH = 60

/** The first words of a heading or text, by which people know it. */
export function blockSnippet(block: MailBlock): string | null {
  const wordsOf = (runs: MailRun[]) => runs.map(textOf).join('')
  const words = parasOf(block)
    .map((paragraph) =>
      Array.isArray(paragraph)
        ? wordsOf(paragraph)
        : paragraph.items
            .map((item) => wordsOf(item).trim())
            .filter(Boolean)
            .join(', '),
    )
    .join(' ')
    .replace(MERGE_TAG_PATTERN, '')
    .replace(/\s+/g, ' ')
    .trim()
  return startOf(words, SNIPPET_LENGTH).trimEnd() || null
}
