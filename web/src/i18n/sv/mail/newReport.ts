/*
 * Supplies the Swedish singular form of the note on clicks in a mail report.
 */
import type { newReport as newReportEn } from '../../en/mail/newReport.ts'

/**
 * With n = 1 it reads "På 1 länk."; the second sentence tells the reader that the count is per
 * link, so it isn't a number of people.
 */
export const newReport: Record<keyof typeof newReportEn, string> = {
  'mail.report.clicksNote.one': 'På {n} länk. Räknas per länk, inte per person.',
}
