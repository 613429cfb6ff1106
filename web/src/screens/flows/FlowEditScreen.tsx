import { useState } from 'react'
import { Link, useParams } from 'react-router'
import { isSame } from '../../../../shared/merging.ts'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { Loading } from '../../components/ui/Loading.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { flowToForm } from '../../data/flows/flowToForm.ts'
import { useT } from '../../i18n/useT.ts'
import { readRecentlySaved } from '../../services/unsaved.ts'
import { FailuresBanner } from './editor/FailuresBanner.tsx'
import { FlowEditor } from './editor/FlowEditor.tsx'
import { FlowEditorFrame } from './editor/FlowEditorFrame.tsx'
import { useEditorData } from './editor/useEditorData.ts'
import { buildFlowDraftKey, readFlowStart, type SavedFlow } from './editor/useFlowDraft.ts'

export function FlowEditScreen() {
  const { flowId = '' } = useParams()
  return <OpenedFlow key={flowId} flowId={flowId} />
}

function OpenedFlow({ flowId }: { flowId: string }) {
  const { t } = useT()
  const { loading, mayBeOutdated, editorProps } = useEditorData(flowId)
  const { wsId, uid, channels } = editorProps

  // If another member deletes the auto-reply while it is edited here, the editor stays open. After a reload, it starts
  // from this locally stored draft.
  const [draftStart] = useState(() => readFlowStart(uid, wsId, flowId))
  const [lastStored, setLastStored] = useState(editorProps.existing)
  if (editorProps.existing && editorProps.existing !== lastStored) setLastStored(editorProps.existing)
  const existing = editorProps.existing ?? (mayBeOutdated ? lastStored : null)
  const stored = lastStored && flowToForm(lastStored, editorProps.customerT)
  // The local cache may not have the latest saves yet, so these are applied to the cached version.
  const recentSaves = readRecentlySaved<SavedFlow>(uid, buildFlowDraftKey(wsId, flowId))
  const start =
    recentSaves.reduce((now, { over, form }) => (isSame(over, now) ? form : now), stored) ?? draftStart

  function content() {
    if (loading) return <Loading />
    if (!lastStored && mayBeOutdated) return <LoadingOrError />
    if (!start) {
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
        <FlowEditor
          {...editorProps}
          draftKey={buildFlowDraftKey(wsId, flowId)}
          existing={existing}
          start={start}
        />
      </>
    )
  }

  return (
    <FlowEditorFrame wsId={wsId} title={t('flows.editTitle')}>
      {content()}
    </FlowEditorFrame>
  )
}
