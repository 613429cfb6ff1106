import { Check, ChevronDown, User } from 'lucide-react'
import { useState } from 'react'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { mayEdit } from '../../../../../shared/workspaces/roles.ts'
import { Popover } from '../../../components/dialogs/Popover.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { assignConversation } from '../../../data/inbox/conversationActions.ts'
import type { WorkspaceMember } from '../../../data/workspaces/members.ts'
import { useT } from '../../../i18n/useT.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { initialsOf } from '../../../utils/initialsOf.ts'

interface AssigneePickerProps {
  wsId: string
  conv: Conversation
  members: WorkspaceMember[]
  uid: string
  canEdit: boolean
  onError: (error: unknown) => void
}

export function AssigneePicker({ wsId, conv, members, uid, canEdit, onError }: AssigneePickerProps) {
  const { t } = useT()
  const [isOpen, setIsOpen] = useState(false)
  const { assignedTo } = conv
  const email = members.find(({ id }) => id === assignedTo)?.email
  const label = assignedTo && (email ?? assignedTo)
  const answering = members.filter(({ role }) => mayEdit(role))

  if (!canEdit) {
    return (
      <span className="bm-badge" title={label || t('inbox.unassigned')}>
        <User size={14} aria-hidden /> {label ? initialsOf(label) : t('inbox.unassigned')}
      </span>
    )
  }

  async function assign(to: string | null) {
    await runUninterrupted(() => assignConversation({ wsId, conversationId: conv.id, uid: to }))
    setIsOpen(false)
  }

  return (
    <div>
      <button
        type="button"
        className="bm-btn bm-btn-ghost bm-btn-small"
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        title={label || t('inbox.assign')}
        onClick={() => setIsOpen(!isOpen)}
      >
        <User size={16} aria-hidden />
        <span className="bm-thread-assignee">{label ? (email ?? initialsOf(label)) : t('inbox.assign')}</span>
        {label && (
          <span className="bm-thread-initials" aria-hidden>
            {initialsOf(label)}
          </span>
        )}
        <ChevronDown className="bm-thread-more" size={14} aria-hidden />
      </button>
      <Popover
        open={isOpen}
        onClose={() => setIsOpen(false)}
        label={t('inbox.assign')}
        align="right"
        width={260}
      >
        {assignedTo !== uid && (
          <BusyButton className="bm-menu-item" onClick={() => assign(uid)} onError={onError}>
            {t('inbox.assignToMe')}
          </BusyButton>
        )}
        {assignedTo && (
          <BusyButton className="bm-menu-item" onClick={() => assign(null)} onError={onError}>
            {t('inbox.unassigned')}
          </BusyButton>
        )}
        <hr />
        <div className="bm-popover-list">
          {answering.map((member) => (
            <BusyButton
              key={member.id}
              className="bm-menu-item"
              icon={<Check size={16} opacity={member.id === assignedTo ? 1 : 0} aria-hidden />}
              disabled={member.id === assignedTo}
              onClick={() => assign(member.id)}
              onError={onError}
            >
              {member.email ?? member.id}
            </BusyButton>
          ))}
        </div>
      </Popover>
    </div>
  )
}
