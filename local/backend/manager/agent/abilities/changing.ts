/*
 * Answers a request to cancel or change a post by explaining where the user can do that, in the
 * language of the task. It changes no record itself. The words of the message choose between the
 * two explanations.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { Ability } from '../task.ts'

/**
 * Matches fragments anywhere in the text, so "cancelled" and "inställt" count too. Each phrase of
 * `changing` contains one of them; a message without any gets the `change` text.
 */
const CANCELLATION = /cancel|delete|remove|stop|ställ|bort|avboka/i

const EXPLANATIONS: Record<MainLanguage, Record<'cancel' | 'change', string>> = {
  en: {
    cancel:
      'I take no post out of the calendar, so that none is missing by mistake. Open the post there and press "Cancel schedule": its text is kept.',
    change:
      'I can change only what I showed you last, so nothing has changed. Open the post in the calendar or under Posts: there you change its words and its time, and publish it.',
  },
  sv: {
    cancel:
      'Jag tar inte bort inlägg ur kalendern, så att inget försvinner av misstag. Öppna inlägget där och tryck på ”Avbryt schemaläggning”, så finns texten kvar.',
    change:
      'Jag kan bara ändra det jag visade dig sist, så inget har ändrats. Öppna inlägget i kalendern eller under Inlägg: där ändrar du text och tid och publicerar det.',
  },
}

export const changing: Ability = {
  phrases: {
    en: ['cancel', 'delete post*', 'remove post*', 'stop post*'],
    sv: ['ställ in', 'bort inlägg*', 'avboka', 'stoppa inlägg*'],
  },
  answer: ({ lang, turn }) => ({
    text: EXPLANATIONS[lang][CANCELLATION.test(turn.text) ? 'cancel' : 'change'],
  }),
}
