/*
 * Supplies the French warnings about channels that have lost access or soon will, plus short forms
 * for several channels and for navigation. It is constant text, checked against the English
 * table's type.
 */
import type { alerts as alertsEn } from '../../en/channels/alerts.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The own-profile expiry text contains {name} twice, so both occurrences need filling; replacing
 * just the first would leave raw braces in the sentence. The text for many channels is worded in
 * the plural and suits counts from 2 upward.
 */
export const alerts: LanguagePackTexts<typeof alertsEn> = {
  'channels.alert.publish':
    'Brindlemark ne peut pas publier sur {name}. Reconnectez ce canal en laissant toutes les cases cochées.',
  'channels.alert.reconnect':
    'Brindlemark n’a plus accès à {name}, donc les publications prévues n’y paraîtront pas.',
  'channels.alert.inbox': 'Les messages et commentaires de {name} n’arrivent plus dans Brindlemark.',
  'channels.alert.expiring':
    'Reconnectez {name} au plus tard le {date}. Sinon, plus rien n’y sera publié jusqu’à la reconnexion.',
  'channels.alert.expiringOwn':
    'Reconnectez {name} au plus tard le {date}. {name} est la seule personne à pouvoir le faire, avec son propre compte.',
  'channels.alert.many': '{n} canaux doivent être reconnectés.',
  'channels.alert.nav': '{n} à reconnecter',
  'channels.alert.open': 'Ouvrir Canaux',
}
