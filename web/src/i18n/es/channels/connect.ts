/*
 * Holds the Spanish texts for the guided connection of one account, from the explanation before
 * the platform's page opens to the result after it closes. Each platform has a pair of steps: the
 * first is what the user does on that platform, the second what happens once permission is given.
 * Waiting, connecting and adding messages cover the time in between, and the error texts cover
 * refusal, a timeout, no shared accounts, a channel not yet open and a platform failure. Where a
 * retry makes sense, the error names the button to press.
 */
import type { connect as connectEn } from '../../en/channels/connect.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * doneCount and doneCount.one are separate because Spanish changes noun, participle and pronoun
 * with the number: 3 gives "3 cuentas conectadas. Las verás", 1 gives "1 cuenta conectada. La
 * verás". Choosing between them is left to the caller. The error texts quote connect.tryAgain,
 * while publishOff quotes connect.connectAgain, so those labels must stay in step. meta.step2 asks
 * the user to tick pages, unlike the other second steps, because a Facebook login can cover
 * accounts of several workspaces. The generic pair names no platform, so it fits one without its
 * own steps.
 */
export const connect: LanguagePackTexts<typeof connectEn> = {
  'connect.adding': 'Añadiendo a este espacio de trabajo...',
  'connect.closed': 'La página de {name} se ha cerrado antes de terminar. No se ha conectado nada.',
  'connect.connectAgain': 'Conectar de nuevo',
  'connect.connecting': 'Conectando tu cuenta...',
  'connect.continue': 'Continuar en {name}',
  'connect.doneCount': 'Listo: {n} cuentas conectadas. Las verás en esta página.',
  'connect.doneCount.one': 'Listo: {n} cuenta conectada. La verás en esta página.',
  'connect.err.denied':
    'No se ha dado permiso a Brindlemark en {name}, así que no se ha conectado nada. Pulsa Intentar de nuevo y permite el acceso.',
  'connect.err.expired': 'La conexión ha tardado demasiado y se ha parado. Pulsa Intentar de nuevo.',
  'connect.err.noAccounts':
    '{name} no ha compartido ninguna cuenta con Brindlemark. Pulsa Intentar de nuevo y marca las cuentas que quieras añadir.',
  'connect.err.notAvailable': 'Este canal aún no está abierto para este espacio de trabajo.',
  'connect.err.platform':
    'Algo ha fallado en {name}, así que no se ha conectado nada. Pulsa Intentar de nuevo.',
  'connect.generic.step1': 'Inicia sesión en la plataforma y da permiso a Brindlemark.',
  'connect.generic.step2': 'Brindlemark añade tu cuenta.',
  'connect.iglogin.step1': 'Inicia sesión en Instagram con tu cuenta profesional y da permiso a Brindlemark.',
  'connect.iglogin.step2': 'Brindlemark añade esa cuenta de Instagram.',
  'connect.linkedin.step1': 'Inicia sesión en LinkedIn y da permiso a Brindlemark.',
  'connect.linkedin.step2': 'Brindlemark añade tu propio perfil de LinkedIn.',
  'connect.meta.step1':
    'Inicia sesión en Facebook y da permiso a Brindlemark. Elige todas las páginas actuales y futuras.',
  'connect.meta.step2': 'Marca las páginas y cuentas de Instagram que son de este espacio de trabajo.',
  'connect.nothingPosted': 'Brindlemark no publica nada hasta que tú crees una publicación y la programes.',
  'connect.pinterest.step1': 'Inicia sesión en Pinterest y da permiso a Brindlemark.',
  'connect.pinterest.step2': 'Brindlemark añade la cuenta y lee sus tableros.',
  'connect.platformSaid': '{name} ha respondido: {text}',
  'connect.publishOff':
    'Brindlemark aún no puede publicar en {accounts}. En {name} no se marcó la casilla que le deja publicar. Pulsa Conectar de nuevo y deja marcadas todas las casillas.',
  'connect.publishOffLater': 'Más tarde',
  'connect.publishOffPick':
    'Brindlemark no puede publicar aquí, porque no se marcó la casilla para publicar.',
  'connect.startAgain': 'Empezar de nuevo',
  'connect.stepDone': 'Listo. La cuenta aparece en esta página.',
  'connect.threads.step1':
    'Inicia sesión en Threads y da permiso a Brindlemark. Deja marcadas todas las casillas.',
  'connect.threads.step2': 'Brindlemark añade tu perfil de Threads.',
  'connect.tiktok.step1': 'Inicia sesión en TikTok y da permiso a Brindlemark.',
  'connect.tiktok.step2': 'Brindlemark añade tu cuenta de TikTok.',
  'connect.title': 'Conectar {name}',
  'connect.tryAgain': 'Intentar de nuevo',
  'connect.waiting': 'Esperando a {name}...',
  'connect.waitingHint': 'Ahora se abre {name}. En cuanto des permiso a Brindlemark allí, vuelves aquí.',
  'connect.x.step1': 'Inicia sesión en X y da permiso a Brindlemark.',
  'connect.x.step2': 'Brindlemark añade tu cuenta de X.',
  'connect.youtube.step1':
    'Elige tu cuenta de Google y deja que Brindlemark suba vídeos. Si Google avisa de que aún no ha revisado Brindlemark, pulsa Configuración avanzada y sigue.',
  'connect.youtube.step2': 'Brindlemark añade tu canal de YouTube.',
}
