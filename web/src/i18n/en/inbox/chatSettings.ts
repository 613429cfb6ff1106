export const chatSettings = {
  'chatSettings.title': 'Chat settings',
  'chatSettings.subtitle': 'Saved replies, tags, contact fields and the pause after you reply.',
}
