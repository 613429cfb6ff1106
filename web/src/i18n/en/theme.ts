/**
 * Holds the English labels for choosing between light, dark and the device's own setting.
 */
export const theme = {
  'theme.title': 'Appearance',
  'theme.system': 'Auto',
  'theme.light': 'Light',
  'theme.dark': 'Dark',
  'theme.hint':
    'Auto follows your phone or browser. Pick Light or Dark to keep one of them here, whatever your device does.',
}
