export const emailSettings = {
  'emailSettings.title': 'Email settings',
  'emailSettings.subtitle': 'Who your emails come from, and your signup forms.',
}
