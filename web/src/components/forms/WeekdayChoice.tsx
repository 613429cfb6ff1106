/*
 * A group of toggle buttons for choosing weekdays. A click works out the new list from `value` and
 * reports it, and nothing is stored here.
 */
import { WEEKDAY_ORDER } from '../../../../shared/weekdayOrder.ts'
import { useT } from '../../i18n/useT.ts'

type Weekday = (typeof WEEKDAY_ORDER)[number]

interface WeekdayChoiceProps {
  label: string
  value: readonly number[]
  /** Doesn't let the only chosen day be removed. */
  keepsOne?: boolean
  names?: 'flows.weekday' | 'seq.day'
  onChange: (days: Weekday[]) => void
}

export function WeekdayChoice({
  label,
  value,
  keepsOne = false,
  names = 'flows.weekday',
  onChange,
}: WeekdayChoiceProps) {
  const { t } = useT()
  function toggle(day: Weekday) {
    // Flips the clicked day and keeps the others: with [1, 3], clicking 3 gives [1], and clicking
    // 5 gives [1, 3, 5]. `filter` returns a new array, so sorting leaves `WEEKDAY_ORDER` as it is.
    const days = WEEKDAY_ORDER.filter((one) => value.includes(one) !== (one === day)).sort()
    if (days.length > 0 || !keepsOne) onChange(days)
  }
  return (
    <fieldset className="bm-group">
      <legend className="bm-label">{label}</legend>
      <div className="bm-choices">
        {WEEKDAY_ORDER.map((day) => (
          <button
            key={day}
            type="button"
            className="bm-choice"
            aria-pressed={value.includes(day)}
            onClick={() => toggle(day)}
          >
            {t(`${names}.${day}`)}
          </button>
        ))}
      </div>
    </fieldset>
  )
}
