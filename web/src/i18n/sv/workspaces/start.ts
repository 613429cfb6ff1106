/*
 * Swedish texts for the checklist that leads a new workspace to its first scheduled post.
 */
import type { start as startEn } from '../../en/workspaces/start.ts'

/**
 * The steps `channel`, `brand` and `post` have a title, a `Text` and a `Go` label for the button.
 * `{n}` and `{total}` are filled in, but `Tre steg` is fixed, so another step means rewording the
 * subtitle.
 */
export const start: Record<keyof typeof startEn, string> = {
  'start.title': 'Kom igång',
  'start.subtitle': '{n} av {total} klara. Tre steg till ditt första schemalagda inlägg.',
  'start.done': 'Klart',
  'start.dismiss': 'Dölj listan',
  'start.channel': 'Anslut Instagram och Facebook',
  'start.channelText':
    'Brindlemark publicerar på kontona du ansluter. Bocka i alla dina sidor när Facebook frågar.',
  'start.channelGo': 'Anslut',
  'start.brand': 'Berätta hur ni låter',
  'start.brandText':
    'Låt Brindlemark läsa din webbplats och dina senaste inlägg, så låter varje utkast som ni.',
  'start.brandGo': 'Tonläge',
  'start.post': 'Skriv ditt första inlägg',
  'start.postText':
    'Skriv själv, eller be om ett utkast med några ord. Välj en tid, så publiceras det av sig självt.',
  'start.postGo': 'Nytt inlägg',
}
