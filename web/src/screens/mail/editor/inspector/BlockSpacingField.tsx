/*
 * Offers the mail paddings as a choice. The options and their order come from the keys of
 * `MAIL_PADDINGS`, so a padding added there also needs a text under `mail.inspector.pad`.
 */
import { MAIL_PADDINGS, type MailPadding } from '../../../../../../shared/mail/document/mailDocument.ts'
import { useT } from '../../../../i18n/useT.ts'
import { BlockChoiceField } from './BlockChoiceField.tsx'

const PADDINGS = Object.keys(MAIL_PADDINGS) as MailPadding[]

interface BlockSpacingFieldProps {
  value: MailPadding | undefined
  onChange: (padding: MailPadding) => void
}

/**
 * A block without a stored padding is shown as 'm'.
 */
export function BlockSpacingField({ value = 'm', onChange }: BlockSpacingFieldProps) {
  const { t } = useT()
  return (
    <BlockChoiceField
      label={t('mail.inspector.padding')}
      options={PADDINGS}
      value={value}
      text={(padding) => t(`mail.inspector.pad.${padding}`)}
      onChange={onChange}
    />
  )
}
