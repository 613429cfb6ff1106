/*
 * Holds the short French words for buttons and answers that are not tied to one screen.
 */
import type { common as commonEn } from '../en/common.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * The values carry no placeholders or context, so a changed word has to suit every place that uses
 * its key.
 */
export const common: LanguagePackTexts<typeof commonEn> = {
  'common.back': 'Retour',
  'common.cancel': 'Annuler',
  'common.close': 'Fermer',
  'common.confirm': 'Confirmer',
  'common.delete': 'Supprimer',
  'common.edit': 'Modifier',
  'common.next': 'Suivant',
  'common.no': 'Non',
  'common.none': 'Aucun',
  'common.tryAgain': 'Réessayer',
  'common.yes': 'Oui',
}
