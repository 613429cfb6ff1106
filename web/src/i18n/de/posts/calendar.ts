/*
 * Holds the German texts of the post calendar: navigation, the month and week views, empty states
 * and the heading for drafts without a date.
 */
import type { calendar as calendarEn } from '../../en/posts/calendar.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The {n} in the drafts heading has to stay, because the dictionary test compares placeholders
 * with the English text.
 */
export const calendar: LanguagePackTexts<typeof calendarEn> = {
  'calendar.connect': 'Kanäle verbinden',
  'calendar.dayEmpty': 'Nichts geplant',
  'calendar.drafts': 'Entwürfe ohne Termin ({n})',
  'calendar.emptyText':
    'Verbinde einen Kanal und schreib deinen ersten Beitrag. Zieh einen geplanten Beitrag auf einen anderen Tag, um ihn zu verschieben.',
  'calendar.emptyTitle': 'Noch keine Beiträge',
  'calendar.month': 'Monat',
  'calendar.next': 'Weiter',
  'calendar.prev': 'Zurück',
  'calendar.title': 'Kalender',
  'calendar.to': 'bis',
  'calendar.today': 'Heute',
  'calendar.week': 'Woche',
}
