/*
 * Swedish texts for choosing a light, dark or automatic look.
 */
import type { theme as themeEn } from '../en/theme.ts'

/**
 * `theme.hint` repeats the labels `Auto`, `Ljust` and `Mörkt`, so rename them together.
 */
export const theme: Record<keyof typeof themeEn, string> = {
  'theme.title': 'Utseende',
  'theme.system': 'Auto',
  'theme.light': 'Ljust',
  'theme.dark': 'Mörkt',
  'theme.hint':
    'Auto följer din telefon eller webbläsare. Välj Ljust eller Mörkt om du vill ha samma utseende här oavsett enhetens inställning.',
}
