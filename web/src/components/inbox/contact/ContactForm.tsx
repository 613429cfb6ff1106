/*
 * Edits the e-mail address and the custom fields of a contact as plain texts, and saves just those
 * that differ from the stored ones. `formatContactTexts` turns the conversation into texts,
 * `useForm` holds the edited ones, and `findContactChanges` turns the difference back into values
 * for `setConversationFields`. Errors from checking and from saving take the same way through
 * `useSubmit` to the message below the button.
 */
import { useRef, useState } from 'react'
import { Link } from 'react-router'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { setConversationFields } from '../../../data/inbox/conversationActions.ts'
import { useFieldDefs } from '../../../data/inbox/fieldDefs.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { Field } from '../../forms/Field.tsx'
import { SavedBadge } from '../../forms/SavedBadge.tsx'
import { useForm } from '../../forms/useForm.ts'
import { useSubmit } from '../../forms/useSubmit.ts'
import { BusyButton } from '../../ui/BusyButton.tsx'
import { Message } from '../../ui/Message.tsx'
import { type ContactTexts, EMAIL_KEY, findContactChanges, formatContactTexts } from './contactForm.ts'
import { EmailField } from './EmailField.tsx'
import { FieldValueInput } from './FieldValueInput.tsx'

interface ContactFormProps {
  wsId: string
  conv: Conversation
  fieldDefs: FieldDef[]
  tz: string
  canEdit: boolean
}

export function ContactForm({ wsId, conv, fieldDefs, tz, canEdit }: ContactFormProps) {
  const { t } = useT()
  // Used just for the state of the list, so that the hint about missing fields doesn't appear
  // while they load or after an error.
  const { loading, error: listError } = useFieldDefs(wsId)
  const stored = formatContactTexts(conv, fieldDefs, tz)
  const { fields: texts, hasChanges, change, save } = useForm(stored)
  // The badge also needs `!hasChanges`, so it disappears with the next edit although this stays
  // true.
  const [isSaved, setIsSaved] = useState(false)
  const form = useRef<HTMLFormElement>(null)
  const { busy, error, fail, handleSubmit } = useSubmit(async () => {
    setIsSaved(false)
    // Has to come before the comparison. `FieldValueInput` doesn't report unreadable input, so
    // `texts` still holds the previous value and the save would silently leave out what the member
    // sees in the input.
    requireReadableInputs(form.current)
    const changes = findContactChanges(texts, stored, fieldDefs, tz)
    // Without changes nothing is sent, and no badge claims a save.
    if (!changes) return
    await save(() => setConversationFields({ wsId, conversationId: conv.id, ...changes }))
    setIsSaved(true)
  })

  function handleChange(changes: ContactTexts) {
    change(changes)
    // The message belongs to the last submit, and this edit may have corrected its cause.
    fail(null)
  }

  return (
    <form ref={form} className="bm-stack" noValidate autoComplete="off" onSubmit={handleSubmit}>
      <EmailField
        wsId={wsId}
        conv={conv}
        canEdit={canEdit}
        text={texts[EMAIL_KEY] ?? ''}
        onChange={(text) => handleChange({ [EMAIL_KEY]: text })}
      />
      <section className="bm-stack">
        <h3>{t('inbox.contact.fields')}</h3>
        {fieldDefs.length === 0 && !loading && !listError && (
          <p className="bm-hint">
            {t('inbox.contact.noFields')}{' '}
            <Link to={`/w/${wsId}/chat/settings`}>{t('chatSettings.title')}</Link>
          </p>
        )}
        {fieldDefs.map((def) => (
          <Field key={def.id} label={def.label}>
            <FieldValueInput
              def={def}
              value={texts[def.id] ?? ''}
              disabled={!canEdit}
              onChange={(text) => handleChange({ [def.id]: text })}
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
            <SavedBadge isShown={isSaved && !hasChanges} />
          </div>
          {error && <Message tone="danger">{error}</Message>}
        </div>
      )}
    </form>
  )
}

/**
 * The form has `noValidate`, so the browser doesn't stop a submit by itself. This looks for the
 * first input whose content has no readable value, such as a date with only the day filled in,
 * focuses it and throws an error that names it by its label.
 */
function requireReadableInputs(form: HTMLFormElement | null): void {
  const input = Array.from(form?.querySelectorAll('input') ?? []).find(({ validity }) => validity.badInput)
  if (!input) return
  input.focus()
  const field = input.labels?.[0]?.textContent
  throw i18nError('inbox.contact.unreadable', 'The browser cannot read this input.', { field })
}
