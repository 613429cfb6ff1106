export const emailSettings = {
  'emailSettings.title': 'Email settings',
}
