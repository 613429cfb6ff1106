/*
 * French wording for e-mail links of a kind the app does not use itself. Depending on whether the
 * link was for a password, an address or something else, the text explains how to get the same
 * thing done through the app.
 */
import { config } from '../../../config.ts'
import type { authAction as authActionEn } from '../../en/account/authAction.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'authAction.nothingChanged' promises that opening the link had no effect, so it may only be
 * shown where the link's action has not been carried out.
 */
export const authAction: LanguagePackTexts<typeof authActionEn> = {
  'authAction.resetTitle': 'Choisissez un nouveau mot de passe',
  'authAction.resetText':
    'Brindlemark envoie ses propres e-mails de mot de passe. Ouvrez la page de connexion, saisissez votre e-mail et cliquez sur Mot de passe oublié ? Nous vous enverrons un lien pour en choisir un nouveau.',
  'authAction.verifyTitle': 'Confirmez votre e-mail dans Brindlemark',
  'authAction.verifyText':
    'Brindlemark confirme les adresses avec son propre e-mail. Connectez-vous : si votre adresse doit encore être confirmée, l’application vous envoie un lien.',
  'authAction.otherTitle': 'Ce lien n’est pas utilisé',
  'authAction.otherText': `Brindlemark n’utilise pas ce type de lien. Si vous n’attendiez pas cet e-mail, vous pouvez l’ignorer. Des questions ? Écrivez à ${config.supportEmail}.`,
  'authAction.nothingChanged': 'L’ouverture de ce lien n’a rien changé à votre compte.',
  'authAction.signIn': 'Aller à la connexion',
}
