import { useCallback, useEffect, useId, useMemo, useRef } from 'react'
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
import { ColumnRow } from './ColumnRow.tsx'
import { cellText } from './cellText.ts'
import { columnAnswers } from './columnAnswers.ts'
import { columnLabel } from './columnLabel.ts'
import { FirstRows } from './FirstRows.tsx'
import { fieldProblem } from './fieldProblem.ts'
import { headerWarning } from './headerWarning.ts'
import { isAbout } from './isAbout.ts'
import { MappingProblem } from './MappingProblem.tsx'
import { NoStatusNote } from './NoStatusNote.tsx'
import { offeredTargets } from './offeredTargets.ts'
import { useJudgement } from './useJudgement.ts'
import { WholeFileChoice } from './WholeFileChoice.tsx'
import './ColumnMappingStep.css'

interface ColumnMappingStepProps {
  local: LocalImportCopy
  mapping: readonly string[]
  setMapping: (mapping: string[]) => void
  whole: WholeFileStatus
  setWhole: (whole: WholeFileStatus) => void
  /** The workspace's contact fields that a column can go into. Missing until they are known. */
  fields: readonly FieldTarget[] | undefined
  /** What is being checked can't be changed. */
  isChecking: boolean
  onCheck: () => Promise<void>
}

/** Which column holds what, and what that makes of the rows. */
export function ColumnMappingStep(props: ColumnMappingStepProps) {
  const { local, mapping, setMapping, whole, setWhole, fields, isChecking, onCheck } = props
  const { rows, source, locked } = local
  const { headers, samples, platform } = rows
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
            mapping,
            platform: source ?? platform,
            wholeFile: whole,
            spotChecked: true,
          },
    [problem, mapping, source, platform, whole],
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
        answers: isSensitiveHeader(header) ? null : columnAnswers(samples, column),
      })),
    [headers, samples, t, id, isFetched],
  )
  const setTarget = (picked: number, target: string) =>
    setMapping(headers.map((_, column) => (column === picked ? target : mapping[column] || 'ignore')))
  const newest = useRef(setTarget)
  useEffect(() => {
    newest.current = setTarget
  })
  // The same for good, so that only the line of the changed column is drawn anew.
  const pick = useCallback((column: number, target: string) => newest.current(column, target), [])

  const lines = columns.map((line) => {
    const target = mapping[line.column] || 'ignore'
    return { ...line, target, isWrong: isAbout(problem, line.column, target) }
  })
  const notNames = useMemo(() => headerWarning(rows), [rows])
  // What a known tool exports beside its people says nothing about them.
  const asked = platform ? [] : lines.filter(({ answers, target }) => answers && target !== 'blocklist')
  const tellsWhoLeft = mapping.includes('blocklist')
  const lacksStatus = !mapping.includes('status') && (asked.length > 0 || !tellsWhoLeft)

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
                warning={answersWarning(line.target, line.answers)}
                lockedText={locked.includes(line.column) ? text('import.api.locked') : undefined}
                onPick={pick}
              />
            ))}
          </tbody>
        </table>

        {!isFetched && <WholeFileChoice fileName={local.name} whole={whole} setWhole={setWhole} />}
        {!isFetched && lacksStatus && whole === 'columns' && (
          <NoStatusNote
            asked={asked}
            tellsWhoLeft={tellsWhoLeft}
            onPick={(column) => {
              setTarget(column, 'status')
              // The button goes with its question.
              document.getElementById(`${id}-${column}`)?.focus()
            }}
          />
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
          disabled={problem !== null}
          busy={isChecking}
          aria-describedby={`${id}-hint`}
          onClick={onCheck}
        >
          {text('import.map.check')}
        </BusyButton>
        <p id={`${id}-hint`} className="bm-hint">
          {text('import.map.checkHint')}
        </p>
      </div>
    </div>
  )
}
