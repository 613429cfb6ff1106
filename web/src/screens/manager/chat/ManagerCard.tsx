import { Check, CircleAlert } from 'lucide-react'
import { useId, useState } from 'react'
import { Link } from 'react-router'
import {
  type ActionCard,
  type ManagerMessage,
  REVISABLE_CARD_KINDS,
} from '../../../../../shared/manager/agent.ts'
import { useRecordChange } from '../../../components/editing/useRecordChange.ts'
import { useFocusRecovery } from '../../../components/hooks/useFocusRecovery.ts'
import { managerActionPath } from '../../../components/manager/managerActionPath.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { dropCachedSuggestions } from '../../../data/manager/suggestions.ts'
import { managerApprove, readCard } from '../../../data/manager/threads.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { CardRevisionForm } from './CardRevisionForm.tsx'
import { cardIcon } from './cardIcons.ts'
import { chatDraftKey } from './pendingMessages.ts'
import type { UnsentMessage } from './useChatDraft.ts'
import { useLiveCard } from './useLiveCard.ts'
import './ManagerCard.css'

interface ManagerCardProps {
  wsId: string
  threadId: string
  messageId: string
  card: ActionCard
  messages: ManagerMessage[]
  canEdit: boolean
  isThinking: boolean
  /** Takes an error or its text. An empty text clears the last error. */
  onError: (error: unknown) => void
  /**
   * Asks the agent for a change. Resolves to false if the chat could not accept the message, and rejects if sending
   * fails.
   */
  onSay: (request: UnsentMessage) => Promise<boolean>
}

export function ManagerCard(props: ManagerCardProps) {
  const { wsId, threadId, messageId, card, messages, canEdit, isThinking, onError, onSay } = props
  const { id: cardId, kind, title, status, error, channel } = card
  const location = { wsId, threadId, messageId, cardId }
  const { lines, confirm, link, canBeApproved, itemIds, hasDraft, statusText } = useLiveCard(wsId, card)
  const { t } = useT()
  const titleId = useId()
  const canApprove = status === 'pending' && canEdit && canBeApproved
  const articleRef = useFocusRecovery<HTMLElement>()
  const [hasPressedApprove, setHasPressedApprove] = useState(false)
  const approval = useRecordChange(() => readCard(location), {
    path: `/w/${wsId}/manager?t=${encodeURIComponent(threadId)}`,
    name: title,
  })
  // An error of the approval no longer applies once the card's status has changed.
  const approvalError = status === 'pending' && approval.error

  const Icon = status === 'failed' ? CircleAlert : cardIcon(kind)
  const channelText = knownText(t, `manager.card.channel.${channel?.status}`, '')
  const path = managerActionPath(wsId, link)
  const waitingKey = hasDraft ? 'manager.card.draftWaiting' : 'manager.card.waiting'

  const approve = () =>
    approval.attempt(async () => {
      onError('')
      setHasPressedApprove(true)
      await approval.change({
        run: () => managerApprove({ ...location, itemIds }),
        isDone: (now) => now !== null && now.status !== 'pending',
        // The card of a week plan stays pending while some posts are undecided, so `pending` does not prove that the
        // approval failed.
        texts: {
          unsure: 'manager.unsure',
          notDone: kind === 'plan' ? 'error.unanswered' : 'manager.notDone',
        },
      })
      dropCachedSuggestions(wsId)
    })

  return (
    <article
      ref={articleRef}
      className="bm-action-card bm-stack"
      data-status={status}
      aria-labelledby={titleId}
      tabIndex={-1}
    >
      <h3 id={titleId}>
        <Icon size={20} aria-hidden />
        {title}
      </h3>
      {lines.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two lines may have the same text.
        <p key={index}>{line}</p>
      ))}
      {channelText && <p className="bm-secondary">{channelText}</p>}
      <div className="bm-row">
        {canApprove && (
          <BusyButton className="bm-btn bm-btn-primary" onClick={approve}>
            {confirm || t('manager.card.approve')}
          </BusyButton>
        )}
        {path && (
          <Link className="bm-btn bm-btn-secondary" to={path}>
            {t('manager.open')}
          </Link>
        )}
        {canEdit && REVISABLE_CARD_KINDS.includes(kind) && (
          <CardRevisionForm
            wsId={wsId}
            draftKey={chatDraftKey(wsId, { messageId, cardId })}
            messages={messages}
            isRunning={status === 'running'}
            isThinking={isThinking}
            onSay={onSay}
            onError={onError}
          />
        )}
      </div>
      {approvalError && (
        <Message tone="danger" reveal>
          {approvalError}
        </Message>
      )}
      <p role="status" className="bm-card-state">
        {status === 'pending' &&
          !approvalError &&
          (statusText ?? t(canEdit ? waitingKey : 'manager.card.needsEditor'))}
        {status === 'running' && t('manager.card.running')}
        {status === 'failed' && error && <span className="bm-hint-error">{error}</span>}
        {status === 'done' && statusText && <strong>{statusText}</strong>}
        {status === 'done' && !statusText && hasPressedApprove && (
          <>
            <Check size={18} aria-hidden />
            {title}
          </>
        )}
      </p>
    </article>
  )
}
