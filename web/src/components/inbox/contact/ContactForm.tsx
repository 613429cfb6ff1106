import { useRef, useState } from 'react'
import { Link } from 'react-router'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { useFieldDefs } from '../../../data/inbox/fieldDefs.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { Field } from '../../forms/Field.tsx'
import { SavedBadge } from '../../forms/SavedBadge.tsx'
import { useSubmit } from '../../forms/useSubmit.ts'
import { BusyButton } from '../../ui/BusyButton.tsx'
import { Message } from '../../ui/Message.tsx'
import { type ContactTexts, EMAIL_KEY } from './contactForm.ts'
import { EmailField } from './EmailField.tsx'
import { FieldValueInput } from './FieldValueInput.tsx'
import type { ContactEdit } from './useContactEdit.ts'

interface ContactFormProps {
  wsId: string
  conv: Conversation
  fieldDefs: FieldDef[]
  canEdit: boolean
  edit: ContactEdit
}

export function ContactForm({ wsId, conv, fieldDefs, canEdit, edit }: ContactFormProps) {
  const { t } = useT()
  const { isKnown } = useFieldDefs(wsId)
  const [isSaved, setIsSaved] = useState(false)
  /**
   * Changes with each discard, which remounts the inputs. Otherwise a half-typed date would stay, because `edit`
   * doesn't contain it.
   */
  const [resetCount, setResetCount] = useState(0)
  const form = useRef<HTMLFormElement>(null)
  const { busy, error, fail, handleSubmit } = useSubmit(async () => {
    setIsSaved(false)
    requireReadableInputs(form.current)
    await edit.save({ describe, onSaved: () => setIsSaved(true) })
  })

  function describe(texts: Partial<ContactTexts>): string[] {
    const labels: Record<string, string> = {
      [EMAIL_KEY]: t('inbox.contact.email'),
      ...Object.fromEntries(fieldDefs.map((def) => [def.id, def.label])),
    }
    const textLabels: ContactTexts = { '': t('common.none'), true: t('common.yes'), false: t('common.no') }
    return Object.entries(texts).map(([key, text = '']) =>
      formatNameAndValue(labels[key] ?? '', textLabels[text] ?? text),
    )
  }

  function change(changes: ContactTexts) {
    edit.change(changes)
    setIsSaved(false)
    fail(null)
  }

  function discard() {
    edit.discard()
    setResetCount(resetCount + 1)
    fail(null)
  }

  return (
    <form ref={form} className="bm-stack" noValidate autoComplete="off" onSubmit={handleSubmit}>
      <EmailField
        wsId={wsId}
        conv={conv}
        canEdit={canEdit}
        text={edit.texts[EMAIL_KEY] ?? ''}
        onChange={(text) => change({ [EMAIL_KEY]: text })}
      />
      <section key={resetCount} className="bm-stack">
        <h3>{t('inbox.contact.fields')}</h3>
        {fieldDefs.length === 0 && isKnown && (
          <p className="bm-hint">
            {t('inbox.contact.noFields')}{' '}
            <Link to={`/w/${wsId}/chat/settings`}>{t('chatSettings.title')}</Link>
          </p>
        )}
        {fieldDefs.map((def) => (
          <Field key={def.id} label={def.label}>
            <FieldValueInput
              def={def}
              value={edit.texts[def.id] ?? ''}
              disabled={!canEdit}
              onChange={(text) => change({ [def.id]: text })}
            />
          </Field>
        ))}
      </section>
      {canEdit && (
        <div className="bm-contact-save">
          <div className="bm-row">
            <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy}>
              {t('inbox.contact.save')}
            </BusyButton>
            {edit.isUnsaved && !busy && (
              <div>
                <p className="bm-hint">{t('editing.unsaved')}</p>
                <button type="button" className="bm-link" onClick={discard}>
                  {t('inbox.contact.discard')}
                </button>
              </div>
            )}
            <SavedBadge isShown={isSaved} />
          </div>
          {error && <Message tone="danger">{error}</Message>}
        </div>
      )}
    </form>
  )
}

function requireReadableInputs(form: HTMLFormElement | null): void {
  const input = Array.from(form?.querySelectorAll('input') ?? []).find(({ validity }) => validity.badInput)
  if (!input) return
  input.focus()
  const field = input.labels?.[0]?.textContent
  throw i18nError('inbox.contact.unreadable', 'The browser cannot read this input.', { field })
}
