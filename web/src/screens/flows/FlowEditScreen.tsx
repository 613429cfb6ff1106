import { Link, useParams } from 'react-router'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { Loading } from '../../components/ui/Loading.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { flowToForm } from '../../data/flows/flowToForm.ts'
import { useT } from '../../i18n/useT.ts'
import { FailuresBanner } from './editor/FailuresBanner.tsx'
import { FlowEditor } from './editor/FlowEditor.tsx'
import { FlowEditorFrame } from './editor/FlowEditorFrame.tsx'
import { useEditorData } from './editor/useEditorData.ts'

export function FlowEditScreen() {
  const { t } = useT()
  const { flowId } = useParams()
  const { loading, isCurrent, editorProps } = useEditorData(flowId)
  const { wsId, existing, channels, customerT } = editorProps

  function content() {
    if (loading) return <Loading />
    if (existing) {
      return (
        <>
          <FailuresBanner wsId={wsId} flow={existing} channels={channels} />
          <FlowEditor key={flowId} {...editorProps} start={flowToForm(existing, customerT)} />
        </>
      )
    }
    if (!isCurrent) return <LoadingOrError />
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
    <FlowEditorFrame wsId={wsId} title={t('flows.editTitle')}>
      {content()}
    </FlowEditorFrame>
  )
}
