/*
 * Formats a date for the app's locale; a missing date gives an empty text.
 */
import { intlLocale } from '../../../i18n/intlLocale.ts'

export function formatKeyDate(time: Date | undefined, withTime = false): string {
  if (!time) return ''
  const timeStyle = withTime ? 'short' : undefined
  return new Intl.DateTimeFormat(intlLocale(), { dateStyle: 'medium', timeStyle }).format(time)
}
