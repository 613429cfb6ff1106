/*
 * Turns a value from outside into one that a contact field can hold: a boolean, a finite number,
 * trimmed text or a list of texts. Whatever else comes in, or is too long, throws
 * INVALID_ARGUMENT.
 */
import type { FieldValue } from '../../../shared/inbox/conversation.ts'
import { textOf } from '../../../shared/stored.ts'
import { StatusError } from '../../status.ts'

const MAX_TEXT = 2000
const MAX_LIST = 100

/** What is stored for a value from outside; undefined, which removes the field, for an empty one. */
export function storableFieldValue(key: string, value: unknown): FieldValue | undefined {
  if (value === null) return undefined
  // Comes before the checks for emptiness, so false and 0 are stored; NaN and Infinity fall
  // through to the refusal.
  if (typeof value === 'boolean' || Number.isFinite(value)) return value as FieldValue
  if (typeof value === 'string') return shortEnough(key, value) || undefined
  if (!Array.isArray(value)) throw new StatusError('INVALID_ARGUMENT', `"${key}" cannot hold this value.`)
  // Blank entries go before the count, so 101 entries with one blank among them still fit.
  const texts = value.map((entry) => shortEnough(key, textOf(entry) ?? '')).filter(Boolean)
  if (texts.length > MAX_LIST) {
    throw new StatusError('INVALID_ARGUMENT', `"${key}" can hold ${MAX_LIST} entries at most.`)
  }
  return texts.length > 0 ? texts : undefined
}

function shortEnough(key: string, typed: string): string {
  const text = typed.trim()
  if (text.length > MAX_TEXT) {
    throw new StatusError('INVALID_ARGUMENT', `"${key}" can hold ${MAX_TEXT} characters at most.`)
  }
  return text
}
