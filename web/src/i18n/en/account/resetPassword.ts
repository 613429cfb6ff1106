/**
 * Words for the form that sets a new password, typed twice, with a way to ask for another link.
 * The minimum of 6 is plain text and not a placeholder, so a different minimum has to be changed
 * here by hand.
 */
export const resetPassword = {
  'resetPassword.title': 'Choose a new password',
  'resetPassword.text': 'For your Brindlemark account, at least 6 characters.',
  'resetPassword.new': 'New password',
  'resetPassword.repeat': 'Repeat the new password',
  'resetPassword.mismatch': 'The two passwords are not the same.',
  'resetPassword.save': 'Save and sign in',
  'resetPassword.again': 'Email me a new link',
  'resetPassword.back': 'Back to sign in',
}
