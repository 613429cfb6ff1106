import { intlLocale } from './intlLocale.ts'

/**
 * A name and its value, such as "Monday: 12". French has a space before the colon. With an empty name, this is only the
 * colon after a name that was rendered separately.
 */
export const formatNameAndValue = (name: string, value = ''): string =>
  `${name}${intlLocale() === 'fr' ? '\u00a0' : ''}: ${value}`
