/*
 * Swedish wording for flow status, opening hours, weekday names and the panel for sharing a link
 * or QR code. The keys are held to those of the English table, and {from} and {to} are left in the
 * text for a caller to fill in.
 */
import type { flows as flowsEn } from '../../en/flows/flows.ts'

/**
 * Weekdays count from 0 for Sunday, the same numbering as JavaScript's Date.getDay(), so 1 gives
 * "Mån" and 6 gives "Lör". Reordering them to a Monday start would shift the names. The weekdays
 * table in this folder has the same seven keys and texts, so change both together. For hours,
 * "09:00" and "17:00" give "09:00 till 17:00".
 */
export const flows: Record<keyof typeof flowsEn, string> = {
  'flows.weekday.0': 'Sön',
  'flows.weekday.1': 'Mån',
  'flows.weekday.2': 'Tis',
  'flows.weekday.3': 'Ons',
  'flows.weekday.4': 'Tors',
  'flows.weekday.5': 'Fre',
  'flows.weekday.6': 'Lör',
  'flows.code.copied': 'Kopierad',
  'flows.code.copy': 'Kopiera',
  'flows.code.copyFailed': 'Det gick inte att kopiera här. Markera länken och kopiera den för hand.',
  'flows.code.download': 'Ladda ner QR-koden',
  'flows.code.link': 'Din länk',
  'flows.code.noHandle':
    'Brindlemark känner inte till kontots användarnamn. Anslut kontot igen under Kanaler.',
  'flows.code.qr': 'QR-kod',
  'flows.code.requirements':
    'Instagram: lägg in Första frågorna för kontot under Kanaler, annars möts nya personer av en tom chatt. Facebook: Kom igång måste vara på.',
  'flows.hours.always': 'Alltid',
  'flows.list.hours': '{from} till {to}',
  'flows.off': 'Pausat',
  'flows.on': 'På',
}
