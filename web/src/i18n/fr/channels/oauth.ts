/*
 * Gives the French texts for the window that ends a sign-in: success, failure, or accounts still
 * to be chosen in the app.
 */
import type { oauth as oauthEn } from '../../en/channels/oauth.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The texts have no placeholders, so they can be shown as they stand.
 */
export const oauth: LanguagePackTexts<typeof oauthEn> = {
  'oauth.backToChannels': 'Aller aux canaux',
  'oauth.closeHint': 'Vous pouvez fermer cette fenêtre et revenir à Brindlemark.',
  'oauth.done': 'Compte connecté',
  'oauth.failed': 'Échec de la connexion',
  'oauth.goingBack': 'Retour à Brindlemark...',
  'oauth.pickInApp': 'Presque terminé : choisissez les comptes dans Brindlemark.',
}
