/*
 * Draws the bar below the editor: an error message, the buttons for back and next, and a button
 * that opens the preview in a dialog. Whether the dialog is open is read from the state of the
 * current history entry, so opening and closing it are navigations and need no state here.
 */
import { Eye } from 'lucide-react'
import { type ReactElement, useRef } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { Dialog } from '../../../components/dialogs/Dialog.tsx'
import { reserveBarSpace } from '../../../components/hooks/reserveBarSpace.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'

interface EditorFooterProps {
  error: string
  isFirst: boolean
  isLast: boolean
  onBack: () => void
  onNext: () => Promise<void>
  preview: ReactElement
}

export function EditorFooter({
  error: message,
  isFirst,
  isLast,
  onBack,
  onNext,
  preview,
}: EditorFooterProps) {
  const { t } = useT()
  // The query and the other values in the state are copied to the preview's entry, so that opening
  // the preview loses nothing that the page keeps there.
  const { search, state, key } = useLocation()
  const navigate = useNavigate()
  // The preview has its own history entry, so that the browser's Back closes only the preview.
  const openPreview = () => navigate({ search }, { state: { ...state, isPreviewOpen: true } })
  // The history entry whose preview was closed. A second click on "Close" must not go back further.
  const closedKey = useRef('')
  // If the entry has the key "a", the first call goes back and remembers "a". A second call before
  // the location has changed finds the same key and does nothing. A ref is used because it changes
  // at once, without waiting for a render.
  function closePreview() {
    if (closedKey.current !== key) navigate(-1)
    closedKey.current = key
  }
  return (
    <footer ref={reserveBarSpace} className="bm-flow-foot">
      {message && <Message tone="danger">{message}</Message>}
      <BusyButton onClick={onBack}>{t(isFirst ? 'common.cancel' : 'common.back')}</BusyButton>
      <button
        type="button"
        className="bm-btn bm-btn-ghost bm-btn-icon bm-flow-show"
        aria-label={t('flows.preview.title')}
        title={t('flows.preview.title')}
        onClick={openPreview}
      >
        <Eye size={20} aria-hidden />
      </button>
      <BusyButton className="bm-btn bm-btn-primary" onClick={onNext}>
        {t(isLast ? 'flows.save' : 'common.next')}
      </BusyButton>
      {state?.isPreviewOpen && (
        <Dialog title={t('flows.preview.title')} onClose={closePreview}>
          {preview}
        </Dialog>
      )}
    </footer>
  )
}
