/*
 * Holds the short Portuguese weekday labels, keyed by day number and typed against the English
 * pack.
 */
import type { weekdays as weekdaysEn } from '../../en/flows/weekdays.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Numbering starts at Sunday: 0 is Dom, 1 is Seg and 6 is Sáb, so a Monday-first index would show
 * the wrong day.
 */
export const weekdays: LanguagePackTexts<typeof weekdaysEn> = {
  'flows.weekday.0': 'Dom',
  'flows.weekday.1': 'Seg',
  'flows.weekday.2': 'Ter',
  'flows.weekday.3': 'Qua',
  'flows.weekday.4': 'Qui',
  'flows.weekday.5': 'Sex',
  'flows.weekday.6': 'Sáb',
}
