/*
 * German singular wording for the link-click note, typed against its English counterpart.
 */
import type { newReport as newReportEn } from '../../en/mail/newReport.ts'
import type { PackTexts } from '../../packTexts.ts'

export const newReport: PackTexts<typeof newReportEn> = {
  'mail.report.clicksNote.one': 'Auf {n} Link. Gezählt pro Link, nicht pro Person.',
}
