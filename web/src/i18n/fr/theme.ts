/*
 * French wording for the choice between automatic, light and dark appearance.
 */
import type { theme as themeEn } from '../en/theme.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * 'theme.hint' repeats the three option names, so it must change with them.
 */
export const theme: LanguagePackTexts<typeof themeEn> = {
  'theme.title': 'Apparence',
  'theme.system': 'Auto',
  'theme.light': 'Clair',
  'theme.dark': 'Sombre',
  'theme.hint':
    'Auto suit votre téléphone ou votre navigateur. Choisissez Clair ou Sombre pour garder la même apparence ici, quels que soient les réglages de l’appareil.',
}
