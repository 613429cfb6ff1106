import { Field } from '../../../components/forms/Field.tsx'
import { type OverwriteCheck, useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'

interface LinkEditFormProps {
  storageKey: string
  url: string
  autoFocus: boolean
  onSave: (url: string, check: OverwriteCheck<{ url: string }>) => Promise<unknown>
  onClose: () => void
}

/** Changes where a link in an e-mail leads, even for people who have already received the e-mail. */
export function LinkEditForm({ storageKey, url, autoFocus, onSave, onClose }: LinkEditFormProps) {
  const { t } = useT()
  const edit = useRecordEdit(storageKey, { url })
  const typed = edit.fields.url.trim()
  const { busy, error, handleSubmit } = useSubmit(() =>
    edit.save({
      write: (_, check) => onSave(typed, check),
      describe: Object.values,
      onSaved: onClose,
    }),
  )

  function cancel() {
    edit.undo()
    onClose()
  }

  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <Field label={t('mail.report.newLink')} hint={t('mail.report.editHelp')}>
        <input
          // biome-ignore lint/a11y/noAutofocus: only if the member has just opened the form.
          autoFocus={autoFocus}
          inputMode="url"
          autoCapitalize="none"
          spellCheck={false}
          value={edit.fields.url}
          onChange={({ target }) => edit.change({ url: target.value })}
        />
      </Field>
      {error && edit.hasChanges && (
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
