import { Link, useParams } from 'react-router'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { Loading } from '../../components/ui/Loading.tsx'
import { flowToForm } from '../../data/flows/flowToForm.ts'
import { useT } from '../../i18n/useT.ts'
import { EditorScreen } from './editor/EditorScreen.tsx'
import { FailuresBanner } from './editor/FailuresBanner.tsx'
import { FlowEditor } from './editor/FlowEditor.tsx'
import { useEditorFacts } from './editor/useEditorFacts.ts'
import { readFlowDraft } from './editor/useFlowDraft.ts'

export function FlowEditScreen() {
  const { t } = useT()
  const { flowId = '' } = useParams()
  const { loading, facts } = useEditorFacts(flowId)
  const { wsId, uid, existing, channels } = facts

  function content() {
    if (loading) return <Loading />
    // Somebody may have deleted it while it was edited here. What was written stays.
    const form = existing ? flowToForm(existing, t) : readFlowDraft(uid, wsId, flowId)
    if (!form) {
      return (
        <EmptyState
          title={t('flows.err.notFound')}
          action={
            <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/flows`}>
              {t('common.back')}
            </Link>
          }
        />
      )
    }
    return (
      <>
        {existing && <FailuresBanner wsId={wsId} flow={existing} channels={channels} />}
        <FlowEditor key={`${wsId} ${flowId}`} {...facts} initialDraft={() => form} />
      </>
    )
  }

  return (
    <EditorScreen wsId={wsId} title={t('flows.editTitle')}>
      {content()}
    </EditorScreen>
  )
}
