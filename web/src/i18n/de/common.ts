/*
 * German labels for general buttons and answers, kept free of any one screen's context.
 */
import type { common as commonEn } from '../en/common.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * A wording change here reaches every screen using the key.
 */
export const common: LanguagePackTexts<typeof commonEn> = {
  'common.back': 'Zurück',
  'common.cancel': 'Abbrechen',
  'common.close': 'Schließen',
  'common.confirm': 'Bestätigen',
  'common.delete': 'Löschen',
  'common.edit': 'Bearbeiten',
  'common.next': 'Weiter',
  'common.no': 'Nein',
  'common.none': 'Keine',
  'common.tryAgain': 'Erneut versuchen',
  'common.yes': 'Ja',
}
