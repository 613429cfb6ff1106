/*
 * French wording for confirming an e-mail address from a link. It covers the question itself,
 * signing in first, being signed in with the wrong account, success and a link that did not work.
 * Confirmation is tied to the account the e-mail was sent to.
 */
import type { verifyEmail as verifyEmailEn } from '../../en/account/verifyEmail.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * In 'verifyEmail.otherText', {email} is the account signed in now, not the one the link was meant
 * for; swapping them would reverse the message. 'deadHint' offers a new link on the spot ("ici"),
 * whereas 'failedHint' sends the user to the app for it, so each fits only where that option
 * exists.
 */
export const verifyEmail: LanguagePackTexts<typeof verifyEmailEn> = {
  'verifyEmail.askTitle': 'Confirmez votre e-mail',
  'verifyEmail.askText':
    'Appuyez sur le bouton pour confirmer que cette adresse est bien la vôtre. Ne le faites que si vous avez créé un compte Brindlemark avec cette adresse.',
  'verifyEmail.confirm': 'Confirmer mon e-mail',
  'verifyEmail.signInTitle': 'Connectez-vous pour confirmer',
  'verifyEmail.signInText':
    'Connectez-vous avec le compte auquel cet e-mail a été envoyé, puis cliquez sur Confirmer mon e-mail. Ainsi, vous seul pouvez confirmer votre adresse.',
  'verifyEmail.signIn': 'Se connecter',
  'verifyEmail.cannotSignIn':
    'Vous n’arrivez pas à vous connecter ? Sur la page de connexion, cliquez sur Mot de passe oublié ? Le lien que nous vous envoyons confirme aussi votre adresse.',
  'verifyEmail.otherTitle': 'Ce lien est destiné à un autre compte',
  'verifyEmail.otherText':
    'Le compte connecté est {email}. Déconnectez-vous, puis connectez-vous avec le compte auquel cet e-mail a été envoyé.',
  'verifyEmail.signOut': 'Se déconnecter et changer de compte',
  'verifyEmail.doneTitle': 'E-mail confirmé',
  'verifyEmail.doneText': 'Merci. Continuez dans Brindlemark pour terminer la configuration.',
  'verifyEmail.continue': 'Continuer',
  'verifyEmail.failedTitle': 'Le lien n’a pas fonctionné',
  'verifyEmail.deadHint': 'Ouvrez l’e-mail le plus récent de Brindlemark, ou demandez un nouveau lien ici.',
  'verifyEmail.failedHint':
    'Ouvrez l’e-mail le plus récent de Brindlemark, ou envoyez un nouveau lien depuis l’application.',
}
