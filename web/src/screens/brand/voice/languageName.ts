import { VOICE_LANGUAGES } from '../../../../../shared/brand/brand.ts'
import { formatLanguageName } from '../../../../../shared/brand/formatLanguageName.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import type { T } from '../../../i18n/useT.ts'

/** For use within a sentence, so possibly in lower case. */
export const languageInText = (code: string): string => formatLanguageName(intlLocale(), code)

/** For use in a list, with a capital letter. */
export function languageName(t: T, code: string): string {
  const known = VOICE_LANGUAGES.find((language) => language === code)
  if (known) return t(`brand.lang.${known}`)
  const name = languageInText(code)
  return name.charAt(0).toLocaleUpperCase(intlLocale()) + name.slice(1)
}
