/**
 * Short warnings about channels that need attention, worded by what the user loses: posting,
 * access, incoming messages or, by {date}, the connection itself. The second expiry text is for an
 * account that only its owner can renew, so it does not ask the reader to do it. With several
 * channels affected, {n} replaces the single name.
 */
export const alerts = {
  'channels.alert.publish': 'Brindlemark cannot post to {name}. Reconnect it and leave every box ticked.',
  'channels.alert.reconnect': 'Brindlemark lost access to {name}, so posts to it will not be published.',
  'channels.alert.inbox': 'Messages and comments from {name} are not reaching Brindlemark.',
  'channels.alert.expiring':
    'Reconnect {name} by {date}. If you do not, posts to it stop until you reconnect.',
  'channels.alert.expiringOwn':
    'Reconnect {name} by {date}. Only {name} can do it, signed in to their own account.',
  'channels.alert.many': '{n} channels need a Reconnect.',
  'channels.alert.nav': '{n} to fix',
  'channels.alert.open': 'Open Channels',
}
