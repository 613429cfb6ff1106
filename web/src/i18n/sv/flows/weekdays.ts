/*
 * Swedish short weekday names in a table of their own, with the keys held to those of the English
 * table.
 */
import type { weekdays as weekdaysEn } from '../../en/flows/weekdays.ts'

/**
 * Index 0 is Sunday, as in Date.getDay(), even though a Swedish week starts on Monday. The flows
 * table repeats these keys, so keep the texts equal.
 */
export const weekdays: Record<keyof typeof weekdaysEn, string> = {
  'flows.weekday.0': 'Sön',
  'flows.weekday.1': 'Mån',
  'flows.weekday.2': 'Tis',
  'flows.weekday.3': 'Ons',
  'flows.weekday.4': 'Tors',
  'flows.weekday.5': 'Fre',
  'flows.weekday.6': 'Lör',
}
