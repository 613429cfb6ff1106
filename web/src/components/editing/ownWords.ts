import { cutText } from '../../../../shared/cutText.ts'
import { isRecord } from '../../../../shared/stored.ts'
import { readUnsaved, unsavedNames } from '../../services/unsaved.ts'

/** Fields with ids, URLs of pictures or fonts, which nobody has typed. */
const NOT_WRITTEN = /(?:^id|Ids?|src|font)$/
/** Fields in which even a single word was typed. In other fields a single word may be an option. */
const WRITTEN =
  /(?:text|name|title|label|subject|heading|caption|alt|keyword|hashtag|email|phone|handle|localPart)s?$/i
const MOST_SHOWN = 3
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
export function ownWords(kept: unknown): string {
  const { edit, changes, before, ...fields }: Kept = isRecord(kept) ? kept : { text: kept }
  return newIn(linesIn(edit ?? changes ?? fields), linesIn(before)).join('\n')
}

/** The beginnings of the paragraphs in `stored` that `next` would overwrite. */
export function replacedWords(stored: unknown, next: unknown): string {
  const [lost, kept] = [stored, next].map((one) => linesIn(one).flatMap((text) => text.split(/\s*\n\s*/)))
  return newIn(lost, kept).slice(0, MOST_SHOWN).map(beginningOf).join('\n')
}

function newIn(lines: string[] = [], before: string[] = []): string[] {
  const known = new Set(before)
  return [...new Set(lines)].filter((line) => !known.has(line))
}

function linesIn(value: unknown, isWritten = false): string[] {
  if (typeof value === 'string') {
    const text = value.trim()
    return text && (isWritten || /\s/.test(text) || ADDRESS.test(text)) ? [text] : []
  }
  if (Array.isArray(value)) {
    return value.length > 0 && value.every(isPiece)
      ? linesIn(value.map(({ t, fb }) => t ?? fb).join(''), true)
      : value.flatMap((one) => linesIn(one, isWritten))
  }
  return Object.entries(value ?? {}).flatMap(([name, one]) =>
    NOT_WRITTEN.test(name) ? [] : linesIn(one, isWritten || WRITTEN.test(name)),
  )
}

/** A run of formatted text, such as a bold word. */
const isPiece = (value: unknown): value is { t?: string; fb?: string } =>
  isRecord(value) && ('t' in value || 'fb' in value)

export const beginningOf = (words: string): string => cutText(words, 120)

/** The beginnings of all texts on this device that the server doesn't have. */
export const unsavedWords = (uid: string): string[] =>
  unsavedNames(uid).flatMap((name) => beginningOf(ownWords(readUnsaved(uid, name))) || [])
