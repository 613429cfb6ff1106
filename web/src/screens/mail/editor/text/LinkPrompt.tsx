/*
 * Asks for the URL of a link in a small form and hands it to the caller once it passes the check.
 * The typed text and the error are kept here. Submitting either stores an error key, which is
 * shown translated below the field, or calls `onApply` with the parsed link; closing the popover
 * after that is left to the caller.
 */
import { Check, X } from 'lucide-react'
import { type FormEvent, useId, useState } from 'react'
import { useT } from '../../../../i18n/useT.ts'
import { getLinkError, parseLink } from '../inspector/typedLink.ts'

interface LinkPromptProps {
  href: string
  /** An empty `href` removes the link. */
  onApply: (href: string) => void
  onClose: () => void
}

export function LinkPrompt({ href, onApply, onClose }: LinkPromptProps) {
  const { t } = useT()
  const id = useId()
  // `href` is just the initial value. If it changes while the prompt is mounted, the typed text
  // stays.
  const [typed, setTyped] = useState(href)
  const [error, setError] = useState<ReturnType<typeof getLinkError>>()

  function apply(event: FormEvent) {
    // Otherwise the browser would submit the form itself and load a page.
    event.preventDefault()
    const problem = getLinkError(typed, true)
    if (problem) setError(problem)
    else onApply(parseLink(typed))
  }

  return (
    <form className="bm-mail-popover" onSubmit={apply} noValidate>
      <label className="bm-mail-popover-label" htmlFor={id}>
        {t('mail.text.linkPromptLabel')}
      </label>
      <div className="bm-mail-popover-row">
        <input
          id={id}
          className="bm-mail-popover-input"
          // biome-ignore lint/a11y/noAutofocus: the member has just asked for a link, and types its URL next.
          autoFocus
          inputMode="url"
          autoComplete="off"
          autoCapitalize="off"
          placeholder={t('mail.text.linkPromptPlaceholder')}
          value={typed}
          aria-invalid={error !== undefined}
          onChange={({ target }) => {
            setTyped(target.value)
            // The error belongs to the submitted text, so the first edit removes it. The new text
            // is checked at the next submit.
            setError(undefined)
          }}
        />
        <button type="submit" title={t('mail.text.linkApply')} aria-label={t('mail.text.linkApply')}>
          <Check size={13} aria-hidden />
        </button>
        <button
          type="button"
          title={t('mail.text.linkCancel')}
          aria-label={t('mail.text.linkCancel')}
          onClick={onClose}
        >
          <X size={13} aria-hidden />
        </button>
      </div>
      {error && (
        <p className="bm-mail-note" role="alert">
          {t(error)}
        </p>
      )}
    </form>
  )
}
