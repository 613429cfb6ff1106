import { useEffect, useRef, useState } from 'react'
import {
  DEFAULT_SCHEDULE,
  MAX_ROUTINE_LENGTHS,
  type ManagerRoutine,
} from '../../../../../shared/manager/routines.ts'
import { Check } from '../../../components/forms/Check.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { type RoutineFields, saveRoutine, toRoutineFields } from '../../../data/manager/routines.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { routineWhenText } from './routineWhenText.ts'
import { ScheduleFields } from './ScheduleFields.tsx'

const NEW_ROUTINE: RoutineFields = { ...DEFAULT_SCHEDULE, name: '', prompt: '', email: false, enabled: true }

interface RoutineEditorProps {
  wsId: string
  uid: string
  id: string
  draftKey: string
  /** The stored routine. Missing if it is new or has been deleted. */
  routine: ManagerRoutine | undefined
  takesFocus?: boolean
  onClose: () => void
}

export function RoutineEditor(props: RoutineEditorProps) {
  const { wsId, uid, id, draftKey, routine, takesFocus, onClose } = props
  const { t } = useT()
  // The last version that was loaded. It stays in the form if the routine is deleted elsewhere.
  const [lastLoaded, setLastLoaded] = useState(routine)
  if (routine && routine !== lastLoaded) setLastLoaded(routine)
  const edit = useRecordEdit(draftKey, lastLoaded ? toRoutineFields(lastLoaded, uid) : NEW_ROUTINE)
  const { before, change } = edit
  // If the routine was deleted before the form opened, its unchanged fields are still in `before`, which is stored with
  // the unsaved changes.
  const fields = lastLoaded ? edit.fields : { ...before, ...edit.changes }
  const nameField = useRef<HTMLInputElement>(null)

  useEffect(() => {
    if (takesFocus) nameField.current?.focus()
  }, [takesFocus])

  const { busy, error, fail, handleSubmit } = useSubmit(() =>
    edit.save({
      write: (changes, check) =>
        saveRoutine(wsId, id, uid, (stored) => {
          // A deleted routine is created again. That overwrites nothing, so there is no conflict.
          check(stored ?? before)
          return { ...(stored ?? fields), ...changes }
        }),
      describe: (remoteChanges) => describeChanges(t, before, remoteChanges),
      onSaved: onClose,
    }),
  )

  function cancel() {
    edit.undo()
    onClose()
  }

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
        <button type="button" className="bm-btn bm-btn-ghost" disabled={busy} onClick={cancel}>
          {t('common.cancel')}
        </button>
      </div>
    </form>
  )
}

const describeChanges = (t: T, before: RoutineFields, remoteChanges: Partial<RoutineFields>) => [
  remoteChanges.name ?? '',
  remoteChanges.prompt ?? '',
  Object.keys(DEFAULT_SCHEDULE).some((part) => part in remoteChanges)
    ? routineWhenText(t, { ...before, ...remoteChanges })
    : '',
]
