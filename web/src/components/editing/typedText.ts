import { isRecord } from '../../../../shared/stored.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import { readUnsaved, unsavedNames } from '../../services/unsaved.ts'

/** Fields with ids, URLs of pictures or fonts, which nobody has typed. */
const NOT_WRITTEN = /(?:^id|Ids?|src|font)$/
/** Fields in which even a single word was typed. In other fields a single word may be an option. */
const WRITTEN =
  /(?:text|name|title|label|subject|heading|caption|alt|keyword|hashtag|email|phone|handle|localPart)s?$/i
const MAX_SHOWN = 3
const ADDRESS = /^https?:|\w[@.]\w+\.?\w/

interface Kept {
  edit?: unknown
  changes?: unknown
  before?: unknown
}

/**
 * The text that was typed into an editor or a form, without what was there before. For the notice about unsaved
 * changes.
 */
export function extractTypedText(kept: unknown): string {
  const { edit, changes, before, ...fields }: Kept = isRecord(kept) ? kept : { text: kept }
  return findNewLines(listTexts(edit ?? changes ?? fields), listTexts(before)).join('\n')
}

/** The beginnings of the paragraphs in `stored` that `next` would overwrite. */
export function findOverwrittenText(stored: unknown, next: unknown): string {
  const [lost, kept] = [stored, next].map((one) => listTexts(one).flatMap((text) => text.split(/\s*\n\s*/)))
  return findNewLines(lost, kept).slice(0, MAX_SHOWN).map(shortenText).join('\n')
}

function findNewLines(lines: string[] = [], before: string[] = []): string[] {
  const known = new Set(before)
  return [...new Set(lines)].filter((line) => !known.has(line))
}

function listTexts(value: unknown, isWritten = false): string[] {
  if (typeof value === 'string') {
    const text = value.trim()
    return text && (isWritten || /\s/.test(text) || ADDRESS.test(text)) ? [text] : []
  }
  if (Array.isArray(value)) {
    return value.length > 0 && value.every(isTextRun)
      ? listTexts(value.map(({ t, fb }) => t ?? fb).join(''), true)
      : value.flatMap((one) => listTexts(one, isWritten))
  }
  return Object.entries(value ?? {}).flatMap(([name, one]) =>
    NOT_WRITTEN.test(name) ? [] : listTexts(one, isWritten || WRITTEN.test(name)),
  )
}

/** A run of formatted text, such as a bold word. `t` is its text, and `fb` the fallback of a merge tag. */
const isTextRun = (value: unknown): value is { t?: string; fb?: string } =>
  isRecord(value) && ('t' in value || 'fb' in value)

export const shortenText = (words: string): string => truncateAtWord(words, 120)

/** The beginnings of all texts on this device that the server doesn't have. */
export const listUnsavedTexts = (uid: string): string[] =>
  unsavedNames(uid).flatMap((name) => shortenText(extractTypedText(readUnsaved(uid, name))) || [])
