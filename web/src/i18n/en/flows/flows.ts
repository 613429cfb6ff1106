export const flows = {
  'flows.weekday.0': 'Sun',
  'flows.weekday.1': 'Mon',
  'flows.weekday.2': 'Tue',
  'flows.weekday.3': 'Wed',
  'flows.weekday.4': 'Thu',
  'flows.weekday.5': 'Fri',
  'flows.weekday.6': 'Sat',
  'flows.code.copied': 'Copied',
  'flows.code.copy': 'Copy',
  'flows.code.copyFailed': 'Copying did not work here. Select the link and copy it by hand.',
  'flows.code.download': 'Download QR code',
  'flows.code.link': 'Your link',
  'flows.code.noHandle':
    'Brindlemark does not know the user name of this account. Reconnect it under Channels.',
  'flows.code.qr': 'QR code',
  'flows.code.requirements':
    'Instagram: add First questions for the account under Channels, or new people only get an empty chat. Facebook: Get Started must be on.',
  'flows.hours.always': 'Always',
  'flows.list.hours': '{from} to {to}',
  'flows.off': 'Paused',
  'flows.on': 'On',
}
