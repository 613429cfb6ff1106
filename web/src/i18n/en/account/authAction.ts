/*
 * Words for a page reached from an emailed account link that the app does not act on. The reset
 * and verify texts send the reader to the sign-in page to get the app's own email instead, and a
 * general text covers other kinds of link. One further line tells the reader that opening the link
 * changed nothing.
 */
import { config } from '../../../config.ts'

/**
 * The support address goes in through a template literal, so it is read from config once, when
 * this module loads. Text in single braces in the sibling tables, such as {name}, stays in the
 * string as a placeholder.
 */
export const authAction = {
  'authAction.resetTitle': 'Set a new password',
  'authAction.resetText':
    'Brindlemark sends its own password emails. Open the sign-in page, type your email and press Forgot password. We email you a link to set a new password.',
  'authAction.verifyTitle': 'Confirm your email in Brindlemark',
  'authAction.verifyText':
    'Brindlemark confirms addresses with its own email. Sign in, and if your address still needs confirming, the app sends you a link.',
  'authAction.otherTitle': 'This link is not used',
  'authAction.otherText': `Brindlemark does not use this kind of link. If you did not expect the email, you can ignore it. Questions? Write to ${config.supportEmail}.`,
  'authAction.nothingChanged': 'Opening this link did not change anything on your account.',
  'authAction.signIn': 'Go to sign in',
}
