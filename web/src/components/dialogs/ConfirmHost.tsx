/*
 * Shows one question at a time in a modal card and passes the answer on to the confirm service. A
 * request arrives through the registered state setter; the effect on `request` then remembers the
 * old focus, moves it into the card and starts to listen for keys. Both buttons, Escape and the
 * backdrop end in `close`, which removes the card, answers and returns the focus.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useT } from '../../i18n/useT.ts'
import { answerConfirm, type ConfirmRequest, setConfirmHost } from '../../services/confirm.ts'
import { type FocusPath, findFocusToRestore, returnFocus } from '../hooks/recoverFocus.ts'
import { Backdrop } from './Backdrop.tsx'
import { isTyping, wrapFocus } from './useFocusTrap.ts'
import './ConfirmHost.css'

/** Shows the question of `askConfirm`. A newer question replaces it. */
export function ConfirmHost() {
  const { t } = useT()
  const [request, setRequest] = useState<ConfirmRequest | null>(null)
  const cardRef = useRef<HTMLDivElement>(null)
  const confirmRef = useRef<HTMLButtonElement>(null)
  // Where the focus goes back to after the answer.
  const focusBefore = useRef<FocusPath>([])

  // Registers the setter itself, so a request from outside React goes straight into the state.
  useEffect(() => setConfirmHost(setRequest), [])

  function close(answer: boolean) {
    setRequest(null)
    answerConfirm(answer)
    returnFocus(focusBefore.current)
  }

  const handleKey = useEffectEvent((event: KeyboardEvent) => {
    // Keeps the key from the page's shortcuts.
    event.stopImmediatePropagation()
    // A key held since before the question opened would otherwise press the focused button through
    // its repeats.
    if (event.repeat && (event.key === 'Enter' || event.key === ' ')) event.preventDefault()
    if (event.key === 'Escape') close(false)
    // The buttons are in the order of the page: cancel, then confirm.
    if (event.key === 'Tab') wrapFocus(Array.from(cardRef.current?.querySelectorAll('button') ?? []), event)
  })

  useEffect(() => {
    if (!request) return
    // Must run before the focus moves. If a newer question replaces an open one, the focus is
    // already in the card, and the first remembered place is kept.
    if (!cardRef.current?.contains(document.activeElement)) focusBefore.current = findFocusToRestore()
    // Otherwise, the next key of somebody who is typing would answer the question.
    const firstFocus = isTyping() ? cardRef : confirmRef
    firstFocus.current?.focus()
    const listen = (event: KeyboardEvent) => handleKey(event)
    // In the capture phase, `window` gets the key before the listeners of the document and its
    // elements, so `handleKey` can keep it from them.
    window.addEventListener('keydown', listen, { capture: true })
    return () => window.removeEventListener('keydown', listen, { capture: true })
  }, [request])

  if (!request) return null

  const { title, message, items = [], danger } = request
  const confirmLabel = request.confirmLabel ?? t('common.confirm')

  return (
    <Backdrop className="bm-confirm-backdrop" onPress={() => close(false)}>
      <div
        ref={cardRef}
        className="bm-card bm-confirm"
        role="alertdialog"
        aria-modal="true"
        tabIndex={-1}
        aria-labelledby="bm-confirm-title"
        aria-describedby={message ? 'bm-confirm-message' : undefined}
      >
        <h2 id="bm-confirm-title" className={title ? undefined : 'bm-sr-only'}>
          {title || confirmLabel}
        </h2>
        {message && <p id="bm-confirm-message">{message}</p>}
        {items.length > 0 && (
          <ul>
            {items.map((item, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two items may have the same text.
              <li key={index}>{item}</li>
            ))}
          </ul>
        )}
        <footer>
          <button type="button" className="bm-btn bm-btn-secondary" onClick={() => close(false)}>
            {request.cancelLabel ?? t('common.cancel')}
          </button>
          <button
            ref={confirmRef}
            type="button"
            className={danger ? 'bm-btn bm-btn-danger' : 'bm-btn bm-btn-primary'}
            onClick={() => close(true)}
          >
            {confirmLabel}
          </button>
        </footer>
      </div>
    </Backdrop>
  )
}
