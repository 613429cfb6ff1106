import type { ImportedRow, ImportRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type { ImportedConsent } from '../../../../shared/inbox/contactImport/importStatus.ts'

/**
 * Merges rows whose addresses reach the same mailbox, such as `ida@…` and `ida+1@…`. The merged contact replaces the
 * first of these rows, and the others are skipped as duplicates.
 */
export function mergeByMailbox(rows: readonly ImportRow[]): ImportRow[] {
  const people = new Map<string, ImportedRow>()
  for (const row of rows) {
    if (row.skip !== null) continue
    const earlier = people.get(row.box)
    people.set(row.box, earlier ? mergeRows(earlier, row) : row)
  }
  return rows.map((row) => {
    if (row.skip !== null) return row
    const person = people.get(row.box)
    people.delete(row.box)
    return person ? { ...person, i: row.i } : { i: row.i, email: row.email, skip: 'duplicate' }
  })
}

/**
 * The row with the highest weight decides whether the person gets e-mails. A bounce (`blocked`) weighs least, because
 * mails to one spelling can bounce while another works.
 */
const WEIGHTS: Record<ImportedConsent, number> = { unsubscribed: 6, confirmed: 4, none: 2, blocked: 0 }

/** Of two rows with the same consent, the one with a sign-up or opt-in date weighs more. */
const weightOf = ({ consent, hasTime }: ImportedRow) => WEIGHTS[consent] + Number(hasTime)

function mergeRows(one: ImportedRow, other: ImportedRow): ImportedRow {
  const [stronger, weaker] = weightOf(other) > weightOf(one) ? [other, one] : [one, other]
  return {
    ...stronger,
    name: stronger.name ?? weaker.name,
    fields: { ...weaker.fields, ...stronger.fields },
    tags: [...stronger.tags, ...weaker.tags],
  }
}
