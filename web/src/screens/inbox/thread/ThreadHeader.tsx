import { Archive, ArchiveRestore, Contact } from 'lucide-react'
import { platformNameOf } from '../../../../../shared/channels/platform.ts'
import { type Conversation, isClosed, participantName } from '../../../../../shared/inbox/conversation.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { setConversationStatus } from '../../../data/inbox/conversationActions.ts'
import type { WorkspaceMember } from '../../../data/workspaces/members.ts'
import { useT } from '../../../i18n/useT.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { AssigneePicker } from './AssigneePicker.tsx'

interface ThreadHeaderProps {
  wsId: string
  conv: Conversation
  members: WorkspaceMember[]
  uid: string
  canEdit: boolean
  showContact: boolean
  onToggleContact: () => void
  onError: (error: unknown) => void
}

export function ThreadHeader({
  wsId,
  conv,
  members,
  uid,
  canEdit,
  showContact,
  onToggleContact,
  onError,
}: ThreadHeaderProps) {
  const { t } = useT()
  const isDone = isClosed(conv)
  const toggleStatus = () =>
    runUninterrupted(() =>
      setConversationStatus({ wsId, conversationId: conv.id, status: isDone ? 'open' : 'closed' }),
    )

  return (
    <div className="bm-thread-head">
      <BrandMark brand={conv.platform} shape="pill" size={22} title={platformNameOf(conv.platform)} />
      <h2 tabIndex={-1}>{participantName(conv)}</h2>
      <div className="bm-thread-actions">
        <AssigneePicker
          wsId={wsId}
          conv={conv}
          members={members}
          uid={uid}
          canEdit={canEdit}
          onError={onError}
        />
        {canEdit && (
          <BusyButton
            className="bm-btn bm-btn-ghost bm-btn-small"
            icon={isDone ? <ArchiveRestore size={16} aria-hidden /> : <Archive size={16} aria-hidden />}
            title={t(isDone ? 'inbox.reopen' : 'inbox.close')}
            onClick={toggleStatus}
            onError={onError}
          >
            {t(isDone ? 'inbox.reopen' : 'inbox.close')}
          </BusyButton>
        )}
        <button
          type="button"
          className="bm-btn bm-btn-ghost bm-btn-small"
          aria-pressed={showContact}
          title={t('inbox.contact')}
          onClick={onToggleContact}
        >
          <Contact size={16} aria-hidden />
          <span>{t('inbox.contact')}</span>
        </button>
      </div>
    </div>
  )
}
