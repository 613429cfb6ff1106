/*
 * Renders the inputs for when a routine runs: how often, on which day and at what time. It keeps
 * no state; values come from `schedule`, and each input reports just the field it changed through
 * `onChange`. The kind decides whether a weekday, a day of the month or neither can be chosen,
 * while the time is asked for in each case.
 */
import {
  ROUTINE_DAYS,
  ROUTINE_HOURS,
  ROUTINE_KINDS,
  ROUTINE_MINUTES,
  type RoutineSchedule,
} from '../../../../../shared/manager/routines.ts'
import { WEEKDAY_ORDER } from '../../../../../shared/weekdayOrder.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { NumberSelect } from '../../../components/forms/NumberSelect.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { useT } from '../../../i18n/useT.ts'

interface ScheduleFieldsProps {
  schedule: RoutineSchedule
  /**
   * Gets only the changed field, so the parent must merge it into the schedule rather than replace
   * the whole.
   */
  onChange: (changes: Partial<RoutineSchedule>) => void
}

/**
 * Changing the kind leaves the hidden fields alone. A weekly routine on weekday 4 that is switched
 * to monthly and back shows weekday 4 again. Select values are strings, so the weekday and day go
 * through `Number` first: picking 28 gives "28" from the option's text and reports 28.
 */
export function ScheduleFields({ schedule, onChange }: ScheduleFieldsProps) {
  const { t } = useT()
  // Needed only for the hint below the time, which tells that the hours are in the workspace's
  // zone.
  const { current } = useWorkspace()
  // The browser supplies the words for hour and minute in the user's language, so they need no
  // texts of their own. `of` may return undefined by its type, hence the empty fallback labels.
  const fieldNames = new Intl.DisplayNames(intlLocale(), { type: 'dateTimeField' })
  return (
    <>
      <Field label={t('manager.routine.howOften')}>
        <select
          value={schedule.kind}
          onChange={({ target }) => onChange({ kind: target.value as RoutineSchedule['kind'] })}
        >
          {ROUTINE_KINDS.map((kind) => (
            <option key={kind} value={kind}>
              {t(`manager.routine.kind.${kind}`)}
            </option>
          ))}
        </select>
      </Field>
      {schedule.kind === 'weekly' && (
        <Field label={t('manager.routine.onDay')}>
          <select
            value={schedule.weekday}
            onChange={({ target }) =>
              onChange({ weekday: Number(target.value) as RoutineSchedule['weekday'] })
            }
          >
            {WEEKDAY_ORDER.map((weekday) => (
              <option key={weekday} value={weekday}>
                {t(`flows.weekday.${weekday}`)}
              </option>
            ))}
          </select>
        </Field>
      )}
      {schedule.kind === 'monthly' && (
        <Field label={t('manager.routine.onDate')}>
          <select value={schedule.day} onChange={({ target }) => onChange({ day: Number(target.value) })}>
            {ROUTINE_DAYS.map((day) => (
              <option key={day}>{day}</option>
            ))}
          </select>
        </Field>
      )}
      <fieldset className="bm-group bm-routine-time">
        <legend className="bm-label">{t('manager.routine.atTime')}</legend>
        <span className="bm-time">
          <NumberSelect
            label={fieldNames.of('hour') ?? ''}
            value={schedule.hour}
            choices={ROUTINE_HOURS}
            onChange={(hour) => onChange({ hour })}
          />
          :
          <NumberSelect
            label={fieldNames.of('minute') ?? ''}
            value={schedule.minute}
            choices={ROUTINE_MINUTES}
            onChange={(minute) => onChange({ minute })}
          />
        </span>
        <p className="bm-hint">{t('manager.routine.timezone', { zone: zoneOf(current) })}</p>
      </fieldset>
    </>
  )
}
