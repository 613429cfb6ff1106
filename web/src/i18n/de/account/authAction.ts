/*
 * Holds the German texts for links that the app does not use itself, in three cases: password
 * reset, address confirmation and anything else. Each explains what to do instead.
 */
import { config } from '../../../config.ts'
import type { authAction as authActionEn } from '../../en/account/authAction.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * `authAction.resetText` quotes the label of `auth.forgot`. `authAction.nothingChanged` is a
 * promise, and stays true only as long as opening such a link has no effect on the account.
 */
export const authAction: LanguagePackTexts<typeof authActionEn> = {
  'authAction.resetTitle': 'Neues Passwort festlegen',
  'authAction.resetText':
    'Brindlemark verschickt eigene E-Mails für Passwörter. Öffne die Anmeldeseite, gib deine E-Mail-Adresse ein und tippe auf Passwort vergessen. Dann schicken wir dir einen Link für ein neues Passwort.',
  'authAction.verifyTitle': 'Bestätige deine E-Mail-Adresse in Brindlemark',
  'authAction.verifyText':
    'Brindlemark bestätigt Adressen mit einer eigenen E-Mail. Melde dich an. Ist deine Adresse noch nicht bestätigt, schickt dir die App einen Link.',
  'authAction.otherTitle': 'Dieser Link wird nicht verwendet',
  'authAction.otherText': `Brindlemark verwendet solche Links nicht. Wenn du die E-Mail nicht erwartet hast, kannst du sie ignorieren. Fragen? Schreib an ${config.supportEmail}.`,
  'authAction.nothingChanged': 'Das Öffnen dieses Links hat an deinem Konto nichts geändert.',
  'authAction.signIn': 'Zur Anmeldung',
}
