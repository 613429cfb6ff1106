/*
 * Shows the page on which a workspace connects and disconnects its channels. Channels and flows
 * are loaded for the current workspace, and each provider card gets the full channel list and
 * picks its own from it. A card's connect button opens one shared connect flow with the provider's
 * key, and the single ConnectDialog below the cards renders that flow. Disconnecting asks first
 * and then runs through the attempt helper, whose error appears above the cards.
 */
import { Link2 } from 'lucide-react'
import { useState } from 'react'
import { platformPublic } from '../../../../shared/channels/channelSpecs.ts'
import {
  isConnectProvider,
  type PendingAccount,
  PROVIDER_PLATFORMS,
} from '../../../../shared/channels/connect.ts'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { type Channel, useChannels } from '../../data/channels/channels.ts'
import { disconnectChannel } from '../../data/channels/connect.ts'
import { useFlows } from '../../data/flows/flows.ts'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { isWaiting } from '../../services/listState.ts'
import { ConnectDialog } from './connect/ConnectDialog.tsx'
import { useChannelConnect } from './connect/useChannelConnect.ts'
import { ProviderCard } from './ProviderCard.tsx'
import { CHANNEL_PROVIDERS } from './providers.ts'
import './ChannelsScreen.css'

/** Separate columns, so that a card that grows moves only those below it. */
const COLUMNS = [CHANNEL_PROVIDERS.slice(0, 4), CHANNEL_PROVIDERS.slice(4)]

/**
 * A component can't set its own key, so the state lives in the inner component. A switch of
 * workspace thereby drops the open row along with the rest of the state kept there.
 */
export function ChannelsScreen() {
  const { current } = useWorkspace()
  // The key resets the screen when the workspace changes.
  return <Channels key={current?.id} />
}

function Channels() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  // Hooks must run on each render, so without a workspace they get an empty id instead of being
  // skipped.
  const wsId = current?.id ?? ''
  const list = useChannels(wsId)
  const channels = list.items
  const { items: flows } = useFlows(wsId)
  const { error, attempt } = useAttempt()
  const [openRow, setOpenRow] = useState('')
  // Someone who can't edit hands over an empty id, so the connect flow doesn't get a workspace to
  // work on. Passing confirmMove before its declaration works because function declarations are
  // hoisted.
  const flow = useChannelConnect(canEdit ? wsId : '', { confirmMove })
  const provider = flow.state?.provider

  // Asks one question for all accounts together: two accounts named Shop and Blog appear as "Shop,
  // Blog".
  function confirmMove(accounts: PendingAccount[]) {
    return askConfirm({
      title: t('channels.moveTitle'),
      message: t('channels.moveConfirm', { names: accounts.map(({ name }) => name).join(', ') }),
      confirmLabel: t('channels.moveLabel'),
    })
  }

  // The question is asked inside attempt too, so a failure at either step ends up in the same
  // message. The cards themselves follow the list from useChannels, which isn't changed here.
  function disconnect({ id, name }: Channel) {
    return attempt(async () => {
      const isSure = await askConfirm({
        message: t('channels.disconnectConfirm', { name }),
        confirmLabel: t('channels.disconnect'),
        danger: true,
      })
      // A refusal ends the attempt normally, with no request and no error.
      if (isSure) await disconnectChannel({ wsId, channelId: id })
    })
  }

  // The empty state comes in addition to the cards, since they hold the buttons for connecting a
  // first channel. It waits until the list has neither loading nor error set, so a failed load
  // isn't presented as an empty workspace.
  return (
    <>
      <PageHeader help="channels" title={t('channels.title')} subtitle={t('channels.subtitle')} />
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      <LoadingOrError list={{ ...list, loading: isWaiting(list) }}>
        <div className="bm-providers">
          {COLUMNS.map((providers) => (
            <div key={providers[0]?.key}>
              {providers.map((one) => (
                <ProviderCard
                  key={one.key}
                  provider={one}
                  channels={channels}
                  flows={flows}
                  wsId={wsId}
                  zone={zoneOf(current)}
                  canEdit={canEdit}
                  openRow={openRow}
                  onConnect={() => flow.open(one.key)}
                  onDisconnect={disconnect}
                  onOpen={setOpenRow}
                />
              ))}
            </div>
          ))}
        </div>
      </LoadingOrError>
      <ConnectDialog
        flow={flow}
        brands={isConnectProvider(provider) ? PROVIDER_PLATFORMS[provider] : []}
        workspaceName={current?.name ?? ''}
      />
      {!list.loading && !list.error && channels.length === 0 && (
        <EmptyState
          icon={<Link2 size={20} />}
          title={t('channels.emptyTitle')}
          text={t(platformPublic('youtube') ? 'channels.emptyTextYoutube' : 'channels.emptyText')}
        />
      )}
    </>
  )
}
