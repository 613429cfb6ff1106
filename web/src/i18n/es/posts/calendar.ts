/*
 * Spanish labels for the post calendar, covering navigation, the month and week views, undated
 * drafts and the empty states.
 */
import type { calendar as calendarEn } from '../../en/posts/calendar.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The draft count stands in parentheses after the noun, so "Borradores sin fecha (1)" needs no
 * separate singular form.
 */
export const calendar: LanguagePackTexts<typeof calendarEn> = {
  'calendar.connect': 'Conectar canales',
  'calendar.dayEmpty': 'Nada previsto',
  'calendar.drafts': 'Borradores sin fecha ({n})',
  'calendar.emptyText':
    'Conecta un canal y crea tu primera publicación. Para mover una programada, arrástrala a otro día.',
  'calendar.emptyTitle': 'Aún no hay publicaciones',
  'calendar.month': 'Mes',
  'calendar.next': 'Siguiente',
  'calendar.prev': 'Anterior',
  'calendar.title': 'Calendario',
  'calendar.to': 'a',
  'calendar.today': 'Hoy',
  'calendar.week': 'Semana',
}
