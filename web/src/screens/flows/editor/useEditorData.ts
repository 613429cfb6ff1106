import { useState } from 'react'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { useFlows } from '../../../data/flows/flows.ts'
import { isHalfSaved } from '../../../data/flows/linkCodes.ts'
import { useCustomerTexts } from '../../../data/flows/useCustomerTexts.ts'
import { isPending } from '../../../services/listState.ts'

/** `draftKey` identifies the open draft. It is null while the member is still picking a template. */
export function useEditorData(flowId?: string, draftKey: string | null = flowId ?? null) {
  const uid = useAuth().user?.uid ?? ''
  const { current } = useWorkspace()
  const wsId = current?.id ?? ''
  const channels = useChannels(wsId)
  const flows = useFlows(wsId)
  const { customerT, preset, loading } = useCustomerTexts(wsId)
  const isWaiting = loading || isPending(channels) || isPending(flows)
  // Once the editor is open, it stays open while something is loaded again.
  const [shownKey, setShown] = useState<string | null>(null)
  const openKey = draftKey && `${wsId} ${draftKey}`
  const isShown = openKey !== null && shownKey === openKey
  if (openKey && !isWaiting && !isShown) setShown(openKey)
  return {
    loading: isWaiting && !isShown,
    /**
     * Whether the server has yet to confirm the list of auto-replies. Until then, `existing` may be null although the
     * auto-reply exists.
     */
    mayBeOutdated: !flows.isCurrent,
    preset,
    editorProps: {
      wsId,
      uid,
      customerT,
      accountName: current?.name ?? '',
      channels: channels.items,
      existing: flows.items.find(({ id }) => id === flowId) ?? null,
      otherFlows: flows.items.filter((flow) => flow.id !== flowId && !isHalfSaved(flow)),
    },
  }
}
