/*
 * Converts a contact field's value between its stored form and the text in an input. The field's
 * type picks the conversion in both directions, and the time zone matters only for `datetime`,
 * which is stored as a UTC ISO string but edited as local time.
 */
import type { FieldValue } from '../../../../../shared/inbox/conversation.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { formatLocalInput, parseLocalInput, toDate } from '../../../utils/time.ts'

export function formatFieldValue(
  { type }: FieldDef,
  stored: FieldValue | null | undefined,
  tz: string,
): string {
  if (stored === null || stored === undefined) return ''
  if (type === 'datetime') return formatLocalInput(toDate(stored), tz)
  // A stored text such as 'true' doesn't count as a boolean and shows as empty.
  if (type === 'boolean') return typeof stored === 'boolean' ? String(stored) : ''
  return Array.isArray(stored) ? stored.join(', ') : String(stored)
}

/** Null if the text is empty or does not fit the field's type. Saving null removes the stored value. */
export function parseFieldValue({ type }: FieldDef, typed: string, tz: string): FieldValue | null {
  const text = typed.trim()
  if (!text) return null
  switch (type) {
    case 'number': {
      // `Number` accepts '1e3' as 1000, but turns '1,5' into NaN, which becomes null like Infinity
      // does.
      const number = Number(text)
      return Number.isFinite(number) ? number : null
    }
    case 'datetime':
      return parseLocalInput(text, tz)?.toISOString() ?? null
    case 'boolean':
      // Three outcomes: 'true' gives true, 'false' gives false, and other text gives null, so
      // false stays distinct from no value.
      return text === 'true' || (text === 'false' ? false : null)
    case 'list':
      // 'tea, , cake' gives ['tea', 'cake']. Text of commas alone gives an empty list, not null.
      return text
        .split(',')
        .map((part) => part.trim())
        .filter(Boolean)
    default:
      return text
  }
}
