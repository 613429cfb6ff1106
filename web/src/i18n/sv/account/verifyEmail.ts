/*
 * Swedish texts for the page that confirms an e-mail address. They cover the whole course: asking
 * for a button press, signing in first, being signed in as somebody else, success and failure.
 */
import type { verifyEmail as verifyEmailEn } from '../../en/account/verifyEmail.ts'

/**
 * Confirmation is tied to the account the mail was sent to, which is why there are separate texts
 * for signed-out visitors and for those in another account, where {email} names the current one.
 * The two failure hints differ in where a new link comes from: deadHint offers it on the spot,
 * failedHint sends the user to the app.
 */
export const verifyEmail: Record<keyof typeof verifyEmailEn, string> = {
  'verifyEmail.askTitle': 'Bekräfta din e-post',
  'verifyEmail.askText':
    'Tryck på knappen för att bekräfta att adressen är din. Gör det bara om du själv har skapat ett konto i Brindlemark med den.',
  'verifyEmail.confirm': 'Bekräfta min e-post',
  'verifyEmail.signInTitle': 'Logga in för att bekräfta',
  'verifyEmail.signInText':
    'Logga in med kontot som mejlet skickades till och tryck sedan på Bekräfta min e-post. Då kan ingen annan bekräfta din adress.',
  'verifyEmail.signIn': 'Logga in',
  'verifyEmail.cannotSignIn':
    'Kan du inte logga in? Tryck på Glömt lösenordet på inloggningssidan. Länken vi mejlar bekräftar din adress också.',
  'verifyEmail.otherTitle': 'Länken hör till ett annat konto',
  'verifyEmail.otherText':
    'Du är inloggad som {email}. Logga ut och logga sedan in med kontot som mejlet skickades till.',
  'verifyEmail.signOut': 'Logga ut och byt konto',
  'verifyEmail.doneTitle': 'E-posten är bekräftad',
  'verifyEmail.doneText': 'Tack! Fortsätt i Brindlemark så gör vi klart det sista.',
  'verifyEmail.continue': 'Fortsätt',
  'verifyEmail.failedTitle': 'Länken fungerade inte',
  'verifyEmail.deadHint': 'Öppna det senaste mejlet från Brindlemark, eller få en ny länk här.',
  'verifyEmail.failedHint': 'Öppna det senaste mejlet från Brindlemark, eller skicka en ny länk från appen.',
}
