/*
 * Holds the German texts of the light and dark setting; its hint quotes the three option labels,
 * so rename them together.
 */
import type { theme as themeEn } from '../en/theme.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const theme: LanguagePackTexts<typeof themeEn> = {
  'theme.title': 'Darstellung',
  'theme.system': 'Auto',
  'theme.light': 'Hell',
  'theme.dark': 'Dunkel',
  'theme.hint':
    'Auto richtet sich nach deinem Handy oder Browser. Wähle Hell oder Dunkel, wenn es hier immer gleich aussehen soll, egal, was dein Gerät macht.',
}
