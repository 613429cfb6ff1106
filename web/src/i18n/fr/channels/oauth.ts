import type { oauth as oauthEn } from '../../en/channels/oauth.ts'
import type { PackTexts } from '../../packTexts.ts'

export const oauth: PackTexts<typeof oauthEn> = {
  'oauth.backToChannels': 'Aller aux canaux',
  'oauth.closeHint': 'Vous pouvez fermer cette fenêtre et revenir à Brindlemark.',
  'oauth.done': 'Compte connecté',
  'oauth.failed': 'Échec de la connexion',
  'oauth.goingBack': 'Retour à Brindlemark...',
  'oauth.pickInApp': 'Presque terminé : choisissez les comptes dans Brindlemark.',
}
