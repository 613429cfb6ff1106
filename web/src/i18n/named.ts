import { intlLocale } from './intlLocale.ts'

/** A value after its name. French puts a blank before the colon too. */
export const named = (name: string, value = ''): string =>
  `${name}${intlLocale() === 'fr' ? '\u00a0' : ''}: ${value}`
