/*
 * Shows why rows of a contact import were skipped, with a count per reason, and offers those rows
 * as a CSV file. The same pairs feed the counts and the file, and one set of translated reasons
 * labels both. The download part hands the rows to the save function, because they may not be at
 * hand when this is rendered.
 */
import {
  type ContactImport,
  SKIPPED_REASONS,
} from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import type { SkippedPair } from '../../../../../../shared/inbox/contactImport/parseSkippedPairs.ts'
import type { ImportRows } from '../../../../data/inbox/contactImport/importRows.ts'
import { countByReason, type SkippedRowsCsv } from '../../../../data/inbox/contactImport/skippedRows.ts'
import { formatNameAndValue } from '../../../../i18n/formatNameAndValue.ts'
import { intlLocale } from '../../../../i18n/intlLocale.ts'
import { saveTextFile } from '../../../../services/nativeBridge.ts'
import type { ImportTranslator } from '../sourceT.ts'
import { SkippedDownload } from './SkippedDownload.tsx'

interface SkippedRowsProps {
  imp: ContactImport
  /**
   * All rows of the import. After a reload, the page no longer has them. To download the skipped rows of a file, the
   * member then has to choose the file again.
   */
  rows?: ImportRows
  pairs: SkippedPair[]
  text: ImportTranslator
  onError: (error: unknown) => void
}

export function SkippedRows({ imp, rows, pairs, text, onError }: SkippedRowsProps) {
  // The cast is needed because Object.fromEntries loses the literal keys. A reason that is added
  // to SKIPPED_REASONS also needs its own import.reason text.
  const reasons = Object.fromEntries([
    ...SKIPPED_REASONS.map((reason) => [reason, text(`import.reason.${reason}`)]),
    ['unknown', text('import.row.skip')],
  ]) as SkippedRowsCsv['reasons']

  async function save(from: ImportRows) {
    const labels = { row: text('import.report.row'), reason: text('import.report.reason') }
    // Takes off one ending made of letters only: "list.CSV" gives "list-skipped.csv". Without a
    // file name, the result is "contacts-skipped.csv".
    const name = `${(imp.fileName || 'contacts').replace(/\.[a-z]+$/i, '')}-skipped.csv`
    await saveTextFile({ name, text: await from.skippedCsv({ pairs, reasons, labels }), mime: 'text/csv' })
  }

  // Only a file can be chosen again. For other sources without rows, a text takes the place of the
  // download.
  const areRowsGone = imp.source !== 'csv' && !rows
  return (
    <section className="bm-stack bm-import-skipped">
      <h3>{text('import.result.why')}</h3>
      <ul>
        {countByReason(pairs).map(([reason, n]) => (
          <li key={reason}>
            {formatNameAndValue(reasons[reason])}
            <strong>{n.toLocaleString(intlLocale())}</strong>
          </li>
        ))}
      </ul>
      {areRowsGone ? (
        <p className="bm-secondary">{text('import.result.apiGone')}</p>
      ) : (
        <SkippedDownload sha256={imp.sha256} rows={rows} save={save} text={text} onError={onError} />
      )}
    </section>
  )
}
