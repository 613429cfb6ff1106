/**
 * Holds the few English labels for changing a name and language and saving them.
 */
export const settings = {
  'settings.name': 'Name',
  'settings.language': 'Language',
  'settings.save': 'Save',
  'settings.saved': 'Saved',
}
