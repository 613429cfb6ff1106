/*
 * Spanish wording for the getting-started checklist, which leads through connecting channels,
 * defining the brand voice and writing a first post.
 */
import type { start as startEn } from '../../en/workspaces/start.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Progress is filled in but the number of steps is also written out: with n 1 and total 3 the
 * subtitle reads "1 de 3 hechos. Tres pasos…". Adding a step means rewriting that sentence too.
 */
export const start: LanguagePackTexts<typeof startEn> = {
  'start.title': 'Primeros pasos',
  'start.subtitle': '{n} de {total} hechos. Tres pasos hasta tu primera publicación programada.',
  'start.done': 'Hecho',
  'start.dismiss': 'Ocultar esta lista',
  'start.channel': 'Conecta Instagram y Facebook',
  'start.channelText':
    'Brindlemark publica en las cuentas que conectas. En la ventana de Facebook, acepta todas tus páginas.',
  'start.channelGo': 'Conectar',
  'start.brand': 'Define la voz de tu marca',
  'start.brandText':
    'Deja que Brindlemark lea tu web y tus últimas publicaciones, y todos los borradores sonarán a ti.',
  'start.brandGo': 'Voz de marca',
  'start.post': 'Escribe tu primera publicación',
  'start.postText':
    'Escríbela tú o deja que Claude haga un borrador con unas pocas indicaciones. Elige la hora y se publica sola.',
  'start.postGo': 'Nueva publicación',
}
