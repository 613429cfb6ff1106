/*
 * Portuguese wording for choosing the app's appearance.
 */
import type { theme as themeEn } from '../en/theme.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * hint repeats the three option labels, so rename them together.
 */
export const theme: LanguagePackTexts<typeof themeEn> = {
  'theme.title': 'Aparência',
  'theme.system': 'Auto',
  'theme.light': 'Claro',
  'theme.dark': 'Escuro',
  'theme.hint':
    'Auto segue seu celular ou navegador. Escolha Claro ou Escuro para o Brindlemark ficar sempre assim neste aparelho.',
}
