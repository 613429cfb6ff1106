import { CalendarClock, Plus } from 'lucide-react'
import { useState } from 'react'
import { useFocusRecovery } from '../../../components/hooks/useFocusRecovery.ts'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useManagerRoutines } from '../../../data/manager/routines.ts'
import { useT } from '../../../i18n/useT.ts'
import { dropUnsaved, unsavedNames } from '../../../services/unsaved.ts'
import { RoutineEditor } from './RoutineEditor.tsx'
import { RoutineRow } from './RoutineRow.tsx'
import './RoutinesPanel.css'

export function RoutinesPanel() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  const wsId = current?.id ?? ''
  const { items, ...live } = useManagerRoutines(wsId)
  const draftKeyPrefix = `routine.${wsId}.`
  /** The routine in the editor. At first, one with unsaved changes, if there is one. */
  const [edited, setEdited] = useState<{ id: string; isOpenedByMember?: boolean } | undefined>(() =>
    unsavedNames(uid, draftKeyPrefix)
      .map((id) => ({ id }))
      .at(0),
  )
  const routine = items.find(({ id }) => id === edited?.id)
  // An editor that opens by itself waits until the routines have loaded.
  const isEditing =
    canEdit && edited !== undefined && (edited.isOpenedByMember || live.isKnown || Boolean(routine))
  const panel = useFocusRecovery<HTMLElement>()

  const open = (id: string) => setEdited({ id, isOpenedByMember: true })
  function add() {
    const unsavedId =
      live.isKnown && unsavedNames(uid, draftKeyPrefix).find((id) => !items.some((one) => one.id === id))
    open(unsavedId || crypto.randomUUID())
  }
  const close = (id: string) => setEdited((opened) => (opened?.id === id ? undefined : opened))

  function discard(id: string) {
    dropUnsaved(uid, draftKeyPrefix + id)
    close(id)
  }

  return (
    <section ref={panel} tabIndex={-1} className="bm-stack" aria-label={t('manager.tab.routines')}>
      <p className="bm-secondary bm-small">{t('manager.routine.intro')}</p>
      {live.loading && <LoadingOrError list={live} />}
      {canEdit && !edited && (
        <button type="button" className="bm-btn bm-btn-secondary" onClick={add}>
          <Plus size={18} aria-hidden />
          {t('manager.routine.add')}
        </button>
      )}
      {isEditing && (
        <RoutineEditor
          key={edited.id}
          wsId={wsId}
          uid={uid}
          id={edited.id}
          draftKey={draftKeyPrefix + edited.id}
          routine={routine}
          takesFocus={edited.isOpenedByMember}
          onClose={() => close(edited.id)}
        />
      )}
      {live.isKnown && !isEditing && items.length === 0 && (
        <EmptyState
          icon={<CalendarClock size={20} />}
          title={t('manager.routine.empty')}
          text={t('manager.routine.emptyText')}
        />
      )}
      {items.length > 0 && (
        <ul className="bm-card bm-routines">
          {items.map((routine) => (
            <RoutineRow
              key={routine.id}
              wsId={wsId}
              uid={uid}
              routine={routine}
              onEdit={() => open(routine.id)}
              onDeleted={() => discard(routine.id)}
            />
          ))}
        </ul>
      )}
      <p className="bm-hint">{t('manager.routine.neverSends')}</p>
    </section>
  )
}
