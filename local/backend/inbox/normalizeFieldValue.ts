/*
 * Brings a contact field's value into the form to store: strings are trimmed, lists lose their
 * blank entries, and other types pass unchanged. A text or list over its limit throws
 * `INVALID_ARGUMENT` in the given language.
 */
import { fillPlaceholders } from '../../../shared/fillPlaceholders.ts'
import type { FieldValue } from '../../../shared/inbox/conversation.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { StatusError } from '../../status.ts'
import { REFUSALS } from './refusals.ts'

const MAX_TEXT_LENGTH = 2000
const MAX_LIST_ENTRIES = 100

/** Returns undefined for an empty value. The caller then removes the field from the contact. */
export function normalizeFieldValue(
  key: string,
  value: FieldValue | null,
  language: MainLanguage = 'en',
): FieldValue | undefined {
  const refuse = (reason: 'longField' | 'fullField', n: number) => {
    throw new StatusError('INVALID_ARGUMENT', fillPlaceholders(REFUSALS[language][reason], { key, n }))
  }
  const trimAndCheck = (typed: string) => {
    const text = typed.trim()
    if (text.length > MAX_TEXT_LENGTH) refuse('longField', MAX_TEXT_LENGTH)
    return text
  }
  if (value === null) return undefined
  // `||` turns '' into undefined, so a string of spaces counts as empty, like null.
  if (typeof value === 'string') return trimAndCheck(value) || undefined
  if (!Array.isArray(value)) return value
  const texts = value.map(trimAndCheck).filter(Boolean)
  // Counted without the blanks: 100 texts and 5 blanks pass, 101 texts throw.
  if (texts.length > MAX_LIST_ENTRIES) refuse('fullField', MAX_LIST_ENTRIES)
  return texts.length > 0 ? texts : undefined
}
