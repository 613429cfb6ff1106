/*
 * German two-letter weekday labels, keyed by day number.
 */
import type { weekdays as weekdaysEn } from '../../en/flows/weekdays.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Numbering starts at Sunday, as in JavaScript's getDay(): 0 gives 'So', 3 gives 'Mi'.
 */
export const weekdays: LanguagePackTexts<typeof weekdaysEn> = {
  'flows.weekday.0': 'So',
  'flows.weekday.1': 'Mo',
  'flows.weekday.2': 'Di',
  'flows.weekday.3': 'Mi',
  'flows.weekday.4': 'Do',
  'flows.weekday.5': 'Fr',
  'flows.weekday.6': 'Sa',
}
