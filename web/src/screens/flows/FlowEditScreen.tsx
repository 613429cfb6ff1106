/*
 * Opens a stored auto-reply in the editor. The flow is read from the server and turned into a form
 * once the editor's other data is there, and that form is then the fixed starting point of the
 * editor. Until then the screen shows a loading state, an error or "not found".
 */
import { useState } from 'react'
import { Link, useParams } from 'react-router'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { Message } from '../../components/ui/Message.tsx'
import type { FlowForm } from '../../data/flows/flowForm.ts'
import { readFlow } from '../../data/flows/flows.ts'
import { flowToForm } from '../../data/flows/flowToForm.ts'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { useRequest } from '../../services/useRequest.ts'
import { FailuresBanner } from './editor/FailuresBanner.tsx'
import { FlowEditor } from './editor/FlowEditor.tsx'
import { FlowEditorFrame } from './editor/FlowEditorFrame.tsx'
import { useEditorData } from './editor/useEditorData.ts'

export function FlowEditScreen() {
  const { t } = useT()
  const { flowId = '' } = useParams()
  const { loading, editorProps } = useEditorData(flowId)
  const { wsId, existing, channels, customerT } = editorProps
  // Saving replaces the whole auto-reply, so the editor opens with the server's version, not with a cached one.
  const request = useRequest(`${wsId}/${flowId}`, () => readFlow(wsId, flowId, t))
  const stored = request.answer
  const [start, setStart] = useState<FlowForm>()
  // Setting state while rendering makes React render again at once. The comparison of ids ends
  // this after one round, and it also keeps a later answer for the same flow from replacing the
  // form under the member's edits.
  if (stored && !loading && start?.id !== flowId) setStart(flowToForm(stored, customerT))

  function content() {
    // The form and the existing flow come from different sources, so both must belong to the same
    // flow. After a move to another flow, the old form is not shown with the new data.
    if (start && start.id === existing?.id) {
      return (
        <>
          <FailuresBanner wsId={wsId} flow={existing} channels={channels} />
          <FlowEditor key={flowId} {...editorProps} start={start} />
        </>
      )
    }
    // This comes after the editor, so an error does not close a form that is already open.
    if (request.error) return <Message tone="danger">{errorText(t, request.error)}</Message>
    // The error was handled above, so null is passed here. "Not found" appears when loading has
    // ended without a form.
    return (
      <LoadingOrError list={{ loading: loading || request.isLoading, error: null }}>
        <EmptyState
          title={t('flows.err.notFound')}
          action={
            <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/flows`}>
              {t('common.back')}
            </Link>
          }
        />
      </LoadingOrError>
    )
  }

  return (
    <FlowEditorFrame wsId={wsId} title={t('flows.editTitle')}>
      {content()}
    </FlowEditorFrame>
  )
}
