/*
 * Shows one contact in a modal sheet, with the panel that the caller passes as `children`. It
 * keeps no open or closed state: a press on the backdrop and the focus trap share the same
 * `onClose`, and the sheet goes away when the caller stops rendering it.
 */
import { MessageCircle } from 'lucide-react'
import type { ReactNode } from 'react'
import { createPortal } from 'react-dom'
import { Link } from 'react-router'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { Backdrop } from '../../../components/dialogs/Backdrop.tsx'
import { useFocusTrap } from '../../../components/dialogs/useFocusTrap.ts'
import { useT } from '../../../i18n/useT.ts'
import './ContactSheet.css'

interface ContactSheetProps {
  wsId: string
  contact: Conversation
  onClose: () => void
  children: ReactNode
}

export function ContactSheet({ wsId, contact, onClose, children }: ContactSheetProps) {
  const { t } = useT()
  const ref = useFocusTrap<HTMLDivElement>(onClose)
  // Rendering into `body` keeps the sheet clear of clipping and stacking in the page around it.
  // React events still bubble to the React parents, not only to `body`.
  return createPortal(
    <Backdrop className="bm-contact-backdrop" onPress={onClose}>
      <div
        ref={ref}
        className="bm-contact-sheet"
        role="dialog"
        aria-modal="true"
        aria-label={t('inbox.contact')}
        tabIndex={-1}
      >
        {contact.platform !== 'email' && (
          <Link className="bm-btn bm-btn-primary" to={`/w/${wsId}/inbox?c=${encodeURIComponent(contact.id)}`}>
            <MessageCircle size={18} aria-hidden />
            {t('contacts.openConversation')}
          </Link>
        )}
        {children}
      </div>
    </Backdrop>,
    document.body,
  )
}
