/**
 * Holds the singular form of the click note, so `{n}` as 1 reads "On 1 link."
 */
export const newReport = {
  'mail.report.clicksNote.one': 'On {n} link. Counted per link, not per person.',
}
