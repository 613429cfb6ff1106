/**
 * Words for confirming an email address from a link, grouped by the state the visitor is in: ready
 * to confirm, signed out, signed in to another account, done or failed. Opening the link is not
 * enough, since the texts ask for a button press while signed in to the account that got the
 * email. In the wrong-account text, {email} is the account now signed in, not the one the link
 * belongs to. A failed link has two hints: one offers a new link on the spot, the other sends the
 * reader to the app for it.
 */
export const verifyEmail = {
  'verifyEmail.askTitle': 'Confirm your email',
  'verifyEmail.askText':
    'Press the button to confirm that this address is yours. Only press it if you made a Brindlemark account with this address.',
  'verifyEmail.confirm': 'Confirm my email',
  'verifyEmail.signInTitle': 'Sign in to confirm',
  'verifyEmail.signInText':
    'Sign in with the account this email was sent to. Then press Confirm my email. This way only you can confirm your address.',
  'verifyEmail.signIn': 'Sign in',
  'verifyEmail.cannotSignIn':
    'Cannot sign in? Press Forgot password on the sign-in page. The link we email you confirms your address too.',
  'verifyEmail.otherTitle': 'This link is for another account',
  'verifyEmail.otherText':
    'You are signed in as {email}. Sign out, then sign in with the account this email was sent to.',
  'verifyEmail.signOut': 'Sign out and switch account',
  'verifyEmail.doneTitle': 'Email confirmed',
  'verifyEmail.doneText': 'Thanks. Continue in Brindlemark to finish setting up.',
  'verifyEmail.continue': 'Continue',
  'verifyEmail.failedTitle': 'The link did not work',
  'verifyEmail.deadHint': 'Open the newest email from Brindlemark, or get a new link here.',
  'verifyEmail.failedHint': 'Open the newest email from Brindlemark, or send a new link from the app.',
}
