/*
 * Shows what the import would do with the first rows, followed by the counts for the list. There
 * is a loading state before the first outcome, and a warning if an outcome has no preview. While a
 * newer preview is computed, the previous table stays visible next to a spinner.
 */
import type { ImportCounts, ImportRow } from '../../../../../../shared/inbox/contactImport/buildImport.ts'
import { Loading } from '../../../../components/ui/Loading.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { Spinner } from '../../../../components/ui/Spinner.tsx'
import type { ImportTranslator } from '../sourceT.ts'
import { rowOutcomeKey } from './rowOutcomeKey.ts'
import { truncateCell } from './truncateCell.ts'
import type { PreviewOutcome } from './useImportPreview.ts'

interface FirstRowsProps {
  text: ImportTranslator
  /**
   * The original cells. `row.i` of a preview row is used as the index here.
   */
  samples: readonly (readonly string[])[]
  /**
   * Undefined until the first preview has finished or failed.
   */
  outcome?: PreviewOutcome
  isUpdating: boolean
}

export function FirstRows({ text, samples, outcome, isUpdating }: FirstRowsProps) {
  // The options belong to the outcome, so an older preview is still read with the mapping it was
  // made from, not with the member's newest choice.
  const { options, preview } = outcome ?? {}
  // For rows without a usable address, the table shows the original cell, such as "bo at salong".
  // If there is no address column, the index is -1, which finds no cell.
  const emailColumn = options?.mapping.indexOf('email') ?? -1
  return (
    <section className="bm-stack bm-first-rows" aria-busy={isUpdating}>
      <h3>
        {text('import.map.preview')}
        {outcome && isUpdating && <Spinner />}
      </h3>
      {!outcome && <Loading />}
      {outcome && !preview && <Message tone="warn">{text('import.map.failed')}</Message>}
      {preview && (
        <table className="bm-table">
          <thead>
            <tr>
              <th scope="col">{text('import.map.rowEmail')}</th>
              <th scope="col">{text('import.map.rowName')}</th>
              <th scope="col">{text('import.map.rowTags')}</th>
              <th scope="col">{text('import.map.rowStatus')}</th>
            </tr>
          </thead>
          <tbody>
            {preview.first.map((row) => (
              <tr key={row.i}>
                <td>{row.email ?? truncateCell(samples[row.i]?.[emailColumn])}</td>
                <td>{!row.skip && row.name}</td>
                <td>{!row.skip && row.tags.join(', ')}</td>
                <td>
                  <RowOutcome text={text} row={row} />
                </td>
              </tr>
            ))}
          </tbody>
        </table>
      )}
      <p role="status">{preview && countsText(text, preview.counts)}</p>
    </section>
  )
}

/**
 * A skipped row also gets its reason, because the badge alone does not say what is wrong with it.
 */
function RowOutcome({ text, row }: { text: ImportTranslator; row: ImportRow }) {
  const key = rowOutcomeKey(row)
  return (
    <>
      <span className={`bm-badge ${key === 'import.row.subscribed' ? 'bm-badge-ok' : ''}`}>{text(key)}</span>
      {row.skip && <span className="bm-hint">{text(`import.reason.${row.skip}`)}</span>}
    </>
  )
}

/**
 * Invalid and missing addresses are added up as rows without a good address. One invalid and two
 * empty cells are reported as 3.
 */
const countsText = (text: ImportTranslator, { total, valid, invalid, noEmail, duplicate }: ImportCounts) =>
  text('import.map.local', { rows: total, valid, invalid: invalid + noEmail, duplicate }, total)
