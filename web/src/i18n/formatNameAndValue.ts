import { intlLocale } from './intlLocale.ts'

/**
 * A name and its value, such as "Monday: 12". French has a space before the colon. An empty name and no value give only
 * the colon, for a name that is rendered separately.
 */
export const formatNameAndValue = (name: string, value = ''): string =>
  `${name}${intlLocale() === 'fr' ? '\u00a0' : ''}: ${value}`
