/*
 * Offers the alignments as a row of icons. The choices and their order come from `MAIL_ALIGNS`,
 * while `ALIGNS` adds the icon and the text key to each, so a new alignment needs an entry in
 * both.
 */
import { AlignCenter, AlignLeft, AlignRight } from 'lucide-react'
import { MAIL_ALIGNS, type MailAlign } from '../../../../../../shared/mail/document/mailDocument.ts'
import { useT } from '../../../../i18n/useT.ts'
import { BlockChoiceField } from './BlockChoiceField.tsx'

const ALIGNS = {
  left: { Icon: AlignLeft, name: 'mail.inspector.alignLeft' },
  center: { Icon: AlignCenter, name: 'mail.inspector.alignCenter' },
  right: { Icon: AlignRight, name: 'mail.inspector.alignRight' },
} as const

interface BlockAlignFieldProps {
  value: MailAlign
  onChange: (align: MailAlign) => void
}

export function BlockAlignField({ value, onChange }: BlockAlignFieldProps) {
  const { t } = useT()
  return (
    <BlockChoiceField
      label={t('mail.inspector.align')}
      options={MAIL_ALIGNS}
      value={value}
      text={(align) => {
        // The icon is hidden from screen readers, so the name is repeated as hidden text. The
        // title shows it to mouse users.
        const { Icon, name } = ALIGNS[align]
        return (
          <span title={t(name)}>
            <Icon size={16} aria-hidden />
            <span className="bm-sr-only">{t(name)}</span>
          </span>
        )
      }}
      onChange={onChange}
    />
  )
}
