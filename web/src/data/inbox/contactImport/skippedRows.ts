/*
 * Summarizes why rows of a contact import were skipped, and builds a CSV of those rows for the
 * user. Each pair links a row index to a reason; the index is looked up in the parsed rows, and
 * the reason in the given texts. All lines get the same columns: row number, reason, then the
 * original cells.
 */
import { buildCsvFromLines } from '../../../../../shared/buildCsv.ts'
import type { ParsedCsv } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import type { SkippedPair } from '../../../../../shared/inbox/contactImport/parseSkippedPairs.ts'

type Reason = SkippedPair[1]

export function countByReason(pairs: readonly SkippedPair[]): [reason: Reason, count: number][] {
  const counts = new Map<Reason, number>()
  for (const [, reason] of pairs) counts.set(reason, (counts.get(reason) ?? 0) + 1)
  // The sort is stable, so reasons with equal counts stay in the order in which they first
  // appeared.
  return [...counts].sort(([, a], [, b]) => b - a)
}

export interface SkippedRowsCsv {
  pairs: readonly SkippedPair[]
  /** `rowNumbers` is empty for a list from another e-mail tool. */
  parsed: Pick<ParsedCsv, 'headers' | 'rows' | 'rowNumbers'>
  reasons: Record<Reason, string>
  labels: { row: string; reason: string }
}

export function buildSkippedRowsCsv({ pairs, parsed, reasons, labels }: SkippedRowsCsv): string {
  const cellsOf = (row: number) => parsed.rows[row] ?? []
  // A row may have more cells than there are headers.
  const width = pairs.reduce(
    (widest, [row]) => Math.max(widest, cellsOf(row).findLastIndex(Boolean) + 1),
    parsed.headers.length,
  )
  const titles = Array.from(
    { length: width },
    (_, column) => parsed.headers[column] || `Column ${column + 1}`,
  )
  // The labels come first so that they keep their names: a header `Row` becomes `Row (2)`.
  const columns = makeTitlesUnique([labels.row, labels.reason, ...titles])
  const lines = pairs.map(([row, reason]) => {
    const cells = [parsed.rowNumbers[row] ?? row + 2, reasons[reason], ...cellsOf(row)]
    // Going through the columns, not the cells, pads short rows and drops empty cells beyond the
    // width.
    return columns.map((_, column) => cells[column])
  })
  return buildCsvFromLines([columns, ...lines], { safe: true })
}

/** Turns a second "Email" into "Email (2)". */
function makeTitlesUnique(titles: readonly string[]): string[] {
  const usedTitles = new Set<string>()
  for (const title of titles) {
    let uniqueTitle = title
    for (let count = 2; usedTitles.has(uniqueTitle); count++) uniqueTitle = `${title} (${count})`
    usedTitles.add(uniqueTitle)
  }
  // A set keeps insertion order, so each title stays in its column.
  return [...usedTitles]
}
