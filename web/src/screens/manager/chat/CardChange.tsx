import { type KeyboardEvent, useState } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { takeLostFocus } from '../../../components/hooks/takeLostFocus.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CloseButton } from '../../../components/ui/CloseButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'
import { type ChatWords, useChatDraft } from './useChatDraft.ts'

interface CardChangeProps {
  wsId: string
  /** What is typed is kept under it. */
  name: string
  /** Of the card's chat. */
  messages: ManagerMessage[]
  /** The card can't be changed now. Whoever writes already may go on. */
  isRunning: boolean
  /** The agent answers something else. */
  isThinking: boolean
  onSay: (words: ChatWords) => Promise<boolean>
  onError: (error: unknown) => void
}

/** Tells the agent what to change about a card. */
export function CardChange(props: CardChangeProps) {
  const { wsId, name, messages, isRunning, isThinking, onSay, onError } = props
  const { t } = useT()
  const { typed, words, type, clear, forget } = useChatDraft(name, messages)
  /** What its person did last. Until they close it, it is open while there are words in it. */
  const [done, setDone] = useState<'opened' | 'closed' | 'sent'>()
  const [isSending, setIsSending] = useState(false)
  const isOpen = done === 'opened' || (done !== 'closed' && typed !== '')
  const canSend = words.text !== '' && !isRunning && !isThinking

  function open() {
    type(typed)
    setDone('opened')
  }

  /** The words are there again when it opens, until the screen is left. */
  function close() {
    forget()
    setDone('closed')
  }

  /** The chat keeps the words from now on, and gives them back if they don't get through. */
  async function send() {
    clear()
    setDone('sent')
    setIsSending(true)
    try {
      if (!(await onSay(words))) type(typed)
    } catch (failure) {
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
      <BusyButton ref={done ? takeLostFocus : undefined} busy={isSending} onClick={open}>
        {t('manager.card.change')}
      </BusyButton>
    )
  }
  return (
    <div ref={done ? begin : undefined} className="bm-card-change">
      <textarea
        className="bm-input"
        rows={2}
        aria-label={t('manager.card.change')}
        placeholder={t('manager.card.changePlaceholder')}
        value={typed}
        onChange={({ target }) => type(target.value)}
        onKeyDown={handleKey}
      />
      <div className="bm-row">
        <DictateButton wsId={wsId} onText={(text) => type(appendText(typed, text))} onError={onError} />
        <BusyButton className="bm-btn bm-btn-primary" busy={isThinking} disabled={!canSend} onClick={send}>
          {t('manager.card.changeSend')}
        </BusyButton>
        <CloseButton onClick={close} />
      </div>
    </div>
  )
}

/** In sight with its buttons: Safari does not scroll to what somebody types. */
function begin(form: HTMLElement | null): void {
  form?.scrollIntoView({ block: 'nearest' })
  takeLostFocus(form?.querySelector('textarea') ?? null, form?.parentElement)
}
