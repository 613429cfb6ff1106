import { type ComponentProps, useId } from 'react'
import { sanitizeHref } from '../../../../../../shared/pages/check/sanitizeHref.ts'
import { pageLimits } from '../../../../../../shared/pages/document/pageDocument.ts'
import { PAGES_SERVICE } from '../../../../data/pages/pagesService.ts'
import { useT } from '../../../../i18n/useT.ts'
import { TextInput } from './textFields.tsx'

interface LinkInputProps extends Omit<ComponentProps<typeof TextInput>, 'max' | 'type'> {
  /** Whether "#form" leads anywhere. */
  allowForm?: boolean
  /** The whole link of what people write shorter here. */
  wholeLink?: (typed: string) => string | undefined
}

/** Where a link leads. It warns of one that can't work, and keeps it. */
export function LinkInput({
  allowForm = false,
  wholeLink,
  'aria-describedby': note,
  'aria-invalid': isFaulty,
  ...input
}: LinkInputProps) {
  const { t } = useT()
  const id = useId()
  const { value, onChange } = input
  const meant = wholeLink?.(value) ?? meantLink(value)
  const isBad = !meant && isBadLink(value, allowForm)
  return (
    <>
      <TextInput
        // What is typed need not be an address: "#form" is fine.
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

/** Of a bare e-mail address or telephone number, as people write them. */
const meantLink = (typed: string): string | undefined =>
  typed && !sanitizeHref(typed, PAGES_SERVICE)
    ? [`mailto:${typed}`, `tel:${typed}`].find((link) => sanitizeHref(link, PAGES_SERVICE))
    : undefined

function isBadLink(value: string, allowForm: boolean): boolean {
  // "mailto:" alone is a beginning.
  if (!value || value.toLowerCase() === 'mailto:') return false
  const href = sanitizeHref(value, PAGES_SERVICE)
  return !href || (href === '#form' && !allowForm)
}
