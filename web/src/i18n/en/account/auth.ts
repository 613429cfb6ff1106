/*
 * Holds the English texts for signing in, signing up and resetting a password, followed by the
 * messages for when one of these fails. The error keys under auth.err name the cause, and
 * auth.err.generic is the wording that names none. Only the message for a closed account needs
 * config, for the support address, which is filled in when the module loads.
 */
import { config } from '../../../config.ts'

/**
 * Renaming a key here leaves its translations without an English partner, so change all languages
 * together. The two messages about Google's sign-in differ in the way out they offer: an existing
 * user signs in by email and may need Forgot password, the label in auth.forgot, while a new user
 * creates an account by email. The minimum of 6 characters is a digit, so the number test holds
 * the language packs to it, but nothing here ties it to the rule that rejects the password.
 */
export const auth = {
  'auth.tagline1': 'Say it',
  'auth.tagline2': 'and off it goes.',
  'auth.signIn': 'Sign in',
  'auth.signUp': 'Create account',
  'auth.name': 'Name',
  'auth.email': 'Email',
  'auth.password': 'Password',
  'auth.earlyAccess':
    'Brindlemark is in early access. Create an account: you get in right away, or we email you as soon as it is your turn.',
  'auth.referred': 'A friend sent you this link. Nice to have you here.',
  'auth.continueGoogle': 'Continue with Google',
  'auth.haveAccount': 'Already have an account? Sign in',
  'auth.noAccount': 'Create an account',
  'auth.forgot': 'Forgot password?',
  'auth.fillEmail': 'Enter your email first.',
  'auth.resetSent': 'We have sent a password reset link to your email.',
  'auth.signInInstead': 'Sign in with this email instead',
  'auth.agree': 'By continuing you accept the terms and the privacy policy.',
  'auth.privacy': 'Privacy policy',
  'auth.terms': 'Terms',
  'auth.err.invalid-credential': 'Wrong email or password.',
  'auth.err.user-not-found': 'No account with that email.',
  'auth.err.wrong-password': 'Wrong password.',
  'auth.err.email-already-in-use': 'That email is already in use. Sign in instead.',
  'auth.err.weak-password': 'The password must be at least 6 characters.',
  'auth.err.simplePassword':
    'This password is too simple. Choose a longer one, with capital letters, numbers and symbols.',
  'auth.err.invalid-email': 'Invalid email address.',
  'auth.err.popup-closed-by-user': 'Sign-in was cancelled.',
  'auth.err.popup-blocked':
    "Your browser has blocked Google's window. Press the button again, or allow pop-ups for this page.",
  'auth.err.google':
    "Google's sign-in does not open. Your connection or an ad blocker may be in the way. Sign in with your email instead. No password yet? Press Forgot password.",
  'auth.err.googleSignUp':
    "Google's sign-in does not open. Your connection or an ad blocker may be in the way. Create your account with your email instead.",
  'auth.err.user-disabled': `This account is closed. If you think that is a mistake, write to ${config.supportEmail}.`,
  'auth.err.tooManySignUps':
    'So many people are signing up that we cannot take more right now. Try again in a few minutes, switch between wifi and mobile data, or come back tomorrow.',
  'auth.err.generic': 'Something went wrong.',
}
