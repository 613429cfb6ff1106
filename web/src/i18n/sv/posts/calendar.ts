/*
 * Swedish texts for the calendar of posts, with its week and month views and its empty state.
 */
import type { calendar as calendarEn } from '../../en/posts/calendar.ts'

/**
 * A key missing here, or one that English lacks, fails the type check. `{n}` is the number of
 * drafts without a date.
 */
export const calendar: Record<keyof typeof calendarEn, string> = {
  'calendar.connect': 'Anslut kanaler',
  'calendar.dayEmpty': 'Inget planerat',
  'calendar.drafts': 'Utkast utan datum ({n})',
  'calendar.emptyText':
    'Anslut en kanal och skriv ditt första inlägg. Dra ett schemalagt inlägg till en annan dag för att flytta det.',
  'calendar.emptyTitle': 'Inga inlägg än',
  'calendar.month': 'Månad',
  'calendar.next': 'Nästa',
  'calendar.prev': 'Föregående',
  'calendar.title': 'Kalender',
  'calendar.to': 'till',
  'calendar.today': 'Idag',
  'calendar.week': 'Vecka',
}
