/*
 * Lists the workspace's auto-replies, with the way to a new one, the chat settings and a dialog
 * for failed sends. The outer component only supplies a key per workspace; the inner one loads
 * flows and channels separately and passes them on to the list, the settings card and the dialog.
 * Members who cannot edit get no button for a new auto-reply and no settings card.
 */
import { MessageCircleReply, Plus } from 'lucide-react'
import { useState } from 'react'
import { Link } from 'react-router'
import { listFlowAccounts } from '../../../../shared/flows/listFlowAccounts.ts'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { SettingsLinkButton } from '../../components/ui/SettingsLinkButton.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useChannels } from '../../data/channels/channels.ts'
import { useFlows } from '../../data/flows/flows.ts'
import { useT } from '../../i18n/useT.ts'
import { ChatSettingsCard } from './list/ChatSettingsCard.tsx'
import { FailuresDialog } from './list/FailuresDialog.tsx'
import { FlowList } from './list/FlowList.tsx'
import { NoAccountsMessage } from './NoAccountsMessage.tsx'

export function FlowsScreen() {
  const { current } = useWorkspace()
  // The key closes an open dialog when the member switches to another workspace.
  return <Flows key={current?.id} />
}

function Flows() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const zone = zoneOf(current)
  // What remains in "list" after the items are taken out is the loading and error state, which
  // LoadingOrError takes as it is.
  const { items: flows, ...list } = useFlows(wsId)
  const { items: channels, ...channelList } = useChannels(wsId)
  // The id is kept instead of the flow, so an open dialog shows the current data of the flow. If
  // the flow disappears from the list, the dialog disappears too.
  const [shownId, setShownId] = useState<string>()
  const shownFlow = flows.find(({ id }) => id === shownId)

  // Stays false while the channels are loading or could not be read, because an empty list proves
  // nothing then.
  const hasNoAccount = !channelList.loading && !channelList.error && listFlowAccounts(channels).length === 0

  // Used in two places that exclude each other: in the header when there are flows, and in the
  // empty state when there are none. Without the right to edit the value is false, which React
  // does not draw.
  const newFlow = canEdit && (
    <Link className="bm-btn bm-btn-primary" to={`/w/${wsId}/flows/new`}>
      <Plus size={18} aria-hidden /> {t('flows.newFlow')}
    </Link>
  )

  // Flows that are already there are shown even if the list is loading or has an error, since
  // LoadingOrError is used only for an empty list. The settings card waits until there are flows
  // or the loading has ended.
  return (
    <>
      <PageHeader
        help="automation"
        title={t('flows.title')}
        subtitle={t('flows.subtitle')}
        actions={
          <>
            <SettingsLinkButton to={`/w/${wsId}/chat/settings`} label={t('chatSettings.title')} />
            {flows.length > 0 && newFlow}
          </>
        }
      />
      {flows.length === 0 && (
        <LoadingOrError list={list}>
          <EmptyState
            icon={<MessageCircleReply size={20} />}
            title={t('flows.empty')}
            text={t('flows.emptyText')}
            action={newFlow}
          />
        </LoadingOrError>
      )}
      {flows.length > 0 && hasNoAccount && <NoAccountsMessage wsId={wsId} />}
      {flows.length > 0 && (
        <FlowList
          wsId={wsId}
          flows={flows}
          channels={channels}
          canEdit={canEdit}
          isSuspended={current?.suspended === true}
          onShowFailures={setShownId}
        />
      )}
      {canEdit && (flows.length > 0 || !list.loading) && (
        <ChatSettingsCard wsId={wsId} channels={channels} flows={flows} zone={zone} />
      )}
      {shownFlow && (
        <FailuresDialog
          wsId={wsId}
          flow={shownFlow}
          channels={channels}
          canEdit={canEdit}
          tz={zone}
          onClose={() => setShownId(undefined)}
        />
      )}
    </>
  )
}
