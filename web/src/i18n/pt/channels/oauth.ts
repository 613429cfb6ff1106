/*
 * Words the window shown after a platform login in Portuguese; one text covers the case where
 * accounts must still be picked back in the app.
 */
import type { oauth as oauthEn } from '../../en/channels/oauth.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const oauth: LanguagePackTexts<typeof oauthEn> = {
  'oauth.backToChannels': 'Ir para Canais',
  'oauth.closeHint': 'Você pode fechar esta janela e voltar para o Brindlemark.',
  'oauth.done': 'Conta conectada',
  'oauth.failed': 'A conexão falhou',
  'oauth.goingBack': 'Voltando para o Brindlemark...',
  'oauth.pickInApp': 'Quase lá: escolha as contas no Brindlemark.',
}
