/*
 * Gives the Spanish singular of the note on link clicks in a mail report, typed against the
 * English report texts.
 */
import type { newReport as newReportEn } from '../../en/mail/newReport.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The .one ending marks the wording for a count of one: n = 1 gives "En 1 enlace."
 */
export const newReport: PackTexts<typeof newReportEn> = {
  'mail.report.clicksNote.one': 'En {n} enlace. Se cuentan por enlace, no por persona.',
}
