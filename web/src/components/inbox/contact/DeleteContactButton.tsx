import { Trash2 } from 'lucide-react'
import { useId, useState } from 'react'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { deleteContact } from '../../../data/inbox/conversationActions.ts'
import { useT } from '../../../i18n/useT.ts'
import { useFocusTrap } from '../../dialogs/useFocusTrap.ts'
import { useAttempt } from '../../hooks/useAttempt.ts'
import { BusyButton } from '../../ui/BusyButton.tsx'
import { Message } from '../../ui/Message.tsx'

interface DeleteContactButtonProps {
  wsId: string
  conv: Conversation
  /** Also called when the person has gone elsewhere meanwhile. */
  onDeleted: (isStillHere: boolean) => void
}

/** Deletes a person with their conversation, after a question in its own place. */
export function DeleteContactButton(props: DeleteContactButtonProps) {
  const { t } = useT()
  const [isAsking, setIsAsking] = useState(false)

  if (isAsking) return <DeleteQuestion {...props} onCancel={() => setIsAsking(false)} />
  return (
    <button type="button" className="bm-btn bm-btn-ghost bm-contact-delete" onClick={() => setIsAsking(true)}>
      <Trash2 size={16} aria-hidden /> {t('inbox.contact.delete')}
    </button>
  )
}

function DeleteQuestion({
  wsId,
  conv,
  onDeleted,
  onCancel,
}: DeleteContactButtonProps & { onCancel: () => void }) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  const textId = useId()
  const ref = useFocusTrap<HTMLDivElement>(onCancel)

  return (
    <div
      ref={ref}
      className="bm-contact-question bm-danger-zone"
      role="alertdialog"
      aria-label={t('inbox.contact.delete')}
      aria-describedby={textId}
      tabIndex={-1}
    >
      <h3>{t('inbox.contact.deleteTitle')}</h3>
      <p id={textId}>{t('inbox.contact.deleteText')}</p>
      <div className="bm-row">
        <button type="button" className="bm-btn bm-btn-secondary" onClick={onCancel}>
          {t('common.cancel')}
        </button>
        <BusyButton
          className="bm-btn bm-btn-danger"
          onClick={() =>
            attempt(async () => {
              const place = placeInHistory()
              await deleteContact({ wsId, conversationId: conv.id })
              onDeleted(placeInHistory() === place)
            })
          }
        >
          {t('inbox.contact.deleteConfirm')}
        </BusyButton>
      </div>
      {error && <Message tone="danger">{error}</Message>}
    </div>
  )
}

/** Tells more than whether this is shown: the deleted contact may leave the screen before the answer comes. */
const placeInHistory = (): unknown => window.history.state?.key
