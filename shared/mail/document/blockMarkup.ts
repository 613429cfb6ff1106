import { truncate } from '../../truncate.ts'
import { listParagraphs } from './mailBlocks.ts'
import {
  isTagRun,
  MAIL_LIMITS,
  type MailBlock,
  type MailDocument,
  type MailParagraph,
  type MailRun,
  type TextRun,
} from './mailDocument.ts'
import { MARKUP_ESCAPE, MERGE_TAG_PATTERN, parseInlineMarkup } from './mailMarkup.ts'

/**
 * This file converts an e-mail's paragraphs to the markup that `parseMailText` reads, such as `**bold**`. Parsing the
 * result gives the same words.
 */

/** Typed characters that the parser could take for markup. */
const MARKUP_LOOKALIKES = /\*(?=\*)|\{(?=\{)|\](?=\()|(?<![a-zA-Z0-9])_/g

const escapeMarkup = (text: string): string => text.replace(MARKUP_LOOKALIKES, `$&${MARKUP_ESCAPE}`)

const MARKS = [
  { mark: 'b', write: (text: string) => `**${text}**` },
  { mark: 'i', write: (text: string) => `_${text}_` },
  { mark: 'href', write: (text: string, { href }: TextRun) => `[${text}](${href})` },
] as const

const isMarked = (run: TextRun): boolean => MARKS.some(({ mark }) => run[mark])

/**
 * Splits off white space around marked text. With "one " in italics, "one two" would become "_one _two", in which the
 * parser finds no italics. Line breaks are split off too, since the parser finds no italics across two lines.
 */
const splitAtWhiteSpace = (run: MailRun): MailRun[] =>
  isTagRun(run) || !isMarked(run)
    ? [run]
    : run.t
        .split(/(^\s+|\s*\n\s*|\s+$)/)
        .filter(Boolean)
        .map((t) => (t.trim() ? { ...run, t } : { t }))

const textOf = (run: MailRun | undefined): string => (run && 't' in run ? run.t : '')

/**
 * Writes a text run as markup, with those of its marks (bold, italics and link) that the parser would read back.
 * Returns null if there are none.
 */
function writeMarkedText(run: TextRun, before: string, after: string): string | null {
  const isInWord = /[a-zA-Z0-9]$/.test(before) || /^[a-zA-Z0-9]/.test(after)
  let markup = escapeMarkup(run.t)
  let written: TextRun = { t: run.t }
  for (const { mark, write } of MARKS) {
    // Inside a word, the parser reads "_" as text.
    if (!run[mark] || (mark === 'i' && isInWord)) continue
    const marked = write(markup, run)
    const expected: TextRun = { ...written, [mark]: run[mark] }
    const [parsed, ...more] = parseInlineMarkup(marked) as TextRun[]
    const isSame = parsed?.t === run.t && MARKS.every((one) => parsed[one.mark] === expected[one.mark])
    if (isSame && more.length === 0) [markup, written] = [marked, expected]
  }
  return isMarked(written) ? markup : null
}

function writeRuns(runs: MailRun[]): string {
  let markup = ''
  /**
   * The text since the last marked run or merge tag. Escaped as a whole, since two runs together can look like markup.
   */
  let plain = ''
  const add = (marked: string) => {
    markup += escapeMarkup(plain) + marked
    plain = ''
  }
  for (const [index, run] of runs.entries()) {
    if (isTagRun(run)) {
      const fallback = escapeMarkup(run.fb.replace(/[{}]/g, ''))
      add(`{{${run.tag}${fallback && `|${fallback}`}}}`)
      continue
    }
    const marked = isMarked(run) && writeMarkedText(run, plain || markup, textOf(runs[index + 1]))
    if (marked) add(marked)
    else plain += run.t
  }
  add('')
  return markup
}

function runsToMarkup(runs: MailRun[]): string {
  const lines = runs.map((run) => (isTagRun(run) ? run : { ...run, t: run.t.replace(/\r\n?/g, '\n') }))
  const markup = writeRuns(lines.flatMap(splitAtWhiteSpace))
  // Marks split a text into more runs. If a paragraph can't hold that many, it loses its marks, but no words.
  const fits = parseInlineMarkup(markup).length <= MAIL_LIMITS.runs
  return (fits ? markup : writeRuns(lines.map((run) => (isTagRun(run) ? run : { t: run.t })))).trim()
}

function paragraphToMarkup(paragraph: MailParagraph): string {
  if (Array.isArray(paragraph)) {
    return (
      runsToMarkup(paragraph)
        // An empty line would end the paragraph.
        .replace(/\n(?=[^\S\n]*\n)/g, `\n${MARKUP_ESCAPE}`)
        // A line that begins with "2024. " would become a list.
        .replace(/^(?=[^\S\n]*(?:[-*]|\d+[.)])[^\S\n])/gm, MARKUP_ESCAPE)
    )
  }
  const items = paragraph.items.map((runs) => runsToMarkup(runs).replace(/\s*\n\s*/g, ' '))
  if (!items.some(Boolean)) return ''
  return items
    .map((item, index) => `${paragraph.list === 'number' ? `${index + 1}.` : '-'} ${item}`)
    .join('\n')
}

export const blockToMarkup = (block: MailBlock): string =>
  listParagraphs(block).map(paragraphToMarkup).filter(Boolean).join('\n\n')

/** Whether an e-mail is as empty as a new one, which has only a text without words, and a logo if the business has one. */
export const isBlankMail = ({
  subject,
  preheader,
  blocks,
}: Pick<MailDocument, 'subject' | 'preheader' | 'blocks'>): boolean =>
  !subject &&
  !preheader &&
  blocks.every((block) => block.type === 'logo' || (block.type === 'text' && !blockToMarkup(block)))

/** Joins all paragraphs and list items with spaces, for a heading. */
export const parasToRuns = (paragraphs: MailParagraph[]): MailRun[] =>
  paragraphs
    .flatMap((paragraph) => (Array.isArray(paragraph) ? [paragraph] : paragraph.items))
    .filter((runs) => runs.length > 0)
    .flatMap((runs, index) => (index > 0 ? [{ t: ' ' }, ...runs] : runs))

export const SNIPPET_LENGTH = 60

export function blockSnippet(block: MailBlock): string | null {
  const joinText = (runs: MailRun[]) => runs.map(textOf).join('')
  const words = listParagraphs(block)
    .map((paragraph) =>
      Array.isArray(paragraph)
        ? joinText(paragraph)
        : paragraph.items
            .map((item) => joinText(item).trim())
            .filter(Boolean)
            .join(', '),
    )
    .join(' ')
    .replace(MERGE_TAG_PATTERN, '')
    .replace(/\s+/g, ' ')
    .trim()
  return truncate(words, SNIPPET_LENGTH).trimEnd() || null
}
