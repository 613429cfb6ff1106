import { intlLocale } from '../../../i18n/intlLocale.ts'

/** When something became of a key, by the clock of whoever reads it. */
export function formatKeyDate(time: Date | undefined, withTime = false): string {
  if (!time) return ''
  const timeStyle = withTime ? 'short' : undefined
  return new Intl.DateTimeFormat(intlLocale(), { dateStyle: 'medium', timeStyle }).format(time)
}
