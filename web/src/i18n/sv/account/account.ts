/*
 * Swedish texts for the account settings: profile, password change with its errors, and the choice
 * of which e-mails to receive. People who sign in with Google get their own wording, since they
 * have no password to change and are offered a link for choosing one.
 */
import type { account as accountEn } from '../../en/account/account.ts'

/**
 * The first four entries repeat the wording in sv/account.ts, so a rewording belongs in both. The
 * hyphenated error suffixes are part of the keys and must match the English ones exactly;
 * invalid-credential and wrong-password deliberately read the same to the user. The minimum of 6
 * characters is also written out in auth.ts and resetPassword.ts, and all three need the same
 * number.
 */
export const account: Record<keyof typeof accountEn, string> = {
  'account.title': 'Konto',
  'account.profile': 'Profil',
  'account.email': 'E-post',
  'account.emailHint': 'Adressen du loggar in med. Hör av dig till oss om du vill ändra den.',
  'account.password': 'Lösenord',
  'account.currentPassword': 'Nuvarande lösenord',
  'account.newPassword': 'Nytt lösenord',
  'account.newPasswordAgain': 'Nytt lösenord igen',
  'account.changePassword': 'Byt lösenord',
  'account.passwordChanged': 'Lösenordet är bytt',
  'account.forgotInstead': 'Har du glömt det? Mejla mig en länk',
  'account.googleOnly':
    'Du loggar in med Google och har inget lösenord att byta. Vill du ha ett kan du skicka en länk till dig själv.',
  'account.sendSetLink': 'Mejla mig en länk för att välja lösenord',
  'account.err.mismatch': 'De två nya lösenorden är inte likadana.',
  'account.err.invalid-credential': 'Det nuvarande lösenordet stämmer inte.',
  'account.err.wrong-password': 'Det nuvarande lösenordet stämmer inte.',
  'account.err.weak-password': 'Det nya lösenordet måste ha minst 6 tecken.',
  'account.err.requires-recent-login': 'Logga ut och in igen och försök sedan en gång till.',
  'account.emails': 'Mejl från Brindlemark',
  'account.emailsText': 'Mejl om inloggning och säkerhet skickas alltid. De här väljer du själv.',
  'account.pref.inbox': 'Inkorg',
  'account.pref.inboxHint': 'Konversationer som ingen har tagit, och konversationer som du har fått.',
  'account.pref.productUpdates': 'Nytt i Brindlemark',
  'account.pref.productUpdatesHint': 'Nya funktioner och förändringar, högst ett par gånger i månaden.',
  'account.pref.weeklySummary': 'Veckan som gick',
  'account.pref.weeklySummaryHint': 'Vad som publicerades och hur det gick, varje måndag.',
  'account.pref.publishFailures': 'Problem med publicering',
  'account.pref.publishFailuresHint':
    'När ett schemalagt inlägg inte gick ut eller en kanal behöver kopplas om.',
}
