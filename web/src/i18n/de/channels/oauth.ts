/*
 * German texts for the window that reports how an account sign-in ended.
 */
import type { oauth as oauthEn } from '../../en/channels/oauth.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * pickInApp is not a final success: the accounts still have to be chosen in the app.
 */
export const oauth: LanguagePackTexts<typeof oauthEn> = {
  'oauth.backToChannels': 'Zu den Kanälen',
  'oauth.closeHint': 'Du kannst dieses Fenster schließen und zu Brindlemark zurückgehen.',
  'oauth.done': 'Konto verbunden',
  'oauth.failed': 'Verbindung fehlgeschlagen',
  'oauth.goingBack': 'Es geht zurück zu Brindlemark...',
  'oauth.pickInApp': 'Fast fertig: Wähle in Brindlemark die Konten aus.',
}
