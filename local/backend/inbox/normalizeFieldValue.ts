import { fillPlaceholders } from '../../../shared/fillPlaceholders.ts'
import type { FieldValue } from '../../../shared/inbox/conversation.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { StatusError } from '../../status.ts'
import { REFUSALS } from './refusals.ts'

const MAX_TEXT = 2000
const MAX_LIST = 100

/** Trims and validates a value from a request. Returns undefined, which removes the field, if it is empty. */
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
    if (text.length > MAX_TEXT) refuse('longField', MAX_TEXT)
    return text
  }
  if (value === null) return undefined
  if (typeof value === 'string') return trimAndCheck(value) || undefined
  if (!Array.isArray(value)) return value
  const texts = value.map(trimAndCheck).filter(Boolean)
  if (texts.length > MAX_LIST) refuse('fullField', MAX_LIST)
  return texts.length > 0 ? texts : undefined
}
