import type { ReactNode } from 'react'
import { Field } from '../../../../components/forms/Field.tsx'
import { useDebounced } from '../../../../components/hooks/useDebounced.ts'
import { useT } from '../../../../i18n/useT.ts'
import { getLinkError, parseLink } from './typedLink.ts'

interface MailLinkFieldProps {
  label: ReactNode
  list?: string
  text: string
  onType: (text: string) => void
  /** Returns the link for a typed text, or an empty string. */
  parse?: (typed: string) => string
}

export function MailLinkField({ label, list, text, onType, parse = parseLink }: MailLinkFieldProps) {
  const { t } = useT()
  // The error appears when typing pauses. If it appeared on blur, it would move the button that the member is pressing.
  const isTyping = useDebounced(text, 700) !== text
  const link = parse(text)
  const error = link ? undefined : getLinkError(text, !isTyping)
  return (
    <Field label={label} error={error && t(error)}>
      <input
        type="url"
        list={list}
        placeholder={t('mail.inspector.linkPlaceholder')}
        value={text}
        onChange={({ target }) => onType(target.value)}
        onBlur={() => link && link !== text && onType(link)}
      />
    </Field>
  )
}
