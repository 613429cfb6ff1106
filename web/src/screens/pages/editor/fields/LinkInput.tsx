import { type ComponentProps, useId } from 'react'
import { sanitizeHref } from '../../../../../../shared/pages/check/sanitizeHref.ts'
import { pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import { PAGES_SERVICE } from '../../../../data/pages/pagesService.ts'
import { useT } from '../../../../i18n/useT.ts'
import { TextInput } from './textInputs.tsx'

interface LinkInputProps extends Omit<ComponentProps<typeof TextInput>, 'max' | 'type'> {
  /** Whether the page has a form to which "#form" can link. */
  allowForm?: boolean
  /** Expands short forms, such as "@name" to the URL of a profile. */
  expandShortForm?: (typed: string) => string | undefined
}

/** A text field for a link. It marks a link that can't work, but keeps it. */
export function LinkInput({
  allowForm = false,
  expandShortForm,
  'aria-describedby': note,
  'aria-invalid': isFaulty,
  ...input
}: LinkInputProps) {
  const { t } = useT()
  const id = useId()
  const { value, onChange } = input
  const meant = expandShortForm?.(value) ?? completeLink(value)
  const isBad = !meant && isBadLink(value, allowForm)
  return (
    <>
      <TextInput
        // The type isn't "url", since "#form" is allowed too.
        inputMode="url"
        autoCapitalize="none"
        spellCheck={false}
        placeholder={t('pages.field.linkPlaceholder')}
        {...input}
        max={pageLimits.href}
        onBlur={() => meant && onChange(meant)}
        aria-invalid={isBad || isFaulty || undefined}
        aria-describedby={[isBad && id, note].filter(Boolean).join(' ') || undefined}
      />
      {isBad && (
        <p id={id} className="bm-hint bm-hint-error">
          {t('pages.field.linkBad')}
        </p>
      )}
    </>
  )
}

/** Adds "mailto:" or "tel:" to a bare e-mail address or telephone number. */
const completeLink = (typed: string): string | undefined =>
  typed && !sanitizeHref(typed, PAGES_SERVICE)
    ? [`mailto:${typed}`, `tel:${typed}`].find((link) => sanitizeHref(link, PAGES_SERVICE))
    : undefined

function isBadLink(value: string, allowForm: boolean): boolean {
  // "mailto:" alone is only incomplete.
  if (!value || value.toLowerCase() === 'mailto:') return false
  const href = sanitizeHref(value, PAGES_SERVICE)
  return !href || (href === '#form' && !allowForm)
}
