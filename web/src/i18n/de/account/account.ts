/*
 * Holds the German texts of the account settings: profile, password and the choice of emails. The
 * keys under `account.err` mostly end in an error code, and those under `account.pref` come in
 * pairs of a name and a `Hint` that explains it.
 */
import type { account as accountEn } from '../../en/account/account.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Codes such as `requires-recent-login` are those of Firebase Authentication without their `auth/`
 * prefix, so their spelling must stay. `mismatch` is not one of them and stands for two new
 * passwords that differ. Firebase may report a wrong password by either of two codes, which is why
 * they share a text. The minimum of 6 characters is also stated in `auth.err.weak-password` and
 * `resetPassword.text`, so all three must change together.
 */
export const account: LanguagePackTexts<typeof accountEn> = {
  'account.title': 'Konto',
  'account.profile': 'Profil',
  'account.email': 'E-Mail-Adresse',
  'account.emailHint': 'Mit dieser Adresse meldest du dich an. Schreib uns, wenn du sie ändern möchtest.',
  'account.password': 'Passwort',
  'account.currentPassword': 'Aktuelles Passwort',
  'account.newPassword': 'Neues Passwort',
  'account.newPasswordAgain': 'Neues Passwort noch einmal',
  'account.changePassword': 'Passwort ändern',
  'account.passwordChanged': 'Passwort geändert',
  'account.forgotInstead': 'Vergessen? Schick mir einen Link zum Zurücksetzen',
  'account.googleOnly':
    'Du meldest dich mit Google an, deshalb gibt es hier kein Passwort zu ändern. Wenn du eins möchtest, schick dir selbst einen Link.',
  'account.sendSetLink': 'Schick mir einen Link, um ein Passwort festzulegen',
  'account.err.mismatch': 'Die beiden neuen Passwörter sind nicht gleich.',
  'account.err.invalid-credential': 'Das aktuelle Passwort stimmt nicht.',
  'account.err.wrong-password': 'Das aktuelle Passwort stimmt nicht.',
  'account.err.weak-password': 'Das neue Passwort muss mindestens 6 Zeichen haben.',
  'account.err.requires-recent-login': 'Melde dich ab und wieder an und versuch es dann noch einmal.',
  'account.emails': 'E-Mails von Brindlemark',
  'account.emailsText': 'E-Mails zu Anmeldung und Sicherheit kommen immer. Diese hier kannst du abwählen.',
  'account.pref.inbox': 'Posteingang',
  'account.pref.inboxHint':
    'Unterhaltungen, um die sich noch niemand kümmert, und Unterhaltungen, die dir zugewiesen sind.',
  'account.pref.productUpdates': 'Produktneuheiten',
  'account.pref.productUpdatesHint': 'Neue Funktionen und Änderungen, höchstens ein paarmal im Monat.',
  'account.pref.weeklySummary': 'Wochenrückblick',
  'account.pref.weeklySummaryHint': 'Was veröffentlicht wurde und wie es lief, jeden Montag.',
  'account.pref.publishFailures': 'Probleme beim Veröffentlichen',
  'account.pref.publishFailuresHint':
    'Wenn ein geplanter Beitrag fehlschlägt oder ein Kanal neu verbunden werden muss.',
}
