/*
 * Swedish wording for the window that ends a sign-in at a platform, covering success, failure and
 * the way back to the app. The type-only import ties the keys to the English table.
 */
import type { oauth as oauthEn } from '../../en/channels/oauth.ts'

/**
 * pickInApp is for a sign-in that is not finished yet: accounts must still be chosen in the app,
 * so it must not read like the completed state in oauth.done.
 */
export const oauth: Record<keyof typeof oauthEn, string> = {
  'oauth.backToChannels': 'Till kanalerna',
  'oauth.closeHint': 'Du kan stänga fönstret och gå tillbaka till Brindlemark.',
  'oauth.done': 'Kontot är anslutet',
  'oauth.failed': 'Anslutningen misslyckades',
  'oauth.goingBack': 'Tillbaka till Brindlemark...',
  'oauth.pickInApp': 'Nästan klart: välj konton i Brindlemark.',
}
