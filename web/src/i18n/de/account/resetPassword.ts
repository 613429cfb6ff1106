/*
 * Holds the German texts for choosing a new password.
 */
import type { resetPassword as resetPasswordEn } from '../../en/account/resetPassword.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * `resetPassword.save` promises that saving also signs the user in. The minimum of 6 characters
 * must match the one in the account and sign-in errors.
 */
export const resetPassword: LanguagePackTexts<typeof resetPasswordEn> = {
  'resetPassword.title': 'Wähle ein neues Passwort',
  'resetPassword.text': 'Für dein Brindlemark-Konto, mindestens 6 Zeichen.',
  'resetPassword.new': 'Neues Passwort',
  'resetPassword.repeat': 'Neues Passwort wiederholen',
  'resetPassword.mismatch': 'Die beiden Passwörter sind nicht gleich.',
  'resetPassword.save': 'Speichern und anmelden',
  'resetPassword.again': 'Schick mir einen neuen Link',
  'resetPassword.back': 'Zurück zur Anmeldung',
}
