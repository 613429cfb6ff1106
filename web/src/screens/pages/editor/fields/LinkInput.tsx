import { type ComponentProps, useId } from 'react'
import { sanitizeHref } from '../../../../../../shared/pages/check/sanitizeHref.ts'
import { pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import { OWN_URLS } from '../../../../data/pages/deploymentUrls.ts'
import { useT } from '../../../../i18n/useT.ts'
import { TextInput } from './textInputs.tsx'

interface LinkInputProps extends Omit<ComponentProps<typeof TextInput>, 'max' | 'type'> {
  /** Accepts "#form", a link to the form on the same page. */
  allowForm?: boolean
  /** Expands short forms, such as "@name" to the URL of a profile. */
  expandShortForm?: (typed: string) => string | undefined
}

/** Shows an error for an invalid link, but still passes it to `onChange`. */
export function LinkInput({
  allowForm = false,
  expandShortForm,
  'aria-describedby': describedBy,
  'aria-invalid': isFaulty,
  ...input
}: LinkInputProps) {
  const { t } = useT()
  const id = useId()
  const { value, onChange } = input
  const completed = expandShortForm?.(value) ?? completeLink(value)
  const isInvalid = !completed && isInvalidLink(value, allowForm)
  return (
    <>
      <TextInput
        // The type isn't "url", since links such as "example.com" are allowed too.
        inputMode="url"
        autoCapitalize="none"
        spellCheck={false}
        placeholder={t('pages.field.linkPlaceholder')}
        {...input}
        max={pageLimits.href}
        onBlur={() => completed && onChange(completed)}
        aria-invalid={isInvalid || isFaulty || undefined}
        aria-describedby={[isInvalid && id, describedBy].filter(Boolean).join(' ') || undefined}
      />
      {isInvalid && (
        <p id={id} className="bm-hint bm-hint-error">
          {t('pages.field.linkBad')}
        </p>
      )}
    </>
  )
}

const completeLink = (typed: string): string | undefined =>
  typed && !sanitizeHref(typed, OWN_URLS)
    ? [`mailto:${typed}`, `tel:${typed}`].find((link) => sanitizeHref(link, OWN_URLS))
    : undefined

function isInvalidLink(value: string, allowForm: boolean): boolean {
  // After "mailto:", the member is still typing the address, so no error is shown yet.
  if (!value || value.toLowerCase() === 'mailto:') return false
  const href = sanitizeHref(value, OWN_URLS)
  return !href || (href === '#form' && !allowForm)
}
