/*
 * Lets a member tell the agent what to change about a card, behind a button that opens a small
 * form. Sending closes the form at once and opens it again, words included, if the message didn't
 * get through. The text lives in the component and not in the form, so it outlasts that closing.
 */
import { type KeyboardEvent, useState } from 'react'
import { recoverFocus } from '../../../components/hooks/recoverFocus.ts'
import { appendText } from '../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CloseButton } from '../../../components/ui/CloseButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'

interface CardRevisionFormProps {
  wsId: string
  isThinking: boolean
  /** Resolves to false if the chat could not accept the message, and rejects if sending fails. */
  onSay: (text: string) => Promise<boolean>
  onError: (error: unknown) => void
}

export function CardRevisionForm({ wsId, isThinking, onSay, onError }: CardRevisionFormProps) {
  const { t } = useT()
  const [isOpen, setIsOpen] = useState(false)
  const [text, setText] = useState('')
  // Gates both the button and the keyboard shortcut. While the agent is thinking, the form can
  // still be opened and filled in.
  const canSend = text.trim() !== '' && !isThinking

  function open() {
    // A press on the button starts empty. Reopening after a failed send doesn't pass through here,
    // which is how the words survive.
    setText('')
    setIsOpen(true)
  }

  async function send() {
    // Closed before waiting, so the same words can't be sent twice by a second press.
    setIsOpen(false)
    try {
      // True leaves the form closed; false, meaning the chat didn't accept the message, opens it
      // again.
      setIsOpen(!(await onSay(text.trim())))
    } catch (failure) {
      setIsOpen(true)
      onError(failure)
    }
  }

  function handleKey(event: KeyboardEvent) {
    // During input with an input method editor, Escape cancels the composition and must not close
    // the form.
    if (event.key === 'Escape' && !event.nativeEvent.isComposing) setIsOpen(false)
    else if (isCommandEnter(event) && canSend) void send()
  }

  if (!isOpen) {
    return <BusyButton onClick={open}>{t('manager.card.change')}</BusyButton>
  }
  // The ref is a module-level function, so it runs when the form appears and not on each
  // keystroke. Dictated words are added with a state updater, because the text may have changed
  // since the dictation began.
  return (
    <div ref={revealForm} className="bm-card-change">
      <textarea
        className="bm-input"
        rows={2}
        aria-label={t('manager.card.change')}
        placeholder={t('manager.card.changePlaceholder')}
        value={text}
        onChange={({ target }) => setText(target.value)}
        onKeyDown={handleKey}
      />
      <div className="bm-row">
        <DictateButton
          wsId={wsId}
          onText={(spoken) => setText((typed) => appendText(typed, spoken))}
          onError={onError}
        />
        <BusyButton className="bm-btn bm-btn-primary" disabled={!canSend} onClick={send}>
          {t('manager.card.changeSend')}
        </BusyButton>
        <CloseButton onClick={() => setIsOpen(false)} />
      </div>
    </div>
  )
}

/** Focuses the field after a press on "Change it", but not if the form opens again while the member types elsewhere. */
function revealForm(form: HTMLElement | null): void {
  // Scrolls the whole form and not just the field, so that its buttons are in sight too. React
  // also calls this with null when the form closes, hence the optional chaining.
  form?.scrollIntoView({ block: 'nearest' })
  recoverFocus(form?.querySelector('textarea') ?? null, form?.parentElement)
}
