/*
 * Shows the address input and, in workspaces that send e-mails, the consent that belongs to it.
 * Consent applies to the stored address, so while the text differs from it, a note to save first
 * replaces the block. The block has the address as its key, so its messages start anew when
 * another address is stored.
 */
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { parseOption } from '../../../../../shared/stored.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { Field } from '../../forms/Field.tsx'
import { Message } from '../../ui/Message.tsx'
import { normalizeTypedEmail } from './contactForm.ts'
import { EmailConsentBlock } from './EmailConsentBlock.tsx'

interface EmailFieldProps {
  wsId: string
  conv: Conversation
  canEdit: boolean
  text: string
  onChange: (text: string) => void
}

export function EmailField({ wsId, conv, canEdit, text, onChange }: EmailFieldProps) {
  const { t } = useT()
  const sendsEmails = useWorkspace().current?.brindlemail === true
  // Without an address, an empty input therefore counts as saved.
  const stored = conv.email ?? ''
  const isSaved = text === stored || normalizeTypedEmail(text) === stored
  const source = parseOption(conv.emailSource, ['flow', 'form', 'manual'])

  return (
    <>
      <Field
        label={t('inbox.contact.email')}
        hint={isSaved && source && t(`inbox.contact.emailSource.${source}`)}
      >
        <input
          type="email"
          value={text}
          disabled={!canEdit}
          onChange={({ target }) => onChange(target.value)}
        />
      </Field>
      {sendsEmails && isSaved && conv.email && (
        <EmailConsentBlock key={conv.email} wsId={wsId} conv={conv} canEdit={canEdit} />
      )}
      {sendsEmails && !isSaved && (
        <div className="bm-contact-consent">
          <p className="bm-label">{t('inbox.contact.consent')}</p>
          <Message tone="warn">{t('inbox.contact.consentSaveFirst')}</Message>
        </div>
      )}
    </>
  )
}
