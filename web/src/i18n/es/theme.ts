/*
 * Spanish wording for choosing between automatic, light and dark appearance.
 */
import type { theme as themeEn } from '../en/theme.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * The hint mentions Auto, Claro and Oscuro by name, so it has to change with those labels.
 */
export const theme: LanguagePackTexts<typeof themeEn> = {
  'theme.title': 'Apariencia',
  'theme.system': 'Auto',
  'theme.light': 'Claro',
  'theme.dark': 'Oscuro',
  'theme.hint':
    'Auto sigue a tu móvil o navegador. Elige Claro u Oscuro para que aquí se vea siempre igual, sea cual sea el ajuste del dispositivo.',
}
