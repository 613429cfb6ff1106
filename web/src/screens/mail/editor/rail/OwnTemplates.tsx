/*
 * Lists the saved templates of a workspace, and lets the member apply one, delete one or save the
 * open e-mail as a new one. Saving and deleting share the busy and error state of one `useSubmit`,
 * so a failure of either appears in the same message above the list. Applying goes through
 * `onReplace` instead, which asks for confirmation where it is needed.
 */
import { Check, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { CAMPAIGN_NAME_MAX } from '../../../../../../shared/mail/campaign.ts'
import { useSubmit } from '../../../../components/forms/useSubmit.ts'
import { StoredMailList } from '../../../../components/mail/StoredMailList.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { IconAction } from '../../../../components/ui/IconAction.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { deleteMailTemplate, useMailTemplates } from '../../../../data/mail/mailTemplates.ts'
import { useT } from '../../../../i18n/useT.ts'
import { confirmDelete } from '../../../../services/confirm.ts'
import type { Replace } from './useReplacement.ts'

interface OwnTemplatesProps {
  wsId: string
  onReplace: Replace
  /** Saves the open e-mail as a template. */
  onSave: (name: string) => Promise<unknown>
}

export function OwnTemplates({ wsId, onReplace, onSave }: OwnTemplatesProps) {
  const { t } = useT()
  const templates = useMailTemplates(wsId)
  const [name, setName] = useState('')
  const [isNaming, setNaming] = useState(false)
  // The order matters: if `onSave` rejects, the two resets are skipped, so the form stays open
  // with the typed name and the member can try again. The name is passed on as typed, outer spaces
  // included. A name of nothing but spaces isn't sent, as the submit button is then disabled,
  // which also stops the Enter key.
  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    await onSave(name)
    setName('')
    setNaming(false)
  })

  function startNaming() {
    // Clears an earlier error.
    void attempt(() => {})
    // Swaps the button in the header for the form. The two have the same label, so only one of
    // them may be on the page at a time.
    setNaming(true)
  }

  async function deleteTemplate(id: string) {
    // The question stays outside `attempt`, so a deletion that the member declines leaves an
    // earlier error as it is.
    if (!(await confirmDelete(t, t('mail.rail.deleteTemplateConfirm')))) return
    await attempt(() => deleteMailTemplate(wsId, id))
  }

  return (
    <section>
      <header>
        <h3>{t('mail.rail.myTemplates')}</h3>
        {!isNaming && (
          <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={startNaming}>
            {t('mail.rail.saveAsTemplate')}
          </button>
        )}
      </header>
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {isNaming && (
        <form className="bm-mail-rail-name" onSubmit={handleSubmit}>
          <input
            // biome-ignore lint/a11y/noAutofocus: the member has begun to save a template.
            autoFocus
            className="bm-input"
            aria-label={t('mail.rail.saveAsTemplateName')}
            placeholder={t('mail.rail.saveAsTemplateName')}
            maxLength={CAMPAIGN_NAME_MAX}
            value={name}
            onChange={({ target }) => setName(target.value)}
          />
          <BusyButton
            type="submit"
            className="bm-btn bm-btn-primary bm-btn-icon"
            icon={<Check size={20} aria-hidden />}
            title={t('mail.rail.saveAsTemplate')}
            aria-label={t('mail.rail.saveAsTemplate')}
            busy={busy}
            disabled={!name.trim()}
          />
        </form>
      )}
      <StoredMailList className="bm-mail-rail-list" list={templates} emptyText={t('mail.rail.noTemplates')}>
        {(template) => {
          // A template may have no name. The placeholder then names both its own button and the
          // one that deletes it.
          const label = template.name || t('mail.editor.namePlaceholder')
          return (
            <>
              <BusyButton
                className="bm-menu-item"
                title={label}
                onClick={() => onReplace(() => template.content)}
              >
                {label}
              </BusyButton>
              <IconAction
                icon={<Trash2 size={16} aria-hidden />}
                label={t('mail.rail.deleteTemplate')}
                itemName={label}
                onClick={() => deleteTemplate(template.id)}
              />
            </>
          )
        }}
      </StoredMailList>
    </section>
  )
}
