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
  /** True while the chat is loading. A message is then sent as soon as it has loaded. */
  isWaiting: boolean
  /** True while the agent is answering another message. */
  isThinking: boolean
  onSend: (words: UnsentMessage) => void
  onError: (text: string) => void
}

/** The field for messages to the agent. Its draft is stored locally until it is sent. */
export function ChatComposer({ wsId, messages, isWaiting, isThinking, onSend, onError }: ChatComposerProps) {
  const { t } = useT()
  const box = useRef<HTMLTextAreaElement>(null)
  const { typed, words, type, clear } = useChatDraft(chatDraftKey(wsId), messages)
  /** A message to send when the chat has loaded. Changing its text cancels it, but more text may follow. */
  const [early, setEarly] = useState<UnsentMessage>()
  if (early && !words.text.startsWith(early.text)) setEarly(undefined)

  function say(pressed: UnsentMessage) {
    setEarly(undefined)
    clear(pressed.text)
    onSend(pressed)
  }

  function send() {
    if (!words.text || isThinking) return
    if (isWaiting) setEarly(words)
    else say(words)
  }

  const sayLate = useEffectEvent(say)
  // A layout effect runs before the next key press, which could otherwise be lost when the sent text is removed.
  useLayoutEffect(() => {
    if (early && !isWaiting && !isThinking) sayLate(early)
  }, [early, isWaiting, isThinking])

  // A phone's keyboard covers the lower half of the page, so scroll the field into view.
  useEffect(() => {
    const view = window.visualViewport
    const show = () => {
      if (document.activeElement === box.current)
        box.current?.parentElement?.scrollIntoView({ block: 'nearest' })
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
    // Sending empties the field, which disables the focused button. `detail` is 0 if it was pressed with the keyboard.
    if (detail === 0) box.current?.focus()
    send()
  }

  return (
    <div ref={reserveBarSpaceAlways} className="bm-chat-composer">
      <textarea
        ref={box}
        className="bm-input"
        rows={2}
        aria-label={t('manager.placeholder')}
        placeholder={t('manager.placeholder')}
        value={typed}
        onChange={({ target }) => type(target.value)}
        onKeyDown={handleKey}
      />
      <div className="bm-chat-dictate">
        <DictateButton wsId={wsId} onText={(spoken) => type(appendText(typed, spoken))} onError={onError} />
      </div>
      <BusyButton
        className="bm-btn bm-btn-primary"
        icon={<SendHorizontal size={18} aria-hidden />}
        busy={isThinking || early !== undefined}
        disabled={!words.text}
        // Keeps the focus in the field, so that a phone's keyboard stays open.
        onMouseDown={(event) => event.preventDefault()}
        onClick={handlePress}
      >
        {t('manager.send')}
      </BusyButton>
    </div>
  )
}
