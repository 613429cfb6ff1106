/*
 * Shows seven toggle buttons for weekdays. The chosen days belong to the parent: a press only
 * hands a new array to `onChange`.
 */
import { useT } from '../../i18n/useT.ts'

/** From Monday on; Sunday is 0. */
const WEEKDAYS = [1, 2, 3, 4, 5, 6, 0] as const

type Weekday = (typeof WEEKDAYS)[number]

interface WeekdayChoiceProps {
  label: string
  value: readonly number[]
  /** Gets them in the order of their numbers. */
  onChange: (days: Weekday[]) => void
}

export function WeekdayChoice({ label, value, onChange }: WeekdayChoiceProps) {
  const { t } = useT()
  // Keeps each day whose state differs from "is the pressed one", which flips just that day. With
  // 1 and 3 chosen, pressing 0 gives 1, 3, 0, sorted to 0, 1, 3; pressing 3 leaves 1.
  const toggle = (day: Weekday) =>
    onChange(WEEKDAYS.filter((one) => value.includes(one) !== (one === day)).sort())
  return (
    <fieldset className="bm-group">
      <legend className="bm-label">{label}</legend>
      <div className="bm-choices">
        {WEEKDAYS.map((day) => (
          <button
            key={day}
            type="button"
            className="bm-choice"
            aria-pressed={value.includes(day)}
            onClick={() => toggle(day)}
          >
            {t(`flows.weekday.${day}`)}
          </button>
        ))}
      </div>
    </fieldset>
  )
}
