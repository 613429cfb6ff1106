import { useCallback, useEffect, useId, useMemo, useRef } from 'react'
import {
  type ColumnMeaning,
  columnAnswers,
  meaningOf,
  openColumns,
} from '../../../../../../shared/inbox/contactImport/askedColumns.ts'
import { isDay } from '../../../../../../shared/inbox/contactImport/cells.ts'
import {
  checkMapping,
  isSensitiveHeader,
} from '../../../../../../shared/inbox/contactImport/columnMapping.ts'
import type { WholeFileStatus } from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import type { FieldTarget } from '../../../../../../shared/inbox/contactImport/importTargets.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { LocalImportCopy } from '../importWork.ts'
import { sourceT } from '../sourceT.ts'
import { answersWarning } from './answersWarning.ts'
import { ColumnQuestions } from './ColumnQuestions.tsx'
import { ColumnRow } from './ColumnRow.tsx'
import { cellText } from './cellText.ts'
import { columnLabel } from './columnLabel.ts'
import { FirstRows } from './FirstRows.tsx'
import { fieldProblem } from './fieldProblem.ts'
import { headerWarning } from './headerWarning.ts'
import { isAbout } from './isAbout.ts'
import { MappingProblem } from './MappingProblem.tsx'
import { OwnExportQuestion } from './OwnExportQuestion.tsx'
import { offeredTargets } from './offeredTargets.ts'
import { useJudgement } from './useJudgement.ts'
import { WholeFileChoice } from './WholeFileChoice.tsx'
import './ColumnMappingStep.css'

interface ColumnMappingStepProps {
  local: LocalImportCopy
  mapping: readonly string[]
  /** The columns for which a member has said what a yes means. */
  answered: readonly number[]
  setColumns: (columns: { mapping: string[]; answered: number[] }) => void
  whole: WholeFileStatus | undefined
  setWhole: (whole: WholeFileStatus) => void
  /** The contact fields that a column can fill. Undefined while they load. */
  fields: readonly FieldTarget[] | undefined
  /** The columns can't be changed while the backend checks them. */
  isChecking: boolean
  onCheck: () => Promise<void>
}

/** Matches the columns of a file with import targets, and previews the result. */
export function ColumnMappingStep(props: ColumnMappingStepProps) {
  const { local, mapping, answered, setColumns, whole, setWhole, fields, isChecking, onCheck } = props
  const { rows, source, locked } = local
  const { headers, samples, telling, askedCells, platform } = rows
  const { t } = useT()
  const id = useId()
  const text = sourceT(t, source)
  const isFetched = source !== undefined

  const problem = fieldProblem(mapping, fields) ?? checkMapping(headers, mapping)
  const question = useMemo(
    () =>
      problem
        ? null
        : {
            source,
            mapping,
            answered,
            platform: source ?? platform,
            // Until the member has said who is in the file, the preview shows nobody as subscribed.
            wholeFile: whole ?? 'pending',
            spotChecked: true,
          },
    [problem, mapping, answered, source, platform, whole],
  )
  const { outcome, isCounting } = useJudgement(rows, question)

  const offered = useMemo(() => offeredTargets(t, fields ?? [], isFetched), [t, fields, isFetched])
  const columns = useMemo(
    () =>
      headers.map((header, column) => ({
        id: `${id}-${column}`,
        column,
        label: columnLabel(t, header, column, isFetched),
        example: cellText(samples.find((cells) => cells[column]?.trim())?.[column]),
        cell: cellText(askedCells[telling.indexOf(column)]),
        answers: isSensitiveHeader(header) ? null : columnAnswers(samples.map((cells) => cells[column])),
      })),
    [headers, samples, telling, askedCells, t, id, isFetched],
  )
  const meansNow = (column: number) => meaningOf(mapping[column], answered.includes(column))
  function setTarget(picked: number, target: string) {
    const isAnswer = meansNow(picked) === 'other'
    setColumns({
      mapping: headers.map((_, column) => (column === picked ? target : mapping[column] || 'ignore')),
      // A column that loses its consent target also loses its answer, so that the member is asked what it means.
      answered: [...answered.filter((column) => column !== picked), ...(isAnswer ? [picked] : [])],
    })
  }
  /** Whether all cells are dates, so that a yes is the date of the consent. */
  const isOfDays = (column: number) => {
    const cells = samples.flatMap((row) => row[column]?.trim() || [])
    return cells.length > 0 && cells.every(isDay)
  }
  function answer(picked: number[], means: ColumnMeaning) {
    const targetOf = (column: number) => {
      const isHeeded = ['wants', 'refuses'].includes(meansNow(column) ?? '')
      const elsewhere = isHeeded ? 'ignore' : mapping[column] || 'ignore'
      const wants = isOfDays(column) && !mapping.includes('optin_at') ? 'optin_at' : 'status'
      return { wants, refuses: 'blocklist', other: elsewhere }[means]
    }
    setColumns({
      mapping: headers.map((_, column) =>
        picked.includes(column) ? targetOf(column) : mapping[column] || 'ignore',
      ),
      answered: [...new Set([...answered, ...picked])],
    })
  }
  const newest = useRef(setTarget)
  useEffect(() => {
    newest.current = setTarget
  })
  // This callback never changes, so that only the row of the changed column renders again.
  const pick = useCallback((column: number, target: string) => newest.current(column, target), [])

  const lines = columns.map((line) => {
    const target = mapping[line.column] || 'ignore'
    return { ...line, target, isWrong: isAbout(problem, line.column, target) }
  })
  const notNames = useMemo(() => headerWarning(rows), [rows])
  const isByColumns = !isFetched && whole === 'columns'
  const open = isByColumns ? openColumns(telling, mapping, answered) : []
  const isAsking = open.length > 0 || !whole
  const asked = lines.filter(
    ({ column }) => open.includes(column) || (isByColumns && answered.includes(column)),
  )
  const everybody = asked.find(({ target }) => target === 'email')
  const tellsWho = mapping.includes('status') || mapping.includes('blocklist')

  return (
    <div className="bm-stack bm-mapping">
      {isFetched && <p>{text('import.api.fixed')}</p>}
      {!isFetched && platform && (
        <p>{text('import.file.platform', { name: t(`import.platform.${platform}`) })}</p>
      )}
      {notNames && <Message tone="warn">{text(notNames)}</Message>}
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
                offered={offered}
                warning={asked.includes(line) ? undefined : answersWarning(line.target, line.answers)}
                lockedText={locked.includes(line.column) ? text('import.api.locked') : undefined}
                onPick={pick}
              />
            ))}
          </tbody>
        </table>

        {!isFetched && (
          <WholeFileChoice
            fileName={local.name}
            isFromTool={platform !== null}
            whole={whole}
            setWhole={setWhole}
          />
        )}
        {everybody && (
          <OwnExportQuestion
            isAnswered={answered.includes(everybody.column)}
            onAnswer={(wantAll) =>
              wantAll
                ? setColumns({ mapping: [...mapping], answered: [...answered, everybody.column] })
                : setWhole('pending')
            }
          />
        )}
        <ColumnQuestions
          columns={asked
            .filter((line) => line !== everybody)
            .map(({ column, label, cell, target, answers }) => ({
              column,
              label,
              cell,
              means: meansNow(column),
              warning: answersWarning(target, answers),
            }))}
          onAnswer={answer}
        />
        {isByColumns && open.length === 0 && !tellsWho && (
          <Message tone="warn">{text('import.map.noStatus')}</Message>
        )}
      </div>

      {problem ? (
        <MappingProblem problem={problem} columns={lines.filter(({ isWrong }) => isWrong)} />
      ) : (
        <FirstRows text={text} samples={samples} outcome={outcome} isCounting={isCounting} />
      )}
      <div className="bm-stack bm-mapping-check">
        <BusyButton
          className="bm-btn bm-btn-primary"
          disabled={problem !== null || isAsking}
          busy={isChecking}
          aria-describedby={`${id}-hint`}
          onClick={onCheck}
        >
          {text('import.map.check')}
        </BusyButton>
        <p id={`${id}-hint`} className="bm-hint">
          {text(isAsking ? 'import.map.askFirst' : 'import.map.checkHint')}
        </p>
      </div>
    </div>
  )
}
