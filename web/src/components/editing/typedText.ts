import { isRecord } from '../../../../shared/stored.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import { readUnsaved, unsavedNames } from '../../services/unsaved.ts'

const UNTYPED_FIELDS = /(?:^id|Ids?|src|font)$/
/** In these fields, even a single word is a typed text. In others, it may be the value of an option, such as "left". */
const TYPED_FIELDS =
  /(?:text|name|title|label|subject|heading|caption|alt|keyword|hashtag|email|phone|handle|localPart)s?$/i
const MAX_SHOWN = 3
const URL_OR_EMAIL = /^https?:|\w[@.]\w+\.?\w/

interface StoredText {
  edit?: unknown
  changes?: unknown
  before?: unknown
}

/** The text that a member has typed, from their unsaved changes. Leaves out text that was there before. */
export function extractTypedText(stored: unknown): string {
  const { edit, changes, before, ...fields }: StoredText = isRecord(stored) ? stored : { text: stored }
  return findNewLines(listTexts(edit ?? changes ?? fields), listTexts(before)).join('\n')
}

/** The beginnings of the first few paragraphs in `stored` that `next` would overwrite. */
export function findOverwrittenText(stored: unknown, next: unknown): string {
  const [lost, kept] = [stored, next].map((one) => listTexts(one).flatMap((text) => text.split(/\s*\n\s*/)))
  return findNewLines(lost, kept).slice(0, MAX_SHOWN).map(shortenText).join('\n')
}

function findNewLines(lines: string[] = [], before: string[] = []): string[] {
  const known = new Set(before)
  return [...new Set(lines)].filter((line) => !known.has(line))
}

function listTexts(value: unknown, isTyped = false): string[] {
  if (typeof value === 'string') {
    const text = value.trim()
    return text && (isTyped || /\s/.test(text) || URL_OR_EMAIL.test(text)) ? [text] : []
  }
  if (Array.isArray(value)) {
    return value.length > 0 && value.every(isTextRun)
      ? listTexts(value.map(({ t, fb }) => t ?? fb).join(''), true)
      : value.flatMap((one) => listTexts(one, isTyped))
  }
  return Object.entries(value ?? {}).flatMap(([name, one]) =>
    UNTYPED_FIELDS.test(name) ? [] : listTexts(one, isTyped || TYPED_FIELDS.test(name)),
  )
}

/** A run of formatted text, such as a bold word. `t` is its text, and `fb` the fallback of a merge tag. */
const isTextRun = (value: unknown): value is { t?: string; fb?: string } =>
  isRecord(value) && ('t' in value || 'fb' in value)

export const shortenText = (text: string): string => truncateAtWord(text, 120)

export const listUnsavedTexts = (uid: string): string[] =>
  unsavedNames(uid).flatMap((name) => shortenText(extractTypedText(readUnsaved(uid, name))) || [])
