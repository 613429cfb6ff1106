/*
 * Lets a member choose what each column of a contact list is imported as, and shows the effect on
 * the first rows before the list is checked. The parent owns the mapping and the whole-file
 * status, and this step derives the rest from them on each render. A mapping with a problem shows
 * that problem in place of the preview and disables the check; otherwise the mapping goes to the
 * preview hook, whose outcome is shown below the table. Lists fetched from another tool take the
 * same path, but without the question about the whole file and with a narrower choice of targets.
 */
import { useCallback, useEffect, useId, useMemo, useRef } from 'react'
import { checkMapping } from '../../../../../../shared/inbox/contactImport/columnMapping.ts'
import {
  WHOLE_FILE_STATUSES,
  type WholeFileStatus,
} from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import type { FieldTarget } from '../../../../../../shared/inbox/contactImport/importTargets.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { LocalImportCopy } from '../importSession.ts'
import { sourceT } from '../sourceT.ts'
import { ColumnRow } from './ColumnRow.tsx'
import { columnLabel } from './columnLabel.ts'
import { FirstRows } from './FirstRows.tsx'
import { findDeletedField } from './findDeletedField.ts'
import { findHeaderWarning } from './findHeaderWarning.ts'
import { isProblemOfColumn } from './isProblemOfColumn.ts'
import { listTargets } from './listTargets.ts'
import { MappingProblem } from './MappingProblem.tsx'
import { truncateCell } from './truncateCell.ts'
import { useImportPreview } from './useImportPreview.ts'
import './ColumnMappingStep.css'

interface ColumnMappingStepProps {
  local: LocalImportCopy
  /**
   * One target per column, by index. It may be shorter than the headers; a missing or empty entry
   * counts as `ignore`.
   */
  mapping: readonly string[]
  /**
   * Receives a complete new array with one entry per header, not just the changed column.
   */
  setMapping: (mapping: string[]) => void
  whole: WholeFileStatus
  setWhole: (whole: WholeFileStatus) => void
  /** Undefined while the contact fields load. */
  fields: readonly FieldTarget[] | undefined
  /**
   * Makes the choices inert and the button busy, so that the mapping stays as it was when the
   * check began.
   */
  isChecking: boolean
  onCheck: () => Promise<void>
}

export function ColumnMappingStep(props: ColumnMappingStepProps) {
  const { local, mapping, setMapping, whole, setWhole, fields, isChecking, onCheck } = props
  const { rows, source, locked } = local
  const { headers, samples, platform } = rows
  const { t } = useT()
  const id = useId()
  const text = sourceT(t, source)
  const isFetched = source !== undefined

  // One problem is shown at a time, and a deleted field comes first. `null` means that the list
  // can be checked.
  const problem = findDeletedField(mapping, fields) ?? checkMapping(headers, mapping)
  // `null` while there is a problem, even if the problem is a new object on each render. Otherwise
  // the object stays the same until one of its parts changes.
  const previewOptions = useMemo(
    () =>
      problem
        ? null
        : {
            source,
            mapping,
            platform: source ?? platform,
            wholeFile: whole,
            // The preview counts people without a sign-up date as subscribed, because the owner can vouch for them in
            // the next step.
            spotChecked: true,
          },
    [problem, mapping, source, platform, whole],
  )
  // Called with `null` too, because a hook has to run on every render.
  const { outcome, isUpdating } = useImportPreview(rows, previewOptions)

  // While the fields load, the other targets are already offered. Keeping the same array between
  // renders lets the memoised rows skip rendering.
  const targetGroups = useMemo(() => listTargets(t, fields ?? [], isFetched), [t, fields, isFetched])
  // Kept apart from the mapping, so that a new choice does not search the samples again. The
  // example is the first cell that isn't blank: ' ', 'Bo', 'Anna' gives 'Bo'. Rows may be shorter
  // than the headers.
  const columns = useMemo(
    () =>
      headers.map((header, column) => ({
        id: `${id}-${column}`,
        column,
        label: columnLabel(t, header, column, isFetched),
        example: truncateCell(samples.find((cells) => cells[column]?.trim())?.[column]),
      })),
    [headers, samples, t, id, isFetched],
  )
  // Fills the gaps while changing one column. With four headers and the mapping `email`,
  // `first_name`, picking `email` for column 3 gives `email`, `first_name`, `ignore`, `email`.
  const setTarget = (picked: number, target: string) =>
    setMapping(headers.map((_, column) => (column === picked ? target : mapping[column] || 'ignore')))
  // `pick` is created once. Calling `setTarget` directly, it would keep building on the mapping of
  // the first render and undo later choices.
  const latestSetTarget = useRef(setTarget)
  // Has no dependency list on purpose: each render creates a `setTarget` with the current mapping.
  useEffect(() => {
    latestSetTarget.current = setTarget
  })
  // A stable callback, so that unchanged rows do not render again.
  const pick = useCallback((column: number, target: string) => latestSetTarget.current(column, target), [])

  // These objects are new on each render, but they are spread into strings, numbers and booleans,
  // so the rows whose values are unchanged still compare as equal.
  const lines = columns.map((line) => {
    const target = mapping[line.column] || 'ignore'
    return { ...line, target, isWrong: isProblemOfColumn(problem, line.column, target) }
  })
  const headerWarningKey = useMemo(() => findHeaderWarning(rows), [rows])
  // A blocklist column also says who must not get e-mails, so it makes the warning about a missing
  // status unnecessary.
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
                lockedText={locked.includes(line.column) ? text('import.api.locked') : undefined}
                onPick={pick}
              />
            ))}
          </tbody>
        </table>

        {!isFetched && (
          <Field label={text('import.map.whole')} hint={text('import.whole.hint')}>
            <select value={whole} onChange={({ target }) => setWhole(target.value as WholeFileStatus)}>
              {WHOLE_FILE_STATUSES.map((status) => (
                <option key={status} value={status}>
                  {text(`import.whole.${status}`)}
                </option>
              ))}
            </select>
          </Field>
        )}
        {!isFetched && whole === 'columns' && !hasStatusColumn && (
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
