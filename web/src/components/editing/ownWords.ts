import { cutText } from '../../../../shared/cutText.ts'
import { isRecord } from '../../../../shared/stored.ts'
import { readUnsaved, unsavedNames } from '../../services/unsaved.ts'

/** What lies on the device holds much that nobody has written: ids, colours, times, and what was picked from a list. */
const NOT_WRITTEN = /(?:^id|Ids?|src|font)$/
/** Here a single word is one that somebody has typed. Elsewhere it may be the name of a choice. */
const WRITTEN =
  /(?:text|name|title|label|subject|heading|caption|alt|keyword|hashtag|email|phone|handle|localPart)s?$/i
const MOST_SHOWN = 3
const ADDRESS = /^https?:|\w[@.]\w+\.?\w/

interface Kept {
  edit?: unknown
  changes?: unknown
  before?: unknown
}

/** The words of what an editor or a form keeps on the device, as far as they were not there before its writer came. */
export function ownWords(kept: unknown): string {
  const { edit, changes, before, ...fields }: Kept = isRecord(kept) ? kept : { text: kept }
  return newIn(linesIn(edit ?? changes ?? fields), linesIn(before)).join('\n')
}

/** How the paragraphs begin that are in `stored` and would be gone with `next`. */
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

/** A piece of a line, such as one that is bold. */
const isPiece = (value: unknown): value is { t?: string; fb?: string } =>
  isRecord(value) && ('t' in value || 'fb' in value)

/** Enough to know a text again. */
export const beginningOf = (words: string): string => cutText(words, 120)

/** How all begins that lies on the device and is saved nowhere else. */
export const unsavedWords = (uid: string): string[] =>
  unsavedNames(uid).flatMap((name) => beginningOf(ownWords(readUnsaved(uid, name))) || [])
