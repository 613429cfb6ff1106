/**
 * Holds the English labels for the product news, including a changelog entry marked for admins.
 */
export const whatsNew = {
  'whatsNew.title': "What's new",
  'whatsNew.close': 'Close',
  'whatsNew.empty': 'Nothing here yet.',
  'whatsNew.all': 'All product updates',
  'whatsNew.changelog': 'Full changelog (admin)',
}
