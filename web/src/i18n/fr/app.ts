/*
 * Supplies a few French texts used across the application, such as its name and loading message.
 */
import type { app as appEn } from '../en/app.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * Typographic apostrophes need no escape; a straight one would end these single-quoted strings.
 */
export const app: LanguagePackTexts<typeof appEn> = {
  'app.name': 'Brindlemark',
  'app.loading': 'Chargement…',
  'app.version': 'Version de l’application',
  'app.refusedBanner':
    'Une partie de cet écran n’a pas pu être chargée : il peut donc manquer quelque chose.',
}
