import { useEffect, useState } from 'react'
import { starterCommentFlow } from '../../../../shared/workspaces/starters/commentFlow.ts'
import { intlLocale } from '../../i18n/intlLocale.ts'
import { isLocale } from '../../i18n/locales.ts'
import { isLoaded, loadLocale, type MessageKey, translate, type Variables } from '../../i18n/messages.ts'
import { useT } from '../../i18n/useT.ts'
import { wait } from '../../utils/wait.ts'
import { useBrand } from '../brand/brand.ts'

/**
 * `customerT` translates texts for the business's customers: into the language of the business if the application has
 * it, else into the member's.
 */
export function useCustomerTexts(wsId: string) {
  const { t, locale } = useT()
  const { profile, loading } = useBrand(wsId)
  const language = profile.language || locale
  const isLanguageLoading = useLanguageTexts(language)
  return {
    customerT: isLocale(language)
      ? (key: MessageKey, variables?: Variables) => translate(language, key, variables)
      : t,
    preset: starterCommentFlow(profile.industry, isLocale(language) ? language : intlLocale()),
    loading: loading || isLanguageLoading,
    /** Until the language is loaded, `customerT` returns English texts. */
    isLanguageLoading,
  }
}

const LANGUAGE_TIMEOUT_MS = 5000

/** Loads the texts of `language`. Returns true while they are loading, but not for longer than the timeout. */
function useLanguageTexts(language: string): boolean {
  const [triedLanguage, setTriedLanguage] = useState('')
  useEffect(() => {
    if (!isLocale(language) || isLoaded(language)) return
    let isCurrent = true
    Promise.race([loadLocale(language), wait(LANGUAGE_TIMEOUT_MS)])
      .catch((error) => console.warn('[i18n] could not load', language, error))
      .finally(() => isCurrent && setTriedLanguage(language))
    return () => {
      isCurrent = false
    }
  }, [language])
  return isLocale(language) && !isLoaded(language) && triedLanguage !== language
}
