/*
 * French wording for choosing a new password from a reset link, including a way to get a fresh
 * link.
 */
import type { resetPassword as resetPasswordEn } from '../../en/account/resetPassword.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The 6-character minimum is stated up front here; it must agree with the weak-password messages
 * in the account and sign-in texts.
 */
export const resetPassword: LanguagePackTexts<typeof resetPasswordEn> = {
  'resetPassword.title': 'Choisissez un nouveau mot de passe',
  'resetPassword.text': 'Pour votre compte Brindlemark, au moins 6 caractères.',
  'resetPassword.new': 'Nouveau mot de passe',
  'resetPassword.repeat': 'Répétez le nouveau mot de passe',
  'resetPassword.mismatch': 'Les deux mots de passe ne sont pas identiques.',
  'resetPassword.save': 'Enregistrer et se connecter',
  'resetPassword.again': 'Recevoir un nouveau lien',
  'resetPassword.back': 'Retour à la connexion',
}
