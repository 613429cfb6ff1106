import type { Language } from '../../../../language.ts'
import type { Ability } from '../abilities.ts'

const HOW: Record<Language, string> = {
  en: 'I leave that to you, so that no post is missing by mistake. Open it in the calendar and press "Cancel schedule": nothing of it is lost.',
  sv: 'Det låter jag dig göra, så att inget inlägg försvinner av misstag. Öppna det i kalendern och tryck på ”Avbryt schemaläggning”, så finns texten kvar.',
}

/** How a post is taken out of the calendar. Whoever asks for that wants no new one. */
export const cancelling: Ability = {
  says: {
    en: ['cancel', 'delete post*', 'remove post*', 'stop post*'],
    sv: ['ställ in', 'bort inlägg*', 'avboka', 'stoppa inlägg*'],
  },
  answer: ({ lang }) => ({ text: HOW[lang] }),
}
