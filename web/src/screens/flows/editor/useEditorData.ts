/*
 * Gathers what the editor needs from the session, the workspace and its stored lists, and reports
 * `loading` until the texts, channels and flows have all arrived.
 */
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { useFlows } from '../../../data/flows/flows.ts'
import { useCustomerTexts } from '../../../data/flows/useCustomerTexts.ts'
import { isWaiting } from '../../../services/listState.ts'

export function useEditorData(flowId?: string) {
  const uid = useAuth().user?.uid ?? ''
  const { current } = useWorkspace()
  const wsId = current?.id ?? ''
  const channels = useChannels(wsId)
  const flows = useFlows(wsId)
  const { customerT, preset, loading } = useCustomerTexts(wsId)
  // Without a `flowId`, or with an unknown one, `existing` is null. `takenCodes` leaves out the
  // edited flow, whose own code is no conflict, and flows without a code.
  return {
    loading: loading || isWaiting(channels) || isWaiting(flows),
    preset,
    editorProps: {
      wsId,
      uid,
      customerT,
      accountName: current?.name ?? '',
      channels: channels.items,
      existing: flows.items.find(({ id }) => id === flowId) ?? null,
      takenCodes: flows.items.flatMap(({ id, trigger }) => (id !== flowId && trigger.refCode) || []),
    },
  }
}
