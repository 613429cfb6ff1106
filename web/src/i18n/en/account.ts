/**
 * Holds the English texts of the account page, the reference for the translations.
 */
export const account = {
  'account.title': 'Account',
  'account.profile': 'Profile',
  'account.email': 'Email',
  'account.emailHint': 'Your sign-in address. Contact us to change it.',
}
