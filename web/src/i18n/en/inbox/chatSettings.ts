export const chatSettings = {
  'chatSettings.title': 'Chat settings',
}
