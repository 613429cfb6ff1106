import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react'
import { readStorage, writeStorage } from '../utils/browserStorage.ts'
import { setIntlLocale } from './intlLocale.ts'
import { htmlLang, type Locale } from './locales.ts'
import {
  availableLocales,
  isLoaded,
  loadLocale,
  type MessageKey,
  translate,
  type Variables,
} from './messages.ts'
import { LocaleContext } from './useT.ts'

const KEY = 'bm.locale'

const asOffered = (code: string | null): Locale | undefined =>
  availableLocales().find((locale) => locale === code)

interface LocaleProviderProps {
  children: ReactNode
}

export function LocaleProvider({ children }: LocaleProviderProps) {
  const [locale, chooseLocale] = useState<Locale>(() => asOffered(readStorage(KEY)) ?? 'en')
  const [loadedPacks, setLoadedPacks] = useState(0)
  // biome-ignore lint/correctness/useExhaustiveDependencies(loadedPacks): it was not there before.
  const shown = useMemo<Locale>(() => (isLoaded(locale) ? locale : 'en'), [locale, loadedPacks])
  setIntlLocale(shown)

  useEffect(() => {
    document.documentElement.lang = htmlLang(locale)
    if (isLoaded(locale)) return
    let isChosen = true
    loadLocale(locale).then(
      () => isChosen && setLoadedPacks((count) => count + 1),
      (error) => console.warn('[i18n] could not load', locale, error),
    )
    return () => {
      isChosen = false
    }
  }, [locale])

  const setLocale = useCallback((code: string) => {
    const offered = asOffered(code)
    if (!offered) return
    writeStorage(KEY, offered)
    chooseLocale(offered)
  }, [])

  const value = useMemo(() => {
    const t = (key: MessageKey, variables?: Variables) => translate(shown, key, variables)
    return { locale, setLocale, t }
  }, [locale, setLocale, shown])

  return <LocaleContext value={value}>{children}</LocaleContext>
}
