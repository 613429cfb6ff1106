import { MessageSquareText, SendHorizontal } from 'lucide-react'
import { type KeyboardEvent, useLayoutEffect, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import type { SavedReply } from '../../../../../shared/inbox/savedReply.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { isEnter } from '../../../utils/isEnter.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'
import { findBlanks, selectBlank } from '../blanks.ts'
import { SavedReplyPicker } from './SavedReplyPicker.tsx'
import './ReplyBox.css'

const GROWS_BY_ITSELF = 'fieldSizing' in document.documentElement.style

interface ReplyBoxProps {
  wsId: string
  text: string
  onWrite: (text: string) => void
  onSend: () => void
  isSending: boolean
  maxLength: number
  /** Why nothing can be sent now, for example because the contact's last message is more than 24 hours old. */
  obstacle: string | undefined
  replies: SavedReply[]
  participantName: string | undefined
}

export function ReplyBox(props: ReplyBoxProps) {
  const { wsId, text, onWrite, onSend, isSending, maxLength, obstacle, replies, participantName } = props
  const { t } = useT()
  const isTouch = useMediaQuery('(pointer: coarse)')
  const [isPicking, setIsPicking] = useState(false)
  const box = useRef<HTMLTextAreaElement>(null)

  const excess = text.trim().length - maxLength
  const canSend = !obstacle && !isSending && text.trim() !== '' && excess <= 0

  // Makes the text area grow with its text in browsers without `field-sizing`.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the height depends on the text, or on the placeholder.
  useLayoutEffect(() => {
    if (!box.current || GROWS_BY_ITSELF) return
    box.current.style.height = 'auto'
    box.current.style.height = `${box.current.scrollHeight + 2}px`
  }, [text, obstacle])

  function handleChange(next: string) {
    if (next === '/' && !text && replies.length > 0) setIsPicking(true)
    else onWrite(next)
  }

  function handleKey(event: KeyboardEvent) {
    if (!isEnter(event) || event.shiftKey || isTouch) return
    event.preventDefault()
    if (canSend) void send()
  }

  /** Asks for confirmation if the text still has a blank, such as "[opening hours]". */
  async function send() {
    const [blank] = findBlanks(text)
    const isConfirmed =
      !blank ||
      (await askConfirm({
        title: t('inbox.blankTitle'),
        message: t('inbox.blankText', { blank }),
        confirmLabel: t('inbox.blankSend'),
      }))
    if (isConfirmed) onSend()
    else if (blank && box.current) selectBlank(box.current, blank)
  }

  function insert(reply: string) {
    // Close the picker first, because closing it moves the focus.
    flushSync(() => {
      onWrite(text && !/\s$/.test(text) ? `${text} ${reply}` : text + reply)
      setIsPicking(false)
    })
    if (!box.current) return
    const [blank] = findBlanks(reply)
    if (blank) selectBlank(box.current, blank)
    else box.current.focus()
  }

  return (
    <div className="bm-reply">
      {excess > 0 && (
        <p className="bm-hint bm-hint-error" role="status">
          {t('inbox.tooLong', { n: excess })}
        </p>
      )}
      {obstacle && text && (
        <p className="bm-hint" role="status">
          {obstacle}
        </p>
      )}
      <div>
        <button
          type="button"
          className="bm-btn bm-btn-ghost bm-btn-icon"
          title={t('inbox.savedReplies')}
          aria-label={t('inbox.savedReplies')}
          aria-haspopup="dialog"
          aria-expanded={isPicking}
          disabled={Boolean(obstacle) || isSending}
          onClick={() => setIsPicking(!isPicking)}
        >
          <MessageSquareText size={20} aria-hidden />
        </button>
        <SavedReplyPicker
          wsId={wsId}
          open={isPicking}
          onClose={() => setIsPicking(false)}
          replies={replies}
          participantName={participantName}
          onInsert={insert}
        />
      </div>
      <textarea
        ref={box}
        className="bm-input"
        rows={1}
        placeholder={obstacle ?? t('inbox.replyPlaceholder')}
        aria-label={t('inbox.replyPlaceholder')}
        // Text that was typed while an answer was still possible can be copied or deleted.
        disabled={Boolean(obstacle) && !text}
        // Unlike `disabled`, this keeps the focus, and a phone's keyboard open.
        readOnly={isSending}
        value={text}
        onChange={({ target }) => handleChange(target.value)}
        onKeyDown={handleKey}
      />
      <BusyButton
        className="bm-btn bm-btn-primary bm-btn-icon"
        aria-label={t('inbox.send')}
        icon={<SendHorizontal size={20} aria-hidden />}
        busy={isSending}
        disabled={!canSend}
        // Keeps the focus in the text area, so that a phone's keyboard stays open.
        onMouseDown={(event) => event.preventDefault()}
        onClick={send}
      />
    </div>
  )
}
