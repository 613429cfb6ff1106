/*
 * Gives the app its language and the function `t`. `locale` is what the user chose and `shown` is
 * what the texts use. They differ while a language is still loading, when English is shown.
 */
import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react'
import type { Locale } from '../../../shared/locales.ts'
import { readStorage, writeStorage } from '../utils/browserStorage.ts'
import { setIntlLocale } from './intlLocale.ts'
import { CHOSEN_LOCALE, htmlLang } from './locales.ts'
import {
  availableLocales,
  isLoaded,
  loadLocale,
  type MessageKey,
  translate,
  type Variables,
} from './messages.ts'
import { LocaleContext } from './useT.ts'

/**
 * A stored or passed code counts only if it is one of the available locales.
 */
const findAvailable = (code: string | null): Locale | undefined =>
  availableLocales().find((locale) => locale === code)

const shownLocale = (chosen: Locale): Locale => (isLoaded(chosen) ? chosen : 'en')

interface LocaleProviderProps {
  children: ReactNode
}

export function LocaleProvider({ children }: LocaleProviderProps) {
  const [locale, setChosen] = useState<Locale>(() => findAvailable(readStorage(CHOSEN_LOCALE)) ?? 'en')
  const [shown, setShown] = useState(() => shownLocale(locale))
  // Set while rendering, so that children format numbers and dates in the language of their texts
  // in this same render.
  setIntlLocale(shown)

  useEffect(() => {
    document.documentElement.lang = htmlLang(locale)
    if (isLoaded(locale)) return
    // Keeps a slow load from replacing a language that was chosen later.
    let isChosen = true
    const load = () =>
      loadLocale(locale).then(
        () => isChosen && setShown(locale),
        (error) => console.warn('[i18n] could not load', locale, error),
      )
    void load()
    // A load that failed offline is tried again once there is a connection.
    addEventListener('online', load)
    return () => {
      isChosen = false
      removeEventListener('online', load)
    }
  }, [locale])

  const setLocale = useCallback((code: string) => {
    const offered = findAvailable(code)
    if (!offered) return
    writeStorage(CHOSEN_LOCALE, offered)
    setChosen(offered)
    // The effect returns early for a loaded language, so it must be shown from here.
    setShown(shownLocale(offered))
  }, [])

  const value = useMemo(() => {
    const t = (key: MessageKey, variables?: Variables) => translate(shown, key, variables)
    return { locale, setLocale, t }
  }, [locale, setLocale, shown])

  return <LocaleContext value={value}>{children}</LocaleContext>
}
