/*
 * Lists the workspace's ideas, with a form on top for those who may edit. Used ideas are hidden
 * until a button reveals them. Both views are derived from the one list of useIdeas on each
 * render, so an idea whose status changes moves without further bookkeeping.
 */
import { Lightbulb } from 'lucide-react'
import { useState } from 'react'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useIdeas } from '../../../data/manager/ideas.ts'
import { useT } from '../../../i18n/useT.ts'
import { IdeaForm } from './IdeaForm.tsx'
import { IdeaRow } from './IdeaRow.tsx'
import './IdeasPanel.css'

export function IdeasPanel() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  // The rest of the result matters only while there are no items: it decides between loading,
  // error and the empty state.
  const { items, ...list } = useIdeas(wsId)
  const [showsUsed, setShowsUsed] = useState(false)

  const openIdeas = items.filter(({ status }) => status === 'open')
  // Everything that is not open counts as used: 3 ideas with 2 open give 1. If all are used and
  // hidden, the button is shown but not the empty state.
  const usedCount = items.length - openIdeas.length
  const shownIdeas = showsUsed ? items : openIdeas

  return (
    <section className="bm-stack bm-ideas" aria-label={t('manager.tab.ideas')}>
      {canEdit && <IdeaForm wsId={wsId} />}
      {items.length === 0 && (
        <LoadingOrError list={list}>
          <EmptyState icon={<Lightbulb />} title={t('ideas.empty')} text={t('ideas.emptyText')} />
        </LoadingOrError>
      )}
      {usedCount > 0 && (
        <button
          type="button"
          className="bm-btn bm-btn-ghost bm-btn-small"
          onClick={() => setShowsUsed(!showsUsed)}
        >
          {t(showsUsed ? 'ideas.hideUsed' : 'ideas.showUsed', { n: usedCount })}
        </button>
      )}
      {shownIdeas.length > 0 && (
        <ul className="bm-card">
          {shownIdeas.map((idea) => (
            <IdeaRow key={idea.id} wsId={wsId} idea={idea} zone={zoneOf(current)} canEdit={canEdit} />
          ))}
        </ul>
      )}
    </section>
  )
}
