/*
 * Swedish texts for the sign-in and sign-up screen, from the tagline and form labels to the error
 * messages. Most errors tell the user what to do next, for example to sign in instead when an
 * address is already taken. Only the closed-account message draws on the config, for the support
 * address.
 */
import { config } from '../../../config.ts'
import type { auth as authEn } from '../../en/account/auth.ts'

/**
 * The weak-password text concerns length, at least 6 characters, while simplePassword asks for a
 * longer one with capitals, digits and symbols, so they are not interchangeable. Google's failure
 * has two versions because the way out differs: at sign-in the user switches to e-mail and may
 * need "Glömt lösenordet" to get a password, at sign-up they create the account with e-mail. That
 * phrase quotes auth.forgot, as do texts in authAction.ts and verifyEmail.ts, so renaming the
 * button affects them too.
 */
export const auth: Record<keyof typeof authEn, string> = {
  'auth.tagline1': 'Säg det',
  'auth.tagline2': 'så är det ute.',
  'auth.signIn': 'Logga in',
  'auth.signUp': 'Skapa konto',
  'auth.name': 'Namn',
  'auth.email': 'E-post',
  'auth.password': 'Lösenord',
  'auth.earlyAccess':
    'Brindlemark är nytt. Skapa ett konto, så kommer du in direkt eller får ett mejl så snart det är din tur.',
  'auth.referred': 'En vän skickade dig hit. Kul att du kom.',
  'auth.continueGoogle': 'Fortsätt med Google',
  'auth.haveAccount': 'Har du redan ett konto? Logga in',
  'auth.noAccount': 'Skapa ett konto',
  'auth.forgot': 'Glömt lösenordet?',
  'auth.fillEmail': 'Skriv din e-postadress först.',
  'auth.resetSent': 'Vi har mejlat dig en länk där du väljer ett nytt lösenord.',
  'auth.signInInstead': 'Logga in med den här adressen i stället',
  'auth.agree': 'När du går vidare godkänner du villkoren och integritetspolicyn.',
  'auth.privacy': 'Integritetspolicy',
  'auth.terms': 'Villkor',
  'auth.err.invalid-credential': 'Fel e-postadress eller lösenord.',
  'auth.err.user-not-found': 'Det finns inget konto med den adressen.',
  'auth.err.wrong-password': 'Fel lösenord.',
  'auth.err.email-already-in-use': 'Adressen används redan. Logga in i stället.',
  'auth.err.weak-password': 'Lösenordet måste ha minst 6 tecken.',
  'auth.err.simplePassword':
    'Lösenordet är för enkelt. Välj ett längre, med stora bokstäver, siffror och tecken.',
  'auth.err.invalid-email': 'E-postadressen stämmer inte.',
  'auth.err.popup-closed-by-user': 'Inloggningen avbröts.',
  'auth.err.popup-blocked':
    'Webbläsaren har stoppat Googles fönster. Tryck på knappen igen, eller tillåt popup-fönster för den här sidan.',
  'auth.err.google':
    'Googles inloggning öppnas inte. Det kan bero på uppkopplingen eller en annonsblockerare. Logga in med din e-post i stället. Har du inget lösenord än? Tryck på Glömt lösenordet.',
  'auth.err.googleSignUp':
    'Googles inloggning öppnas inte. Det kan bero på uppkopplingen eller en annonsblockerare. Skapa kontot med din e-post i stället.',
  'auth.err.user-disabled': `Det här kontot är stängt. Tror du att något har blivit fel, så skriv till ${config.supportEmail}.`,
  'auth.err.tooManySignUps':
    'Så många skapar konto att vi inte kan ta emot fler just nu. Försök igen om några minuter, byt mellan wifi och mobildata, eller kom tillbaka i morgon.',
  'auth.err.generic': 'Något gick fel.',
}
