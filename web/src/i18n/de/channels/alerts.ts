/*
 * Words the German warnings about channels that have stopped working or will soon, each naming the
 * consequence and, where the reader can act, the remedy.
 */
import type { alerts as alertsEn } from '../../en/channels/alerts.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The text for someone else's account uses {name} twice, so filling only the first occurrence
 * would leave raw braces on screen. The text for many channels is worded in the plural, so it
 * suits counts from two upwards.
 */
export const alerts: LanguagePackTexts<typeof alertsEn> = {
  'channels.alert.publish':
    'Brindlemark kann auf {name} nicht posten. Verbinde das Konto neu und lass alle Häkchen gesetzt.',
  'channels.alert.reconnect':
    'Brindlemark hat keinen Zugriff mehr auf {name}. Beiträge dorthin werden nicht veröffentlicht.',
  'channels.alert.inbox': 'Nachrichten und Kommentare von {name} kommen nicht bei Brindlemark an.',
  'channels.alert.expiring':
    'Verbinde {name} bis {date} neu. Sonst gehen dort keine Beiträge mehr raus, bis du es tust.',
  'channels.alert.expiringOwn':
    '{name} muss bis {date} neu verbunden werden. Das kann nur {name} selbst, mit dem eigenen Konto.',
  'channels.alert.many': '{n} Kanäle musst du neu verbinden.',
  'channels.alert.nav': '{n} zu beheben',
  'channels.alert.open': 'Kanäle öffnen',
}
