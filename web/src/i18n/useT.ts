/*
 * Gives components the chosen language and the function that turns a message key into text,
 * through one React context that a provider must fill.
 */
import { createContext, useContext } from 'react'
import type { Locale } from '../../../shared/locales.ts'
import type { MessageKey, Variables } from './messages.ts'

export type T = (key: MessageKey, variables?: Variables) => string

export interface LocaleContextValue {
  /** The chosen language. Until its texts have loaded, `t` returns English ones. */
  locale: Locale
  /**
   * Accepts any string, not just a `Locale`, so the type doesn't stop an unknown code.
   */
  setLocale: (code: string) => void
  t: T
}

/**
 * The default is null so that `useT` can tell a missing provider from a real value.
 */
export const LocaleContext = createContext<LocaleContextValue | null>(null)

export function useT(): LocaleContextValue {
  const value = useContext(LocaleContext)
  // Fails at once with a clear message, instead of later when a caller reads `t` from null.
  if (!value) throw new Error('useT must be used inside LocaleProvider')
  return value
}
