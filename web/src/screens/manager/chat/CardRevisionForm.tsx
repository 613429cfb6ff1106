import { type KeyboardEvent, useState } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { recoverFocus } from '../../../components/hooks/recoverFocus.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CloseButton } from '../../../components/ui/CloseButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'
import { type UnsentMessage, useChatDraft } from './useChatDraft.ts'

interface CardRevisionFormProps {
  wsId: string
  draftKey: string
  messages: ManagerMessage[]
  /** True while the card's action is running. */
  isRunning: boolean
  isThinking: boolean
  onSay: (message: UnsentMessage) => Promise<boolean>
  onError: (error: unknown) => void
}

export function CardRevisionForm(props: CardRevisionFormProps) {
  const { wsId, draftKey, messages, isRunning, isThinking, onSay, onError } = props
  const { t } = useT()
  const { typedText, message, setText, removeSent, deleteStored } = useChatDraft(draftKey, messages)
  const [lastAction, setLastAction] = useState<'opened' | 'closed' | 'sent'>()
  const [isSending, setIsSending] = useState(false)
  // A stored draft opens the form by itself, and so does a message that could not be sent.
  const isOpen = lastAction === 'opened' || (lastAction !== 'closed' && typedText !== '')
  const canSend = message.text !== '' && !isRunning && !isThinking

  function open() {
    // Stores the text again, since `close` may have deleted it.
    setText(typedText)
    setLastAction('opened')
  }

  /** Deletes only the stored draft. The text is still there if the form is opened again on this screen. */
  function close() {
    deleteStored()
    setLastAction('closed')
  }

  async function send() {
    removeSent()
    setLastAction('sent')
    setIsSending(true)
    try {
      if (!(await onSay(message))) setText(typedText)
    } catch (failure) {
      // `onSay` has put the text back into the draft.
      onError(failure)
    }
    setIsSending(false)
  }

  function handleKey(event: KeyboardEvent) {
    if (event.key === 'Escape' && !event.nativeEvent.isComposing) close()
    else if (isCommandEnter(event) && canSend) void send()
  }

  if (!isOpen) {
    return isRunning ? null : (
      <BusyButton ref={lastAction ? recoverFocus : undefined} busy={isSending} onClick={open}>
        {t('manager.card.change')}
      </BusyButton>
    )
  }
  return (
    <div ref={lastAction ? revealForm : undefined} className="bm-card-change">
      <textarea
        className="bm-input"
        rows={2}
        aria-label={t('manager.card.change')}
        placeholder={t('manager.card.changePlaceholder')}
        value={typedText}
        onChange={({ target }) => setText(target.value)}
        onKeyDown={handleKey}
      />
      <div className="bm-row">
        <DictateButton
          wsId={wsId}
          onText={(text) => setText(appendText(typedText, text))}
          onError={onError}
        />
        <BusyButton className="bm-btn bm-btn-primary" busy={isThinking} disabled={!canSend} onClick={send}>
          {t('manager.card.changeSend')}
        </BusyButton>
        <CloseButton onClick={close} />
      </div>
    </div>
  )
}

/** Scrolls the form into view, because `recoverFocus` does not scroll. */
function revealForm(form: HTMLElement | null): void {
  form?.scrollIntoView({ block: 'nearest' })
  recoverFocus(form?.querySelector('textarea') ?? null, form?.parentElement)
}
