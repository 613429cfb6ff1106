/*
 * Supplies the Spanish texts for the window that reports how a sign-in ended and sends the user
 * back.
 */
import type { oauth as oauthEn } from '../../en/channels/oauth.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * done and pickInApp are different outcomes: after pickInApp the user still has to choose
 * accounts, so it must not claim that one is connected.
 */
export const oauth: LanguagePackTexts<typeof oauthEn> = {
  'oauth.backToChannels': 'Ir a Canales',
  'oauth.closeHint': 'Puedes cerrar esta ventana y volver a Brindlemark.',
  'oauth.done': 'Cuenta conectada',
  'oauth.failed': 'No se ha podido conectar',
  'oauth.goingBack': 'Volviendo a Brindlemark...',
  'oauth.pickInApp': 'Casi listo: elige las cuentas en Brindlemark.',
}
