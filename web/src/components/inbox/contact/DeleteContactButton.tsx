/*
 * Deletes a contact after a question that takes the place of the button. `DeleteContactButton`
 * switches between the two, and `DeleteQuestion` sends the request and reports back through
 * `onDeleted`. A failed request leaves the question open with the error below it.
 */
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
  /**
   * Called only after a successful deletion. The argument is false if the member has moved to
   * another history entry meanwhile, so that the parent can tell whether to navigate.
   */
  onDeleted: (isOnSameScreen: boolean) => void
}

export function DeleteContactButton(props: DeleteContactButtonProps) {
  const { t } = useT()
  const [isAsking, setIsAsking] = useState(false)

  // Cancelling unmounts the question and its error with it, so the next attempt starts fresh.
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
  // The trap gets `onCancel` too, so it can close the question without the button.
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
              // Must be read before the request, as the entry may change while it runs.
              const historyKey = getHistoryKey()
              await deleteContact({ wsId, conversationId: conv.id })
              // Started on entry "a" and still there gives true; if "b" is open by now, it gives
              // false. Two entries without a key count as the same screen.
              onDeleted(getHistoryKey() === historyKey)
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

/**
 * The key of the current history entry. It changes when the member opens another screen. Checking whether this button
 * is still mounted isn't enough: it may disappear with the deleted contact before the response arrives.
 */
const getHistoryKey = (): unknown => window.history.state?.key
