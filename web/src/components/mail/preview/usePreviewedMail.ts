/*
 * Renders an e-mail for the preview with the workspace's sender and footer and, if given, a
 * contact's name. The result is memoised and rendered again only when one of those inputs changes.
 * The sender's name is worked out separately on each render, so it doesn't depend on whether the
 * e-mail could be rendered.
 */
import { useMemo } from 'react'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { senderNameOf } from '../../../../../shared/mail/mailSender.ts'
import type { RenderedMail } from '../../../../../shared/mail/render/renderContext.ts'
import { renderMail } from '../../../../../shared/mail/render/renderMail.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useMailFooterContext, useMailSender } from '../../../data/mail/mailFooter.ts'
import { MAIL_URLS } from '../../../data/mail/mailUrls.ts'
import type { PreviewContact } from '../../../data/mail/previewContacts.ts'
import { useT } from '../../../i18n/useT.ts'

type PreviewedMail = Pick<RenderedMail, 'subject' | 'preheader' | 'html' | 'text' | 'bytes'>

/**
 * Stands in when rendering throws, so that callers can read every field without a null check.
 */
const EMPTY_MAIL: PreviewedMail = { subject: '', preheader: '', html: '', text: '', bytes: 0 }

interface PreviewOptions {
  wsId: string
  content: MailDocument
  /**
   * Without a contact, both names reach `renderMail` as undefined.
   */
  contact?: PreviewContact
}

export function usePreviewedMail({ wsId, content, contact }: PreviewOptions) {
  const { t } = useT()
  const { sender, footer } = useMailFooterContext(wsId)
  const { item: stored } = useMailSender(wsId)
  const { postalAddress } = sender
  const workspaceName = useWorkspace().current?.name
  // `||` rather than `??`, so that an empty company name also gives way to the workspace's name.
  // `senderName` below skips the workspace's name and ends with a translated text.
  const companyName = sender.companyName || workspaceName
  // The memo depends on the names, not on `contact`: every incoming message creates new contact objects.
  const { firstName, lastName } = contact ?? {}

  // The error is caught here because one thrown while React renders would take down the
  // surrounding components, not just the preview.
  const mail = useMemo(() => {
    try {
      return renderMail(content, {
        mode: 'preview',
        urls: MAIL_URLS,
        sender: { companyName, postalAddress },
        footer,
        contact: { first_name: firstName, last_name: lastName },
      })
    } catch (error) {
      console.error('[mailPreview] renderMail', error)
      return EMPTY_MAIL
    }
  }, [content, companyName, postalAddress, footer, firstName, lastName])

  return {
    mail,
    senderName: senderNameOf(stored ?? {}) || sender.companyName || t('mail.preview.senderFallback'),
  }
}
