import type { flows as flowsEn } from '../../en/flows/flows.ts'

export const flows: Record<keyof typeof flowsEn, string> = {
  'flows.weekday.0': 'Sön',
  'flows.weekday.1': 'Mån',
  'flows.weekday.2': 'Tis',
  'flows.weekday.3': 'Ons',
  'flows.weekday.4': 'Tors',
  'flows.weekday.5': 'Fre',
  'flows.weekday.6': 'Lör',
  'flows.code.copied': 'Copied',
  'flows.code.copy': 'Copy',
  'flows.code.copyFailed': 'Copying did not work here. Select the link and copy it by hand.',
  'flows.code.download': 'Download QR code',
  'flows.code.link': 'Your link',
  'flows.code.noHandle':
    'Brindlemark does not know the user name of this account. Reconnect it under Channels.',
  'flows.code.qr': 'QR code',
  'flows.code.requirements':
    'Instagram: turn on conversation starters for the account under Channels, or new people only get an empty chat. Facebook: Get Started must be on.',
  'flows.hours.always': 'Always',
  'flows.list.hours': '{from} to {to}',
  'flows.off': 'Paused',
  'flows.on': 'On',
}
