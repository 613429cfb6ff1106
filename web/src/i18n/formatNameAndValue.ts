import { intlLocale } from './intlLocale.ts'

/** French has a space before the colon. */
export const formatNameAndValue = (name: string, value = ''): string =>
  `${name}${intlLocale() === 'fr' ? '\u00a0' : ''}: ${value}`
