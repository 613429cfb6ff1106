/*
 * Shows an action that the agent proposes, with its state and what the member may do about it.
 * What is shown comes partly from the stored card and partly from usePostOfCard, which takes later
 * changes of the linked post into account. Approving calls the server but does not change the card
 * here: the new status comes back through the `card` prop. A request for a change goes through the
 * form to onSay instead.
 */
import { Check, CircleAlert } from 'lucide-react'
import { useId, useState } from 'react'
import { Link } from 'react-router'
import { type ActionCard, REVISABLE_CARD_KINDS } from '../../../../../shared/manager/agent.ts'
import { managerActionPath } from '../../../components/manager/managerActionPath.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { dropCachedSuggestions } from '../../../data/manager/suggestions.ts'
import { managerApprove } from '../../../data/manager/threads.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { CardRevisionForm } from './CardRevisionForm.tsx'
import { cardIcon } from './cardIcons.ts'
import { usePostOfCard } from './usePostOfCard.ts'
import './ManagerCard.css'

interface ManagerCardProps {
  wsId: string
  threadId: string
  messageId: string
  card: ActionCard
  canEdit: boolean
  isThinking: boolean
  /** Takes an error or its text. An empty text clears the last error. */
  onError: (error: unknown) => void
  /**
   * Asks the agent for a change. Resolves to false if the chat could not accept the message, and rejects if sending
   * fails.
   */
  onSay: (text: string) => Promise<boolean>
}

export function ManagerCard(props: ManagerCardProps) {
  const { wsId, threadId, messageId, card, canEdit, isThinking, onError, onSay } = props
  const { id: cardId, kind, title, status, error, confirm, channel } = card
  // These lines and this link are used instead of those of the card, because the post may have
  // changed since the card was made. `canBeApproved` can hide the button even while the card is
  // pending.
  const { lines, link, canBeApproved, hasDraft, statusText } = usePostOfCard(wsId, card)
  const { t } = useT()
  const titleId = useId()
  // Lives only in this mounted card. It limits the closing line with the check mark to the member
  // who approved here, so old cards and approvals by colleagues do not show it.
  const [hasPressedApprove, setHasPressedApprove] = useState(false)

  const Icon = status === 'failed' ? CircleAlert : cardIcon(kind)
  // Without a channel the key ends in 'undefined', finds no text and gives the empty fallback,
  // which hides the paragraph.
  const channelText = knownText(t, `manager.card.channel.${channel?.status}`, '')
  const path = managerActionPath(wsId, link)
  const waitingKey = hasDraft ? 'manager.card.draftWaiting' : 'manager.card.waiting'

  // Errors are not caught here. They reject the promise, and BusyButton hands them to onError.
  const approve = () =>
    runUninterrupted(async () => {
      // Clears the error of an earlier try first, so it does not stay beside the new one.
      onError('')
      // Set before the call, because the live update to 'done' may arrive before the call returns.
      // After a failure it stays true without effect, since it only matters for a card that is
      // done.
      setHasPressedApprove(true)
      await managerApprove({ wsId, threadId, messageId, cardId })
      // Runs only after a successful approval, as the cached suggestions may describe the
      // workspace as it was before.
      dropCachedSuggestions(wsId)
    })

  // The status paragraph stays in the page in each state, so that screen readers notice when its
  // content changes. While the card is pending, the text about the post comes first: without one,
  // an editor reads the waiting text and others read that an editor is needed. Once it is done,
  // the text about the post again wins over the repeated title.
  return (
    <article className="bm-action-card bm-stack" data-status={status} aria-labelledby={titleId}>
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
        {status === 'pending' && canEdit && canBeApproved && (
          <BusyButton className="bm-btn bm-btn-primary" onClick={approve} onError={onError}>
            {confirm || t('manager.card.approve')}
          </BusyButton>
        )}
        {path && (
          <Link className="bm-btn bm-btn-secondary" to={path}>
            {t('manager.open')}
          </Link>
        )}
        {canEdit && status !== 'running' && REVISABLE_CARD_KINDS.includes(kind) && (
          <CardRevisionForm wsId={wsId} isThinking={isThinking} onSay={onSay} onError={onError} />
        )}
      </div>
      <p role="status" className="bm-card-state">
        {status === 'pending' && (statusText ?? t(canEdit ? waitingKey : 'manager.card.needsEditor'))}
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
