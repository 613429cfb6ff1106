/*
 * Shows the inbox of the current workspace, or nothing while there is none. `WorkspaceInbox` loads
 * the conversations, adds up their unread counts for the chime, and puts the sound switch in the
 * header. Below that it renders the panes, or a loading, error or empty state if no conversation
 * is listed.
 */
import { Inbox, Volume2, VolumeX } from 'lucide-react'
import { useState } from 'react'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { SettingsLinkButton } from '../../components/ui/SettingsLinkButton.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { InboxPanes } from './InboxPanes.tsx'
import { readInboxSound, useInboxChime, writeInboxSound } from './inboxSound.ts'
import { useInboxConversations } from './useInboxConversations.ts'
import './InboxScreen.css'

export function InboxScreen() {
  const { current } = useWorkspace()
  // The key remounts the inbox when the workspace changes, so the state below starts afresh.
  return current && <WorkspaceInbox key={current.id} wsId={current.id} tz={zoneOf(current)} />
}

interface WorkspaceInboxProps {
  wsId: string
  tz: string
}

function WorkspaceInbox({ wsId, tz }: WorkspaceInboxProps) {
  const { t } = useT()
  const { listed, ...list } = useInboxConversations(wsId)
  // Passed without a call, so React runs it for the initial state and not on later renders.
  const [isSoundOn, setIsSoundOn] = useState(readInboxSound)
  const unread = listed.reduce((total, conversation) => total + (conversation.unread ?? 0), 0)
  // `undefined` marks the count as unknown. While the list is loading or has failed, a total of 0
  // would otherwise pass for a real count.
  useInboxChime(list.loading || list.error ? undefined : unread, isSoundOn)

  function switchSound() {
    writeInboxSound(!isSoundOn)
    setIsSoundOn(!isSoundOn)
  }

  return (
    <>
      <PageHeader
        help="inbox"
        title={t('inbox.title')}
        subtitle={t('inbox.subtitle')}
        actions={
          <>
            <button
              type="button"
              className="bm-btn bm-btn-ghost bm-btn-icon bm-inbox-sound"
              aria-pressed={isSoundOn}
              aria-label={t('inbox.sound')}
              title={t('inbox.sound')}
              onClick={switchSound}
            >
              {isSoundOn ? <Volume2 size={18} aria-hidden /> : <VolumeX size={18} aria-hidden />}
            </button>
            <SettingsLinkButton to={`/w/${wsId}/chat/settings`} label={t('chatSettings.title')} />
          </>
        }
      />
      {listed.length > 0 ? (
        <InboxPanes wsId={wsId} tz={tz} listed={listed} listState={list} />
      ) : (
        <LoadingOrError list={list}>
          <EmptyState icon={<Inbox size={20} />} title={t('inbox.empty')} text={t('inbox.emptyText')} />
        </LoadingOrError>
      )}
    </>
  )
}
