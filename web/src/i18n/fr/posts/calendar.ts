/*
 * French wording for the post calendar: navigation, the month and week views, and the empty
 * states.
 */
import type { calendar as calendarEn } from '../../en/posts/calendar.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * `{n}` in 'calendar.drafts' is filled at lookup, so 4 gives "Brouillons non programmés (4)". The
 * brackets belong to the text and stay when the number is 0.
 */
export const calendar: LanguagePackTexts<typeof calendarEn> = {
  'calendar.connect': 'Connecter des canaux',
  'calendar.dayEmpty': 'Rien de prévu',
  'calendar.drafts': 'Brouillons non programmés ({n})',
  'calendar.emptyText':
    'Connectez un canal et créez votre première publication. Faites glisser une publication programmée vers un autre jour pour la déplacer.',
  'calendar.emptyTitle': 'Aucune publication pour l’instant',
  'calendar.month': 'Mois',
  'calendar.next': 'Suivant',
  'calendar.prev': 'Précédent',
  'calendar.title': 'Calendrier',
  'calendar.to': 'au',
  'calendar.today': 'Aujourd’hui',
  'calendar.week': 'Semaine',
}
