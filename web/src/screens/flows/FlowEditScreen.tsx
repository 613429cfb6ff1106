import { useState } from 'react'
import { Link, useParams } from 'react-router'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import type { FlowForm } from '../../data/flows/flowForm.ts'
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
  // Saving replaces the whole auto-reply, so the editor opens only once the server has confirmed this version.
  const [start, setStart] = useState<FlowForm>()
  if (existing && isCurrent && !loading && start?.id !== flowId) setStart(flowToForm(existing, customerT))

  function content() {
    if (start && start.id === existing?.id) {
      return (
        <>
          <FailuresBanner wsId={wsId} flow={existing} channels={channels} />
          <FlowEditor key={flowId} {...editorProps} start={start} />
        </>
      )
    }
    if (loading || !isCurrent) return <LoadingOrError />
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
