/*
 * Picks the text key for what becomes of an import row; the order of the checks matters, as a
 * skipped row is reported as skipped whatever its consent.
 */
import type { ImportRow } from '../../../../../../shared/inbox/contactImport/buildImport.ts'

export function rowOutcomeKey(row: ImportRow) {
  if (row.skip) return 'import.row.skip'
  if (row.consent === 'unsubscribed') return 'import.row.unsubscribed'
  if (row.consent === 'blocked') return 'import.row.bounced'
  if (row.consent !== 'confirmed') return 'import.row.pending'
  return row.hasTime ? 'import.row.subscribed' : 'import.row.no_date'
}
