import { WEEKDAYS } from '../../../../shared/weekdays.ts'
import { useT } from '../../i18n/useT.ts'

type Weekday = (typeof WEEKDAYS)[number]

interface WeekdayChoiceProps {
  label: string
  value: readonly number[]
  /** Gets them in the order of their numbers. */
  onChange: (days: Weekday[]) => void
}

export function WeekdayChoice({ label, value, onChange }: WeekdayChoiceProps) {
  const { t } = useT()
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
