import type { Language } from '../../../../language.ts'
import type { Ability } from '../abilities.ts'

const HOW: Record<Language, string> = {
  en: 'I take no post out of the calendar, so that none is missing by mistake. Open the post there and press "Cancel schedule": its text is kept.',
  sv: 'Jag tar inte bort inlägg ur kalendern, så att inget försvinner av misstag. Öppna inlägget där och tryck på ”Avbryt schemaläggning”, så finns texten kvar.',
}

/** How a post is taken out of the calendar. Whoever asks for that wants no new one. */
export const cancelling: Ability = {
  says: {
    en: ['cancel', 'delete post*', 'remove post*', 'stop post*'],
    sv: ['ställ in', 'bort inlägg*', 'avboka', 'stoppa inlägg*'],
  },
  answer: ({ lang }) => ({ text: HOW[lang] }),
}
