import { type KeyboardEvent, useState } from 'react'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CloseButton } from '../../../components/ui/CloseButton.tsx'
import { takeLostFocus } from '../../../components/ui/takeLostFocus.ts'
import { useIsShown } from '../../../components/ui/useIsShown.ts'
import { useKeptFields } from '../../../components/ui/useKeptFields.ts'
import { useT } from '../../../i18n/useT.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'

interface CardChangeProps {
  wsId: string
  /** What is typed is kept under it. */
  name: string
  /** The card can't be changed now. Whoever writes already may go on. */
  isRunning: boolean
  onSay: (text: string) => Promise<boolean>
  onError: (error: unknown) => void
}

const NOTHING = { text: '' }

/** Tells the agent what to change about a card. */
export function CardChange({ wsId, name, isRunning, onSay, onError }: CardChangeProps) {
  const { t } = useT()
  const { fields, change, reset, forget } = useKeptFields(name, NOTHING)
  /** Undefined until somebody opens or closes it. */
  const [isOpened, setIsOpened] = useState<boolean>()
  const [isSending, setIsSending] = useState(false)
  const isShown = useIsShown()
  const isOpen = isOpened ?? fields.text !== ''
  const focusRef = isOpened === undefined ? undefined : takeLostFocus
  const canSend = fields.text.trim() !== '' && !isRunning

  function open() {
    change({})
    setIsOpened(true)
  }

  /** The words are there again when it opens, until the screen is left. */
  function close() {
    forget()
    setIsOpened(false)
  }

  /** The chat keeps the words from now on, unless they come back while the card is still there. */
  async function send() {
    forget()
    setIsOpened(false)
    setIsSending(true)
    const isTaken = await onSay(fields.text.trim()).catch((error) => {
      onError(error)
      return false
    })
    setIsSending(false)
    if (isTaken) reset(fields)
    else if (isShown()) open()
  }

  function handleKey(event: KeyboardEvent) {
    if (event.key === 'Escape' && !event.nativeEvent.isComposing) close()
    else if (isCommandEnter(event) && canSend) void send()
  }

  if (!isOpen) {
    return isRunning ? null : (
      <BusyButton ref={focusRef} busy={isSending} onClick={open}>
        {t('manager.card.change')}
      </BusyButton>
    )
  }
  return (
    <div className="bm-card-change">
      <textarea
        ref={focusRef}
        className="bm-input"
        rows={2}
        aria-label={t('manager.card.change')}
        placeholder={t('manager.card.changePlaceholder')}
        value={fields.text}
        onChange={({ target }) => change({ text: target.value })}
        onKeyDown={handleKey}
      />
      <div className="bm-row">
        <DictateButton
          wsId={wsId}
          onText={(text) => change({ text: appendText(fields.text, text) })}
          onError={onError}
        />
        <button type="button" className="bm-btn bm-btn-primary" disabled={!canSend} onClick={send}>
          {t('manager.card.changeSend')}
        </button>
        <CloseButton onClick={close} />
      </div>
    </div>
  )
}
