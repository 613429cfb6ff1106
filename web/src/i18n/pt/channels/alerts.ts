/*
 * Words the Portuguese warnings about channels that lost access, cannot publish, receive no
 * messages or are about to expire, plus the short count and link that lead to the channels page.
 */
import type { alerts as alertsEn } from '../../en/channels/alerts.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The own-account expiry text uses {name} twice, so filling must replace both occurrences. With 3
 * in {n}, the summary reads "3 canais precisam ser reconectados."
 */
export const alerts: LanguagePackTexts<typeof alertsEn> = {
  'channels.alert.publish':
    'O Brindlemark não consegue publicar em {name}. Reconecte e deixe todas as caixas marcadas.',
  'channels.alert.reconnect':
    'O Brindlemark perdeu o acesso a {name}, e os posts para lá não serão publicados.',
  'channels.alert.inbox': 'As mensagens e os comentários de {name} não estão chegando ao Brindlemark.',
  'channels.alert.expiring':
    'Reconecte {name} até {date}. Senão, os posts para lá param até você reconectar.',
  'channels.alert.expiringOwn':
    'Reconecte {name} até {date}. Só {name} pode fazer isso, com login na própria conta.',
  'channels.alert.many': '{n} canais precisam ser reconectados.',
  'channels.alert.nav': '{n} para resolver',
  'channels.alert.open': 'Abrir Canais',
}
