import { type ReactNode, useState } from 'react'
import { Field } from '../../../../components/forms/Field.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { getLinkError, parseLink } from './typedLink.ts'

interface MailLinkFieldProps {
  label: ReactNode
  list?: string
  text: string
  onType: (text: string) => void
  /** Expands short forms, such as "@name" to the URL of a profile. */
  expandShortForm?: (typed: string) => string | undefined
}

export function MailLinkField({ label, list, text, onType, expandShortForm }: MailLinkFieldProps) {
  const { t } = useT()
  const [isDone, setDone] = useState(true)
  const expanded = expandShortForm?.(text)
  const error = expanded ? undefined : getLinkError(text, isDone)
  return (
    <Field label={label} error={error && t(error)}>
      <input
        type="url"
        list={list}
        placeholder={t('mail.inspector.linkPlaceholder')}
        value={text}
        onChange={({ target }) => {
          setDone(false)
          onType(target.value)
        }}
        onBlur={() => {
          setDone(true)
          const link = expanded ?? parseLink(text)
          if (link && link !== text) onType(link)
        }}
      />
    </Field>
  )
}
