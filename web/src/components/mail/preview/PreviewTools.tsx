/*
 * Draws the controls above a preview: device, dark mode, images and contact. It holds no state of
 * its own; the values come from `settings`, and each control reports just its own field through
 * `onChange`. The caller must merge that field into the settings and pass them back, or the
 * control keeps its old value.
 */
import { Monitor, Smartphone } from 'lucide-react'
import type { PreviewContact } from '../../../data/mail/previewContacts.ts'
import { useT } from '../../../i18n/useT.ts'
import { Check } from '../../forms/Check.tsx'
import { Field } from '../../forms/Field.tsx'
import { PressedTabs } from '../../ui/PressedTabs.tsx'
import type { PreviewDevice } from './MailPreviewFrame.tsx'

export interface PreviewSettings {
  device: PreviewDevice
  isDark: boolean
  showsImages: boolean
  /**
   * Empty when no contact is chosen, which is also the value of the first option in the select.
   */
  contactId: string
}

interface PreviewToolsProps {
  settings: PreviewSettings
  contacts: PreviewContact[]
  /**
   * Gets a partial object such as `{ isDark: true }`, never the whole settings.
   */
  onChange: (change: Partial<PreviewSettings>) => void
}

/**
 * `as const` keeps the device names as literal types, which the message keys and `PreviewDevice`
 * need.
 */
const DEVICES = [
  { device: 'desktop', Icon: Monitor },
  { device: 'phone', Icon: Smartphone },
] as const

const formatContact = ({ firstName, lastName, email }: PreviewContact): string => {
  // `trim` removes the space that a missing name leaves: an empty first name with "Berg" gives
  // "Berg", and two empty names give "", so only the e-mail address is shown.
  const name = `${firstName} ${lastName}`.trim()
  return name ? `${name} (${email})` : email
}

export function PreviewTools({ settings, contacts, onChange }: PreviewToolsProps) {
  const { t } = useT()
  return (
    <div className="bm-mail-preview-tools">
      <PressedTabs
        value={settings.device}
        tabs={DEVICES.map(({ device, Icon }) => ({
          value: device,
          text: (
            <>
              <Icon size={16} aria-hidden /> {t(`mail.preview.${device}`)}
            </>
          ),
        }))}
        onChange={(device) => onChange({ device })}
      />
      <Check
        checked={settings.isDark}
        title={t('mail.preview.darkSimNote')}
        onChange={(isDark) => onChange({ isDark })}
      >
        {t('mail.preview.darkSim')}
      </Check>
      <Check checked={settings.showsImages} onChange={(showsImages) => onChange({ showsImages })}>
        {t('mail.preview.showImages')}
      </Check>
      <Field label={t('mail.preview.contact')}>
        <select value={settings.contactId} onChange={({ target }) => onChange({ contactId: target.value })}>
          <option value="">{t('mail.preview.contactNone')}</option>
          {contacts.map((contact) => (
            <option key={contact.id} value={contact.id}>
              {formatContact(contact)}
            </option>
          ))}
        </select>
      </Field>
    </div>
  )
}
