/*
 * Shows one routine in the list, with its schedule, next run, prompt and latest error. People who
 * may edit also get buttons to run it, turn it on or off, edit it and delete it. Running, turning
 * on or off and deleting go through the same `attempt`, whose error is shown in the row. Editing
 * is left to the parent through `onEdit`.
 */
import { Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { Link } from 'react-router'
import type { ManagerRoutine } from '../../../../../shared/manager/routines.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import {
  managerDeleteRoutine,
  managerRunRoutine,
  saveRoutine,
  toRoutineFields,
} from '../../../data/manager/routines.ts'
import { useT } from '../../../i18n/useT.ts'
import { confirmDelete } from '../../../services/confirm.ts'
import { formatDateTime } from '../../../utils/time.ts'
import { routineWhenText } from './routineWhenText.ts'

interface RoutineRowProps {
  wsId: string
  uid: string
  routine: ManagerRoutine
  onEdit: () => void
  onDeleted: () => void
}

export function RoutineRow({ wsId, uid, routine, onEdit, onDeleted }: RoutineRowProps) {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const { id: routineId, name, prompt, schedule, nextRunAt, lastError } = routine
  const { error, attempt } = useAttempt(undefined, {
    path: `/w/${wsId}/manager`,
    name: name || t('manager.tab.routines'),
  })
  // Undefined until a run has succeeded. An empty object means that it ran without giving a
  // thread, which shows the message alone; a `threadId` adds the link.
  const [answer, setAnswer] = useState<{ threadId?: string }>()
  // A routine without an `enabled` value counts as on; only an explicit false turns it off.
  const isOn = routine.enabled !== false
  // False for a routine that is off, so no next run is promised. The time is given in the
  // workspace's zone, not the reader's.
  const nextRun = isOn && formatDateTime(nextRunAt, zoneOf(current))
  // Parts that don't apply are falsy and are filtered out before joining, so no separator is left
  // dangling.
  const details = [
    routineWhenText(t, schedule),
    nextRun && t('manager.routine.next', { when: nextRun }),
    !isOn && t('manager.routine.off'),
  ]
  // An error from a button in this row hides the one stored with the routine. Only the fresh one
  // is marked urgent, since the stored one may have been there when the page opened.
  const shownError = error || lastError

  const run = () =>
    attempt(async () => {
      // Clears the result of the previous run first. Otherwise its message and link would stay
      // during the new run, and also after a failed one.
      setAnswer(undefined)
      // The backend may answer nothing.
      setAnswer((await managerRunRoutine({ wsId, routineId })) ?? {})
    })

  // Saving takes the full set of fields, so the routine's own are spread first and `enabled` is
  // replaced last. In the other order the stored value would win and nothing would change.
  const toggle = () =>
    attempt(() => saveRoutine(wsId, routineId, { ...toRoutineFields(routine, uid), enabled: !isOn }))

  // Declining the question ends here, before any request. `onDeleted` runs only after the server
  // call has succeeded, so a failed delete doesn't close an editor that is open on this routine.
  async function handleDelete() {
    if (!(await confirmDelete(t, t('manager.routine.deleteConfirm')))) return
    await attempt(async () => {
      await managerDeleteRoutine({ wsId, routineId })
      onDeleted()
    })
  }

  return (
    <li className="bm-routine">
      <div className={isOn ? undefined : 'bm-routine-off'}>
        {name && <h2>{name}</h2>}
        <p className="bm-hint">{details.filter(Boolean).join(' · ')}</p>
        <p className="bm-routine-prompt">{prompt}</p>
      </div>
      {shownError && (
        <Message tone="danger" urgent={error !== ''}>
          {shownError}
        </Message>
      )}
      {canEdit && (
        <div className="bm-row bm-routine-actions">
          <div role="status">
            {answer && <p className="bm-hint">{t('manager.routine.ran')}</p>}
            {answer?.threadId && (
              <Link
                className="bm-btn bm-btn-primary bm-btn-small bm-btn-wide"
                to={`/w/${wsId}/manager?t=${encodeURIComponent(answer.threadId)}`}
              >
                {t('manager.open')}
              </Link>
            )}
          </div>
          <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={run}>
            {t('manager.routine.runNow')}
          </BusyButton>
          <BusyButton className="bm-btn bm-btn-ghost bm-btn-small" onClick={toggle}>
            {t(isOn ? 'manager.routine.turnOff' : 'manager.routine.turnOn')}
          </BusyButton>
          <button
            type="button"
            className="bm-btn bm-btn-ghost bm-btn-icon bm-btn-small"
            title={t('common.edit')}
            aria-label={`${t('common.edit')}: ${name || prompt}`}
            onClick={onEdit}
          >
            <Pencil size={18} aria-hidden />
          </button>
          <IconAction
            icon={<Trash2 size={18} />}
            label={t('common.delete')}
            itemName={name || prompt}
            onClick={handleDelete}
          />
        </div>
      )}
    </li>
  )
}
