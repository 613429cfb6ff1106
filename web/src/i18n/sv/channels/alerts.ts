/*
 * Swedish warnings about channels that need reconnecting or have stopped delivering, with keys
 * checked against the English table.
 */
import type { alerts as alertsEn } from '../../en/channels/alerts.ts'

/**
 * channels.alert.expiringOwn contains {name} twice, so filling it has to replace both. It differs
 * from expiring in saying that just that person can renew the connection.
 */
export const alerts: Record<keyof typeof alertsEn, string> = {
  'channels.alert.publish':
    'Brindlemark kan inte publicera på {name}. Anslut kanalen igen och låt alla rutor vara ikryssade.',
  'channels.alert.reconnect': 'Brindlemark kommer inte åt {name} längre, så inlägg dit publiceras inte.',
  'channels.alert.inbox': 'Meddelanden och kommentarer från {name} når inte Brindlemark.',
  'channels.alert.expiring':
    'Anslut {name} igen senast {date}. Annars stannar inläggen dit tills du gör det.',
  'channels.alert.expiringOwn':
    'Anslut {name} igen senast {date}. Det kan bara {name} göra, från sitt eget konto.',
  'channels.alert.many': '{n} kanaler behöver anslutas igen.',
  'channels.alert.nav': '{n} att ordna',
  'channels.alert.open': 'Öppna Kanaler',
}
