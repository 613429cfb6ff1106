import { starterCommentFlow } from '../../../../shared/workspaces/starters/commentFlow.ts'
import { isLocale } from '../../i18n/locales.ts'
import { isLoaded, translate } from '../../i18n/messages.ts'
import { type T, useT } from '../../i18n/useT.ts'
import { useBrand } from '../brand/brand.ts'

/**
 * What a new automation says to customers: in the language of the business, whichever its members read, and as
 * businesses of its kind begin.
 */
export function useCustomerTexts(wsId: string) {
  const { t, locale } = useT()
  const { profile, loading } = useBrand(wsId)
  const language = profile.language || locale
  const customerT: T =
    isLocale(language) && isLoaded(language) ? (key, variables) => translate(language, key, variables) : t
  return { customerT, preset: starterCommentFlow(profile.industry, language), loading }
}
