import { Send } from 'lucide-react'
import { useState } from 'react'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import {
  attestEmailConsent,
  type ConversationRef,
  requestEmailConsent,
} from '../../../data/inbox/conversationActions.ts'
import type { MessageKey } from '../../../i18n/messages.ts'
import { useT } from '../../../i18n/useT.ts'
import { BusyButton } from '../../ui/BusyButton.tsx'
import { Message } from '../../ui/Message.tsx'
import { useAttempt } from '../../ui/useAttempt.ts'

const CONSENT_BADGE_CLASSES = {
  none: 'bm-badge',
  pending: 'bm-badge bm-badge-warn',
  confirmed: 'bm-badge bm-badge-ok',
  unsubscribed: 'bm-badge bm-badge-danger',
}

interface EmailConsentBlockProps {
  wsId: string
  conv: Conversation
  canEdit: boolean
}

/** Whether the person wants the workspace's e-mails. The answer belongs to the saved address. */
export function EmailConsentBlock({ wsId, conv, canEdit }: EmailConsentBlockProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  const [done, setDone] = useState<MessageKey>()
  const status = conv.emailConsent.status ?? 'none'
  const mayAsk = canEdit && status === 'none'
  const mayAttest = mayAsk && conv.emailSource === 'manual'

  const run = (action: (conversation: ConversationRef) => Promise<unknown>, text: MessageKey) =>
    attempt(async () => {
      setDone(undefined)
      await action({ wsId, conversationId: conv.id })
      setDone(text)
    })

  return (
    <div className="bm-contact-consent">
      <p className="bm-row">
        <span className="bm-label">{t('inbox.contact.consent')}</span>
        <span className={CONSENT_BADGE_CLASSES[status]}>{t(`inbox.contact.consent.${status}`)}</span>
      </p>
      {mayAsk && (
        <div className="bm-row">
          <BusyButton
            className="bm-btn bm-btn-secondary bm-btn-small"
            icon={<Send size={16} aria-hidden />}
            onClick={() => run(requestEmailConsent, 'inbox.contact.askConfirmSent')}
          >
            {t('inbox.contact.askConfirm')}
          </BusyButton>
          {mayAttest && (
            <BusyButton
              className="bm-btn bm-btn-secondary bm-btn-small"
              title={t('inbox.contact.markAgreedHint')}
              onClick={() => run(attestEmailConsent, 'inbox.contact.markAgreedDone')}
            >
              {t('inbox.contact.markAgreed')}
            </BusyButton>
          )}
        </div>
      )}
      {mayAttest && <p className="bm-hint">{t('inbox.contact.markAgreedHint')}</p>}
      {status === 'pending' && !done && <p className="bm-hint">{t('inbox.contact.pendingHint')}</p>}
      {done && <Message tone="ok">{t(done)}</Message>}
      {error && <Message tone="danger">{error}</Message>}
    </div>
  )
}
