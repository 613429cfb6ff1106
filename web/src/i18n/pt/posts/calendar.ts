/*
 * Portuguese wording for the month and week calendar of posts.
 */
import type { calendar as calendarEn } from '../../en/posts/calendar.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * drafts puts the count in brackets, so the same text suits 1 or 5. calendar.to is the word
 * between two ends of a range, as in "3 a 9".
 */
export const calendar: LanguagePackTexts<typeof calendarEn> = {
  'calendar.connect': 'Conectar canais',
  'calendar.dayEmpty': 'Nada planejado',
  'calendar.drafts': 'Rascunhos sem data ({n})',
  'calendar.emptyText':
    'Conecte um canal e crie seu primeiro post. Para mudar um post agendado de dia, é só arrastar.',
  'calendar.emptyTitle': 'Nenhum post ainda',
  'calendar.month': 'Mês',
  'calendar.next': 'Próximo',
  'calendar.prev': 'Anterior',
  'calendar.title': 'Calendário',
  'calendar.to': 'a',
  'calendar.today': 'Hoje',
  'calendar.week': 'Semana',
}
