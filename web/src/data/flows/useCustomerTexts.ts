import { useEffect, useState } from 'react'
import { starterCommentFlow } from '../../../../shared/workspaces/starters/commentFlow.ts'
import { intlLocale } from '../../i18n/intlLocale.ts'
import { isLocale } from '../../i18n/locales.ts'
import { isLoaded, loadLocale, type MessageKey, translate, type Variables } from '../../i18n/messages.ts'
import { useT } from '../../i18n/useT.ts'
import { isPending } from '../../services/knowledge.ts'
import { wait } from '../../utils/wait.ts'
import { useBrand } from '../brand/brand.ts'

/**
 * What a new auto-reply says to customers: in the language of the business, whichever its members read, and as
 * businesses of its kind begin, where they have words in that language.
 */
export function useCustomerTexts(wsId: string) {
  const { t, locale } = useT()
  const { profile, ...brand } = useBrand(wsId)
  const language = profile.language || locale
  const isOnItsWay = useTextsOf(language)
  return {
    customerT: isLocale(language)
      ? (key: MessageKey, variables?: Variables) => translate(language, key, variables)
      : t,
    preset: starterCommentFlow(profile.industry, isLocale(language) ? language : intlLocale()),
    loading: isPending(brand) || isOnItsWay,
    /** Until then they would be in another language. */
    isOnItsWay,
  }
}

/** So long, and the texts are those that are there. */
const PATIENCE_MS = 5000

/** Fetches a language that nobody has chosen for the screens. Tells whether it is still on its way. */
function useTextsOf(language: string): boolean {
  const [asked, setAsked] = useState('')
  useEffect(() => {
    if (!isLocale(language) || isLoaded(language)) return
    let isWanted = true
    Promise.race([loadLocale(language), wait(PATIENCE_MS)])
      .catch((error) => console.warn('[i18n] could not load', language, error))
      .finally(() => isWanted && setAsked(language))
    return () => {
      isWanted = false
    }
  }, [language])
  return isLocale(language) && !isLoaded(language) && asked !== language
}
