/*
 * Shows an e-mail in a dialog as its reader would get it, optionally with the names of a chosen
 * contact. The settings and the contact id live here; `PreviewTools` reports changes to them. The
 * contact and the content go through `usePreviewedMail`, whose result feeds the inbox line, the
 * size meter and both tabs, so these describe the same rendered e-mail.
 */
import { useState } from 'react'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { usePreviewContacts } from '../../../data/mail/previewContacts.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { Dialog } from '../../dialogs/Dialog.tsx'
import { PressedTabs } from '../../ui/PressedTabs.tsx'
import { MailPreviewFrame } from './MailPreviewFrame.tsx'
import { type PreviewSettings, PreviewTools } from './PreviewTools.tsx'
import { SizeMeter } from './SizeMeter.tsx'
import { usePreviewedMail } from './usePreviewedMail.ts'
import './MailPreview.css'

interface MailPreviewProps {
  wsId: string
  content: MailDocument
  onClose: () => void
}

/**
 * Images start hidden, and the empty `contactId` matches the "no contact" option in
 * `PreviewTools`.
 */
const DEFAULT_SETTINGS: PreviewSettings = {
  device: 'desktop',
  isDark: false,
  showsImages: false,
  contactId: '',
}

export function MailPreview({ wsId, content, onClose }: MailPreviewProps) {
  const { t } = useT()
  const contacts = usePreviewContacts(wsId)
  // One object, because `PreviewTools` sends only the changed fields, which are spread over the
  // rest. `MailPreviewFrame` takes its options from the same object.
  const [settings, setSettings] = useState(DEFAULT_SETTINGS)
  // Kept apart from the settings, since it only selects which form of the rendered e-mail is
  // shown. The size meter stays the same on both tabs.
  const [tab, setTab] = useState<'html' | 'text'>('html')
  // Looked up on each render, so new details of the contact show at once. Setting state during the
  // render below makes React render again straight away, and it can't loop: the cleared id fails
  // the condition.
  const contact = contacts.find(({ id }) => id === settings.contactId)
  // Deselects a contact that leaves the list, so that it isn't selected again if it returns.
  if (settings.contactId && !contact) setSettings({ ...settings, contactId: '' })
  // Takes the contact itself and not its id, so without a match the e-mail is rendered for nobody
  // in particular.
  const { mail, senderName } = usePreviewedMail({ wsId, content, contact })

  return (
    <Dialog title={t('mail.preview.title')} wide onClose={onClose}>
      <div className="bm-mail-preview">
        <PreviewTools
          settings={settings}
          contacts={contacts}
          onChange={(change) => setSettings({ ...settings, ...change })}
        />
        {contact && (
          <p className="bm-mail-preview-names">
            <span>
              {formatNameAndValue(
                t('mail.preview.firstName'),
                contact.firstName || t('mail.preview.fieldEmpty'),
              )}
            </span>
            <span>
              {formatNameAndValue(
                t('mail.preview.lastName'),
                contact.lastName || t('mail.preview.fieldEmpty'),
              )}
            </span>
          </p>
        )}
        <section className="bm-mail-preview-line">
          <h3 className="bm-label">{t('mail.preview.inboxLine')}</h3>
          <p>
            <strong>{senderName}</strong> <span>{mail.subject || t('mail.preview.subjectEmpty')}</span>
          </p>
          {mail.preheader && <p className="bm-muted">{mail.preheader}</p>}
        </section>
        <div className="bm-mail-preview-bar">
          <PressedTabs
            value={tab}
            tabs={[
              { value: 'html', text: t('mail.preview.tabEmail') },
              { value: 'text', text: t('mail.preview.tabText') },
            ]}
            onChange={setTab}
          />
          <SizeMeter bytes={mail.bytes} />
        </div>
        {tab === 'html' ? (
          <MailPreviewFrame {...settings} html={mail.html} />
        ) : (
          <p className="bm-mail-preview-text">{mail.text || t('mail.preview.textEmpty')}</p>
        )}
      </div>
    </Dialog>
  )
}
