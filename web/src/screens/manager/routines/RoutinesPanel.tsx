/*
 * Lists the workspace's routines and holds the one editor, which opens above the list for a new or
 * an existing routine. The rows and the add button only set `edited`; the editor clears it through
 * `close` after saving or cancelling. The empty, loading and error states appear only when there
 * are no routines and the editor is closed.
 */
import { CalendarClock, Plus } from 'lucide-react'
import { useState } from 'react'
import type { ManagerRoutine } from '../../../../../shared/manager/routines.ts'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useManagerRoutines } from '../../../data/manager/routines.ts'
import { useT } from '../../../i18n/useT.ts'
import { RoutineEditor } from './RoutineEditor.tsx'
import { RoutineRow } from './RoutineRow.tsx'
import './RoutinesPanel.css'

/**
 * The editor gets the routine's newest version from `items`, so changes made elsewhere reach it.
 * If the routine has left the list, the copy in `edited` keeps the form filled. The editor's key
 * is the routine's id, so choosing another row starts a fresh form instead of carrying typed text
 * over.
 */
export function RoutinesPanel() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  const wsId = current?.id ?? ''
  const { items, ...live } = useManagerRoutines(wsId)
  /** The routine in the editor, as it was when the editor opened. Null for a new one. */
  const [edited, setEdited] = useState<ManagerRoutine | null>()
  // Must set undefined, as null would open an empty editor. A deleted row calls this only if its
  // own routine is being edited.
  const close = () => setEdited(undefined)

  return (
    <section className="bm-stack" aria-label={t('manager.tab.routines')}>
      <p className="bm-secondary bm-small">{t('manager.routine.intro')}</p>
      {canEdit && edited === undefined && (
        <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setEdited(null)}>
          <Plus size={18} aria-hidden />
          {t('manager.routine.add')}
        </button>
      )}
      {canEdit && edited !== undefined && (
        <RoutineEditor
          key={edited?.id}
          wsId={wsId}
          uid={uid}
          routine={items.find(({ id }) => id === edited?.id) ?? edited}
          onClose={close}
        />
      )}
      {edited === undefined && items.length === 0 && (
        <LoadingOrError list={live}>
          <EmptyState
            icon={<CalendarClock size={20} />}
            title={t('manager.routine.empty')}
            text={t('manager.routine.emptyText')}
          />
        </LoadingOrError>
      )}
      {items.length > 0 && (
        <ul className="bm-card bm-routines">
          {items.map((routine) => (
            <RoutineRow
              key={routine.id}
              wsId={wsId}
              uid={uid}
              routine={routine}
              onEdit={() => setEdited(routine)}
              onDeleted={() => edited?.id === routine.id && close()}
            />
          ))}
        </ul>
      )}
      <p className="bm-hint">{t('manager.routine.neverSends')}</p>
    </section>
  )
}
