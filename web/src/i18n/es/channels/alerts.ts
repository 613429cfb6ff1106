/*
 * Gives the Spanish warnings for channels that have lost access, are about to lose it, or cannot
 * publish or receive messages, plus the short texts that lead to the channel page.
 */
import type { alerts as alertsEn } from '../../en/channels/alerts.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * expiringOwn contains {name} twice, so a replacement must fill both places; it covers a profile
 * that only its owner can renew by signing in. The many text is worded in the plural, while nav
 * reads correctly for 1 as well: "1 por arreglar".
 */
export const alerts: LanguagePackTexts<typeof alertsEn> = {
  'channels.alert.publish':
    'Brindlemark no puede publicar en {name}. Vuelve a conectar el canal y deja marcadas todas las casillas.',
  'channels.alert.reconnect': 'Brindlemark ha perdido el acceso a {name}, así que allí no se publicará nada.',
  'channels.alert.inbox': 'Los mensajes y comentarios de {name} no llegan a Brindlemark.',
  'channels.alert.expiring':
    'Vuelve a conectar {name} a más tardar el {date}. Si no, las publicaciones allí se paran hasta que lo hagas.',
  'channels.alert.expiringOwn':
    'Hay que volver a conectar {name} a más tardar el {date}. Solo puede hacerlo {name}, iniciando sesión en su propia cuenta.',
  'channels.alert.many': '{n} canales necesitan volver a conectarse.',
  'channels.alert.nav': '{n} por arreglar',
  'channels.alert.open': 'Abrir Canales',
}
