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
import { keepClearAlways } from '../../../components/hooks/keepClear.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'
import { chatDraftName } from './said.ts'
import { type ChatWords, useChatDraft } from './useChatDraft.ts'

interface ChatComposerProps {
  wsId: string
  /** Of the chat that is shown. */
  messages: ManagerMessage[]
  /** It will be able to take something in a moment. */
  isWaiting: boolean
  /** The agent answers something else. */
  isThinking: boolean
  onSend: (words: ChatWords) => void
  onError: (text: string) => void
}

/** Where a member writes to the agent. What they write stays until it is sent, wherever they go. */
export function ChatComposer({ wsId, messages, isWaiting, isThinking, onSend, onError }: ChatComposerProps) {
  const { t } = useT()
  const box = useRef<HTMLTextAreaElement>(null)
  const { typed, words, type, clear } = useChatDraft(chatDraftName(wsId), messages)
  /** What stood there at a press that came too early. Whoever changes it takes the press back. */
  const [early, setEarly] = useState<ChatWords>()
  if (early && !words.text.startsWith(early.text)) setEarly(undefined)

  function say(pressed: ChatWords) {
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
  // Before a key can be pressed in a field that still holds them.
  useLayoutEffect(() => {
    if (early && !isWaiting && !isThinking) sayLate(early)
  }, [early, isWaiting, isThinking])

  // A phone's keyboard takes the room of the half of the page that the field stands in.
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
    // The emptied field turns the button off, which would lose the focus of whoever pressed it by key.
    if (detail === 0) box.current?.focus()
    send()
  }

  return (
    <div ref={keepClearAlways} className="bm-chat-composer">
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
        // The focus stays in the field, and a phone's keyboard open.
        onMouseDown={(event) => event.preventDefault()}
        onClick={handlePress}
      >
        {t('manager.send')}
      </BusyButton>
    </div>
  )
}
