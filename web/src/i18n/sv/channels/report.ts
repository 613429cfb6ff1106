/*
 * Swedish wording for a monthly PDF report and for turning its monthly email on or off, with the
 * keys held to those of the English table.
 */
import type { report as reportEn } from '../../en/channels/report.ts'

/**
 * soFar labels a month that is still running, so with "mars" as {month} it reads "mars hittills".
 * The mail hint instead promises the previous month's report, as a link, at the start of each
 * month; a change to that schedule needs new wording here.
 */
export const report: Record<keyof typeof reportEn, string> = {
  'report.button': 'PDF-rapport',
  'report.mailHint':
    'I början av varje månad får du förra månadens rapport som en länk, att läsa själv eller skicka vidare till en kund.',
  'report.mailStart': 'Mejla mig varje månad',
  'report.mailStop': 'Sluta mejla varje månad',
  'report.month': 'Månad för rapporten',
  'report.open': 'Öppna rapporten',
  'report.soFar': '{month} hittills',
}
