import { SendHorizontal } from 'lucide-react'
import { type KeyboardEvent, type MouseEvent, useEffect, useRef } from 'react'
import { reserveBarSpaceAlways } from '../../../components/hooks/reserveBarSpace.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { type Store, useStore } from '../../../utils/createStore.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'

interface ChatComposerProps {
  wsId: string
  draft: Store<string>
  /** True while the chat is loading or the agent is answering. */
  isBusy: boolean
  onSend: (text: string) => void
  onError: (text: string) => void
}

export function ChatComposer({ wsId, draft, isBusy, onSend, onError }: ChatComposerProps) {
  const { t } = useT()
  const fieldRef = useRef<HTMLTextAreaElement>(null)
  const text = useStore(draft)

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
    onSend(text)
  }

  function handlePress({ detail }: MouseEvent) {
    // After a press with the keyboard, whose `detail` is 0, the focus returns to the field.
    if (detail === 0) fieldRef.current?.focus()
    onSend(text)
  }

  return (
    <div ref={reserveBarSpaceAlways} className="bm-chat-composer">
      <textarea
        ref={fieldRef}
        className="bm-input"
        rows={2}
        aria-label={t('manager.placeholder')}
        placeholder={t('manager.placeholder')}
        value={text}
        onChange={({ target }) => draft.set(target.value)}
        onKeyDown={handleKey}
      />
      <div className="bm-chat-dictate">
        <DictateButton
          wsId={wsId}
          onText={(spoken) => draft.set(appendText(draft.get(), spoken))}
          onError={onError}
        />
      </div>
      <BusyButton
        className="bm-btn bm-btn-primary"
        icon={<SendHorizontal size={18} aria-hidden />}
        busy={isBusy}
        disabled={!text.trim()}
        // Keeps the focus in the field, so that a phone's keyboard stays open.
        onMouseDown={(event) => event.preventDefault()}
        onClick={handlePress}
      >
        {t('manager.send')}
      </BusyButton>
    </div>
  )
}
