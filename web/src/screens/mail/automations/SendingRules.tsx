/*
 * Edits when an automation may send, which tag stops it and whether contacts may join again. It
 * holds no state: values come from `plan`, and each control reports just the changed field through
 * `onChange`. `WindowFields` works on a whole window and returns a complete new one, which
 * `SendingRules` wraps as a change. A window of `null` means that sending is not limited to
 * certain hours.
 */
import type { SequencePlan, SequenceWindow } from '../../../../../shared/mail/mailSequences.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { Check } from '../../../components/forms/Check.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { RadioList } from '../../../components/forms/RadioList.tsx'
import { WeekdayChoice } from '../../../components/forms/WeekdayChoice.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { IdSelect } from './IdSelect.tsx'
import { endHourOf, formatHour, type Named } from './sequenceTexts.ts'

/**
 * The starting point when a member switches to limited hours. Switching to `any` and back leads
 * here again, because `null` keeps nothing of the former window.
 */
const OFFICE_HOURS: SequenceWindow = { from: 9, to: 17, days: [1, 2, 3, 4, 5] }

type Rules = Pick<SequencePlan, 'window' | 'stopTagId' | 'allowReenroll'>

interface SendingRulesProps {
  plan: Rules
  tags?: Named[]
  /**
   * Hides the choice about joining again, which is not offered for welcome automations.
   */
  isWelcome: boolean
  isEditable: boolean
  onChange: (changes: Partial<Rules>) => void
}

export function SendingRules({ plan, tags, isWelcome, isEditable, onChange }: SendingRulesProps) {
  const { t } = useT()
  // This `window` is the sending window and hides the browser's global of the same name within the
  // component.
  const { window, stopTagId, allowReenroll } = plan
  // Disabling the fieldset also disables the native form controls inside it, so they need no flag
  // of their own. For the stop tag, the first option has an empty id, which `id || null` turns
  // into the `null` that the plan uses for no tag.
  return (
    <fieldset className="bm-group bm-seq-rows" disabled={!isEditable}>
      <RadioList
        choices={['any', 'limit']}
        value={window ? 'limit' : 'any'}
        text={(choice) => t(`seq.window.${choice}`)}
        aria-label={t('seq.window.title')}
        detail={window && <WindowFields window={window} onChange={(next) => onChange({ window: next })} />}
        onChange={(choice) => onChange({ window: choice === 'limit' ? OFFICE_HOURS : null })}
      />
      <Field label={t('seq.stop.label')} hint={t('seq.stop.hint')}>
        <IdSelect
          firstOption={{ id: '', name: t('seq.stop.none') }}
          list={tags}
          value={stopTagId}
          onPick={(id) => onChange({ stopTagId: id || null })}
        />
      </Field>
      {!isWelcome && (
        <Check
          checked={allowReenroll}
          hint={t('seq.again.hint')}
          onChange={(isOn) => onChange({ allowReenroll: isOn })}
        >
          {t('seq.again.label')}
        </Check>
      )}
    </fieldset>
  )
}

interface WindowFieldsProps {
  window: SequenceWindow
  onChange: (window: SequenceWindow) => void
}

/**
 * Holds 0 to 23, used directly for the start. The end options add one and so run from 1 to 24,
 * which lets a window end at midnight on the same day.
 */
const HOURS = Array.from({ length: 24 }, (_, hour) => hour)

/**
 * The stored `to` stays between 0 and 23, while the select shows an end between 1 and 24. Picking
 * 24 stores 24 % 24 = 0, and picking 17 stores 17. `endHourOf` supplies the value for the select.
 */
function WindowFields({ window, onChange }: WindowFieldsProps) {
  const { t } = useT()
  const zone = zoneOf(useWorkspace().current)
  const end = endHourOf(window)
  // Equal start and end hours mean no limit on the hours. From 0 with an end of 24, 24 % 24 is 0,
  // which equals the start; without the remainder, this full day would be missed.
  const isAnyTime = end % 24 === window.from
  // The overnight note appears if the end lies before the start: 22 to 6 gets it, but 22 to 24
  // does not, because 24 is not less than 22. That is why the comparison uses `end` and not the
  // stored `to`, which would be 0 there.
  return (
    <div className="bm-seq-window">
      <div className="bm-seq-hours">
        <Field label={t('seq.window.from')}>
          <select
            value={window.from}
            onChange={({ target }) => onChange({ ...window, from: Number(target.value) })}
          >
            {HOURS.map((hour) => (
              <option key={hour} value={hour}>
                {formatHour(hour)}
              </option>
            ))}
          </select>
        </Field>
        <Field label={t('seq.window.to')}>
          <select
            value={end}
            onChange={({ target }) => onChange({ ...window, to: Number(target.value) % 24 })}
          >
            {HOURS.map((hour) => (
              <option key={hour} value={hour + 1}>
                {formatHour(hour + 1)}
              </option>
            ))}
          </select>
        </Field>
      </div>
      <WeekdayChoice
        label={t('seq.window.days')}
        names="seq.day"
        value={window.days}
        keepsOne
        onChange={(days) => onChange({ ...window, days })}
      />
      <p className="bm-hint">
        {isAnyTime ? (
          t('seq.window.same')
        ) : (
          <>
            {t('seq.window.tz', { tz: zone })} {end < window.from && t('seq.window.overnight')}{' '}
            {t('seq.window.hint')}
          </>
        )}
      </p>
    </div>
  )
}
