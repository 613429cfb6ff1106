/*
 * A small form for one link's URL. It keeps the typed text itself and hands the trimmed URL to its
 * parent, which does the saving and decides when the form closes.
 */
import { useState } from 'react'
import { Field } from '../../../components/forms/Field.tsx'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'

interface LinkEditFormProps {
  url: string
  /**
   * Reject to keep the form open: the error's message is shown and the typed text stays for
   * another try.
   */
  onSave: (url: string) => Promise<void>
  onCancel: () => void
}

/** Changes where a link in an e-mail leads, even for people who have already received the e-mail. */
export function LinkEditForm({ url, onSave, onCancel }: LinkEditFormProps) {
  const { t } = useT()
  // The prop is just the starting value. A later change of it doesn't touch the typed text, so the
  // form has to be mounted anew for another link.
  const [typed, setTyped] = useState(url)
  const { busy, error, handleSubmit } = useSubmit(() => onSave(typed.trim()))
  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <Field label={t('mail.report.newLink')} hint={t('mail.report.editHelp')}>
        <input
          // biome-ignore lint/a11y/noAutofocus: the member has just opened the form.
          autoFocus
          inputMode="url"
          autoCapitalize="none"
          spellCheck={false}
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
        />
      </Field>
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      <div className="bm-row">
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!typed.trim()}>
          {t('mail.report.save')}
        </BusyButton>
        <button type="button" className="bm-btn bm-btn-ghost" onClick={onCancel}>
          {t('mail.report.cancel')}
        </button>
      </div>
    </form>
  )
}
