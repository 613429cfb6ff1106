/*
 * Asks what to do about people without a sign-up date: explain a few of them, or leave them all
 * out. The title counts everyone concerned through `noTime`, while `rowsToExplain` is only the
 * sample that gets text fields. Each edit sends a new `records` object to the parent, which holds
 * the texts.
 */
import type { SpotRow } from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import { RECORD_TEXT_LENGTH } from '../../../../../../shared/inbox/contactImport/importBasis.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import type { ImportTranslator } from '../sourceT.ts'
import type { ImportAnswers } from './importAnswers.ts'
import { Question } from './Question.tsx'

interface SpotCheckProps {
  /** How many subscribers have no sign-up date. */
  noTime: number
  /** Up to five of these people. */
  rowsToExplain: readonly SpotRow[]
  answers: ImportAnswers
  onChange: (changes: Partial<ImportAnswers>) => void
  text: ImportTranslator
}

/** For fewer people there is another text, because `import.spot.show` says "these 5". */
const FULL_CHECK_SIZE = 5

export function SpotCheck({ noTime, rowsToExplain, answers, onChange, text }: SpotCheckProps) {
  // `records` is keyed by the index of the row, and the label adds 1 for the reader: row 8 is
  // shown as 9. A row without a text yet is undefined, so its field gets an empty string to stay a
  // controlled input.
  const { spot, records } = answers
  const labels = {
    show:
      rowsToExplain.length < FULL_CHECK_SIZE
        ? text('import.spot.showFew', { n: rowsToExplain.length }, rowsToExplain.length)
        : text('import.spot.show'),
    leave: text('import.spot.leave'),
  }
  // Switching to `leave` hides the fields but keeps `records`, since only `spot` changes.
  return (
    <Question
      title={text('import.spot.title', { n: noTime }, noTime)}
      explanation={text('import.spot.text')}
      choices={['show', 'leave']}
      value={spot}
      onChange={(choice) => onChange({ spot: choice })}
      text={(choice) => labels[choice]}
      detail={
        spot === 'show' && (
          <div className="bm-stack bm-import-records">
            {rowsToExplain.map(({ row, email }) => (
              <Field key={row} label={text('import.spot.row', { row: String(row + 1), email })}>
                <textarea
                  rows={2}
                  maxLength={RECORD_TEXT_LENGTH}
                  placeholder={text('import.spot.placeholder')}
                  value={records[row] ?? ''}
                  onChange={({ target }) => onChange({ records: { ...records, [row]: target.value } })}
                />
              </Field>
            ))}
            <p className="bm-secondary">{text('import.spot.review')}</p>
          </div>
        )
      }
    />
  )
}
