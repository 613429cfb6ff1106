import { Field } from '../../../components/forms/Field.tsx'
import { useKeptFields } from '../../../components/forms/useKeptFields.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'

interface LinkEditFormProps {
  /** What is typed is kept under this name. */
  keptAs: string
  url: string
  /** Whoever has just asked for the form types next. */
  autoFocus: boolean
  onSave: (url: string) => Promise<unknown>
  onClose: () => void
}

/** Sends the clicks on a link to another page. */
export function LinkEditForm({ keptAs, url, autoFocus, onSave, onClose }: LinkEditFormProps) {
  const { t } = useT()
  const { fields, change, reset, handOver } = useKeptFields(keptAs, { url })
  const typed = fields.url.trim()
  const { busy, error, handleSubmit } = useSubmit(async () => {
    const saving = onSave(typed)
    await handOver(saving, () => reset(fields) && onClose(), saving)
  })

  function cancel() {
    reset(fields)
    onClose()
  }

  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <Field label={t('mail.report.newLink')} hint={t('mail.report.editHelp')}>
        <input
          // biome-ignore lint/a11y/noAutofocus: only for whoever has asked for it.
          autoFocus={autoFocus}
          inputMode="url"
          autoCapitalize="none"
          spellCheck={false}
          value={fields.url}
          onChange={({ target }) => change({ url: target.value })}
        />
      </Field>
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      <div className="bm-row">
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!typed}>
          {t('mail.report.save')}
        </BusyButton>
        <button type="button" className="bm-btn bm-btn-ghost" onClick={cancel}>
          {t('mail.report.cancel')}
        </button>
      </div>
    </form>
  )
}
