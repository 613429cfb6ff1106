import { toText } from '../../inbox/emailAddress.ts'
import type { FieldDef } from '../../inbox/fieldDef.ts'
import { labelOf, listLines, walkMailBlocks } from './mailBlocks.ts'
import {
  type ImageBlock,
  isTagRun,
  type MailDocument,
  type MailParagraph,
  type MailRun,
  type TextRun,
} from './mailDocument.ts'
import { sanitizeMailHref } from './mailValues.ts'
import { normalizeMailParas } from './normalizeMail.ts'

/** Merge tags that exist in every workspace. */
export const DEFAULT_MERGE_TAGS: readonly string[] = ['first_name', 'last_name']

export const mailFieldKeys = (fields: FieldDef[]): string[] =>
  fields.filter(({ type }) => type === 'text').map(({ id }) => id)

// These patterns must take linear time, even on a long text of unfinished markup.

/** {{first_name|there}}: the key of a field, and the text for readers without a value. */
const MERGE_TAG = String.raw`\{\{\s*([a-z0-9_]{1,30})\s*(?:\|((?:(?!\{\{)[^}])*))?\}\}`

export const MERGE_TAG_PATTERN = new RegExp(MERGE_TAG, 'g')

/** Also matches merge tags with an invalid key. */
const LOOSE_MERGE_TAG_PATTERN = /\{\{((?:(?!\{\{)[^}|])*)(?:\|((?:(?!\{\{)[^}])*))?\}\}/g

/**
 * An invisible character. It is inserted into typed text that looks like markup, such as "**", so that this stays text.
 */
export const MARKUP_ESCAPE = '\u2060'

const BOLD = String.raw`\*\*([^*]+)\*\*`
const ITALIC = String.raw`(?<![a-zA-Z0-9])_(?!${MARKUP_ESCAPE})([^_\n]+)_(?![a-zA-Z0-9])`
/** The URL may contain pairs of parentheses. */
const LINK = String.raw`\[([^[\]]+)\]\(((?:\([^()\s]*\)|(?!\]\()[^)\s])+)\)`

/** **bold**, _italic_ (but not inside a word), [a link](https://…), or a merge tag. */
const INLINE_MARKUP_PATTERN = new RegExp([BOLD, ITALIC, LINK, MERGE_TAG].join('|'), 'g')

/** Matches if the whole text is marked, for nested marks such as [_**a link**_](https://…). */
const WHOLE_MARK_PATTERN = new RegExp(`^(?:${[BOLD, ITALIC, LINK].join('|')})$`)

const removeEscapes = (text: string): string => text.replaceAll(MARKUP_ESCAPE, '')

function parseMark([, bold, italic, linked, url]: RegExpExecArray): TextRun {
  const inside = (bold ?? italic ?? linked) as string
  const inner = WHOLE_MARK_PATTERN.exec(inside)
  const href = url && sanitizeMailHref(url)
  return {
    ...(inner ? parseMark(inner) : { t: removeEscapes(inside) }),
    ...(bold && { b: true }),
    ...(italic && { i: true }),
    ...(href && { href }),
  }
}

export function parseInlineMarkup(text: string): MailRun[] {
  const runs: MailRun[] = []
  const addPlain = (part: string) => {
    const t = removeEscapes(part)
    if (t) runs.push({ t })
  }
  let end = 0
  for (const match of text.matchAll(INLINE_MARKUP_PATTERN)) {
    const [whole, , , , , tag, fallback = ''] = match
    addPlain(text.slice(end, match.index))
    end = match.index + whole.length
    runs.push(tag ? { tag, fb: removeEscapes(fallback).trim() } : parseMark(match))
  }
  addPlain(text.slice(end))
  return runs
}

const LIST_MARKS = { bullet: /^\s*[-*]\s+/, number: /^\s*\d+[.)]\s+/ } as const

type Entry = { list: keyof typeof LIST_MARKS; items: MailRun[][] } | { lines: string[] }

/** A blank line ends a paragraph, and "- " or "1. " begins a list item. */
export function parseMailText(value: unknown): MailParagraph[] {
  const text = toText(value || '').replace(/\r\n?/g, '\n')
  const entries = text.split(/\n\s*\n/).flatMap((part) => {
    const partEntries: Entry[] = []
    for (const line of part.split('\n')) {
      if (!line.trim()) continue
      const list = (['bullet', 'number'] as const).find((kind) => LIST_MARKS[kind].test(line))
      const last = partEntries.at(-1)
      if (list) {
        const item = parseInlineMarkup(line.replace(LIST_MARKS[list], ''))
        if (last && 'list' in last && last.list === list) last.items.push(item)
        else partEntries.push({ list, items: [item] })
      } else if (last && 'lines' in last) last.lines.push(line.trim())
      else partEntries.push({ lines: [line.trim()] })
    }
    return partEntries
  })
  return normalizeMailParas(
    entries.map((entry) => ('lines' in entry ? parseInlineMarkup(entry.lines.join('\n')) : entry)),
  )
}

export interface MergeTagUse {
  /** The key as it was typed, which may be invalid. */
  tag: string
  fb: string
  /** "subject", "preheader", or the id of the block. */
  where: string
}

const findMergeTags = (text: string, where: string): MergeTagUse[] =>
  [...text.matchAll(LOOSE_MERGE_TAG_PATTERN)].map(([, tag = '', fallback = '']) => ({
    tag: tag.trim(),
    fb: fallback.trim(),
    where,
  }))

export const collectMergeTags = (mail: MailDocument): MergeTagUse[] => [
  ...findMergeTags(mail.subject, 'subject'),
  ...findMergeTags(mail.preheader, 'preheader'),
  ...walkMailBlocks(mail).flatMap(([block]) => {
    const { alt = '', href = '' } = block as Partial<ImageBlock>
    return [
      ...listLines(block).flatMap((runs) =>
        runs.flatMap((run) =>
          isTagRun(run)
            ? [{ tag: run.tag, fb: run.fb, where: block.id }]
            : [run.t, run.href ?? ''].flatMap((text) => findMergeTags(text, block.id)),
        ),
      ),
      ...[labelOf(block), alt, href].flatMap((text) => findMergeTags(text, block.id)),
    ]
  }),
]
