/*
 * Goes through the rows twice, because the first row of a mailbox needs the status of later ones.
 * The result has as many rows as the input, in the same order.
 */
import type { ImportRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import {
  CONSENT_BY_STATUS,
  type ImportedStatus,
  strongestStatus,
} from '../../../../shared/inbox/contactImport/importStatus.ts'

/** Takes several spellings of one mailbox for one person: the first comes in, with the strongest word on any. */
export function onePerMailbox(rows: readonly ImportRow[]): ImportRow[] {
  const statuses = new Map<string, ImportedStatus | null>()
  for (const row of rows) {
    // Rows that are skipped already have no say in the status.
    if (row.skip === null) statuses.set(row.box, strongestStatus([statuses.get(row.box), row.status]))
  }
  const met = new Set<string>()
  return rows.map((row) => {
    if (row.skip !== null) return row
    if (met.has(row.box)) return { i: row.i, email: row.email, skip: 'duplicate' }
    met.add(row.box)
    const status = statuses.get(row.box) ?? row.status
    if (status === row.status) return row
    // The consent and evidence must follow the status taken over from another row, so the spot
    // check is cleared.
    const evidence = { ...row.evidence, fileStatus: status, spotChecked: null }
    return { ...row, status, consent: CONSENT_BY_STATUS[status], why: null, evidence }
  })
}
