import { useCallback, useEffect, useId, useMemo, useRef } from 'react'
import { isDateCell } from '../../../../../../shared/inbox/contactImport/cells.ts'
import {
  checkMapping,
  isSensitiveHeader,
} from '../../../../../../shared/inbox/contactImport/columnMapping.ts'
import {
  type ColumnMeaning,
  detectYesNo,
  findUnexplainedColumns,
  meaningOf,
} from '../../../../../../shared/inbox/contactImport/findConsentColumns.ts'
import type { WholeFileStatus } from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import type { FieldTarget } from '../../../../../../shared/inbox/contactImport/importTargets.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { createImportTranslator } from '../createImportTranslator.ts'
import type { LocalImportCopy } from '../importSession.ts'
import { answersWarning } from './answersWarning.ts'
import { ColumnQuestions } from './ColumnQuestions.tsx'
import { ColumnRow } from './ColumnRow.tsx'
import { columnLabel } from './columnLabel.ts'
import { FirstRows } from './FirstRows.tsx'
import { findDeletedField } from './findDeletedField.ts'
import { findHeaderWarning } from './findHeaderWarning.ts'
import { isProblemOfColumn } from './isProblemOfColumn.ts'
import { listTargets } from './listTargets.ts'
import { MappingProblem } from './MappingProblem.tsx'
import { OwnExportQuestion } from './OwnExportQuestion.tsx'
import { truncateCell } from './truncateCell.ts'
import { useImportPreview } from './useImportPreview.ts'
import { WholeFileChoice } from './WholeFileChoice.tsx'
import './ColumnMappingStep.css'

interface ColumnMappingStepProps {
  localCopy: LocalImportCopy
  mapping: readonly string[]
  /** The columns that a member has explained, for example by saying what "yes" means in "Newsletter". */
  answered: readonly number[]
  setColumns: (columns: { mapping: string[]; answered: number[] }) => void
  wholeFile: WholeFileStatus | undefined
  setWholeFile: (wholeFile: WholeFileStatus) => void
  /** Undefined while the contact fields load. */
  fields: readonly FieldTarget[] | undefined
  isChecking: boolean
  onCheck: () => Promise<void>
}

export function ColumnMappingStep(props: ColumnMappingStepProps) {
  const { localCopy, mapping, answered, setColumns, wholeFile, setWholeFile, fields, isChecking, onCheck } =
    props
  const { rows, source, locked } = localCopy
  const { headers, samples, consentColumns, exampleCells, platform } = rows
  const { t } = useT()
  const id = useId()
  const text = createImportTranslator(t, source)
  const isFetched = source !== undefined

  const problem = findDeletedField(mapping, fields) ?? checkMapping(headers, mapping)
  const previewOptions = useMemo(
    () =>
      problem
        ? null
        : {
            source,
            mapping,
            answered,
            platform: source ?? platform,
            // Until the member has said who is in the file, the preview shows nobody as subscribed.
            wholeFile: wholeFile ?? 'pending',
            // The preview counts people without a sign-up date as subscribed, because the owner can vouch for them in
            // the next step.
            spotChecked: true,
          },
    [problem, mapping, answered, source, platform, wholeFile],
  )
  const { outcome, isUpdating } = useImportPreview(rows, previewOptions)

  const targetGroups = useMemo(() => listTargets(t, fields ?? [], isFetched), [t, fields, isFetched])
  const columns = useMemo(
    () =>
      headers.map((header, column) => ({
        id: `${id}-${column}`,
        column,
        label: columnLabel(t, header, column, isFetched),
        example: truncateCell(samples.find((cells) => cells[column]?.trim())?.[column]),
        cell: truncateCell(exampleCells[consentColumns.indexOf(column)]),
        answers: isSensitiveHeader(header) ? null : detectYesNo(samples.map((cells) => cells[column])),
      })),
    [headers, samples, consentColumns, exampleCells, t, id, isFetched],
  )
  const currentMeaning = (column: number) => meaningOf(mapping[column], answered.includes(column))
  function setTarget(picked: number, target: string) {
    const isAnswer = currentMeaning(picked) === 'other'
    setColumns({
      mapping: headers.map((_, column) => (column === picked ? target : mapping[column] || 'ignore')),
      // Keep the answer `other` (a "yes" in this column has nothing to do with e-mails), which is true for any target.
      // Drop other answers, which were about the old target.
      answered: [...answered.filter((column) => column !== picked), ...(isAnswer ? [picked] : [])],
    })
  }
  const holdsDates = (column: number) => {
    const cells = samples.flatMap((row) => row[column]?.trim() || [])
    return cells.length > 0 && cells.every(isDateCell)
  }
  function answer(picked: number[], means: ColumnMeaning) {
    const chooseTarget = (column: number) => {
      const hasConsentTarget = ['wants', 'refuses'].includes(currentMeaning(column) ?? '')
      const otherTarget = hasConsentTarget ? 'ignore' : mapping[column] || 'ignore'
      const wants = holdsDates(column) && !mapping.includes('optin_at') ? 'optin_at' : 'status'
      return { wants, refuses: 'blocklist', other: otherTarget }[means]
    }
    setColumns({
      mapping: headers.map((_, column) =>
        picked.includes(column) ? chooseTarget(column) : mapping[column] || 'ignore',
      ),
      answered: [...new Set([...answered, ...picked])],
    })
  }
  const latestSetTarget = useRef(setTarget)
  useEffect(() => {
    latestSetTarget.current = setTarget
  })
  // A stable callback, so that unchanged rows do not render again.
  const pick = useCallback((column: number, target: string) => latestSetTarget.current(column, target), [])

  const lines = columns.map((line) => {
    const target = mapping[line.column] || 'ignore'
    return { ...line, target, isWrong: isProblemOfColumn(problem, line.column, target) }
  })
  const headerWarningKey = useMemo(() => findHeaderWarning(rows), [rows])
  const isByColumns = !isFetched && wholeFile === 'columns'
  const unexplained = isByColumns ? findUnexplainedColumns(consentColumns, mapping, answered) : []
  const hasOpenQuestions = unexplained.length > 0 || !wholeFile
  const questionedLines = lines.filter(
    ({ column }) => unexplained.includes(column) || (isByColumns && answered.includes(column)),
  )
  const ownExportColumn = questionedLines.find(({ target }) => target === 'email')
  const hasStatusColumn = mapping.includes('status') || mapping.includes('blocklist')

  return (
    <div className="bm-stack bm-mapping">
      {isFetched && <p>{text('import.api.fixed')}</p>}
      {!isFetched && platform && (
        <p>{text('import.file.platform', { name: t(`import.platform.${platform}`) })}</p>
      )}
      {headerWarningKey && <Message tone="warn">{text(headerWarningKey)}</Message>}
      <p>{text('import.map.text')}</p>

      <div className="bm-stack bm-column-choices" inert={isChecking}>
        <table className="bm-table bm-columns">
          <thead>
            <tr>
              <th scope="col">{text(isFetched ? 'import.map.columnApi' : 'import.map.column')}</th>
              <th scope="col">{text('import.map.example')}</th>
              <th scope="col">{text('import.map.becomes')}</th>
            </tr>
          </thead>
          <tbody>
            {lines.map((line) => (
              <ColumnRow
                key={line.id}
                {...line}
                targetGroups={targetGroups}
                warning={
                  questionedLines.includes(line) ? undefined : answersWarning(line.target, line.answers)
                }
                lockedText={locked.includes(line.column) ? text('import.api.locked') : undefined}
                onPick={pick}
              />
            ))}
          </tbody>
        </table>

        {!isFetched && (
          <WholeFileChoice
            fileName={localCopy.name}
            isFromTool={platform !== null}
            wholeFile={wholeFile}
            setWholeFile={setWholeFile}
          />
        )}
        {ownExportColumn && (
          <OwnExportQuestion
            isAnswered={answered.includes(ownExportColumn.column)}
            onAnswer={(wantAll) =>
              wantAll
                ? setColumns({ mapping: [...mapping], answered: [...answered, ownExportColumn.column] })
                : setWholeFile('pending')
            }
          />
        )}
        <ColumnQuestions
          columns={questionedLines
            .filter((line) => line !== ownExportColumn)
            .map(({ column, label, cell, target, answers }) => ({
              column,
              label,
              cell,
              means: currentMeaning(column),
              warning: answersWarning(target, answers),
            }))}
          onAnswer={answer}
        />
        {isByColumns && unexplained.length === 0 && !hasStatusColumn && (
          <Message tone="warn">{text('import.map.noStatus')}</Message>
        )}
      </div>

      {problem ? (
        <MappingProblem problem={problem} columns={lines.filter(({ isWrong }) => isWrong)} />
      ) : (
        <FirstRows text={text} samples={samples} outcome={outcome} isUpdating={isUpdating} />
      )}
      <div className="bm-stack bm-mapping-check">
        <BusyButton
          className="bm-btn bm-btn-primary"
          disabled={problem !== null || hasOpenQuestions}
          busy={isChecking}
          aria-describedby={`${id}-hint`}
          onClick={onCheck}
        >
          {text('import.map.check')}
        </BusyButton>
        <p id={`${id}-hint`} className="bm-hint">
          {text(hasOpenQuestions ? 'import.map.askFirst' : 'import.map.checkHint')}
        </p>
      </div>
    </div>
  )
}
