export const newSettings = {
  'newSettings.support': "Brindlemark's support",
}
