/*
 * French wording for the account page: profile, password change and the choice of optional
 * e-mails. Users who sign in with Google have no password to change, so they get their own
 * explanation and a link for setting one. Sign-in and security e-mails are described as always
 * sent, apart from the optional ones listed here.
 */
import type { account as accountEn } from '../../en/account/account.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The hyphenated endings under 'account.err' are spelled like Firebase Authentication error codes
 * without the "auth/" prefix, so they must not be translated or restyled. 'invalid-credential' and
 * 'wrong-password' share one sentence, since on this page both mean the current password was
 * wrong. The minimum of 6 characters is repeated in the sign-in and reset texts and has to stay
 * the same there.
 */
export const account: LanguagePackTexts<typeof accountEn> = {
  'account.title': 'Compte',
  'account.profile': 'Profil',
  'account.email': 'E-mail',
  'account.emailHint': 'L’adresse avec laquelle vous vous connectez. Contactez-nous pour la changer.',
  'account.password': 'Mot de passe',
  'account.currentPassword': 'Mot de passe actuel',
  'account.newPassword': 'Nouveau mot de passe',
  'account.newPasswordAgain': 'Nouveau mot de passe, encore une fois',
  'account.changePassword': 'Changer le mot de passe',
  'account.passwordChanged': 'Mot de passe changé',
  'account.forgotInstead': 'Oublié ? Recevoir un lien par e-mail',
  'account.googleOnly':
    'Vous vous connectez avec Google, il n’y a donc pas de mot de passe à changer. Pour en ajouter un, envoyez-vous un lien.',
  'account.sendSetLink': 'Recevoir un lien pour choisir un mot de passe',
  'account.err.mismatch': 'Les deux nouveaux mots de passe ne sont pas identiques.',
  'account.err.invalid-credential': 'Le mot de passe actuel est incorrect.',
  'account.err.wrong-password': 'Le mot de passe actuel est incorrect.',
  'account.err.weak-password': 'Le nouveau mot de passe doit contenir au moins 6 caractères.',
  'account.err.requires-recent-login': 'Déconnectez-vous, reconnectez-vous, puis réessayez.',
  'account.emails': 'E-mails de Brindlemark',
  'account.emailsText':
    'Les e-mails de connexion et de sécurité sont toujours envoyés. Ceux-ci sont facultatifs.',
  'account.pref.inbox': 'Boîte de réception',
  'account.pref.inboxHint': 'Les conversations dont personne ne s’occupe et celles qui vous sont attribuées.',
  'account.pref.productUpdates': 'Nouveautés de Brindlemark',
  'account.pref.productUpdatesHint':
    'Nouvelles fonctions et changements, au plus deux ou trois fois par mois.',
  'account.pref.weeklySummary': 'Résumé de la semaine',
  'account.pref.weeklySummaryHint': 'Ce qui a été publié et avec quels résultats, chaque lundi.',
  'account.pref.publishFailures': 'Problèmes de publication',
  'account.pref.publishFailuresHint':
    'Quand une publication programmée échoue ou qu’un canal doit être reconnecté.',
}
