export const emailSettings = {
  'emailSettings.title': 'Email settings',
  'emailSettings.subtitle': 'Who your emails come from, and the forms where people sign up.',
}
