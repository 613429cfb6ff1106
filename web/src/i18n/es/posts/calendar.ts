import type { calendar as calendarEn } from '../../en/posts/calendar.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const calendar: LanguagePackTexts<typeof calendarEn> = {
  'calendar.connect': 'Conectar canales',
  'calendar.dayEmpty': 'Nada previsto',
  'calendar.drafts': 'Borradores sin fecha ({n})',
  'calendar.emptyText':
    'Conecta un canal y crea tu primera publicación. Para mover una programada, arrástrala a otro día.',
  'calendar.emptyTitle': 'Aún no hay publicaciones',
  'calendar.missing.account': 'Cuenta sin conectar',
  'calendar.missing.automation': 'Falta la automatización',
  'calendar.missing.both': 'Faltan la foto y la automatización',
  'calendar.missing.media': 'Falta la foto',
  'calendar.missing.paused': 'Automatización en pausa',
  'calendar.month': 'Mes',
  'calendar.next': 'Siguiente',
  'calendar.prev': 'Anterior',
  'calendar.title': 'Calendario',
  'calendar.to': 'a',
  'calendar.today': 'Hoy',
  'calendar.week': 'Semana',
}
