/*
 * The form for the sender's company name, postal address and e-mail details, which only the owner
 * of the workspace can edit. `useForm` holds the edited fields and knows whether they differ from
 * the saved sender; `useSubmit` runs the save and supplies the busy state and the error. A
 * successful save returns the sender line for the message below the form. Other members see the
 * same values in disabled fields, with a note in place of the button.
 */
import { type ChangeEvent, useState } from 'react'
import {
  isSenderComplete,
  type MailSender,
  SENDER_LENGTHS,
  type SenderField,
  type SenderFields,
} from '../../../../../shared/mail/mailSender.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { UnsavedHint } from '../../../components/forms/UnsavedHint.tsx'
import { useForm } from '../../../components/forms/useForm.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { config } from '../../../config.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { saveMailSender } from '../../../data/mail/sending.ts'
import { useT } from '../../../i18n/useT.ts'
import { AddressInput } from './AddressInput.tsx'

interface SenderFormProps {
  wsId: string
  sender: MailSender
  /** The address on the workspace's own domain, if e-mails come from it. */
  ownFrom?: string
}

export function SenderForm({ wsId, sender, ownFrom }: SenderFormProps) {
  const { t } = useT()
  const { isOwner } = useWorkspace()
  const { fields, hasChanges, change, undo, save } = useForm<SenderFields>(sender)
  /** The sender's name and e-mail address, set once a save succeeds. */
  const [from, setFrom] = useState('')
  // The old message is removed first, so it can't stand beside a new error or pass for the result
  // of this save. If the save fails, `from` stays empty and `error` is shown.
  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    setFrom('')
    setFrom(await save(() => saveMailSender(wsId, fields)))
  })

  // Props shared by all inputs: the current value, the length limit and a handler that changes
  // just this field.
  const inputOf = (field: SenderField) => ({
    value: fields[field],
    maxLength: SENDER_LENGTHS[field],
    // The computed key lets one handler serve all fields; `inputOf('replyTo')` calls `change` with
    // `{ replyTo: … }`.
    onChange: ({ target }: ChangeEvent<HTMLInputElement>) => change({ [field]: target.value }),
  })

  // The handle field spreads `inputOf` first and then sets its own `onChange`, because
  // `AddressInput` passes a string and not an event. That order must stay. Saving needs both a
  // change and complete fields, and undo is hidden while a save runs. The success message prefers
  // `ownFrom`, since that is the address recipients see when the workspace has its own domain.
  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <fieldset className="bm-group bm-sender-fields" disabled={!isOwner}>
        <Field label={t('email.companyName')}>
          <input autoComplete="organization" {...inputOf('companyName')} />
        </Field>
        <Field label={t('email.fromName')} hint={t('email.fromNameHint')}>
          <input autoComplete="off" {...inputOf('fromName')} />
        </Field>
        <Field label={t('email.postalAddress')} hint={t('email.postalAddressHint')}>
          <input autoComplete="street-address" {...inputOf('postalAddress')} />
        </Field>
        <Field label={t('email.handle')} hint={t('email.handleHint')}>
          <AddressInput
            {...inputOf('handle')}
            domain={config.sendingDomain}
            onChange={(handle) => change({ handle })}
          />
        </Field>
        <Field label={t('email.replyTo')} hint={t('email.replyToHint')}>
          <input type="email" autoComplete="email" {...inputOf('replyTo')} />
        </Field>
      </fieldset>
      {isOwner ? (
        <div className="bm-row">
          <BusyButton
            type="submit"
            className="bm-btn bm-btn-primary"
            busy={busy}
            disabled={!hasChanges || !isSenderComplete(fields)}
          >
            {t('email.save')}
          </BusyButton>
          {hasChanges && !busy && <UnsavedHint onUndo={() => attempt(undo)} />}
        </div>
      ) : (
        <p className="bm-secondary">{t('email.ownerOnly')}</p>
      )}
      {from && (
        <Message tone="ok" reveal>
          {t('email.saved', { from: ownFrom ?? from })}
        </Message>
      )}
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
    </form>
  )
}
