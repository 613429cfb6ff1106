/*
 * Supplies the French singular wording for the note on link clicks, which says clicks are counted
 * per link, not per person.
 */
import type { newReport as newReportEn } from '../../en/mail/newReport.ts'
import type { PackTexts } from '../../packTexts.ts'

export const newReport: PackTexts<typeof newReportEn> = {
  'mail.report.clicksNote.one': 'Sur {n} lien. Comptés par lien, pas par personne.',
}
