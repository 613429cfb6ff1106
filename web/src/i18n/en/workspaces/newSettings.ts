/**
 * Holds the English texts for the places where a former workspace name can still be read. Each
 * kind of place has its own label, and `{name}` tells which item is meant, so a form called Spring
 * gives "Signup form: Spring". The two address entries also have a hint, because changing them
 * affects earlier emails and printed codes, and the hint says that the old address still works.
 * `{n}` counts the places left out of the list.
 */
export const newSettings = {
  'newSettings.support': "Brindlemark's support",
  'newSettings.oldName.title': 'Your old name is still in use',
  'newSettings.oldName.text':
    '“{names}” can still be read in these places. Open each one and change it. A page also needs to be published again.',
  'newSettings.oldName.sender': 'Email sender',
  'newSettings.oldName.sendingAddress': 'Sending address: {name}',
  'newSettings.oldName.sendingAddressHint': 'If you change it, answers to earlier emails still reach you.',
  'newSettings.oldName.pagesAddress': 'Address of your pages: {name}',
  'newSettings.oldName.pagesAddressHint':
    'If you change it, the old one still leads there, also from printed codes.',
  'newSettings.oldName.page': 'Page: {name}',
  'newSettings.oldName.form': 'Signup form: {name}',
  'newSettings.oldName.mail': 'Email: {name}',
  'newSettings.oldName.flow': 'Auto-reply: {name}',
  'newSettings.oldName.reply': 'Saved reply: {name}',
  'newSettings.oldName.post': 'Post: {name}',
  'newSettings.oldName.voice': 'Brand voice, which new texts are written from',
  'newSettings.oldName.more': 'and {n} more',
  'newSettings.oldName.keep': 'Keep the old name there',
}
