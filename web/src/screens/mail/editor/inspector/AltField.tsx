/*
 * Binds the generic text field to the alternative text of a picture: it supplies the labels, the
 * length limit and the function that cleans a line, while the value stays with the parent.
 */
import { MAIL_LIMITS } from '../../../../../../shared/mail/document/mailDocument.ts'
import { cleanMailLine } from '../../../../../../shared/mail/document/mailValues.ts'
import { useT } from '../../../../i18n/useT.ts'
import { BlockTextField } from './BlockTextField.tsx'

interface AltFieldProps {
  value: string
  onChange: (alt: string) => void
}

export function AltField({ value, onChange }: AltFieldProps) {
  const { t } = useT()
  return (
    <BlockTextField
      label={t('mail.inspector.altText')}
      placeholder={t('mail.inspector.altPlaceholder')}
      value={value}
      limit={MAIL_LIMITS.alt}
      clean={cleanMailLine}
      onChange={onChange}
    />
  )
}
