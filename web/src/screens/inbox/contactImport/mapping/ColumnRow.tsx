/*
 * Shows one column of the list with an example cell and the select for its target. The row keeps
 * no state: a choice is reported with the column index, and the new target comes back as a prop.
 * Being memoised, it depends on the parent passing the same `targetGroups` and `onPick` between
 * renders.
 */
import { memo } from 'react'
import { useT } from '../../../../i18n/useT.ts'
import { type listTargets, targetLabel } from './listTargets.ts'

interface ColumnRowProps {
  /**
   * The id of the select, and the prefix for the ids of the example and the note that describe it
   * to screen readers.
   */
  id: string
  column: number
  label: string
  /**
   * Empty if the samples have no text in this column. A placeholder is shown then.
   */
  example: string
  target: string
  targetGroups: ReturnType<typeof listTargets>
  /** Why the member can't choose what the column is imported as. Also disables the select. */
  lockedText?: string
  isWrong: boolean
  onPick: (column: number, target: string) => void
}

/** Memoised, because a file can have a hundred columns. */
export const ColumnRow = memo(function ColumnRow(props: ColumnRowProps) {
  const { id, column, label, example, target, targetGroups, lockedText, isWrong, onPick } = props
  const { t } = useT()
  // A target can be missing from the groups, such as the deleted `field:gone`. It then gets an
  // option of its own, because a select without a matching option would show another choice than
  // the one in the mapping. `ignore` and `new` have fixed options below.
  const isOffered =
    target === 'ignore' ||
    target === 'new' ||
    targetGroups.some(({ choices }) => choices.some((choice) => choice.target === target))
  return (
    <tr className={target === 'ignore' ? 'bm-column-skipped' : undefined}>
      <th scope="row">{label}</th>
      <td id={`${id}-example`} className="bm-column-example">
        {example || t('import.map.empty')}
      </td>
      <td>
        <select
          id={id}
          className="bm-input"
          aria-label={label}
          aria-describedby={`${id}-example ${id}-note`}
          aria-invalid={isWrong || undefined}
          disabled={lockedText !== undefined}
          value={target}
          onChange={(event) => onPick(column, event.target.value)}
        >
          <option value="ignore">{t('import.target.ignore')}</option>
          {!isOffered && <option value={target}>{targetLabel(t, target)}</option>}
          {targetGroups.map(({ title, choices }, group) => (
            <optgroup key={title} label={title}>
              {choices.map((choice) => (
                <option key={choice.target} value={choice.target}>
                  {choice.text}
                </option>
              ))}
              {group === targetGroups.length - 1 && (
                <option value="new">{t('import.target.new', { name: label })}</option>
              )}
            </optgroup>
          ))}
        </select>
        <p id={`${id}-note`} className="bm-hint">
          {lockedText}
        </p>
      </td>
    </tr>
  )
})
