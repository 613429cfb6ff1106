import { emailCell } from '../../../../../../shared/inbox/contactImport/cells.ts'
import { looksLikeEmail } from '../../../../../../shared/inbox/emailAddress.ts'
import type { ImportRows } from '../../../../data/inbox/contactImport/importRows.ts'

const holdsEmail = (cells: readonly string[] = []) => cells.some((cell) => looksLikeEmail(emailCell(cell)))

export function findHeaderWarning({ headers, samples }: Pick<ImportRows, 'headers' | 'samples'>) {
  if (!headers.some(Boolean)) return 'import.map.noHeader'
  // Spreadsheets also save empty columns. They are ignored here.
  const used = headers.filter((_, column) => samples.some((cells) => cells[column]?.trim()))
  const named = used.filter(Boolean).length
  // A title above the table, such as "Regular customers", fills only one or a few cells of its row.
  // The next row then has the real headers, so it contains no e-mail address.
  const isTitle = used.length > 1 && (named <= 1 || named < used.length / 2) && !holdsEmail(samples[0])
  return isTitle ? 'import.map.titleAbove' : null
}
