import { useEffect, useRef, useState } from 'react'
import {
  type ManagerRoutine,
  NEW_SCHEDULE,
  ROUTINE_DAYS,
  ROUTINE_HOURS,
  ROUTINE_KINDS,
  ROUTINE_LENGTHS,
  ROUTINE_MINUTES,
  type RoutineSchedule,
  routineEmailsUser,
} from '../../../../../shared/manager/routines.ts'
import { WEEKDAYS } from '../../../../../shared/weekdays.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Check } from '../../../components/ui/Check.tsx'
import { Field } from '../../../components/ui/Field.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { NumberSelect } from '../../../components/ui/NumberSelect.tsx'
import { askOverwrite } from '../../../components/ui/overwriting.ts'
import { useRecordEdit } from '../../../components/ui/useRecordEdit.ts'
import { useSubmit } from '../../../components/ui/useSubmit.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { managerSaveRoutine } from '../../../data/manager/routines.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { routineWhenText } from './routineWhenText.ts'

interface RoutineFields extends RoutineSchedule {
  name: string
  prompt: string
  /** Whether this member gets each answer by e-mail. */
  email: boolean
  enabled: boolean
}

const NEW_ROUTINE: RoutineFields = { ...NEW_SCHEDULE, name: '', prompt: '', email: false, enabled: true }

interface RoutineEditorProps {
  wsId: string
  uid: string
  /** A new routine's own from the start. */
  id: string
  keptAs: string
  /** As it is stored now. Missing for a new one, and for one that somebody else has deleted meanwhile. */
  routine: ManagerRoutine | undefined
  takesFocus?: boolean
  onClose: () => void
}

export function RoutineEditor(props: RoutineEditorProps) {
  const { wsId, uid, id, keptAs, routine, takesFocus, onClose } = props
  const { t } = useT()
  const { current } = useWorkspace()
  const [seen, setSeen] = useState(routine)
  if (routine && routine !== seen) setSeen(routine)
  const edit = useRecordEdit(keptAs, seen ? fieldsOf(seen, uid) : NEW_ROUTINE)
  const { fields, theirs, change } = edit
  const first = useRef<HTMLInputElement>(null)

  useEffect(() => {
    if (takesFocus) first.current?.focus()
  }, [takesFocus])

  const { busy, error, fail, handleSubmit } = useSubmit(async () => {
    const { name, prompt, email, enabled, ...schedule } = fields
    const isReplaced = routine !== undefined && Object.keys(theirs).length > 0
    if (isReplaced && !(await askOverwrite(t, describe(t, routine, theirs)))) return
    const which = routine ? { routineId: id } : { attemptId: id }
    await managerSaveRoutine({ wsId, ...which, name, prompt, schedule, email, enabled })
    if (edit.undo()) onClose()
  })

  function cancel() {
    edit.undo()
    onClose()
  }

  const partName = new Intl.DisplayNames(intlLocale(), { type: 'dateTimeField' })
  return (
    <form className="bm-card bm-stack" onSubmit={handleSubmit}>
      <Field label={t('manager.routine.name')}>
        <input
          ref={first}
          maxLength={ROUTINE_LENGTHS.name}
          placeholder={t('manager.routine.namePlaceholder')}
          value={fields.name}
          onChange={({ target }) => change({ name: target.value })}
        />
      </Field>
      <Field label={t('manager.routine.prompt')} hint={t('manager.routine.promptHint')}>
        <textarea
          rows={3}
          maxLength={ROUTINE_LENGTHS.prompt}
          placeholder={t('manager.routine.promptPlaceholder')}
          value={fields.prompt}
          onChange={({ target }) => change({ prompt: target.value })}
        />
      </Field>
      <div className="bm-row">
        <DictateButton
          wsId={wsId}
          onText={(text) => change({ prompt: appendText(fields.prompt, text) })}
          onError={fail}
        />
      </div>
      <Field label={t('manager.routine.howOften')}>
        <select
          value={fields.kind}
          onChange={({ target }) => change({ kind: target.value as RoutineSchedule['kind'] })}
        >
          {ROUTINE_KINDS.map((kind) => (
            <option key={kind} value={kind}>
              {t(`manager.routine.kind.${kind}`)}
            </option>
          ))}
        </select>
      </Field>
      {fields.kind === 'weekly' && (
        <Field label={t('manager.routine.onDay')}>
          <select
            value={fields.weekday}
            onChange={({ target }) => change({ weekday: Number(target.value) as RoutineSchedule['weekday'] })}
          >
            {WEEKDAYS.map((weekday) => (
              <option key={weekday} value={weekday}>
                {t(`flows.weekday.${weekday}`)}
              </option>
            ))}
          </select>
        </Field>
      )}
      {fields.kind === 'monthly' && (
        <Field label={t('manager.routine.onDate')}>
          <select value={fields.day} onChange={({ target }) => change({ day: Number(target.value) })}>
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
            label={partName.of('hour') ?? ''}
            value={fields.hour}
            choices={ROUTINE_HOURS}
            onChange={(hour) => change({ hour })}
          />
          :
          <NumberSelect
            label={partName.of('minute') ?? ''}
            value={fields.minute}
            choices={ROUTINE_MINUTES}
            onChange={(minute) => change({ minute })}
          />
        </span>
        <p className="bm-hint">{t('manager.routine.timezone', { zone: zoneOf(current) })}</p>
      </fieldset>
      <Check
        checked={fields.email}
        hint={t('manager.routine.emailHint')}
        onChange={(email) => change({ email })}
      >
        {t('manager.routine.email')}
      </Check>
      {error && <Message tone="danger">{error}</Message>}
      <div className="bm-row">
        <BusyButton
          type="submit"
          className="bm-btn bm-btn-primary"
          busy={busy}
          disabled={!fields.prompt.trim()}
        >
          {t('manager.routine.save')}
        </BusyButton>
        <button type="button" className="bm-btn bm-btn-ghost" disabled={busy} onClick={cancel}>
          {t('common.cancel')}
        </button>
      </div>
    </form>
  )
}

const fieldsOf = (routine: ManagerRoutine, uid: string): RoutineFields => ({
  ...routine.schedule,
  name: routine.name,
  prompt: routine.prompt,
  email: routineEmailsUser(routine, uid),
  enabled: routine.enabled !== false,
})

/** How people read what a colleague has written meanwhile. */
const describe = (
  t: T,
  { schedule }: ManagerRoutine,
  { name, prompt, ...others }: Partial<RoutineFields>,
) => [
  name ?? '',
  prompt ?? '',
  Object.keys(schedule).some((part) => part in others) ? routineWhenText(t, schedule) : '',
]
