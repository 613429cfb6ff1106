import { useT } from '../../../i18n/useT.ts'

interface PlanTimeProps {
  time: string
  headingId: string
  disabled: boolean
  onChange: (time: string) => void
}

/** A time field that can't be cleared. A time in another format, such as "9:00", is shown as text before the field. */
export function PlanTime({ time, headingId, disabled, onChange }: PlanTimeProps) {
  const { t } = useT()
  const isClockTime = /^([01]\d|2[0-3]):[0-5]\d$/.test(time)
  return (
    <>
      {!isClockTime && <span>{time}</span>}
      <input
        type="time"
        className="bm-input bm-plan-time"
        aria-label={t('plan.time')}
        aria-describedby={headingId}
        disabled={disabled}
        value={isClockTime ? time : ''}
        onChange={({ target }) => target.value && onChange(target.value)}
      />
    </>
  )
}
