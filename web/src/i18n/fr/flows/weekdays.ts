/*
 * Gives the French short names of the weekdays, found by number.
 */
import type { weekdays as weekdaysEn } from '../../en/flows/weekdays.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Numbering starts on Sunday, as in JavaScript's getDay: 0 is "Dim", 1 "Lun", 6 "Sam".
 */
export const weekdays: LanguagePackTexts<typeof weekdaysEn> = {
  'flows.weekday.0': 'Dim',
  'flows.weekday.1': 'Lun',
  'flows.weekday.2': 'Mar',
  'flows.weekday.3': 'Mer',
  'flows.weekday.4': 'Jeu',
  'flows.weekday.5': 'Ven',
  'flows.weekday.6': 'Sam',
}
