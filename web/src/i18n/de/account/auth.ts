/*
 * Holds the German texts for signing in and signing up, with their errors. `auth.tagline1` and
 * `auth.tagline2` are the two halves of one sentence, "Gesagt, gepostet.", so neither can be
 * translated alone.
 */
import { config } from '../../../config.ts'
import type { auth as authEn } from '../../en/account/auth.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Error keys with hyphens are Firebase Authentication codes without the `auth/` prefix. Those in
 * camel case, `google` and `generic` are names of the app's own. `auth.err.invalid-credential`
 * leaves open whether the address or the password is wrong, as Firebase does not tell with that
 * code. The two Google errors share their explanation but differ in the way out: one leads to
 * signing in by email, the other to creating an account. `auth.err.google` quotes the label of
 * `auth.forgot`, and `auth.agree` repeats the words of `auth.terms` and `auth.privacy`, so these
 * must be kept alike.
 */
export const auth: LanguagePackTexts<typeof authEn> = {
  'auth.tagline1': 'Gesagt,',
  'auth.tagline2': 'gepostet.',
  'auth.signIn': 'Anmelden',
  'auth.signUp': 'Konto erstellen',
  'auth.name': 'Name',
  'auth.email': 'E-Mail-Adresse',
  'auth.password': 'Passwort',
  'auth.earlyAccess':
    'Brindlemark ist im Early Access. Erstelle ein Konto: Du kommst gleich rein, oder wir schreiben dir, sobald du dran bist.',
  'auth.continueGoogle': 'Weiter mit Google',
  'auth.haveAccount': 'Schon ein Konto? Anmelden',
  'auth.noAccount': 'Konto erstellen',
  'auth.forgot': 'Passwort vergessen?',
  'auth.fillEmail': 'Gib zuerst deine E-Mail-Adresse ein.',
  'auth.resetSent': 'Wir haben dir einen Link geschickt, mit dem du ein neues Passwort wählst.',
  'auth.signInInstead': 'Stattdessen mit dieser Adresse anmelden',
  'auth.agree': 'Wenn du weitermachst, akzeptierst du die Nutzungsbedingungen und die Datenschutzerklärung.',
  'auth.privacy': 'Datenschutzerklärung',
  'auth.terms': 'Nutzungsbedingungen',
  'auth.err.invalid-credential': 'E-Mail-Adresse oder Passwort stimmt nicht.',
  'auth.err.user-not-found': 'Zu dieser Adresse gibt es kein Konto.',
  'auth.err.wrong-password': 'Das Passwort stimmt nicht.',
  'auth.err.email-already-in-use': 'Mit dieser Adresse gibt es schon ein Konto. Melde dich stattdessen an.',
  'auth.err.weak-password': 'Das Passwort muss mindestens 6 Zeichen haben.',
  'auth.err.simplePassword':
    'Dieses Passwort ist zu einfach. Nimm ein längeres, mit Großbuchstaben, Ziffern und Sonderzeichen.',
  'auth.err.invalid-email': 'Diese E-Mail-Adresse ist ungültig.',
  'auth.err.popup-closed-by-user': 'Die Anmeldung wurde abgebrochen.',
  'auth.err.popup-blocked':
    'Dein Browser hat das Fenster von Google blockiert. Tippe noch einmal auf den Button, oder erlaube Pop-ups für diese Seite.',
  'auth.err.google':
    'Die Anmeldung bei Google öffnet sich nicht. Das kann an deiner Verbindung oder an einem Werbeblocker liegen. Melde dich stattdessen mit deiner E-Mail-Adresse an. Noch kein Passwort? Tippe auf Passwort vergessen.',
  'auth.err.googleSignUp':
    'Die Anmeldung bei Google öffnet sich nicht. Das kann an deiner Verbindung oder an einem Werbeblocker liegen. Erstelle dein Konto stattdessen mit deiner E-Mail-Adresse.',
  'auth.err.user-disabled': `Dieses Konto ist gesperrt. Wenn du denkst, dass das ein Irrtum ist, schreib an ${config.supportEmail}.`,
  'auth.err.tooManySignUps':
    'Gerade legen so viele ein Konto an, dass wir keine mehr aufnehmen können. Versuch es in ein paar Minuten noch einmal, wechsle zwischen WLAN und mobilen Daten, oder komm morgen wieder.',
  'auth.err.generic': 'Da ist etwas schiefgelaufen.',
}
