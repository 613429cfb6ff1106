/*
 * Gives the short Spanish weekday names, looked up by a day number at the end of the key.
 */
import type { weekdays as weekdaysEn } from '../../en/flows/weekdays.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Numbering starts at Sunday, as in JavaScript's Date.getDay(): 0 gives "Dom", 3 gives "Mié" and 6
 * gives "Sáb". Moving Monday to 0 would shift every label by a day.
 */
export const weekdays: LanguagePackTexts<typeof weekdaysEn> = {
  'flows.weekday.0': 'Dom',
  'flows.weekday.1': 'Lun',
  'flows.weekday.2': 'Mar',
  'flows.weekday.3': 'Mié',
  'flows.weekday.4': 'Jue',
  'flows.weekday.5': 'Vie',
  'flows.weekday.6': 'Sáb',
}
