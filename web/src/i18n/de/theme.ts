import type { theme as themeEn } from '../en/theme.ts'
import type { PackTexts } from '../packTexts.ts'

export const theme: PackTexts<typeof themeEn> = {
  'theme.title': 'Darstellung',
  'theme.system': 'Auto',
  'theme.light': 'Hell',
  'theme.dark': 'Dunkel',
  'theme.hint':
    'Auto richtet sich nach deinem Handy oder Browser. Wähle Hell oder Dunkel, wenn es hier immer gleich aussehen soll, egal, was dein Gerät macht.',
}
