/*
 * Shows the form that creates a routine or changes an existing one. The form state starts from the
 * routine's stored fields, or from blank defaults, and each input sends a partial change into it.
 * Submitting hands all the fields to `saveRoutine`, and the form closes once that succeeds. A
 * failed save leaves it open with the text intact and an error above the buttons.
 */
import { useEffect, useRef } from 'react'
import {
  DEFAULT_SCHEDULE,
  MAX_ROUTINE_LENGTHS,
  type ManagerRoutine,
} from '../../../../../shared/manager/routines.ts'
import { Check } from '../../../components/forms/Check.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useForm } from '../../../components/forms/useForm.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { type RoutineFields, saveRoutine, toRoutineFields } from '../../../data/manager/routines.ts'
import { useT } from '../../../i18n/useT.ts'
import { ScheduleFields } from './ScheduleFields.tsx'

/**
 * The schedule's fields lie flat beside the others, which lets the form pass its whole `fields`
 * object to `ScheduleFields` as the schedule.
 */
const NEW_ROUTINE: RoutineFields = { ...DEFAULT_SCHEDULE, name: '', prompt: '', email: false, enabled: true }

interface RoutineEditorProps {
  wsId: string
  uid: string
  /** Null for a new routine. */
  routine: ManagerRoutine | null
  onClose: () => void
}

export function RoutineEditor({ wsId, uid, routine, onClose }: RoutineEditorProps) {
  const { t } = useT()
  // The starting values are worked out again at each render. A field the user has not touched
  // therefore follows a newer `routine`, while a changed one keeps what was typed.
  const { fields, change } = useForm(routine ? toRoutineFields(routine, uid) : NEW_ROUTINE)
  const nameField = useRef<HTMLInputElement>(null)

  // The empty dependency list moves the focus once, when the form appears. Running at later
  // renders would pull it out of the field being typed in.
  useEffect(() => nameField.current?.focus(), [])

  // A new routine has no id, so `saveRoutine` gets undefined and adds one. `onClose` waits for the
  // save, because a rejection must skip it. `fail` also goes to the dictation button, which has no
  // message of its own here.
  const { busy, error, fail, handleSubmit } = useSubmit(async () => {
    await saveRoutine(wsId, routine?.id, fields)
    onClose()
  })

  return (
    <form className="bm-card bm-stack" onSubmit={handleSubmit}>
      <Field label={t('manager.routine.name')}>
        <input
          ref={nameField}
          maxLength={MAX_ROUTINE_LENGTHS.name}
          placeholder={t('manager.routine.namePlaceholder')}
          value={fields.name}
          onChange={({ target }) => change({ name: target.value })}
        />
      </Field>
      <Field label={t('manager.routine.prompt')} hint={t('manager.routine.promptHint')}>
        <textarea
          rows={3}
          maxLength={MAX_ROUTINE_LENGTHS.prompt}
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
      <ScheduleFields schedule={fields} onChange={change} />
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
        <button type="button" className="bm-btn bm-btn-ghost" disabled={busy} onClick={onClose}>
          {t('common.cancel')}
        </button>
      </div>
    </form>
  )
}
