/*
 * Holds the German texts for the page behind the link in the confirmation email: the question,
 * signing in first, a link for another account, success and failure.
 */
import type { verifyEmail as verifyEmailEn } from '../../en/account/verifyEmail.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * `verifyEmail.signInText` quotes the button label `verifyEmail.confirm`, and
 * `verifyEmail.cannotSignIn` that of `auth.forgot`. In `verifyEmail.otherText`, `{email}` is the
 * account now signed in, not the one that got the email. The two failure hints are not
 * interchangeable: `deadHint` offers a new link right here, `failedHint` sends the user to the app
 * for it.
 */
export const verifyEmail: LanguagePackTexts<typeof verifyEmailEn> = {
  'verifyEmail.askTitle': 'Bestätige deine E-Mail-Adresse',
  'verifyEmail.askText':
    'Drück auf den Knopf, um zu bestätigen, dass diese Adresse dir gehört. Mach das nur, wenn du selbst mit ihr ein Brindlemark-Konto erstellt hast.',
  'verifyEmail.confirm': 'Meine E-Mail bestätigen',
  'verifyEmail.signInTitle': 'Zum Bestätigen anmelden',
  'verifyEmail.signInText':
    'Melde dich mit dem Konto an, an das diese E-Mail ging. Tippe dann auf Meine E-Mail bestätigen. So kannst nur du deine Adresse bestätigen.',
  'verifyEmail.signIn': 'Anmelden',
  'verifyEmail.cannotSignIn':
    'Die Anmeldung klappt nicht? Tippe auf der Anmeldeseite auf Passwort vergessen. Der Link, den wir dir schicken, bestätigt auch deine Adresse.',
  'verifyEmail.otherTitle': 'Dieser Link gehört zu einem anderen Konto',
  'verifyEmail.otherText':
    'Du bist als {email} angemeldet. Melde dich ab und dann mit dem Konto an, an das diese E-Mail ging.',
  'verifyEmail.signOut': 'Abmelden und Konto wechseln',
  'verifyEmail.doneTitle': 'E-Mail-Adresse bestätigt',
  'verifyEmail.doneText': 'Danke. Mach in Brindlemark weiter, um die Einrichtung abzuschließen.',
  'verifyEmail.continue': 'Weiter',
  'verifyEmail.failedTitle': 'Der Link hat nicht funktioniert',
  'verifyEmail.deadHint':
    'Öffne die neueste E-Mail von Brindlemark oder lass dir hier einen neuen Link schicken.',
  'verifyEmail.failedHint':
    'Öffne die neueste E-Mail von Brindlemark oder schick dir aus der App einen neuen Link.',
}
