/*
 * Shows a text that can be copied but not changed, with a button to copy it. The input and the
 * textarea share one set of attributes, so they behave alike.
 */
import type { FocusEvent } from 'react'
import { Field } from '../../../../components/forms/Field.tsx'
import { CopyButton } from '../../../../components/ui/CopyButton.tsx'
import { useT } from '../../../../i18n/useT.ts'

interface FormCopyFieldProps {
  label: string
  value: string
  multiline?: boolean
}

/** Something to take along to another web site. */
export function FormCopyField({ label, value, multiline = false }: FormCopyFieldProps) {
  const { t } = useT()
  const text = {
    value,
    readOnly: true,
    spellCheck: false,
    // Selects the whole text on focus, so that it can be copied with the keyboard too. This works
    // because the field is read-only and not disabled.
    onFocus: ({ target }: FocusEvent<HTMLInputElement | HTMLTextAreaElement>) => target.select(),
  }
  return (
    <div className="bm-form-copy">
      <Field label={label}>
        {multiline ? <textarea rows={4} wrap="off" {...text} /> : <input {...text} />}
      </Field>
      <CopyButton text={value} label={t('email.forms.copy')} copiedLabel={t('email.forms.copied')} />
    </div>
  )
}
