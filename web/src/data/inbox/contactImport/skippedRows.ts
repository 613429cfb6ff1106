import { buildCsv } from '../../../../../shared/buildCsv.ts'
import type { SkippedReason } from '../../../../../shared/inbox/contactImport/contactImport.ts'

/** A data row, counted from 0, and why it was skipped or came in without e-mail. */
export type SkippedPair = [row: number, code: SkippedReason]

export interface SkippedRowsCsv {
  pairs: readonly SkippedPair[]
  parsed: { headers: readonly string[]; rows: readonly (readonly string[])[] }
  reasons: Record<string, string>
  labels: { row: string; reason: string }
}

/** The skipped rows with all their cells, as a file. */
export function buildSkippedRowsCsv({ pairs, parsed, reasons, labels }: SkippedRowsCsv): string {
  const columns = [labels.row, labels.reason, ...parsed.headers]
  const rows = pairs.map(([row, code]) => ({ [labels.row]: row + 2, [labels.reason]: reasons[code] ?? code }))
  return buildCsv(rows, columns, { safe: true })
}
