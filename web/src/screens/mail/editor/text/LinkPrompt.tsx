import { Check, X } from 'lucide-react'
import { type FormEvent, useId, useState } from 'react'
import { completeMailHref } from '../../../../../../shared/mail/document/mailValues.ts'
import { useT } from '../../../../i18n/useT.ts'

interface LinkPromptProps {
  href: string
  /** An empty `href` removes the link. */
  onApply: (href: string) => void
  onClose: () => void
}

export function LinkPrompt({ href, onApply, onClose }: LinkPromptProps) {
  const { t } = useT()
  const id = useId()
  const [typed, setTyped] = useState(href)
  const [isRefused, setIsRefused] = useState(false)

  function apply(event: FormEvent) {
    event.preventDefault()
    const completed = completeMailHref(typed)
    if (completed || !typed.trim()) onApply(completed)
    else setIsRefused(true)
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
          aria-invalid={isRefused}
          onChange={({ target }) => {
            setTyped(target.value)
            setIsRefused(false)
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
      {isRefused && (
        <p className="bm-mail-note" role="alert">
          {t('mail.editor.linkRefused')}
        </p>
      )}
    </form>
  )
}
