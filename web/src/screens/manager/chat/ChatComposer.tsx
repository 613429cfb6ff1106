import { SendHorizontal } from 'lucide-react'
import {
  type KeyboardEvent,
  type MouseEvent,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { reserveBarSpaceAlways } from '../../../components/hooks/reserveBarSpace.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'
import { chatDraftKey } from './pendingMessages.ts'
import { type UnsentMessage, useChatDraft } from './useChatDraft.ts'

interface ChatComposerProps {
  wsId: string
  messages: ManagerMessage[]
  isChatLoading: boolean
  isThinking: boolean
  onSend: (message: UnsentMessage) => void
  onError: (text: string) => void
}

export function ChatComposer({
  wsId,
  messages,
  isChatLoading,
  isThinking,
  onSend,
  onError,
}: ChatComposerProps) {
  const { t } = useT()
  const fieldRef = useRef<HTMLTextAreaElement>(null)
  const { typedText, message, setText, removeSent } = useChatDraft(chatDraftKey(wsId), messages)
  /**
   * A message to send when the chat has loaded. Cancelled if the member changes its text, but not if they add to the
   * end.
   */
  const [earlyMessage, setEarlyMessage] = useState<UnsentMessage>()
  if (earlyMessage && !message.text.startsWith(earlyMessage.text)) setEarlyMessage(undefined)

  function sendNow(unsent: UnsentMessage) {
    setEarlyMessage(undefined)
    removeSent(unsent.text)
    onSend(unsent)
  }

  function send() {
    if (!message.text || isThinking) return
    if (isChatLoading) setEarlyMessage(message)
    else sendNow(message)
  }

  const sendEarly = useEffectEvent(sendNow)
  // A layout effect removes the sent text before the next key press. A later effect could remove that key press too.
  useLayoutEffect(() => {
    if (earlyMessage && !isChatLoading && !isThinking) sendEarly(earlyMessage)
  }, [earlyMessage, isChatLoading, isThinking])

  // A phone's keyboard may cover the field, so scroll it into view.
  useEffect(() => {
    const view = window.visualViewport
    const show = () => {
      if (document.activeElement === fieldRef.current)
        fieldRef.current?.parentElement?.scrollIntoView({ block: 'nearest' })
    }
    view?.addEventListener('resize', show)
    return () => view?.removeEventListener('resize', show)
  }, [])

  function handleKey(event: KeyboardEvent) {
    if (!isCommandEnter(event)) return
    event.preventDefault()
    send()
  }

  function handlePress({ detail }: MouseEvent) {
    // After a press with the keyboard, whose `detail` is 0, the focus returns to the field.
    if (detail === 0) fieldRef.current?.focus()
    send()
  }

  return (
    <div ref={reserveBarSpaceAlways} className="bm-chat-composer">
      <textarea
        ref={fieldRef}
        className="bm-input"
        rows={2}
        aria-label={t('manager.placeholder')}
        placeholder={t('manager.placeholder')}
        value={typedText}
        onChange={({ target }) => setText(target.value)}
        onKeyDown={handleKey}
      />
      <div className="bm-chat-dictate">
        <DictateButton
          wsId={wsId}
          onText={(spoken) => setText(appendText(typedText, spoken))}
          onError={onError}
        />
      </div>
      <BusyButton
        className="bm-btn bm-btn-primary"
        icon={<SendHorizontal size={18} aria-hidden />}
        busy={isThinking || earlyMessage !== undefined}
        disabled={!message.text}
        // Keeps the focus in the field, so that a phone's keyboard stays open.
        onMouseDown={(event) => event.preventDefault()}
        onClick={handlePress}
      >
        {t('manager.send')}
      </BusyButton>
    </div>
  )
}
